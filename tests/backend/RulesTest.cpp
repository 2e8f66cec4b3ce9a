// What the player gains and pays. Every rule is asked for over HTTP, as the game does.
#include "Client.h"

#include "rules/BuddyStats.h"

using backend::Goods;
using testing::ElementsAre;

namespace {

// The form fields of one lottery request. The fields in "more" go behind the five fixed ones, so
// the same helper serves a first draw, a retry with "isretry" and a choice with "slot1".
Pairs gacha(const char* kind, const char* five, const Pairs& more = {}) {
    Pairs pairs{{"sno", "SNO"}, {"kind", kind}, {"sver", "13"}, {"isfive", five}, {"authcode", "AUTH"}};
    pairs.insert(pairs.end(), more.begin(), more.end());
    return pairs;
}

// The form fields of one fusion. The base buddy goes into "left" and each material into a
// "right[]" of its own, since a form sends a list by repeating the key.
Pairs fusion(const char* base, const std::vector<const char*>& materials, const char* goldCheese = "0") {
    Pairs pairs{{"sno", "SNO"}, {"left", base}};
    for (const char* material : materials) pairs.push_back({"right[]", material});
    // With fewer than two materials a single "-1" is added: {"10"} is sent as 10 and -1, an empty
    // list as one -1.
    if (materials.size() < 2) pairs.push_back({"right[]", "-1"});
    pairs.insert(pairs.end(), {{"usegoldcnt", goldCheese}, {"usesilvercnt", "0"}, {"sver", "13"}});
    return pairs;
}

// Takes one number out of each row and keeps the order of the rows, so that a whole list of a
// reply can be compared with ElementsAre at once.
std::vector<int> column(const Json::Value& rows, const char* key) {
    std::vector<int> values;
    for (const Json::Value& row : rows) values.push_back(row[key].asInt());
    return values;
}

}

// The client raises level and experience by itself and never tells; the server must reach the same ones.
TEST(Run, raisesTheLevelAsTheClientDoes) {
    // Percent that each level adds to a score, indexed by the level itself. Entry 0 is only
    // filler; level 1 adds 1, levels 19 to 30 add 10 and level 40 adds 20.
    constexpr int bonus[] = {0,  1,  1,  2,  2,  3,  3,  4,  4,  5,  5,  6,  6,  7,
                             7,  8,  8,  9,  9,  10, 10, 10, 10, 10, 10, 10, 10, 10,
                             10, 10, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20};
    // Total experience at which a level begins, counted from zero and not from the level before: 0
    // for level 1, 20 for level 2, 500 for level 5 and 312000 for level 40.
    const auto need = [](int level) { return 5 * level * level * (level - 1); };
    Client game;
    game.login();
    for (const int start : {1, 4, 19, 20, 30, 38, 40})
        for (const int base : {0, 99, 1801, 40000, 123457, 1600000}) {
            // The player stands 7 points into his level, so that a lost remainder would show. At
            // level 40 there is no room above the threshold, so he starts exactly on it.
            int level = start, exp = need(start) + (start < 40 ? 7 : 0);
            // Gems and scrolls are set to zero along with the level, so that the counts after the
            // run are what the run itself brought.
            game.world.set("{\"player\": {\"level\": " + std::to_string(level) +
                           ", \"exp\": " + std::to_string(exp) +
                           ", \"gems\": {\"free\": 0, \"paid\": 0}, \"items\": {\"scroll\": 0}}}");
            int gems = 0, scrolls = 0;
            // A hundred points of the plain score make one point of experience, rounded down: 99
            // brings nothing, 1801 brings 18. The gain is cut where level 40 begins, so the total
            // stays at 312000 at most.
            exp += std::min(base / 100, need(40) - exp);
            // One run can raise several levels. From level 4 with 247 points, a base of 123457
            // adds 1234 and makes 1481, past the 1470 of level 7: three scrolls, and 5 + 1 + 1
            // gems, as level 5 pays five.
            while (level < 40 && exp >= need(level + 1)) {
                ++level;
                gems += level % 5 ? 1 : 5;
                ++scrolls;
            }
            // The reported score includes the bonus of the level reached, not of the level at the
            // start. From level 1, a base of 1801 leads to level 2 and is sent as 1819; the server
            // has to get back to the plain 1801 to count the same 18 points.
            game.finish(base + int(int64_t(base) * bonus[level] / 100), 0);
            const backend::Ledger after = game.world.look();
            EXPECT_EQ(after.player.level, level) << "from level " << start << " with " << base;
            EXPECT_EQ(after.player.exp, exp) << "from level " << start << " with " << base;
            // Only a lower bound, because quests can pay gems for the same run. The scrolls below
            // must match exactly.
            EXPECT_GE(after.count(Goods::gems), gems);
            EXPECT_EQ(after.count(Goods::scroll), scrolls);
        }
}

