// How often the stage flashes in a second, at worst, under a strong party's fire:
//
//     kirzo-flashes [PARTY [SCENE]]    PARTY 0 to 4; SCENE: its `boss`, or its `metre` if that is 0
#include "device/Runner.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/bosses/Boss.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Recommend.h"
#include "tests/stage/Sight.h"
#include "tests/stage/Stage.h"

#include <cstdio>

using namespace kirzo;

namespace {

// Plays each chosen scene for 1500 frames with the same party and reports the worst flashing that
// Sight found. main sets up the party and the debug switches once; then, for each scene, begin
// prepares the globals and shows a new game, and watch steps it while a Runner plays. The scenes
// share the user and the globals, so begin has to set them before the game scene is created.
constexpr int frames = 25 * 60;
constexpr int approach = 60;    // metres
constexpr float firepower = 800;

constexpr struct {
    int metre, boss;    // 0: the boss that belongs there, if any
} scenes[] = {
    // clang-format off
    {1500, 0}, {4000, 0}, {7000, 0}, {10000, 0}, {15000, 0},
    {15000, BOSS_PHANTOM}, {1500, BOSS_METAL}, {15000, BOSS_FINAL_OGRE},
    {1500, 101}, {1500, 102}, {1500, 103}, {1500, 104}, {1500, 105},
    {1500, 106}, {1500, 107}, {1500, 108}, {1500, 109}, {1500, 110},
    {3000, 0}, {8000, 0}, {13000, 0}, {16250, 0},    // no boss
    // clang-format on
};

// Gives the party all five attributes, in an order that depends on `kind`. Kind 3 yields
// attributes 3, 4, 0, 1, 2 with ranks 4, 5, 6, 4, 5.
void formParty(int kind) {
    User& user = *User::getInstance();
    for (int i = 0; i < 5; ++i) {
        const int attribute = (kind + i) % 5, rank = 4 + (kind + i) % 3;
        user.unsetActiveBuddy(i);
        user.setBuddy(UserBuddyData::create(9000 + i, attribute, rank, 20, 0, 1, PLAIN));
        user.setActiveBuddy(i, 9000 + i);
    }
}

// Writes every setting for every scene, also those that are off, so that nothing is left over from
// the scene before. An id above 100 becomes a raid boss. The run starts 60 metres early: at 1440
// for 1500.
void begin(Stage& stage, int metre, int boss) {
    *User::getInstance()->getRaidInfo() = {
        .isPresent = boss > 100, .raidBossId = boss, .lastHp = 1, .encountPos = 1};
    g_initDistance = metre - approach;
    g_d_flg_phantomAppear = boss == BOSS_PHANTOM;
    g_d_flg_metalBossAppear = boss == BOSS_METAL;
    stage.show(GameScene::scene({}));
    if (boss == BOSS_FINAL_OGRE) gameObjectManager->finalBossKill();
}

// Bosses survive everything. Returns which one appeared.
int watch(Stage& stage, Runner runner, Sight& sight) {
    int met = 0;
    for (int frame = 0; frame < frames; ++frame) {
        stage.step();
        const StateId state = GameStateManager::getState();
        if (state == StateId::run) runner.play(1 / 60.f);
        if (state == StateId::recommend)
            GameStateManager::instance->replaseState(GameState_Recommend::afterTutorial());
        // Happens twice, at frames 500 and 1100.
        if (frame % 600 == 500) gameObjectManager->fireRaygun();
        if (frame == 600) gameObjectManager->playerController->callSmall();    // the party blinks afterwards
        if (Boss* boss = stage.find<Boss>()) {
            // Stays 0 if no boss turns up, and the report then shows boss 0.
            met = boss->getEnemyNo();
            boss->damage(-1000);
        }
        if (frame % 2 == 0) sight.look();
    }
    return met;
}

}

int main(int argc, char** argv) {
    const int party = argc > 1 ? std::atoi(argv[1]) : 3, only = argc > 2 ? std::atoi(argv[2]) : 0;
    Stage stage({.width = Sight::width, .height = Sight::height, .english = true});
    Stage::addPictures(raidAtlases);
    formParty(party);
    g_d_loopGame = g_d_ImmortalityFlg = g_d_BuddyImmortalityFlg = g_d_RaygunFlg = true;
    for (const auto& [metre, boss] : scenes) {
        // A scene with a boss answers only to the boss's number: 1500 selects {1500, 0} but not
        // the raid bosses at that metre.
        if (only && only != (boss ? boss : metre)) continue;
        // Seeded anew, so that a scene doesn't depend on how many random numbers the earlier ones
        // used.
        fixRandom(party);
        begin(stage, metre, boss);
        Sight sight;
        const int met = watch(stage, Runner(party, firepower, true), sight);
        const Sight::Flashing& worst = sight.worst();
        std::printf("%5d m, boss %3d: %.1f flashes a second, after %.1f s, around (%d, %d)\n", metre, met,
                    worst.aSecond, worst.when, worst.x, worst.y);
        std::fflush(stdout);
    }
}
