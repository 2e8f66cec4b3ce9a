// Random runs of every kind. Each of them must end and leave nothing behind.
#include "device/Runner.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/StageExits.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "rules/Buddies.h"
#include "tests/stage/Stage.h"

using namespace kirzo;

namespace {

// Plays whole runs with random teams, offers, taps and interruptions, in steps of a sixtieth of a
// second. For each run the test dresses the player, draws the start, shows the stage and plays
// until the exit callback stores a result, then looks through weak pointers whether the stage is
// gone. The player and the dice carry on through the three runs of a seed, so whatever a run
// depends on is set anew before it. The same seed gives the same draws, which lets a failure be
// repeated.
constexpr float frame = 1 / 60.f;
constexpr int heroes[] = {RORADI, SAYURI, HANZO, HANA, KAGE, MOKKA};
constexpr const char* offerButtons[] = {
    "btn_close_01.png",         "btn_close_xs_01.png",       "btn_close_s_01.png",
    "btn_continue_01.png",      "btn_relay_01.png",          "btn_last_spurt_01.png",
    "btn_gold_rush_01.png",     "btn_start_dash_gem_01.png", "btn_start_dash_sushi_01.png",
    "btn_tutorial_next_01.png", "btn_tutorial_start_01.png", "btn_resume_01.png"};

class RandomRun : public testing::TestWithParam<int> {
protected:
    RandomRun() {
        // Storing the result is what ends play(). The empty scene takes the place of the stage, so
        // that nothing on the screen keeps it alive.
        stageExits.result = [this](const GameResultArgs& reached) {
            result = reached;
            Director::shared().replaceAllScenes(Scene::create());
        };
    }

    // Gives 0 to limit - 1, so the limit must be above 0. The remainder is taken unsigned and
    // can't be negative.
    int below(int limit) { return int(dice() % unsigned(limit)); }
    bool comes(int percent) { return below(100) < percent; }

    // Also makes companions that don't exist, as a server might send them.
    Ptr<UserBuddyData> drawBuddy(int no) {
        const int type = comes(30) ? below(60) : 0;
        return UserBuddyData::create(no, below(BUDDY_ATTRS), 1 + below(BUDDY_RANKS), 1 + below(BUDDY_LEVELS),
                                     0, 1, type);
    }

    void dress() {
        const int hero = heroes[below(std::size(heroes))];
        user.setCharacter(hero, comes(40), 1 + below(15));
        user.changeCharacterKind(hero);
        for (int place = 0; place < 5; ++place) {
            // The player is the same in the next run, so without this a place skipped below would
            // keep its former companion.
            user.unsetActiveBuddy(place);
            if (comes(15)) continue;
            // The companion has to be owned before its number can be put into the party.
            user.setBuddy(drawBuddy(9000 + place));
            user.setActiveBuddy(place, 9000 + place);
        }
        user.isRentalInUse = comes(20);
        user.rentalTeam = {};
        // The level goes from 0 to 17, beyond both ends of the 1 to 15 drawn for the player's own
        // hero.
        user.rentalTeam.chara = {true, heroes[below(std::size(heroes))], below(2), below(18)};
        for (Ptr<UserBuddyData>& buddy : user.rentalTeam.buddies) buddy = drawBuddy(1);
    }

    GameStartArgs drawStart() {
        user.gem = comes(70) ? 1000 : 0;
        user.metalBossRate = below(100);
        *user.getRaidInfo() = {.isPresent = comes(40),
                               .raidBossId = 101 + below(11),
                               .lv = 1 + below(10),
                               .attr = below(BUDDY_ELEMENTS),
                               .lastHp = 20000,
                               .maxHp = 20000,
                               .bulletHp = 100,
                               .score = 1000,
                               .bulletScore = 10,
                               .sec = 30,
                               .dropCnt = below(30),
                               .encountPos = 1 + below(4),
                               .bgType = 1,
                               .weakBuddyType = below(4),
                               .weakAtk = 100};
        // A global, so it has to be written in both cases, or the distance of the run before would
        // stay.
        g_initDistance = comes(50) ? below(40000) : 0;
        GameStartArgs start;
        start.startDash = comes(20);
        start.multiGold = comes(30);
        start.kawarimi = comes(20);
        start.lastSpurt = comes(20);
        start.isExtraDash = comes(10);
        start.collectionColor = 1 + below(6);
        start.collectionDistance = 100 + below(2000);
        return start;
    }

    // After longest seconds each living leader is killed, so the run has to come to its end. It
    // gets 120 more seconds for that; with the largest draw of 49 the loop gives up after 169.
    void play(float longest) {
        Runner runner(GetParam(), 500);
        for (float seconds = 0; !result && seconds < longest + 120; seconds += frame) {
            game.step();
            // The callback has already replaced the scene at this point, so the stage must not be
            // touched any more.
            if (result) return;
            const StateId state = GameStateManager::getState();
            // While the game is paused or shows an offer the runner would have no effect, so
            // buttons are tried instead, on average twice a second.
            if (state == StateId::run && gameObjectManager->pauseCount == 0) {
                runner.play(frame);
                if (below(600) == 0) gameObjectManager->fireRaygun();
                Player* leader = gameObjectManager->playerController->getLeader();
                if (seconds > longest && !leader->isDead()) leader->death();
            } else if (below(30) == 0) {
                tapSomething();
            }
            if (below(1500) == 0) {
                game.leaveApp();
                game.returnToApp();
            }
        }
    }

    void tapSomething() {
        // Begins at a random button and goes round the list, so that each one on show gets its
        // chance. From 10 the order is 10, 11, 0, 1 and so on, and at most one is tapped.
        const int first = below(std::size(offerButtons));
        for (size_t i = 0; i < std::size(offerButtons); ++i) {
            const char* button = offerButtons[(first + i) % std::size(offerButtons)];
            if (game.shows(button)) return game.tap(button);
        }
    }

    Stage game;
    User& user = *User::getInstance();
    // For the test's own draws; the game's are fixed separately for each run.
    std::mt19937 dice{unsigned(GetParam())};
    std::optional<GameResultArgs> result;
};

}

TEST_P(RandomRun, EndsAndFreesItsMemory) {
    for (int run = 0; run < 3; ++run) {
        // Seed 3 gives 300, 301 and 302, so no two runs of the suite share a number.
        fixRandom(GetParam() * 100 + run);
        dress();
        const GameStartArgs start = drawStart();
        // A result left from the run before would end play() at once.
        result = {};
        game.show(GameScene::scene(start));
        // Weak pointers don't keep the stage alive. They can be taken only now, since showing the
        // scene creates the manager.
        const WeakPtr<GameObjectManager> stage = gameObjectManager;
        const WeakPtr<EnemyController> enemies = gameObjectManager->enemyController;
        play(float(10 + below(40)));

        ASSERT_TRUE(result) << "run " << run << " does not end, in state "
                            << int(GameStateManager::getState());
        EXPECT_GE(result->distance, 0);
        EXPECT_GE(result->coin, 0);
        EXPECT_LE(result->reviveCount + result->changeLeaderCount + result->lastRunCount, 3);
        EXPECT_GE(result->bossResults->count(), 1) << "the start itself is noted";
        // Gives the change of scene time to finish before the memory is checked.
        game.step(0.1);
        EXPECT_FALSE(stage || enemies || gameObjectManager) << "run " << run << " stays in memory";
    }
}

INSTANTIATE_TEST_SUITE_P(Seed, RandomRun, testing::Range(0, 8));