TEST(Run, beginsAtTheLevelThatATestSets) {
    Client game;
    game.login();
    // No experience is given with the level here, so the empty run must not work out another level
    // from an older total. The step from 40 to 1 checks the way down as well.
    for (const int level : {4, 40, 1}) {
        game.world.set("{\"player\": {\"level\": " + std::to_string(level) + "}}");
        game.finish(0, 0);
        EXPECT_EQ(game.world.look().player.level, level);
    }
}

TEST(Run, chargesEachOfferOnce) {
    // One row is one run: what the bag holds before, the counter reported at the end, and what
    // must be left in the bag and paid in gems.
    struct Case {
        const char *what, *used, *item,
            *taken;    // the item's key, and the switch that takes it at the start
        int owned, itemsAfter, gemsPaid;
    };
    const Case cases[] = {
        {"a revive in gems", "continueUseCnt", "scroll", nullptr, 0, 0, 3},
        {"a revive from the bag", "continueUseCnt", "scroll", nullptr, 2, 1, 0},
        {"a leader change taken at the start", "kawarimiUseNum", "leaderChange", "kawarimi", 1, 0, 0},
        {"a gold rush in gems", "multiGoldUseNum", "goldRush", nullptr, 0, 0, 3},
        {"a last run in gems", "lastRunUseNum", "lastRun", nullptr, 0, 0, 2},
        {"a gem dash in spite of owned ones", "gemDashNum", "startDash", nullptr, 2, 2, 3},
    };
    Client game;
    game.login();
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        // Each case gets its 50 gems and its own stock afresh, so the payment of one case does not
        // shift the sums of the next.
        game.world.set(std::string("{\"player\": {\"gems\": {\"free\": 50, \"paid\": 0}, \"items\": {\"") +
                       c.item + "\": " + std::to_string(c.owned) + "}}}");
        const std::string taken = c.taken ? c.taken : "";
        // An item taken along needs two switches at the start, for example "kawarimi" and
        // "kawarimiItem". It is paid for by then, so its use must not cost gems at the end.
        game.start(c.taken ? Pairs{{taken, "1"}, {taken + "Item", "1"}} : Pairs{});
        // The counter says 2 in every case, yet the table expects one charge: of two scrolls one
        // is left, and a revive in gems brings 50 down to 47.
        const Json::Value totals = game.finish(0, 0, {{c.used, "2"}})["userData"];
        EXPECT_EQ(totals["gem"], 50 - c.gemsPaid);
        EXPECT_EQ(game.world.look().player.items[c.item], c.itemsAfter);
    }
}

