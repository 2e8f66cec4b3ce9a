// How far players of different strength get, and what ends their runs. For tuning the course:
//
//     kirzo-runs [--attentive] [RUNS [TEAM]]    TEAM 0 to 4
#include "device/Runner.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/enemies/ApproachEnemy.h"
#include "game/stage/enemies/Course.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/items/GroundObjectController.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/states/GameState_Recommend.h"
#include "rules/BuddyStats.h"
#include "tests/stage/Stage.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>

using namespace kirzo;

namespace {

// Lets a Runner play many runs with each team and prints how far they got, next to the earlier
// figures, and what was near at the end. For each run, play seeds the random numbers, has dress
// equip the shared user, and steps a new game scene until the party is dead or 900 seconds of
// running are over. It collects the outcome while that scene still stands, because the next run
// replaces it. main counts the ends and the stretches as the runs come in, and share then picks
// the percentiles.
struct Team {
    const char* name;
    int heroLevel;
    int buddies, rank, level;
    // Metres that 10, 50 and 90 % of the runs didn't get past when the course was last changed. The median of
    // 100 runs varies by about 300.
    int ordinary[3], attentive[3];
};
const Team teams[] = {
    {"new", 1, 0, 0, 0, {1700, 5000, 8700}, {3800, 6400, 9800}},
    {"hero 2, a starter", 2, 1, 3, 1, {2000, 5800, 9700}, {3900, 6800, 9800}},
    {"hero 5, three of rank 3", 5, 3, 3, 8, {4300, 9200, 11400}, {6500, 9600, 11400}},
    {"hero 10, five of rank 4", 10, 5, 4, 15, {4300, 10800, 17300}, {8700, 11500, 17700}},
    {"hero 15, five of rank 6", 15, 5, 6, 20, {5200, 12800, 19600}, {10100, 17200, 21500}},
};

// Returns the damage that the team can do in a second.
float dress(const Team& team, int run) {
    // The user is shared by all runs, so whatever an earlier run or team may have left is reset
    // here, including the buddy slots that this team doesn't fill.
    User& user = *User::getInstance();
    user.setOpenedBonusStage(nullptr);
    user.getRaidInfo()->isPresent = false;
    user.setCharacter(0, 0, team.heroLevel);
    user.changeCharacterKind(0);
    const ShotInfo shot = user.getShotInfo(0, team.heroLevel, 0);
    float power = float(shot.shotPower * shot.rate) / 6;
    for (int i = 0; i < 5; ++i) {
        user.unsetActiveBuddy(i);
        if (i >= team.buddies) continue;
        // The elements shift by one with each run, so even a team with a single buddy gets to play
        // all of them.
        const int attr = (run + i) % BUDDY_ELEMENTS, no = 9000 + i;
        user.setBuddy(UserBuddyData::create(no, attr, team.rank, team.level, 0, 1, PLAIN));
        user.setActiveBuddy(i, no);
        const StaticBuddyData& buddy = getStaticBuddyData(attr, team.rank, team.level, PLAIN);
        power += 0.6f * float(buddy.attack) * float(buddy.shotRate) / 6;    // not all of it hits
    }
    return power;
}

struct Outcome {
    float distance, seconds;
    int score, gold;
    std::string end;
};

// Measures to the edge of the hit circle: an enemy 100 away with radius 80 has a gap of 20 and
// beats a bullet 40 away with radius 5. The gap is negative once the leader is inside. `nearest`
// and `gap` carry the best so far through the recursion; dead enemies don't count, and an enemy's
// own children aren't searched.
void findNearest(Node* node, Point leader, const Enemy*& nearest, float& gap) {
    for (const Ptr<Node>& child : node->getChildren()) {
        const auto* enemy = dynamic_cast<Enemy*>(child.get());
        if (!enemy) {
            findNearest(child, leader, nearest, gap);
            continue;
        }
        const Point way = enemy->getHitPosition() - leader;
        const float distance = std::hypot(way.x, way.y) - enemy->hitRadius;
        if (enemy->isDead() || distance >= gap) continue;
        gap = distance;
        nearest = enemy;
    }
}

// Infers the cause: the living enemy closest to the leader gets the blame. Without one the answer
// is "?".
std::string whatEndedIt() {
    const GameObjectManager& hub = *gameObjectManager;
    const Enemy* nearest = nullptr;
    float gap = 1e9f;
    for (Node* layer : std::initializer_list<Node*>{hub.enemyController, hub.groundObjectController,
                                                    hub.killerLayer, hub.bossBulletLayer})
        findNearest(layer, hub.playerController->getLeaderPosition(), nearest, gap);
    if (!nearest) return "?";
    switch (nearest->getEnemyType()) {
    case EnemyType::boss: return "boss " + std::to_string(nearest->getEnemyNo());
    case EnemyType::stay: return "sitting";
    case EnemyType::block: return "block";
    case EnemyType::killer: return "rock";
    default: break;
    }
    // Comes after the switch, so number 0 means a bullet only for types that have no case of their
    // own.
    if (nearest->getEnemyNo() == 0) return "bullet";
    return (dynamic_cast<const ApproachEnemy*>(nearest) ? "hunter " : "soldier ") +
           std::to_string(nearest->getEnemyNo());
}

Outcome play(const Team& team, int run, bool isAttentive) {
    constexpr float frame = 1 / 60.f, longest = 900;
    // Has to come before the team and the scene are made. Every team meets the same seeds, run by
    // run.
    fixRandom(run + 1);
    const float power = dress(team, run);
    const Ptr<Scene> scene = GameScene::scene({});
    Director::shared().replaceAllScenes(scene);
    Runner runner(run, power, isAttentive);
    float seconds = 0;
    while (seconds < longest) {
        Director::shared().frame(frame);
        const StateId state = GameStateManager::getState();
        if (state == StateId::dead) break;
        if (state == StateId::recommend)
            GameStateManager::instance->replaseState(GameState_Recommend::afterTutorial());
        // Only frames in the running state count as time and are played by the runner.
        if (state != StateId::run) continue;
        seconds += frame;
        runner.play(frame);
    }
    const GameObjectManager& stage = *gameObjectManager;
    return {stage.getDistance(), seconds, stage.getScore(), stage.getCoinNum(), whatEndedIt()};
}

// Returns the start of the last stretch begun, which relies on the course being in ascending
// order. With stretches at 0, 500 and 1200, a distance of 700 gives 500.
int stretchAt(float distance) {
    int metre = 0;
    for (const Stretch& stretch : course()) {
        if (float(stretch.metre) <= distance) metre = stretch.metre;
    }
    return metre;
}

// Sorts the caller's outcomes by the chosen value and takes the one at that percentage: of 60
// runs, 50 picks index 30 and 99 picks index 59, the best. Needs at least one outcome and a
// percentage below 100.
template <class T> int share(std::vector<Outcome>& outcomes, T Outcome::*value, int percent) {
    std::sort(outcomes.begin(), outcomes.end(), [=](auto& a, auto& b) { return a.*value < b.*value; });
    return int(outcomes[outcomes.size() * percent / 100].*value);
}

}

