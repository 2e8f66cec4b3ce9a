// What a run costs and brings. All rules are tested over HTTP, the way the game uses them.
#include "tests/backend/Client.h"

#include <algorithm>

using backend::Goods;

// The client raises level and experience on its own and never reports them; the server must agree.
TEST(Run, TheServerWorksOutThePlayersLevelFromTheScore) {
    constexpr int bonus[] = {0,  1,  1,  2,  2,  3,  3,  4,  4,  5,  5,  6,  6,  7,
                             7,  8,  8,  9,  9,  10, 10, 10, 10, 10, 10, 10, 10, 10,
                             10, 10, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20};
    // Total experience at which a level begins. Up to 30 it is taken directly; above that, each
    // step is stretched on its own and added up. Level 31 takes 13650 * 11 / 10 = 15015 points
    // more than the 130500 of level 30, so it begins at 145515.
    const auto need = [](int level) {    // levels from 31 on take 1.1, 1.2 ... 2 times as much
        const auto start = [](int l) {
            return l == 2 ? 10 : l == 3 ? 30 : l == 4 ? 300 : 5 * l * l * (l - 1);
        };
        int exp = start(std::min(level, 30));
        for (int l = 31; l <= level; ++l) exp += (start(l) - start(l - 1)) * (l - 20) / 10;
        return exp;
    };
    Client game;
    game.login();
    for (const int start : {1, 4, 19, 20, 30, 38, 40})
        for (const int base : {0, 99, 1801, 40000, 123457, 1600000}) {
            int level = start, exp = need(start) + (start < 40 ? 7 : 0);
            game.world.set("{\"player\": {\"level\": " + std::to_string(level) +
                           ", \"exp\": " + std::to_string(exp) +
                           ", \"gems\": {\"free\": 0, \"paid\": 0}, \"items\": {\"scroll\": 0}}}");
            int gems = 0, scrolls = 0;
            // A hundred points without the bonus make one point of experience, rounded down, and
            // the total ends at the threshold of level 40. At level 40 nothing is added at all.
            exp += std::min(base / 100, need(40) - exp);
            while (level < 40 && exp >= need(level + 1)) {
                ++level;
                gems += level % 5 ? 1 : 5;
                ++scrolls;
            }
            // The loop has to come first, because the score is sent with the bonus of the level
            // that the run leads to. The server sees only this sum and must find both the base and
            // the level from it.
            game.finish(base + int(int64_t(base) * bonus[level] / 100), 0);
            const backend::Ledger after = game.world.look();
            EXPECT_EQ(after.player.level, level) << "from level " << start << " with " << base;
            EXPECT_EQ(after.player.exp, exp) << "from level " << start << " with " << base;
            EXPECT_GE(after.count(Goods::gems), gems);
            EXPECT_EQ(after.count(Goods::scroll), scrolls);
        }
}

TEST(Run, DoesntOverwriteAPlayerLevelSetByATest) {
    Client game;
    game.login();
    // The order goes up and then down, so that a level kept from the step before would be noticed.
    for (const int level : {4, 40, 1}) {
        game.world.set("{\"player\": {\"level\": " + std::to_string(level) + "}}");
        game.finish(0, 0);
        EXPECT_EQ(game.world.look().player.level, level);
    }
}

TEST(Run, APurchaseDuringARunIsChargedOnce) {
    struct Case {
        const char *what, *used, *item,
            *taken;    // the item, and the parameter that takes it along at the start
        int owned, itemsAfter, gemsPaid;
    };
    // The counter is reported as 2 each time. Frogs are the only ones counted singly, 5 down to 3;
    // the others are charged once. Gold rush, last run and gem dash cost gems even if the bag
    // holds some, so the bag stays as it is.
    const Case cases[] = {
        {"a revive for gems", "continueUseCnt", "scroll", nullptr, 0, 0, 3},
        {"a revive from the bag", "continueUseCnt", "scroll", nullptr, 2, 1, 0},
        {"a leader change taken at the start", "kawarimiUseNum", "leaderChange", "kawarimi", 1, 0, 0},
        {"a gold rush for gems, at the price shown", "multiGoldUseNum", "goldRush", nullptr, 2, 2, 3},
        {"a last run for gems", "lastRunUseNum", "lastRun", nullptr, 1, 1, 2},
        {"a gem dash in spite of owned ones", "gemDashNum", "startDash", nullptr, 2, 2, 3},
        {"frogs, each of them", "bomUseCnt", "frog", nullptr, 5, 3, 0},
    };
    Client game;
    game.login();
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        // 2 free and 48 paid gems make 50, so that a price of 3 has to take from both kinds.
        game.world.set(std::string("{\"player\": {\"gems\": {\"free\": 2, \"paid\": 48}, \"items\": {\"") +
                       c.item + "\": " + std::to_string(c.owned) + "}}}");
        const std::string taken = c.taken ? c.taken : "";
        game.start(c.taken ? Pairs{{taken, "1"}, {taken + "Item", "1"}} : Pairs{});
        const Json::Value totals = game.finish(0, 0, {{c.used, "2"}})["userData"];
        EXPECT_EQ(totals["gem"], 50 - c.gemsPaid);
        // A price of 3 uses up the 2 free gems and one paid gem, a price of 2 just the free ones;
        // when nothing is paid, both free gems remain.
        EXPECT_EQ(game.world.look().player.gems.free, std::max(0, 2 - c.gemsPaid)) << "free gems go first";
        EXPECT_EQ(game.world.look().player.items[c.item], c.itemsAfter);
    }
}