TEST(Run, startsOnlyWhatIsPaid) {
    Client game;
    game.login();
    // One ticket, one gem and one step to the golden run. The starts below use these up in turn,
    // so their order matters: the counter goes from 1 to 0, stays there during the refused start
    // and then begins again at 4.
    game.world.set(R"({"player": {"tickets": 1, "gems": {"free": 1, "paid": 0}, "golden": 1}})");
    EXPECT_EQ(game.start()["goldTicketCnt"], 0);
    EXPECT_EQ(game.start()["errorCode"], 1) << "no ticket is left";
    EXPECT_EQ(game.start({{"isGemSushi", "1"}})["goldTicketCnt"], 4) << "after the golden run";
    EXPECT_EQ(game.start({{"isGemSushi", "1"}})["errorCode"], 1) << "no gem is left";
    // Tickets are plentiful now, so that only the friend can be the reason for a refusal. The
    // count is checked last, after both attempts.
    game.world.set(R"({"player": {"tickets": 5}})");
    EXPECT_EQ(game.start({{"rentalfriendsno", "20006"}})["errorCode"], 1) << "this friend does not lend";
    EXPECT_EQ(game.start({{"rentalfriendsno", "20003"}})["errorCode"], 1) << "this friend was hired today";
    EXPECT_EQ(game.world.look().player.tickets, 5) << "a refused start costs nothing";
}

TEST(Run, keepsTheRaidBossFromRunToRun) {
    Client game;
    game.login();
    game.world.set(R"({"next": {"raid": 1}})");
    // Ends a run against the boss that the start has announced. The number and the id are taken
    // from that reply, and lastHp is the health that the boss has left.
    const auto fight = [&](const Json::Value& boss, const char* lastHp) {
        return game.finish(0, 0,
                           {{"raidEventId", "1"},
                            {"raidBossId", boss["raidBossId"].asString()},
                            {"lv", "1"},
                            {"no", boss["no"].asString()},
                            {"lastHp", lastHp}});
    };
    // A boss that survives with 1500 brings no result, but the next start must show him with these
    // 1500. Only the report of 0 brings the presents.
    EXPECT_FALSE(fight(game.start()["raidInfo"], "1500").isMember("raidResult"));
    const Json::Value weak = game.start()["raidInfo"];
    EXPECT_EQ(weak["lastHp"], 1500);
    EXPECT_EQ(fight(weak, "0")["raidResult"]["presentList"][0]["presentNum"], 3);
    // After the victory another boss has to come with full health, not with the 0 that was
    // reported last.
    const Json::Value next = game.start()["raidInfo"];
    EXPECT_EQ(next["raidBossId"], 101);
    EXPECT_EQ(next["lastHp"], next["maxHp"]);
}

// The gems of new levels among them: the client holds them back by itself.
TEST(Run, tellsTheWholeBalance) {
    Client game;
    game.login();
    // Five points are missing to the 500 of level 5. The score of 1030 is a plain 1000 with the 3
    // percent of level 5, which makes 10 points and a total of 505.
    game.world.set(
        R"({"player": {"level": 4, "exp": 495, "raidBoss": 3, "raidLevel": 3, "raidHp": 10}, "next": {"raid": 1}})");
    game.start();
    const Json::Value reply = game.finish(1030, 0, {{"lastHp", "0"}, {"raidBossId", "102"}});
    EXPECT_EQ(backend::compact(reply["clearQuestIdList"]), "[9]");
    EXPECT_EQ(game.world.look().player.level, 5);
    EXPECT_TRUE(reply["questRemuneration"].isMember("buddyList"));
    // The balance is asked from the phone's side and must equal the reply of the run, with the
    // gems for level 5 already included.
    EXPECT_EQ(reply["userData"]["gem"], Json::Value(int(game.platform.balance())));
}

TEST(Run, paysTheRouletteOnlyWhatItCanHaveShown) {
    struct Case {
        const char *result, *gems, *item;
        int gold;
    };
    // The last number is the gold that must be credited. 15000 counts only together with 10 gems;
    // without them, and for the 999999, the player just keeps the 1000 he began with.
    for (const Case& c :
         {Case{"3000", "0", "11", 3000}, Case{"500", "0", "13", 500}, Case{"15000", "10", "11", 15000},
          Case{"15000", "0", "11", 1000}, Case{"999999", "0", "12", 1000}}) {
        // A new player for every case, because the special stage is used up once its run is
        // finished.
        Client game;
        game.login();
        const Json::Value course = game.start({{"stageId", "1"}});
        EXPECT_EQ(course["bonusstageappearlist"].size(), course["bonusstageformationlist"].size());
        // The run credits its 1000 gold at once, so they are taken off again here. The wheel's
        // result replaces them: after a result of 500 the player owns this sum plus 500, not plus
        // 1500.
        const int before = game.finish(0, 1000, {{"bonusStage", "1"}})["userData"]["coin"].asInt() - 1000;
        const int profit = std::stoi(c.result) - 1000;
        const Json::Value reply = game.ask("rouletteResult", "",
                                           {{"beginGold", "1000"},
                                            {"profitGold", std::to_string(profit)},
                                            {"resultGold", c.result},
                                            {"useGem", c.gems},
                                            {"itemId", c.item}});
        EXPECT_EQ(reply["rouletteResult"]["resultCoin"], before + c.gold) << c.result;
    }
}

