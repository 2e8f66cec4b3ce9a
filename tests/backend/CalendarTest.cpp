// What depends on time: quests, stamps, tickets, hearts, rankings.
#include "backend/Handlers.h"
#include "backend/WorldWar.h"
#include "rules/Quests.h"
#include "tests/backend/Client.h"

#include <algorithm>
#include <cstdlib>
#include <ctime>

using testing::ElementsAre;

TEST(Quests, GiveTheirRewardOnceADay) {
    Client game;
    game.login();
    // The two lists go together by position: type 24 has an achievement of 5 and type 11 one of 3.
    const Pairs bosses{{"type[]", "24"}, {"type[]", "11"}, {"achievement[]", "5"}, {"achievement[]", "3"}};
    const Json::Value cleared = game.ask("quest", "add", bosses);
    EXPECT_EQ(backend::compact(cleared["clearQuestIdList"]), "[3,13]") << "the server counts draws itself";
    // The reply gives the new total and not the reward, which is why the same quests lead to 7 on
    // the next day.
    EXPECT_EQ(cleared["questRemuneration"]["silverCheese"], 6);
    EXPECT_FALSE(game.ask("quest", "add", bosses).isMember("clearQuestIdList"));
    for (const char* pearl : {"12", "13", "14", "15", "16"})
        game.ask("quest", "add", {{"type[]", pearl}, {"achievement[]", "1"}});
    EXPECT_EQ(game.world.look().player.quests[5].paid, 1) << "one pearl of each colour";
    for (const char* hired : {"20001", "", ""}) {
        game.start({{"rentalfriendsno", hired}});
        game.finish(0, 0);
    }
    EXPECT_EQ(game.world.look().player.quests[2].paid, 1) << "three runs";
    EXPECT_EQ(game.world.look().player.quests[7].paid, 1) << "a hired team";
    game.world.clock().advance(backend::daySeconds);
    // A total, too: 300 gems before, then 1 + 3 + 2.
    EXPECT_EQ(game.login()["questRemuneration"]["gem"], 306)
        << "1 for the quest, 3 for the fifth stamp, 2 for the fifteenth day";
    EXPECT_EQ(game.ask("quest", "add", bosses)["questRemuneration"]["silverCheese"], 7);
}

TEST(Quests, CountPearlsOfEachColourSeparately) {
    Client game;
    game.login();
    // Types 12 to 16 fill the slots 0 to 4, so 3 pearls of type 13 end up in slot 1.
    const Json::Value reply = game.ask("quest", "add", {{"type[]", "13"}, {"achievement[]", "3"}});
    const auto pearls = std::ranges::find(reply["questInfoList"], Json::Value(5),
                                          [](const Json::Value& quest) { return quest["id"]; });
    EXPECT_EQ(backend::compact((*pearls)["achievementCount"]), "[0,3,0,0,0]");
}

// A day begins at the log-in, or with the first run that ends on it.
TEST(Days, ANewDayGivesItsLogInRewardsOnlyOnce) {
    for (const bool isOpenOvernight : {false, true}) {
        Client game;    // tomorrow is the fifteenth day
        game.login();
        game.world.clock().advance(backend::daySeconds);
        // Whichever request comes first on the new day has to open it; the other then finds it
        // already open. The reply names the event list differently in the two cases.
        const Json::Value day = isOpenOvernight ? game.finish(0, 0) : game.login();
        EXPECT_EQ(day["firstLogin"], 1);
        EXPECT_EQ(day["clearQuestIdList"][0], 1);
        const char* events = isOpenOvernight ? "clearLoginEventList" : "clearSupplyEventList";
        EXPECT_EQ(day[events][0]["clearCnt"], 15);
        EXPECT_FALSE(game.login().isMember("clearQuestIdList"));
        EXPECT_EQ(game.finish(0, 0)["firstLogin"], 0);
        // One day more than the 14 before, though the new day saw three requests.
        EXPECT_EQ(game.world.look().player.loginDays, 15);
    }
}

// The new day's stamp brings a scroll, but the phone has already taken gems for the revive.
TEST(Days, ARunThatEndsAfterMidnightDoesntUseUpTheNewDaysScrollOrHire) {
    Client game;
    game.login();
    // With 3 stamps, the next one is the fourth, which pays the scroll. Starting with no scroll
    // makes it visible whether that one is still there.
    game.world.set(R"({"player": {"stamps": 3, "items": {"scroll": 0}}})");
    game.start({{"rentalfriendsno", "20001"}});
    game.world.clock().advance(backend::daySeconds);
    // The run belongs to yesterday, so its revive mustn't be deducted from the scroll that came
    // with midnight: 1 is left, not 0.
    EXPECT_EQ(game.finish(0, 0, {{"continueUseCnt", "1"}})["userData"]["continue"], 1);
    // Yesterday's hire ended after midnight but doesn't count for today. The first hire of the day
    // is allowed and only the next is refused.
    EXPECT_FALSE(game.start({{"rentalfriendsno", "20001"}}).isMember("errorCode")) << "one hire a day";
    game.finish(0, 0);
    EXPECT_TRUE(game.start({{"rentalfriendsno", "20001"}}).isMember("errorCode"));
}