int main(int argc, char** argv) {
    const bool isAttentive = argc > 1 && std::string(argv[1]) == "--attentive";
    // Drops the option, so that RUNS and TEAM are at the same places with or without it.
    if (isAttentive) --argc, ++argv;
    const int runs = argc > 1 ? std::atoi(argv[1]) : 60, only = argc > 2 ? std::atoi(argv[2]) : -1;
    Stage stage;
    g_d_loopGame = true;    // nothing but runs
    for (const Team& team : teams) {
        if (only >= 0 && &team - teams != only) continue;
        std::vector<Outcome> outcomes;
        std::map<std::string, int> ends;
        std::map<int, int> falls;    // by the stretch's first metre
        for (int run = 0; run < runs; ++run) {
            outcomes.push_back(play(team, run, isAttentive));
            ++ends[outcomes.back().end];
            ++falls[stretchAt(outcomes.back().distance)];
        }
        std::printf("%-24s", team.name);
        for (int percent : {10, 50, 90}) std::printf("%6d", share(outcomes, &Outcome::distance, percent));
        std::printf(" m, previously");
        for (int metres : isAttentive ? team.attentive : team.ordinary) std::printf("%6d", metres);
        // The order in which these calls are evaluated doesn't matter, since each sorts anew.
        std::printf("; %d s, %d points, at best %d, %d gold;", share(outcomes, &Outcome::seconds, 50),
                    share(outcomes, &Outcome::score, 50), share(outcomes, &Outcome::score, 99),
                    share(outcomes, &Outcome::gold, 50));
        for (const auto& [end, count] : ends) std::printf(" %s %d", end.c_str(), count);
        std::printf("\n    metre:%% of runs that end there:");
        int left = runs;
        for (const auto& [metre, count] : falls) {
            // The share is of the runs that got as far as this stretch, not of all. If 6 of 60 end
            // in the first stretch and 18 in the second, it prints 10 and then 100 * 18 / 54 = 33.
            // This needs the map's ascending order. Once fewer than a fifth of the runs are left,
            // nothing more is printed.
            if (left >= runs / 5) std::printf(" %d:%d", metre, 100 * count / left);
            left -= count;
        }
        std::puts("");
        std::fflush(stdout);
    }
}