TEST(Lottery, keepsARetryOpenUntilThePlayerDecides) {
    Client game;
    game.login();
    // The two prepared draws are taken in order, the first by the draw and the second by the
    // retry. The refused draw in between must not use one up, or the retry would not show rank 6.
    game.world.set(R"({"next": {"draws": [{"attr": 0, "rank": 3}, {"attr": 1, "rank": 6}]}})");
    const Json::Value drawn = game.ask("gacha", "", gacha("5", "0"));
    EXPECT_EQ(drawn["buddylist"].size(), 30u) << "not in the box yet";
    EXPECT_EQ(game.login()["gachainfo"]["retryinfo"]["getBuddyList"][0]["rank"], 3)
        << "still there after a restart";
    EXPECT_EQ(game.ask("gacha", "", gacha("5", "0"))["errorCode"], 1) << "one at a time";
    // The retry settles the matter: its buddy enters the box, which grows from 30 to 31, and
    // nothing stays open for a second retry.
    const Json::Value final = game.ask("gacha", "retry", gacha("5", "0", {{"isretry", "1"}, {"slot1", "0"}}));
    EXPECT_EQ(final["result"]["getBuddyList"][0]["rank"], 6);
    EXPECT_EQ(final["buddylist"].size(), 31u);
    EXPECT_EQ(game.ask("gacha", "retry", gacha("5", "0", {{"isretry", "1"}}))["errorCode"], 1) << "only once";
}

TEST(Lottery, paysCheeseForPairsAndGivesTheChosenRound) {
    Client game;
    game.login();
    // Both prepared draws are alike in attr and rank, and that makes them a pair. The second one
    // carries the mark, hence 0 and 1 below.
    game.world.set(R"({"thirdTab": 9, "next": {"draws": [{"attr": 2, "rank": 4}, {"attr": 2, "rank": 4}]}})");
    const Json::Value drawn = game.ask("gacha", "", gacha("9", "0"));
    EXPECT_THAT(column(drawn["result"]["getBuddyList"], "islucy"), ElementsAre(0, 1));
    // This player starts with 5 golden cheeses, as the fusion tests show by spending one and
    // keeping 4, so the pair has paid one.
    EXPECT_EQ(drawn["userData"]["goldMaterialCnt"], 6);
    // Two rounds were shown, but only the chosen one is handed over, so the box grows by one buddy
    // and not by two.
    const Json::Value chosen = game.ask("gacha", "select", gacha("9", "0", {{"slot1", "1"}}));
    EXPECT_EQ(chosen["result"]["getBuddyList"].size(), 1u);
    EXPECT_EQ(chosen["buddylist"].size(), 31u);
}

TEST(Lottery, refusesWithoutMoneyOrRoom) {
    Client game("full");
    game.login();
    const int gold = game.world.look().count(Goods::gold);
    EXPECT_FALSE(game.ask("gacha", "", gacha("7", "0")).isMember("result")) << "70 buddies fill the box";
    // Another starting player with room in his box and the same gold. From here on, money alone
    // decides about the draw.
    game.world.reset("advanced");
    game.login();
    EXPECT_EQ(game.world.look().count(Goods::gold), gold);
    // The draw costs 1000 gold. Both sides of the limit are tried: 999 is refused, 1000 is
    // accepted and leaves 0.
    game.world.set(R"({"player": {"gold": {"free": 999, "paid": 0}}})");
    EXPECT_FALSE(game.ask("gacha", "", gacha("7", "0")).isMember("result")) << "one gold short";
    game.world.set(R"({"player": {"gold": {"free": 1000, "paid": 0}}})");
    EXPECT_EQ(game.ask("gacha", "", gacha("7", "0"))["result"]["coin"], 0) << "an equal price is fine";
}