TEST(Stamps, AreGivenOnceADayEvenIfTheGameStaysOpen) {
    Client game;
    // The number of stamps, and whether the game should show the last one as new.
    const auto stamp = [](const Json::Value& reply) {
        const Json::Value& own = reply["userloginstamp"];
        return std::pair(own["clearCnt"].asInt(), own["isClear"].asInt());
    };
    EXPECT_EQ(stamp(game.login()), std::pair(4, 0));
    EXPECT_EQ(stamp(game.finish(0, 0)), std::pair(4, 0));
    game.world.clock().advance(backend::daySeconds);
    // Here the run brings the new day's stamp while the game is open, so it is announced once and
    // later replies only repeat the number.
    EXPECT_EQ(stamp(game.finish(0, 0)), std::pair(5, 1));
    EXPECT_EQ(stamp(game.finish(0, 0)), std::pair(5, 0));
    EXPECT_EQ(stamp(game.login()), std::pair(5, 0));
    game.world.clock().advance(backend::daySeconds);
    // A stamp that came with a log-in is announced at the next log-in as well. Only a finished run
    // settles it, as the last check shows.
    for (int start = 0; start < 2; ++start)
        EXPECT_EQ(stamp(game.login()), std::pair(6, 1)) << "the app may have closed before the player saw it";
    EXPECT_EQ(stamp(game.finish(0, 0)), std::pair(6, 0));
}

// The player logs in at a later hour on the last day than on the first.
TEST(Stamps, ASheetLastsThroughTheEndDateItShows) {
    Client game;
    const auto stamps = [&] {
        const Json::Value reply = game.login(), sheet = reply["loginStampMaster"]["basemast"];
        // The remaining time is in whole hours. It's noon on 4 June and the sheet ends with 4
        // July: 30 days to that day's noon and 12 hours to its midnight.
        return std::tuple(sheet["endMonth"].asInt(), sheet["endDay"].asInt(), sheet["restsec"].asInt() / 3600,
                          reply["userloginstamp"]["clearCnt"].asInt());
    };
    EXPECT_EQ(stamps(), std::tuple(7, 4, 30 * 24 + 12, 4));
    // Now it's 16 h on the last day. If a sheet lasted 30 times 24 hours from the first log-in, it
    // would be over by now.
    game.world.clock().advance(30 * backend::daySeconds + 4 * 3600);
    EXPECT_EQ(stamps(), std::tuple(7, 4, 8, 5));
    // Exactly midnight, the first second of the new sheet, which lasts through 4 August, so 31
    // whole days.
    game.world.clock().advance(8 * 3600);
    EXPECT_EQ(stamps(), std::tuple(8, 4, 31 * 24, 1)) << "a new sheet";
}

TEST(Sushi, ANewOneComesEveryTenMinutesUpToFive) {
    Client game("poor");
    const auto state = [&] {
        const Json::Value reply = game.ask("charget", "", {{"sno", "SNO"}});
        return std::pair(reply["ticketCnt"].asInt(), reply["ticketRecoverTime"].asInt());
    };
    EXPECT_EQ(state(), std::pair(0, 600));
    // 599 s in steps of a sixtieth. If each step were cut to whole seconds, no time would pass at
    // all; the clock has to carry the fractions over.
    for (int frame = 0; frame < 599 * 60; ++frame) game.world.clock().advance(1.0f / 60);
    EXPECT_EQ(state(), std::pair(0, 1)) << "frames add up to seconds";
    // The first second completes one sushi and the other 600 the next, so a whole wait begins
    // again.
    game.world.clock().advance(601);
    EXPECT_EQ(state(), std::pair(2, 600));
    // Time enough for 166, but the row ends at 5, and 0 means that none is on its way.
    game.world.clock().advance(100000);
    EXPECT_EQ(state(), std::pair(5, 0));
    // Had the time of the full row been saved up, the used one would be back at once.
    game.start();
    EXPECT_EQ(state(), std::pair(4, 600)) << "the clock stands still while the row is full";
}

TEST(Hearts, BringGoldIfOpenedWithinAnHourAndCanBeSentEveryThreeHours) {
    Client game;
    const auto receive = [&](const char* id) {
        return game.ask("heart", "receive", {{"messageid", id}, {"messagetype", "3"}});
    };
    EXPECT_EQ(receive("3")["bonusCoin"], 500);
    EXPECT_EQ(receive("3")["result"], "error") << "already taken";
    game.world.clock().advance(3600);
    EXPECT_THAT(column(game.ask("heart")["messages"], "type"), ElementsAre(1, 2, 1));
    EXPECT_EQ(receive("4")["bonusCoin"], 0);
    game.ask("heart", "coax", {{"target", "20002"}});
    EXPECT_EQ(receive("5")["result"], "error") << "a friend takes ten minutes to answer";
    game.world.clock().advance(600);
    EXPECT_EQ(receive("5")["bonusCoin"], 100);

    const Pairs heart{{"target", "20001"}, {"key", "1"}, {"sver", "13"}};
    EXPECT_EQ(game.ask("heart", "send", heart)["result"], "success");
    EXPECT_EQ(game.ask("heart", "send", heart)["code"], "Already");
    game.world.clock().advance(3 * 3600);
    EXPECT_EQ(game.ask("heart", "send", heart)["result"], "success");
}