TEST(Run, CantStartUnpaidOrWithAnUnavailableFriend) {
    Client game;
    game.login();
    game.world.set(R"({"player": {"tickets": 1, "gems": {"free": 1, "paid": 0}}})");
    EXPECT_FALSE(game.start().isMember("errorCode"));
    EXPECT_EQ(game.start()["errorCode"], 1) << "no ticket is left";
    EXPECT_FALSE(game.start({{"isGemSushi", "1"}}).isMember("errorCode"));
    EXPECT_EQ(game.start({{"isGemSushi", "1"}})["errorCode"], 1) << "no gem is left";
    game.world.set(R"({"player": {"tickets": 5}})");
    // Marks the friend as hired directly in the ledger, so that the refusal does not depend on an
    // earlier run.
    game.world.change([](backend::Ledger& ledger) { ledger.person("20003")->hiredToday = 1; });
    EXPECT_EQ(game.start({{"rentalfriendsno", "20006"}})["errorCode"], 1) << "this friend does not lend";
    EXPECT_EQ(game.start({{"rentalfriendsno", "20003"}})["errorCode"], 1) << "this friend was hired today";
    EXPECT_EQ(game.world.look().player.tickets, 5) << "a refused start costs nothing";
}

// If unfinished runs counted, too, a golden run could fall on any special stage.
TEST(Run, OnlyFinishedRunsCountTowardsGoldenSushi) {
    Client game("new");
    // Each start counts down from 2 to 1 in its reply, but without a finish the next login must
    // say 2 again.
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(game.login()["goldTicketCnt"], 2);
        EXPECT_EQ(game.start()["goldTicketCnt"], 1) << "the app is closed during this run";
    }
    std::vector<int> golden;
    for (int run = 1; run <= 20; ++run) {
        // A login that reports 0 announces that the next run is golden. The counter begins at 2,
        // reaches 0 at run 3 and starts again from 4, which gives every fifth run after that: 8,
        // 13 and 18.
        if (game.login()["goldTicketCnt"] == 0) golden.push_back(run);
        // Twenty runs follow each other without the clock moving, so the tickets must be filled up
        // each time.
        game.world.set(R"({"player": {"tickets": 5}})");
        game.start();
        game.finish(0, 0);
    }
    EXPECT_THAT(golden, testing::ElementsAre(3, 8, 13, 18));
}

TEST(Run, TheEventBossIsStillWoundedInTheNextRun) {
    Client game;
    game.login();
    game.world.set(R"({"next": {"raid": 1}})");
    // Ends a run against the boss of the given start and reports how much health he has left; "0"
    // means beaten.
    const auto fight = [&](const Json::Value& boss, const char* lastHp) {
        return game.finish(0, 0,
                           {{"raidEventId", "1"},
                            {"raidBossId", boss["raidBossId"].asString()},
                            {"lv", "1"},
                            {"no", boss["no"].asString()},
                            {"lastHp", lastHp}});
    };
    EXPECT_FALSE(fight(game.start()["raidInfo"], "1500").isMember("raidResult"));
    const Json::Value weak = game.start()["raidInfo"];
    EXPECT_EQ(weak["lastHp"], 1500);
    EXPECT_EQ(fight(weak, "0")["raidResult"]["presentList"][0]["presentNum"], 3);
    const Json::Value next = game.start()["raidInfo"];
    // The next boss is another one with full health, but not a stronger one: his maximum equals
    // that of the boss just beaten.
    EXPECT_EQ(next["raidBossId"], 104);
    EXPECT_EQ(next["lastHp"], next["maxHp"]);
    EXPECT_EQ(next["maxHp"], weak["maxHp"]) << "they grow once all are beaten";
}