TEST(Fusion, doesWhatItForetold) {
    Client game;
    game.login();
    game.world.set(R"({"next": {"fusion": [1]}})");    // buddy 9 is a Thunder of rank 1
    // The forecast has to be asked first, since the real fusion uses up buddy 10 and the cheese.
    // Both requests are the same, so both replies must agree in level, gain, cost and type.
    const Json::Value foretold = game.ask("composition", "anticipation", fusion("9", {"10"}, "1"));
    const Json::Value done = game.ask("composition", "", fusion("9", {"10"}, "1"))["result"];
    for (const char* key : {"level", "gainexp", "needcost", "compositiontype"})
        EXPECT_EQ(foretold[key], done[key]) << key;
    EXPECT_EQ(done["level"], 10) << "nothing beyond the cap";
    EXPECT_EQ(done["afterGoldMaterialCnt"], 4);
    EXPECT_EQ(game.world.look().buddy(10), nullptr);
}

TEST(Fusion, evolvesOnlyWithEqualOnes) {
    struct Case {
        const char* what;
        Pairs asked;
        int error;
    };
    Client game;
    game.login();
    // Error 2 stands for materials that cannot be used at all, 3 for usable ones that do not allow
    // an evolution, 4 for missing cheese. Buddy 4 named twice therefore gives 2, while buddy 4
    // alone gives 3.
    const Case cases[] = {
        {"itself", fusion("3", {"3", "4"}), 2},
        {"a stranger", fusion("3", {"4", "999"}), 2},
        {"the same one twice", fusion("3", {"4", "4"}), 2},
        {"too many metal ones", fusion("8", {"-113", "-113"}), 2},
        {"one too few", fusion("3", {"4"}), 3},
        {"another kind", fusion("3", {"4", "6"}), 3},
        {"more cheese than there is", fusion("8", {}, "6"), 4},
    };
    // All refusals run on the same player and must leave everything in place: buddies 3, 4 and 5
    // are still needed for the evolution below.
    for (const Case& c : cases) EXPECT_EQ(game.ask("composition", "", c.asked)["errorid"], c.error) << c.what;
    // This evolution costs 9000 gold, so with 8999 it fails with error 1. When it succeeds, the
    // buddy gains a rank and begins again at level 1.
    game.world.set(R"({"player": {"gold": {"free": 8999, "paid": 0}}})");
    EXPECT_EQ(game.ask("composition", "", fusion("3", {"4", "5"}))["errorid"], 1);
    game.world.set(R"({"player": {"gold": {"free": 9000, "paid": 0}}})");
    const Json::Value evolved = game.ask("composition", "", fusion("3", {"4", "5"}))["result"];
    EXPECT_EQ(evolved["rank"], 4);
    EXPECT_EQ(evolved["level"], 1);
}

TEST(Fusion, sellsAtThePriceThatTheGameShows) {
    Client game;
    game.login();
    // The expected price is read from the table in rules/BuddyStats.h instead of being written
    // down here, so the test follows a change of that table.
    for (const auto& [no, price] : {std::pair{"20", getStaticBuddyData(5, 3, 8, 0).salePrice},
                                    std::pair{"-113", getStaticBuddyData(2, 4, 10, 51).salePrice}}) {
        // Read anew for each buddy, because the first sale has already raised the gold.
        const int before = game.world.look().count(Goods::gold);
        EXPECT_EQ(game.ask("composition", "sellBuddy", {{"sellBuddyNo", no}})["afterCoin"], before + price);
        EXPECT_EQ(game.ask("composition", "sellBuddy", {{"sellBuddyNo", no}})["result"], 1) << "sold already";
    }
}

