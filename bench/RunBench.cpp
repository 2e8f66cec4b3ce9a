// What the frames of a full stage cost: a strong party far along the course, among waves, blocks, falling rocks and a
// boss, played by a good player whom nothing can stop.
//
//     kirzo-run-bench [SECONDS [METRES]]    so long, from there on
#include "engine/Renderer.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/party/PlayerController.h"
#include "tests/stage/Stage.h"
#include "tests/support/Runner.h"

#include <algorithm>
#include <cstdio>
#include <ctime>

using namespace kirzo;

namespace {

constexpr float frameSeconds = 1 / 60.f;
constexpr int heroLevel = 15, rank = 6, level = 20;
constexpr int attributes[] = {SPIKE, THUNDER, FIRE, SPLUSH, COSMO};
constexpr float firepower = 5000;    // hit points a second

struct Frame {
    float cpu;    // milliseconds
    float metres;
    bool hasBoss;
    int quads, actors;
};

int countActors(const Node* node) {
    int count = dynamic_cast<const Object*>(node) != nullptr;
    for (const Ptr<Node>& child : node->getChildren()) count += countActors(child);
    return count;
}

void dressParty() {
    User& user = *User::getInstance();
    user.setCharacter(0, 1, heroLevel);
    user.changeCharacterKind(0);
    for (int place = 0; place < 5; ++place) {
        const int no = 9000 + place;
        user.setBuddy(UserBuddyData::create(no, attributes[place], rank, level, 0, 1, 0));
        user.setActiveBuddy(place, no);
    }
}

// Of this thread alone: the phone and its server have theirs.
double cpuMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

Frame playFrame() {
    const int actors = countActors(gameObjectManager);
    const double start = cpuMilliseconds();
    Director::shared().frame(frameSeconds);
    Director::shared().draw();
    Director::shared().finishFrame();
    return {float(cpuMilliseconds() - start), gameObjectManager->getDistance(),
            gameObjectManager->enemyController->isBossMode(), Renderer::shared().countQuads(), actors};
}

void print(const char* name, std::vector<Frame> frames) {
    if (frames.empty()) return;
    std::ranges::sort(frames, {}, &Frame::cpu);
    double sum = 0, quads = 0, actors = 0;
    for (const Frame& frame : frames) {
        sum += frame.cpu;
        quads += frame.quads;
        actors += frame.actors;
    }
    const size_t count = frames.size();
    std::printf("%-10s %6zu frames, %3.0f actors, %4.0f quads: mean %.3f ms, 99 %% below %.3f, worst %.3f at "
                "%.0f m\n",
                name, count, actors / double(count), quads / double(count), sum / double(count),
                frames[count * 99 / 100].cpu, frames.back().cpu, frames.back().metres);
}

}

int main(int argc, char** argv) {
    const float seconds = argc > 1 ? float(std::atof(argv[1])) : 120;
    g_initDistance = argc > 2 ? std::atoi(argv[2]) : 12000;
    g_d_ImmortalityFlg = g_d_BuddyImmortalityFlg = true;
    Stage stage;
    dressParty();
    if (!stage.run()) return 1;
    Renderer::shared().setDrawing(Drawing::nothing);    // all but what GL does

    Runner runner(1, firepower);
    std::vector<Frame> waves, bosses;
    for (float played = 0; played < seconds; played += frameSeconds) {
        const Frame frame = playFrame();
        (frame.hasBoss ? bosses : waves).push_back(frame);
        runner.play(frameSeconds);
    }
    print("waves", waves);
    print("bosses", bosses);
}