// If no treasure is due, the mascot may drop one.
TEST(Run, CreditsTheTreasureThatThePlayerFound) {
    Client game;
    game.login();
    for (const char* due : {"700", "0"}) {
        game.world.set(std::string(R"({"next": {"treasure": {"goods": "gold", "num": 5000}},
                                       "player": {"treasureDistance": )") +
                       due + "}}");
        // Read after the state is set and anew in each pass, since the first pass has already
        // added its 5000.
        const int before = game.world.look().count(Goods::gold);
        const Json::Value reply = game.finish(0, 0, {{"isGetTreasure", "1"}});
        EXPECT_EQ(reply["remunerationMapMap"]["treasure"]["cnt"], 5000) << due;
        EXPECT_EQ(reply["userData"]["coin"], before + 5000) << due;
    }
}

// The answer to a start may get lost, or the app may be closed during the run.
TEST(Run, ASpecialStageIsUsedUpOnlyWhenItIsFinished) {
    Client game;    // with one of them
    game.login();
    // Two starts without a finish must both be allowed, and the login still shows one stage. The
    // finished run brings the number to 0, and from then on a start is refused.
    for (int time = 0; time < 2; ++time) EXPECT_FALSE(game.start({{"stageId", "1"}}).isMember("errorCode"));
    EXPECT_EQ(game.login()["bonusStage"][0]["num"], 1);
    EXPECT_EQ(game.finish(0, 0, {{"bonusStage", "1"}})["bonusStage"][0]["num"], 0);
    EXPECT_TRUE(game.start({{"stageId", "1"}}).isMember("errorCode"));
}

// The gems for new levels are included: the client itself hides them until it celebrates the level.
TEST(Run, TheResultContainsThePlayersFullGemBalance) {
    Client game;
    game.login();
    // With 495 points the player is 5 short of level 5. The score of 1030 holds a base of 1000 and
    // 3 percent for level 5, so 10 points are added and the level is reached.
    game.world.set(R"({"player": {"level": 4, "exp": 495, "gachaGiftDone": 0,
                                  "raidBoss": 9, "raidLevel": 3, "raidHp": 10}, "next": {"raid": 1}})");
    game.start();
    const Json::Value reply = game.finish(1030, 0, {{"lastHp", "0"}, {"raidBossId", "101"}});
    EXPECT_EQ(backend::compact(reply["clearQuestIdList"]), "[13,9]");
    EXPECT_EQ(game.world.look().player.level, 5);
    EXPECT_TRUE(reply["questRemuneration"].isMember("buddyList"));
    EXPECT_EQ(reply["userData"]["gem"], Json::Value(int(game.platform.balance())));
    // The gift belongs to level 5 and not to each run: the second finish, at the same level, must
    // not bring it again.
    EXPECT_TRUE(reply["remunerationMapMap"].isMember("gacha")) << "a free draw for level 5";
    EXPECT_FALSE(game.finish(0, 0)["remunerationMapMap"].isMember("gacha")) << "once";
}

TEST(Run, TheResultContainsTheGemsGivenInsteadOfASecondMokka) {
    Client game;    // this player has it
    game.login();
    game.start();
    const Json::Value reply = game.finish(6000000, 0);
    // The reward names the new total of gems and not the gain, so it must agree with the balance
    // that the phone reports.
    EXPECT_EQ(reply["questRemuneration"]["gem"], Json::Value(int(game.platform.balance())));
}

TEST(Run, AnImpossibleWinAtTheWheelOfFortuneIsNotPaid) {
    struct Case {
        const char *result, *gems, *item;
        int gold;
    };
    // The last number is the gold that must be paid. A result of 15000 needs the 10 gems; the same
    // result without them leaves only the 1000 from the run.
    for (const Case& c :
         {Case{"3000", "0", "11", 3000}, Case{"500", "0", "13", 500}, Case{"15000", "10", "11", 15000},
          Case{"15000", "0", "11", 1000}, Case{"999999", "0", "12", 1000}}) {
        Client game;
        game.login();
        const Json::Value course = game.start({{"stageId", "1"}});
        EXPECT_EQ(course["bonusstageappearlist"].size(), course["bonusstageformationlist"].size());
        // The gold before the run. The 1000 collected in it are the stake and are replaced by the
        // result, so they must not be counted twice.
        const int before = game.finish(0, 1000, {{"bonusStage", "1"}})["userData"]["coin"].asInt() - 1000;
        const int profit = std::stoi(c.result) - 1000;
        const Json::Value reply = game.ask("rouletteResult", "",
                                           {{"beginGold", "1000"},
                                            {"profitGold", std::to_string(profit)},
                                            {"resultGold", c.result},
                                            {"useGem", c.gems},
                                            {"itemId", c.item}});
        EXPECT_EQ(reply["rouletteResult"]["resultCoin"], before + c.gold) << c.result;
        // The finished run has used up the stage, which is also why each case begins with a new
        // player.
        EXPECT_EQ(game.start({{"stageId", "1"}})["errorCode"], 1) << "the stage has been played";
    }
}