TEST(Quests, arePaidOnceAndStartAgainTheNextDay) {
    Client game;
    game.login();
    // Two lists side by side: the first achievement belongs to the first type, the second to the
    // second. So type 24 is reported with 5 and type 11 with 3.
    const Pairs bosses{{"type[]", "24"}, {"type[]", "11"}, {"achievement[]", "5"}, {"achievement[]", "3"}};
    const Json::Value cleared = game.ask("quest", "add", bosses);
    EXPECT_EQ(backend::compact(cleared["clearQuestIdList"]), "[3]") << "the server counts draws itself";
    EXPECT_EQ(cleared["questRemuneration"]["silverCheese"], 6);
    EXPECT_FALSE(game.ask("quest", "add", bosses).isMember("clearQuestIdList"));
    game.world.clock().advance(backend::daySeconds);
    // The reply gives the new total and not the gain: 300 gems and 1 + 3 + 2 make 306. The silver
    // cheese works the same way, with 6 on the first day and 7 on the second.
    EXPECT_EQ(game.login()["questRemuneration"]["gem"], 306)
        << "1 for the quest, 3 for the fifth stamp, 2 for the fifteenth day";
    EXPECT_EQ(game.ask("quest", "add", bosses)["questRemuneration"]["silverCheese"], 7);
}

TEST(Stamps, comeOnceADayAlsoToAnAppThatStaysOpen) {
    Client game;
    // Reduces a reply to the number of stamps and the flag that a new one has just been given.
    const auto stamp = [](const Json::Value& reply) {
        const Json::Value& own = reply["userloginstamp"];
        return std::pair(own["clearCnt"].asInt(), own["isClear"].asInt());
    };
    EXPECT_EQ(stamp(game.login()), std::pair(4, 0));
    EXPECT_EQ(stamp(game.finish(0, 0)), std::pair(4, 0));
    // After midnight the first reply of any kind brings the stamp, here the end of a run. The flag
    // is set in that one reply only; the count stays.
    game.world.clock().advance(backend::daySeconds);
    EXPECT_EQ(stamp(game.finish(0, 0)), std::pair(5, 1));
    EXPECT_EQ(stamp(game.finish(0, 0)), std::pair(5, 0));
    EXPECT_EQ(stamp(game.login()), std::pair(5, 0));
    game.world.clock().advance(backend::daySeconds);
    EXPECT_EQ(stamp(game.login()), std::pair(6, 1));
}

TEST(Tickets, comeBackWithTheClock) {
    Client game("poor");
    // The tickets in hand and the seconds until the next one. A ticket takes 600 seconds.
    const auto state = [&] {
        const Json::Value reply = game.ask("charget", "", {{"sno", "SNO"}});
        return std::pair(reply["ticketCnt"].asInt(), reply["ticketRecoverTime"].asInt());
    };
    EXPECT_EQ(state(), std::pair(0, 600));
    // 35940 frames of a sixtieth of a second make 599 seconds. If the clock dropped the fraction
    // of every frame, no time would pass at all.
    for (int frame = 0; frame < 599 * 60; ++frame) game.world.clock().advance(1.0f / 60);
    EXPECT_EQ(state(), std::pair(0, 1)) << "frames add up to seconds";
    // The first second completes one ticket and the other 600 a second one, so the wait for the
    // third is full again. The long pause after it stops at 5 tickets, with nothing left to wait
    // for.
    game.world.clock().advance(601);
    EXPECT_EQ(state(), std::pair(2, 600));
    game.world.clock().advance(100000);
    EXPECT_EQ(state(), std::pair(5, 0));
}