// If the answer to the request gets lost, the player asks again. The friend's other mail doesn't matter.
TEST(Hearts, AFriendAskedTwiceSendsOneHeart) {
    Client game;    // this friend asks for one himself
    for (int time = 0; time < 2; ++time)
        EXPECT_EQ(game.ask("heart", "coax", {{"target", "20003"}})["result"], "success");
    game.world.clock().advance(600);
    const Json::Value letters = game.ask("heart")["messages"];
    const auto sender = [](const Json::Value& letter) { return letter["fromsno"].asString(); };
    // One is his own request, which was there from the start, and one the answer; a second answer
    // would make 3.
    EXPECT_EQ(std::ranges::count(letters, "20003", sender), 2);
    EXPECT_EQ(game.ask("charget", "", {{"sno", "SNO"}})["messagecnt"], 5);
}

// After the answer, the phone still offers to send that friend a heart.
TEST(Hearts, CanBeSentToAFriendWhoseRequestWasAnswered) {
    for (const bool all : {false, true}) {
        Client game;    // message 2 is a request by 20003
        // A request can be answered alone or along with all mail. Neither may start the three
        // hours' wait for hearts sent to that friend.
        if (all)
            game.ask("heart", "receiveAll",
                     {{"messagesidlist[]", "2"},
                      {"messagesidlist[]", "-1"},
                      {"messagestypelist[]", "2"},
                      {"messagestypelist[]", "-1"}});
        else game.ask("heart", "respond", {{"messageid", "2"}});
        EXPECT_EQ(game.ask("heart", "send", {{"target", "20003"}, {"key", "1"}, {"sver", "13"}})["result"],
                  "success");
    }
}

// A player logs in once a day for eight weeks, reads all mail and sends everybody a heart.
TEST(Friends, PlayAndSendMailOnTheirOwn) {
    Client game;
    const auto readScores = [&] {
        // The third argument asks for weekly scores and the last one for the week before, so this
        // reads the week that is running.
        const auto ranking = game.platform.ranking(1, 200, true, false);
        std::vector<double> scores;
        for (const auto& row : ranking->rows) scores.push_back(row.score);
        return scores;
    };
    const backend::Person before = *game.world.look().person("20009");
    int livelyDays = 0, daysWithLetters = 0;
    std::set<std::string> groups;
    for (int day = 0; day < 56; ++day) {
        const std::vector<double> yesterday = readScores();
        game.world.clock().advance(backend::daySeconds);
        game.login();
        livelyDays += readScores() != yesterday;
        daysWithLetters += !game.ask("heart")["messages"].empty();
        // Emptied each day, so that the next count sees only new letters.
        game.world.set(R"({"player": {"messages": []}})");
        for (int sno = 20001; sno <= 20012; ++sno)
            game.ask("heart", "send", {{"target", std::to_string(sno)}, {"key", "1"}, {"sver", "13"}});
        std::string names;
        for (const backend::Person& rival : game.world.look().worldWar.rivals) names += rival.name + " ";
        groups.insert(names);
    }
    EXPECT_GE(livelyDays, 50);
    EXPECT_GE(daysWithLetters, 42);
    // Eight Mondays fall into the 56 days, so there are the first group and eight new ones, no two
    // alike.
    EXPECT_EQ(groups.size(), 9u) << "new rivals each week";
    const backend::Person now = *game.world.look().person("20009");
    EXPECT_GT(now.party[0].level, before.party[0].level);
    EXPECT_GT(now.hero.level, before.hero.level);
}

TEST(Friends, OneOrTwoOfTwelveHaveNoScoreEachWeek) {
    Client game;
    std::set<size_t> players;
    for (int week = 0; week < 52; ++week) {
        game.world.clock().advance(backend::weekSeconds);
        game.login();
        // The player only logs in and has no score himself, so the rows are friends: 12 less one
        // or two. The set is sorted, and both sizes have to occur within the year.
        players.insert(game.platform.ranking(1, 200, true, false)->rows.size());
    }
    EXPECT_THAT(players, ElementsAre(10, 11));
}

TEST(Friends, InvitingTheSameFriendTwiceCountsOnce) {
    Client game;
    EXPECT_EQ(game.invite("mupo20013")["userInvitationCnt"], 1);
    EXPECT_EQ(game.invite("mupo20013")["userInvitationCnt"], 1);
    EXPECT_EQ(game.invite("mupo20001")["userInvitationCnt"], 1) << "already plays";
    // The second friend who counts reaches it; the repeated one and the one who already plays have
    // added nothing.
    EXPECT_EQ(game.invite("mupo20014")["isClear"], 1) << "the first milestone";
    game.world.clock().advance(31 * backend::daySeconds);
    EXPECT_FALSE(game.invite("mupo20015").isMember("invitationEventData")) << "the campaign is over";
}

