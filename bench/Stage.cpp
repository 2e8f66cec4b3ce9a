#include "bench/Cost.h"
#include "bench/Memory.h"
#include "bench/Stopwatch.h"

#include "device/Runner.h"
#include "engine/OffscreenSurface.h"
#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/stage/DebugSwitches.h"
#include "rules/Buddies.h"
#include "tests/stage/Stage.h"

#include <cstring>

using namespace kirzo;

namespace {

constexpr float seconds = 100, frameSeconds = 1 / 60.f;
constexpr int metres = 12000;    // where the run begins
constexpr int heroLevel = 15, rank = 6, level = 20;
constexpr int attributes[] = {SPIKE, THUNDER, FIRE, SPLUSH, COSMO};
constexpr float firepower = 5000;    // hit points a second

void dressParty() {
    User& user = *User::getInstance();
    user.setCharacter(0, 1, heroLevel);
    user.changeCharacterKind(0);
    for (int place = 0; place < 5; ++place) {
        const int no = 9000 + place;
        user.setBuddy(UserBuddyData::create(no, attributes[place], rank, level, 0, 1, PLAIN));
        user.setActiveBuddy(place, no);
    }
}

}

// A strong party far along the course, among waves, blocks, falling rocks and a boss, played by a good player
// whom nothing can stop.
void measureStage(Cost* lines) {
    g_initDistance = metres;
    g_d_ImmortalityFlg = g_d_BuddyImmortalityFlg = true;
    const auto gl = OffscreenSurface::create(640, 960);
    Stage stage;
    dressParty();
    stage.show(AtlasLoadingMenu::scene(AtlasLoadingType::toStage, {}, {}));
    if (!stage.reach(StateId::run)) return;
    Stopwatch& watch = Stopwatch::attach();
    Runner runner(1, firepower);
    for (float played = 0; played < seconds; played += frameSeconds) {
        runner.play(frameSeconds);
        stage.step();
    }
    std::strcpy(lines->name, "a full stage (1 ms)");
    lines->frame = watch.mean();
    lines->worst = watch.longest;
    lines->memory = memoryInUse(stage.world());
}