TEST(Hearts, carryGoldForAnHour) {
    Client game;
    const auto receive = [&](const char* id) {
        return game.ask("heart", "receive", {{"messageid", id}, {"messagetype", "3"}});
    };
    EXPECT_EQ(receive("3")["bonusCoin"], 500);
    EXPECT_EQ(receive("3")["result"], "error") << "taken already";
    // After an hour message 4 can still be received, but the gold it carried is gone.
    game.world.clock().advance(3600);
    EXPECT_THAT(column(game.ask("heart")["messages"], "type"), ElementsAre(1, 2, 1));
    EXPECT_EQ(receive("4")["bonusCoin"], 0);

    const Pairs heart{{"target", "20001"}, {"key", "1"}, {"sver", "13"}};
    EXPECT_EQ(game.ask("heart", "send", heart)["result"], "success");
    EXPECT_EQ(game.ask("heart", "send", heart)["code"], "Already");
    // The second heart to the same friend was refused a moment ago; three hours later one is
    // accepted again.
    game.world.clock().advance(3 * 3600);
    EXPECT_EQ(game.ask("heart", "send", heart)["result"], "success");
}

TEST(Friends, countOnceAsInvited) {
    Client game;
    // Only a new friend counts. The same one again and one who plays already both leave the count
    // at 1.
    EXPECT_EQ(game.invite("mupo20013")["isClear"], 1) << "the first milestone";
    EXPECT_EQ(game.invite("mupo20013")["userInvitationCnt"], 1);
    EXPECT_EQ(game.invite("mupo20001")["userInvitationCnt"], 1) << "plays already";
    game.world.clock().advance(31 * backend::daySeconds);
    EXPECT_FALSE(game.invite("mupo20014").isMember("invitationEventData")) << "the campaign is over";
}

TEST(Week, closesRankingAndWorldWar) {
    Client game;
    game.login();
    game.finish(250000, 0);    // ahead of all rivals
    const auto week = game.platform.ranking(1, 200, true, false);
    // Places count from 1 and rows from 0, so the ninth place is found in row 8.
    EXPECT_EQ(week->mine.grade, 9);
    EXPECT_EQ(week->rows[8].memberNo, game.platform.memberNo());
    // Set to the very second of the reset, which must already belong to the new week. The last
    // argument of ranking then tells the two apart: true asks for the week that has ended, false
    // for the running one.
    game.world.clock().set(week->resetTime);

    const auto last = game.platform.ranking(1, 200, true, true);
    EXPECT_EQ(last->mine.grade, 9);
    EXPECT_EQ(game.platform.ranking(1, 200, true, false)->mine.grade, 0) << "a new week has begun";
    const Json::Value reply = game.login();
    EXPECT_EQ(reply["lastWeekWorldRankingData"]["rank"], 1);
    EXPECT_EQ(reply["lastWeekWorldRankingData"]["afterClassId"], 2);
    EXPECT_EQ(reply["worldRankingData"]["rankingList"].size(), 0u) << "not entered yet";
    EXPECT_FALSE(game.login().isMember("lastWeekWorldRankingData")) << "told once";

    // The request claims place 6, but the present is paid for the 9 that the server has kept, and
    // only once.
    const Pairs first{{"sno", "SNO"}, {"rank", "6"}};
    EXPECT_EQ(game.ask("rankingPresent", "", first)["rank"], 9) << "the server knows the place";
    EXPECT_FALSE(game.ask("rankingPresent", "", first).isMember("rank")) << "paid once";
}

TEST(Week, keepsTheWorldWarsResultForALateLogin) {
    Client game;
    game.login();
    game.finish(250000, 0);
    const int64_t end = game.platform.ranking(1, 1, true, false)->resetTime;
    // Two more weeks have passed since the reset. The result must still be that of the week with
    // the run in it, not of the empty one that closed last.
    game.world.clock().set(end + 2 * backend::weekSeconds);
    const Json::Value ended = game.login()["lastWeekWorldRankingData"];
    EXPECT_EQ(ended["rank"], 1);
    EXPECT_EQ(ended["endDt"], "2014/06/08") << "the Sunday of the week he played in";
}