// New players aren't bothered with news and invitations at once.
TEST(Newcomers, SeeNewsAfterTheirFirstRunAndInvitationsTheNextDay) {
    Client game("new");
    const auto offers = [&] {
        const Json::Value reply = game.login();
        return std::pair(reply.isMember("notice"), reply.isMember("invitationEventData"));
    };
    EXPECT_EQ(offers(), std::pair(false, false));
    EXPECT_EQ(game.invite("mupo20013")["userInvitationCnt"], 1) << "it counts anyway";
    game.finish(3000, 0);
    EXPECT_EQ(offers(), std::pair(true, false)) << "the news comes after the first run";
    EXPECT_EQ(offers(), std::pair(false, false)) << "once";
    EXPECT_TRUE(game.ask("index", "notice", {{"sno", "SNO"}, {"isjp", "1"}}).isMember("notice"));
    game.world.clock().advance(backend::daySeconds);
    EXPECT_EQ(offers(), std::pair(false, true)) << "the second day";
    // Counted from the first day, not from today: the clock is already a day further.
    EXPECT_EQ(game.world.look().player.canReviewTime, backend::testTime + backend::weekSeconds);
    for (int day = 3; day <= 5; ++day) {
        game.world.clock().advance(backend::daySeconds);
        EXPECT_EQ(game.login().isMember("clearSupplyEventList"), day == 5) << "the fifth day's gift";
    }
}

TEST(Review, IsNeverAskedForAgainAfterAYes) {
    Client game;
    // 5000 weeks are about 96 years. A date beyond that means never, and anything nearer means
    // that the question will come again.
    const auto isAskedAgain = [](const Json::Value& reply) {
        return std::stoll(reply["canReviewTime"].asString()) <
               backend::testTime + 5000 * backend::weekSeconds;
    };
    EXPECT_TRUE(isAskedAgain(game.ask("finish", "review", {{"userSelect", "0"}})));
    EXPECT_FALSE(isAskedAgain(game.ask("finish", "review", {{"userSelect", "1"}})));
    game.world.set(R"({"player": {"canReviewTime": 1401850800}})");    // an older version asked after a year
    EXPECT_FALSE(isAskedAgain(game.login()["userdata"]));
}

TEST(News, ChangesAfterThePlayerCompletesThePearlFestival) {
    Client game;
    const std::string before = game.login()["notice"].asString();
    EXPECT_FALSE(game.login().isMember("notice")) << "once";
    for (const char* pearl : {"12", "13", "14", "15", "16"})
        game.ask("quest", "add", {{"type[]", pearl}, {"achievement[]", "1"}});
    const std::string after = game.login()["notice"].asString();
    EXPECT_NE(after, before);
    EXPECT_THAT(after, testing::HasSubstr("page/help"));
    EXPECT_EQ(game.ask("index", "notice", {{"sno", "SNO"}, {"isjp", "1"}})["notice"], after);
}

TEST(Lotteries, AreMarkedAsEventsOnlyOnTheirFirstDay) {
    Client game;
    // Each number is the lottery marked on that day, counted from 1, and 0 means none: 5 on the
    // first day sets events[4], and two days without a mark follow.
    for (const int lottery : {5, 0, 0, 9, 0, 0, 5}) {
        std::vector<int> events(9);
        if (lottery) events[lottery - 1] = 1;
        EXPECT_EQ(column(game.login()["gachainfo"]["gachaMaster"], "newflg"), events);
        game.world.clock().advance(backend::daySeconds);
    }
}

// A store left open overnight still shows yesterday's prices.
TEST(Sales, GemOffersStayTheSameUntilTheNextLogIn) {
    Client game;
    for (const bool isWeekend : {false, false, false, true, true, false}) {    // Wednesday to Monday
        EXPECT_EQ(game.login()["purchaseInfo"][2]["salesGem"], isWeekend ? 105 : 0);
        // Midnight passes between the log-in and the purchase. After Friday's log-in the purchase
        // falls on Saturday and still brings 84; after Sunday's it falls on Monday and still
        // brings 105, a quarter more.
        game.world.clock().advance(backend::daySeconds);
        const int64_t before = game.platform.balance();
        game.platform.purchase("agem084");
        EXPECT_EQ(game.platform.balance() - before, isWeekend ? 105 : 84);
        EXPECT_EQ(game.ask("gemnotice", "", {{"sno", "SNO"}, {"id", "1"}})["isSalesGem"], int(isWeekend));
    }
}

TEST(Sales, SkipANewPlayersFirstDay) {
    Client game("new");
    game.world.clock().advance(3 * backend::daySeconds);
    // Makes this Saturday the player's first day, so that the log-in below doesn't begin a second
    // one.
    game.world.change([](backend::Ledger& ledger) { ledger.player.loginDay = ledger.today(); });
    EXPECT_EQ(game.login()["isSalesGem"], 0) << "the first day is a Saturday";
    game.world.clock().advance(backend::daySeconds);
    EXPECT_EQ(game.login()["isSalesGem"], 1);
}

// A player runs once a day and does a little of everything that quests ask for.
TEST(AYear, BringsEverySeasonSaleQuestAndMetalCompanion) {
    Client game("new");
    std::set<int> sheets, tasks;
    std::map<int, std::vector<int>> presents;    // amounts by kind
    int fusionSales = 0, lotterySales = 0, goldenStages = 0;
    for (int day = 0; day < 365; ++day) {
        const Json::Value reply = game.login();
        sheets.insert(reply["loginStampMaster"]["basemast"]["bg_type"].asInt());
        for (const Json::Value& quest : reply["questInfoList"])
            for (const Json::Value& type : quest["type"]) tasks.insert(type.asInt());
        // Kept as lists, not sums, so that a present given twice is noticed below.
        for (const Json::Value& event : reply["clearSupplyEventList"])
            presents[event["presentId"].asInt()].push_back(event["presentCnt"].asInt());
        fusionSales += reply["isSalesComposition"].asInt();
        lotterySales += reply["gachainfo"]["gachaMaster"][4]["issale5"].asInt();

        const bool isStageOpen = reply["bonusStage"][0]["num"] > 0;
        // Counts the days on which the stage is open although the player has no gold ticket. There
        // must be just one in the year.
        goldenStages += isStageOpen && reply["goldTicketCnt"] == 0;
        game.start({{"stageId", isStageOpen ? "1" : "0"}});
        game.finish(0, 0, {{"distance", "1000"}});
        // Adds one of everything that quests can ask for. Runs are left out because the finished
        // run has already been counted.
        game.world.change([](backend::Ledger& ledger) {
            for (const QuestConditionName& row : questConditionNames)
                if (row.type != QuestConditionType::runs) ledger.countQuests(row.type, 1);
        });
        game.world.clock().advance(backend::daySeconds);
    }
    EXPECT_THAT(sheets, ElementsAre(1, 8, 9)) << "summer and autumn have their own";
    for (const QuestConditionName& row : questConditionNames)
        EXPECT_TRUE(tasks.contains(int(row.type))) << row.name;
    EXPECT_EQ(game.world.look().player.metal.size(), 8u) << "silver and gold of each element";
    EXPECT_EQ(goldenStages, 1);
    for (const backend::GoodsRow& row : backend::goodsRows()) {
        if (row.name == backend::itemName(row.pays)) continue;    // comes in every season
        // Exactly one present of this kind in the year, with the amount of the row; where that is
        // 0, it isn't fixed and only has to be positive.
        EXPECT_THAT(presents[row.kind],
                    ElementsAre(row.amount ? testing::Matcher<int>(row.amount) : testing::Gt(0)))
            << row.name;
    }
    EXPECT_EQ(fusionSales, 52);
    EXPECT_EQ(lotterySales, 52);
}

TEST(Newcomers, GetGoldFromFriendsAfterTheTutorial) {
    Client game("new");
    game.login();
    const Pairs drawn{{"attr", "1"}, {"rank", "3"}, {"type", "0"}, {"level", "1"}};
    // Sent twice, as after a lost reply, but the friends' letters come only with the first.
    for (int time = 0; time < 2; ++time) game.ask("finish", "endMenuTutorial", drawn);
    EXPECT_EQ(game.finish(0, 0)["messagecnt"], 2) << "once";
    // Two letters at 500 each. Only one type is sent for the two ids, and both are still taken.
    const Json::Value reply =
        game.ask("heart", "receiveAll",
                 {{"messagesidlist[]", "1"}, {"messagesidlist[]", "2"}, {"messagestypelist[]", "3"}});
    EXPECT_EQ(reply["bonusCoin"], 1000);
}

TEST(WorldBattle, RestartsEachWeekTogetherWithTheRanking) {
    Client game;
    game.login();
    game.finish(250000, 0);    // ahead of all rivals
    const auto week = game.platform.ranking(1, 200, true, false);
    EXPECT_EQ(week->mine.grade, 9);
    // Rows count from 0, so the ninth place is row 8. This is the friends' ranking, where the
    // player isn't first even though he beats all world rivals.
    EXPECT_EQ(week->rows[8].memberNo, game.platform.memberNo());
    game.world.clock().set(week->resetTime);

    const auto last = game.platform.ranking(1, 200, true, true);
    EXPECT_EQ(last->mine.grade, 9);
    EXPECT_EQ(game.platform.ranking(1, 200, true, false)->mine.grade, 0) << "a new week has begun";
    // This log-in closes the week, pays the reward and moves the player up to class 2; hence the
    // balance is read only after it.
    const Json::Value reply = game.login();
    EXPECT_EQ(reply["lastWeekWorldRankingData"]["rank"], 1);
    EXPECT_EQ(reply["lastWeekWorldRankingData"]["afterClassId"], 2);
    EXPECT_EQ(reply["worldRankingData"]["rankingList"].size(), 0u) << "not entered yet";
    const int64_t gems = game.platform.balance();
    EXPECT_FALSE(game.login().isMember("lastWeekWorldRankingData")) << "told once";
    EXPECT_EQ(game.platform.balance(), gems) << "paid once";

    const Pairs first{{"sno", "SNO"}, {"rank", "6"}};
    EXPECT_EQ(game.ask("rankingPresent", "", first)["rank"], 9) << "the server knows the real rank";
    EXPECT_FALSE(game.ask("rankingPresent", "", first).isMember("rank")) << "paid once";
}

TEST(WorldBattle, SendsItsResultAgainIfTheReplyWasLost) {
    Client game;
    game.login();
    game.finish(250000, 0);
    game.world.clock().advance(backend::weekSeconds);
    // The number belongs to the request. Sent with the same one, it's a repeat after a lost reply
    // and has to bring the result again; a new one shows that the first reply arrived.
    for (const char* attempt : {"first", "first", "second"}) {
        game.number = attempt;
        // The comparison needs a std::string, because two char pointers would be compared by
        // address.
        EXPECT_EQ(game.login().isMember("lastWeekWorldRankingData"), attempt == std::string("first"));
    }
}