TEST(Phone, buysAndRanksOnTheSameLedger) {
    Client game;
    game.login();
    const int64_t gems = game.platform.balance();
    EXPECT_EQ(game.platform.purchase("agem084"), 0);
    EXPECT_EQ(game.platform.balance(), gems + 105) << "on sale";
    EXPECT_EQ(game.ask("shop", "balance")["chargept"], 205);
    // Both prepared failures last for one call: the purchase returns 3, the balance -1 once. The
    // balance after that is real again and shows that the failed purchase added nothing.
    game.world.set(R"({"phone": {"purchaseCodes": [3], "failBalance": 1}})");
    EXPECT_EQ(game.platform.purchase("agem084"), 3);
    EXPECT_EQ(game.platform.balance(), -1);
    EXPECT_EQ(game.platform.balance(), gems + 105) << "nothing was credited";

    EXPECT_TRUE(game.platform.reportScore(26000));
    const auto best = game.platform.ranking(1, 6, false, false);
    EXPECT_EQ(best->rows.size(), 6u);
    EXPECT_EQ(best->mine.score, 26000);
    // An unknown number is left out of the reply; it does not make the whole request fail.
    EXPECT_EQ(game.platform.profiles({20001, 424242})->size(), 1u);
    EXPECT_EQ(game.platform.friends(15, 10)->size(), 5u);
}

// Six quiet weeks of a player who runs eight times a day, pays nothing and puts his gold into the hero's attack:
// something new in every week, no cap before its time, and one set of totals throughout.
TEST(Weeks, staySomethingToLookForwardTo) {
    Client game("new");
    game.login();
    // What a run brings, by the hero's level: measured with kirzo-runs
    constexpr struct {
        // Sorted from the highest level down, since the search below takes the first row that the
        // hero has reached: level 12 gets the row of 10. The row of level 1 must stay last, so
        // that a row is always found.
        int level, score, gold, metres;
    } runs[] = {
        {15, 70000, 1140, 14000}, {10, 53000, 920, 10400}, {5, 37000, 660, 8500}, {1, 21000, 400, 5100}};
    constexpr int weeks = 6;
    int levels[weeks] = {}, heroLevels[weeks] = {};
    for (int week = 0; week < weeks; ++week) {
        for (int day = 0; day < 7; ++day) {
            for (int run = 0; run < 8; ++run) {
                // The clock stands still within a day, so the tickets are filled up by hand before
                // each of the eight runs.
                game.world.set(R"({"player": {"tickets": 5}})");
                game.start();
                const int hero = game.world.look().player.heroes[0].level;
                const auto& outcome =
                    *std::ranges::find_if(runs, [=](auto& row) { return hero >= row.level; });
                // The score varies over the day from 4/8 to 11/8 of the measured one, at hero
                // level 1 from 10500 to 28875. Gold and distance stay the same.
                const Json::Value reply = game.finish(outcome.score * (run + 4) / 8, outcome.gold,
                                                      {{"distance", std::to_string(outcome.metres)}});
                EXPECT_EQ(reply["userData"]["gem"], Json::Value(int(game.platform.balance())));
                EXPECT_EQ(reply["userData"]["coin"], game.world.look().count(backend::Goods::gold));
            }
            // One attempt a day to improve the attack with gold. The reply is not checked, so a
            // day without enough gold simply passes.
            game.ask("chara", "buyshot", {{"sno", "SNO"}, {"isgem", "0"}, {"kind", "0"}, {"evolution", "0"}});
            game.world.clock().advance(backend::daySeconds);
            game.login();
        }
        levels[week] = game.world.look().player.level;
        heroLevels[week] = game.world.look().player.heroes[0].level;
    }
    EXPECT_GE(levels[0], 12);
    for (int week = 1; week < weeks; ++week) EXPECT_GT(levels[week], levels[week - 1]) << "week " << week + 1;
    EXPECT_LT(levels[5], 40);
    EXPECT_GE(heroLevels[0], 5);
    EXPECT_LE(heroLevels[2], 14) << "he evolves too early";
    // An evolution sets the level back, so a lower level than in the third week is the sign that
    // it has happened.
    EXPECT_LT(heroLevels[5], heroLevels[2]) << "he has not evolved";
}