TEST(WorldBattle, StillShowsItsResultTwoWeeksLater) {
    Client game;
    game.login();
    game.finish(250000, 0);
    const int64_t end = game.platform.ranking(1, 1, true, false)->resetTime;
    game.world.clock().set(end + 2 * backend::weekSeconds);
    const Json::Value ended = game.login()["lastWeekWorldRankingData"];
    EXPECT_EQ(ended["rank"], 1);
    EXPECT_EQ(ended["endDt"], "2014/06/08") << "the Sunday of the week with the run";
}

TEST(WorldBattle, PaysTheRewardOnlyWhenItShowsTheResult) {
    Client game;
    game.login();
    std::vector<int> promised;
    for (int week = 0; week < 2; ++week) {    // both end while the game is open
        const Json::Value table = game.finish(400000, 0)["worldRankingData"]["rankingList"];
        promised.push_back(table[table.size() - 1]["presentNum"].asInt());
        game.world.clock().set(game.platform.ranking(1, 1, true, false)->resetTime + 60);
    }
    game.world.set(R"({"player": {"loginDay": 16237}})");    // nothing else is due
    const int64_t gems = game.platform.balance();
    EXPECT_EQ(game.finish(0, 0)["userData"]["gem"], Json::Value(int(gems)))
        << "not paid before it is announced";
    const Json::Value reply = game.login(), ended = reply["lastWeekWorldRankingData"];
    EXPECT_THAT(promised, ElementsAre(20, 40)) << "twice as much in the second class";
    EXPECT_EQ(column(ended["presentDtoList"], "presentNum"), promised);
    // Both weeks are paid together: 20 + 40. He has moved up one class for each, from 1 to 3.
    EXPECT_EQ(reply["userdata"]["gem"], Json::Value(int(gems) + 60));
    EXPECT_EQ(ended["beforeClassId"], 1);
    EXPECT_EQ(ended["afterClassId"], 3);
}

TEST(WorldBattle, NobodyMovesBeyondTheHighestOrLowestClass) {
    Client game;
    game.login();
    const auto borders = [&](int classId) {
        game.world.change([=](backend::Ledger& ledger) { ledger.worldWar.classId = classId; });
        const Json::Value period = game.finish(1, 0)["worldRankingData"];
        return std::pair(period["upRank"].asInt(), period["downRank"].asInt());
    };
    // Places up to the first number move up, and those from the second number on move down. 17
    // can't be reached and 0 doesn't exist, so these two mean nobody.
    EXPECT_EQ(borders(1), std::pair(5, 17)) << "with 16 players nobody moves down";
    EXPECT_EQ(borders(3), std::pair(5, 13));
    EXPECT_EQ(borders(5), std::pair(0, 13));
}

TEST(WorldBattle, ShowsMokkaInTheLookThePlayerChose) {
    Client game("collector");    // he has evolved
    game.login();
    for (const char* look : {"0", "1"}) {
        game.start({{"charakind", "100"}, {"ct", look}});
        const Json::Value rows = game.finish(1000, 0)["worldRankingData"]["rankingList"];
        // The player's own row is the one led by the hero sent as charakind at the start.
        const auto own = std::ranges::find(rows, Json::Value(100), [](auto& row) { return row["leaderId"]; });
        EXPECT_EQ((*own)["leaderType"].asString(), look);
    }
}

// This must hold for any rivals: each week draws new ones.
TEST(WorldBattle, ThePlayersScoreDecidesTheNextWeeksClass) {
    // In class 3, 14900 and 40000 lead down to 2 while 90000 is enough to stay; in class 1, 14900
    // can't lead any lower.
    const struct {
        int classId, score, nextClass;
    } weeks[] = {{1, 14'900, 1}, {1, 170'000, 2}, {3, 14'900, 2}, {3, 40'000, 2}, {3, 90'000, 3}};
    Client game;
    for (const auto& [classId, score, nextClass] : weeks) {
        // The rivals are drawn after the change of class, since those from before it belong to the
        // old class.
        game.world.change([=](backend::Ledger& ledger) {
            ledger.worldWar.classId = classId;
            backend::makeRivals(ledger);
        });
        game.login();
        game.finish(score, 0);
        game.world.clock().set(game.platform.ranking(1, 1, true, false)->resetTime);
        const Json::Value ended = game.login()["lastWeekWorldRankingData"];
        EXPECT_EQ(ended["afterClassId"], nextClass) << score << " in class " << classId;
    }
}

// A player sets the clock back past Monday's midnight, then forward again.
TEST(Clock, SettingTheClockBackPaysNoRewardTwice) {
    Client game;
    game.login();
    // A score in the first week, so there is a last week to lose or to be paid twice.
    ASSERT_TRUE(game.platform.reportScore(30000));
    const int64_t monday = game.platform.ranking(1, 1, true, false)->resetTime;
    const auto live = [&] {    // collects all that a day pays
        game.login();
        game.ask("gacha", "",
                 {{"sno", "SNO"},
                  {"kind", "6"},
                  {"sver", "13"},
                  {"isfive", "0"},
                  {"name2", "1"},
                  {"authcode", "AUTH"}});
        game.ask("quest", "add",
                 {{"type[]", "24"}, {"type[]", "-1"}, {"achievement[]", "5"}, {"achievement[]", "-1"}});
        if (!game.start({{"rentalfriendsno", "20001"}}).isMember("errorCode")) game.finish(0, 0);
    };
    const auto wealth = [&] {
        const backend::Player player = game.world.look().player;
        return std::tuple(player.gold.sum(), player.gems.sum(), player.items, player.stamps, player.loginDays,
                          player.buddies.size(), player.scores.lastWeek);
    };
    game.world.clock().set(monday + 3600);
    live();
    const auto before = wealth();
    // First Sunday at 23 h, before the week that was just begun, then Monday at 2 h, the same day
    // again. Neither is a new day for the player.
    for (const int64_t time : {monday - 3600, monday + 7200}) {
        game.world.clock().set(time);
        live();
        EXPECT_EQ(wealth(), before);
    }
    EXPECT_EQ(game.platform.ranking(1, 200, true, true)->mine.score, 30000);
    // live() hasn't asked for this present, so it has to be there still: the change of the clock
    // mustn't lose it either.
    EXPECT_TRUE(game.ask("rankingPresent", "", {{"sno", "SNO"}, {"rank", "1"}}).isMember("rank"));
    // The day's end follows the corrected clock: 2 hours of Monday are over.
    EXPECT_EQ(game.world.look().secondsToMidnight(), backend::daySeconds - 7200);
}

TEST(Clock, TheGameRecoversAfterTheClockWasAYearAhead) {
    Client game;
    game.login();
    const Pairs heart{{"target", "20001"}, {"key", "1"}, {"sver", "13"}};
    const int64_t now = game.world.clock().now();
    // The waits for hearts that begin below are now a year ahead. If they were kept after the
    // correction, this friend couldn't be reached for a year.
    game.world.clock().set(now + 365 * backend::daySeconds);
    game.login();
    EXPECT_EQ(game.ask("heart", "send", heart)["result"], "success");
    EXPECT_EQ(game.ask("heart", "coax", {{"target", "20001"}})["result"], "success");
    game.world.clock().set(now);
    game.login();
    const auto daysLeft = [&] {    // in the campaign that began a year ahead
        return game.login()["loginStampMaster"]["basemast"]["restsec"].asInt() / backend::daySeconds;
    };
    EXPECT_EQ(daysLeft(), 30);
    const backend::Ledger corrected = game.world.look();
    EXPECT_EQ(corrected.day, corrected.dayOf(now));
    EXPECT_LE(corrected.thirdTabEnd, now + 3 * backend::daySeconds);
    game.world.clock().advance(3 * 3600);
    EXPECT_EQ(game.ask("heart", "send", heart)["result"], "success");
    const size_t letters = game.world.look().player.messages.size();
    // The answer is put among the messages at once, to arrive later, so the clock needn't move
    // here.
    EXPECT_EQ(game.ask("heart", "coax", {{"target", "20001"}})["result"], "success");
    EXPECT_EQ(game.world.look().player.messages.size(), letters + 1);
    // The first day repeats the 30 from above; from then on the number has to go down by one a
    // day, not stay fixed.
    for (const int left : {30, 29, 28}) {
        game.world.clock().advance(backend::daySeconds);
        EXPECT_EQ(daysLeft(), left);
    }
}

TEST(Clock, LoggingInStillWorksAfter2038) {
    Client game;
    // Beyond 2147483647, the last second that fits into a signed 32-bit number, in January 2038.
    // Times must therefore be read as 64 bits, as lastTime is below.
    game.world.clock().set(2'200'000'000);
    const Json::Value reply = game.login();
    EXPECT_GT(reply["worldRankingData"]["lastTime"].asInt64(), 2'200'000'000);
    EXPECT_GE(reply["questInfoList"].size(), 8u);
}

// Spelled out with their summer time, because the computer may not know these places by name.
constexpr const char *tokyo = "JST-9", *berlin = "CET-1CEST,M3.5.0,M10.5.0/3",
                     *losAngeles = "PST8PDT,M3.2.0,M11.1.0", *auckland = "NZST-12NZDT,M9.5.0,M4.1.0/3",
                     *havana = "CST5CDT,M3.2.0/0,M11.1.0/1";    // one day in spring begins at 1 h there

void logIn(backend::World& world) {
    world.change([](backend::Ledger& ledger) { beginDay(ledger); });
}

// The player logs in once a day for a year, between 14 and 22 h.
TEST(TimeZones, DaysAndWeeksBeginAtThePlayersMidnight) {
    for (const char* place : {berlin, losAngeles, auckland, havana}) {
        SCOPED_TRACE(place);
        // Read by localtime() and mktime(). The sign is turned round here: CET-1 is one hour ahead
        // of UTC. It has to be set before the world is made, so that the first day is already a
        // local one.
        setenv("TZ", place, 1);
        backend::World world({.standingAt = backend::testTime});
        const int before = world.look().player.loginDays;
        const std::time_t now = backend::testTime;
        // Copied, since localtime() returns a pointer to a buffer that its next call may
        // overwrite.
        std::tm date = *std::localtime(&now);
        std::set<int> lastHours, weekdays;
        for (int day = 1; day <= 365; ++day) {
            // mktime() turns a 31 June into 1 July and writes that back, and -1 lets it find out
            // whether summer time applies. The hour changes from day to day: 19 on the first, 15
            // on the second.
            ++date.tm_mday, date.tm_hour = 14 + day * 5 % 9, date.tm_isdst = -1;
            world.clock().set(std::mktime(&date));
            logIn(world);
            const backend::Ledger ledger = world.look();
            // The last second of the day and of the week must lie in the hour from 23. On a day of
            // 23 or 25 hours, adding 86400 s to its midnight would miss the end by an hour.
            for (const std::time_t end : {ledger.now + ledger.secondsToMidnight(), ledger.weekEnd()}) {
                const std::time_t last = end - 1;
                lastHours.insert(std::localtime(&last)->tm_hour);
            }
            std::tm start{};
            strptime(worldRankingData(ledger)["startDt"].asCString(), "%Y/%m/%d", &start);
            weekdays.insert(start.tm_wday);
        }
        EXPECT_EQ(world.look().player.loginDays - before, 365);
        EXPECT_THAT(lastHours, ElementsAre(23));
        EXPECT_THAT(weekdays, ElementsAre(1)) << "Mondays, even if a week is an hour longer or shorter";
    }
    // Removed so that the last place doesn't apply to the tests that follow.
    unsetenv("TZ");
}

TEST(TimeZones, AJourneyRoundTheWorldRepeatsNoDayOrWeek) {
    setenv("TZ", tokyo, 1);
    constexpr int hour = 3600, monday = backend::testTime + 114 * hour;    // 6 h: in Europe it's still Sunday
    backend::World world({.standingAt = monday});
    const int before = world.look().player.loginDays;
    int weeks = 0;
    for (const char* place : {berlin, losAngeles, auckland, tokyo}) {
        setenv("TZ", place, 1);
        // Eight days at each place, hour by hour. The flight to Berlin goes from Monday back to
        // Sunday, and the one to Auckland jumps from 14 h to 9 h on the next day.
        for (int time = 0; time < 8 * 24; ++time) {
            const int week = world.look().week;
            world.clock().advance(hour);
            logIn(world);
            weeks += world.look().week != week;
        }
    }
    // The journey ends in Tokyo, where it began, so the hours gained and lost cancel out: 32 days
    // from Monday at 6 h, with 4 more Mondays among them.
    EXPECT_EQ(world.look().player.loginDays - before, 4 * 8);
    EXPECT_EQ(weeks, 4);
    unsetenv("TZ");
}

TEST(Phone, PurchasesAndScoresReachTheGameServer) {
    Client game;
    game.login();
    const int64_t gems = game.platform.balance();
    EXPECT_EQ(game.platform.purchase("agem084"), 0);
    EXPECT_EQ(game.platform.balance(), gems + 84);
    EXPECT_EQ(game.ask("shop", "balance")["chargept"], 184);
    // The next purchase ends with code 3 and the next question for the balance fails once, which
    // is the -1; after that the real number comes back.
    game.world.set(R"({"phone": {"purchaseCodes": [3], "failBalance": 1}})");
    EXPECT_EQ(game.platform.purchase("agem084"), 3);
    EXPECT_EQ(game.platform.balance(), -1);
    EXPECT_EQ(game.platform.balance(), gems + 84) << "nothing was credited";

    EXPECT_TRUE(game.platform.reportScore(26000));
    const auto best = game.platform.ranking(1, 6, false, false);
    EXPECT_EQ(best->rows.size(), 6u);
    EXPECT_EQ(best->mine.score, 26000);
    EXPECT_EQ(game.platform.profiles({20001, 424242})->size(), 1u);
    EXPECT_EQ(game.platform.friends(15, 10)->size(), 5u);
}

// Six quiet weeks of a player who runs eight times a day, pays nothing and spends all gold on the hero:
// each week brings something new, no cap is reached too early, and all totals agree.
TEST(Progress, APlayerStillReachesNewLevelsInEachOfTheFirstSixWeeks) {
    Client game("new");
    game.login();
    // What a run brings, by the hero's level: measured with kirzo-runs
    constexpr struct {
        int level, score, gold, metres;
    } runs[] = {
        {15, 70000, 1140, 14000}, {10, 53000, 920, 10400}, {5, 37000, 660, 8500}, {1, 21000, 400, 5100}};
    constexpr int weeks = 6;
    int levels[weeks] = {}, heroLevels[weeks] = {};
    for (int week = 0; week < weeks; ++week) {
        for (int day = 0; day < 7; ++day) {
            for (int run = 0; run < 8; ++run) {
                // Tickets are filled up before each run, because eight a day are more than the row
                // holds.
                game.world.set(R"({"player": {"tickets": 5}})");
                game.start();
                const int hero = game.world.look().player.heroes[0].level;
                // The rows go from the highest level down, so the first that fits is the right
                // one: level 12 takes the row for 10. The row for 1 fits any hero.
                const auto& outcome =
                    *std::ranges::find_if(runs, [=](auto& row) { return hero >= row.level; });
                // Scores vary from 4/8 to 11/8 of the usual: for 53000, from 26500 to 72875.
                const Json::Value reply = game.finish(outcome.score * (run + 4) / 8, outcome.gold,
                                                      {{"distance", std::to_string(outcome.metres)}});
                EXPECT_EQ(reply["userData"]["gem"], Json::Value(int(game.platform.balance())));
                EXPECT_EQ(reply["userData"]["coin"], game.world.look().count(backend::Goods::gold));
            }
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
    // Evolving starts the level again, so after six weeks it must be below that of the third.
    EXPECT_LT(heroLevels[5], heroLevels[2]) << "he has not evolved";
}
