// A whole session for every preset. The server checks each request and reply against the table of shapes; the
// client reports mismatches when it is destroyed.
#include "tests/backend/Client.h"

#include "backend/DataFiles.h"
#include "backend/Shapes.h"

// Needs no state of its own: the parameter is the name of the preset with which the test creates
// its world.
class Session : public testing::TestWithParam<std::string> {};

TEST_P(Session, EveryRequestWorksWithPreset) {
    Client game(GetParam());

    // The title screen
    const Json::Value first = game.login();
    // Taken after the log-in, so that it includes whatever the log-in itself has changed and can
    // be compared with the reply.
    const backend::Player before = game.world.look().player;
    EXPECT_EQ(first["userdata"]["coin"], before.gold.sum());
    EXPECT_EQ(first["userdata"]["level"], before.level);
    EXPECT_TRUE(game.platform.ranking(1, 200, true, false));
    EXPECT_EQ(game.platform.friends(0, 200)->size(), 20u);
    game.ask("quest");
    EXPECT_EQ(game.ask("index", "buddy")["buddylist"].size(), before.buddies.size());

    // The start-up screens and the home screen
    game.ask("rankingPresent", "", {{"sno", "SNO"}, {"rank", "4"}});
    game.ask("index", "notice", {{"sno", "SNO"}, {"isjp", "0"}});
    // A name given twice makes a list, here of the quests 5 and 8.
    game.ask("quest", "clearNew", {{"questId[]", "5"}, {"questId[]", "8"}});
    game.ask("quest", "add",
             {{"type[]", "12"}, {"type[]", "-1"}, {"achievement[]", "2"}, {"achievement[]", "-1"}});
    game.ask("charget", "", {{"sno", "SNO"}});
    game.ask("buyticket", "", {{"sno", "SNO"}});
    game.ask("appLink", "", {{"id", "1"}});
    game.ask("appLink", "openApp", {{"id", "1"}});
    const Json::Value messages = game.ask("heart")["messages"];
    // Not every preset needs to have a message waiting. Without one, the request is sent with the
    // id 1, because it has to be made in any case.
    game.ask(
        "heart", "receive",
        {{"messageid", messages.empty() ? "1" : messages[0]["messageid"].asString()}, {"messagetype", "1"}});
    game.ask("heart", "respond", {{"messageid", "2"}});
    game.ask("heart", "receiveAll",
             {{"messagesidlist[]", "3"},
              {"messagesidlist[]", "4"},
              {"messagestypelist[]", "3"},
              {"messagestypelist[]", "3"}});
    game.ask("heart", "send", {{"target", "20001"}, {"key", "1"}, {"sver", "13"}});
    game.ask("heart", "coax", {{"target", "20002"}});
    game.ask("social", "", {{"friendsno", "0"}});
    game.ask("social", "setting", {{"open", "0"}});
    game.ask("invite", "invited", {{"sno", "SNO"}});
    EXPECT_EQ(game.invite("mupo20013")["userInvitationCnt"], 1);
    game.ask("worldRanking", "changeShowFlg", {{"showFlg", "1"}});
    game.ask("worldRanking", "detail", {{"sno", "30001"}});

    // A run with a friend's team, a review, the starter
    game.ask("gacha", "list", {{"sno", "SNO"}, {"authcode", "AUTH"}});
    game.ask("chara", "list", {{"sno", "SNO"}, {"authcode", "AUTH"}});
    // The run starts and finishes with the same friend's number. The gold in the final reply must
    // be what the world holds afterwards, not only what the run brought.
    game.start({{"rentalfriendsno", "20001"}});
    const Json::Value result = game.finish(2500, 340, {{"rentalfriendsno", "20001"}});
    EXPECT_EQ(result["userData"]["coin"], game.world.look().count(backend::Goods::gold));
    EXPECT_TRUE(game.platform.reportScore(2500));
    game.ask(
        "rouletteResult", "",
        {{"beginGold", "340"}, {"profitGold", "0"}, {"resultGold", "340"}, {"useGem", "0"}, {"itemId", "0"}});
    game.ask("finish", "review", {{"userSelect", "1"}});
    EXPECT_EQ(game.ask("tutorialBuddySelect", "", {{"selectAttr", "2"}})["attr"], 2);
    game.ask("gacha", "tutorialPlayGacha");
    game.ask("finish", "endMenuTutorial", {{"attr", "1"}, {"rank", "2"}, {"type", "0"}, {"level", "1"}});

    // Shops, lotteries, fusion
    game.ask("shop", "balance");
    game.ask("shop", "buyItemByGem", {{"sno", "SNO"}, {"itemid", "CONTINUE"}, {"amount", "6"}});
    game.platform.purchase("agem010");
    game.ask("gemnotice", "", {{"sno", "SNO"}, {"id", "kgem010"}});
    game.ask("buycoin", "", {{"sno", "SNO"}, {"pid", "1"}});
    game.ask("buycoin", "balance");
    game.ask("chara", "", {{"sno", "SNO"}, {"kind", "3"}, {"isgem", "1"}});
    game.ask("chara", "buyshot", {{"sno", "SNO"}, {"isgem", "0"}, {"kind", "0"}, {"evolution", "0"}});
    // Adds the parameters that all draws share. The caller gives the kind, whether it is a draw of
    // five, and anything extra, which goes to the end.
    const auto draw = [&](const char* kind, const char* five, Pairs more = {}) {
        Pairs own{{"sno", "SNO"}, {"kind", kind}, {"sver", "13"}, {"isfive", five}, {"authcode", "AUTH"}};
        own.insert(own.end(), more.begin(), more.end());
        return game.ask("gacha", "", own);
    };
    // Presets differ in gems and buddies, but the requests below use fixed numbers. This gives
    // each preset enough gems and the same three buddies for the fusion and the sale.
    game.world.set(
        R"({"player": {"gems": {"free": 500}, "buddies": [[2, 3, 4, 0, 1], [1, 2, 3, 0, 2], [2, 3, 1, 0, 3]]}})");
    draw("6", "0", {{"name2", "1"}});
    draw("7", "1");
    draw("8", "0", {{"name3", "1"}});
    draw("5", "1");
    // Refers to the draw of five just made, so it must follow it directly and name the same kind,
    // 5.
    game.ask("gacha", "retry",
             {{"sno", "SNO"},
              {"kind", "5"},
              {"sver", "13"},
              {"isfive", "1"},
              {"isretry", "1"},
              {"slot1", "1"},
              {"slot2", "0"},
              {"slot3", "0"},
              {"slot4", "0"},
              {"slot5", "0"},
              {"authcode", "AUTH"}});
    // Kind 9 is drawn only after the third tab has been set to it.
    game.world.set(R"({"thirdTab": 9})");
    draw("9", "1");
    // Chooses from the draw of five before it: the slots 2 and 5 are marked with 1, the others
    // with 0.
    game.ask("gacha", "select",
             {{"sno", "SNO"},
              {"kind", "9"},
              {"sver", "13"},
              {"isfive", "1"},
              {"slot1", "0"},
              {"slot2", "1"},
              {"slot3", "0"},
              {"slot4", "0"},
              {"slot5", "1"},
              {"authcode", "AUTH"}});
    // The preview and the fusion get the same parameters. The preview comes first, while both
    // buddies are still as they were set above.
    const Pairs fusion{{"sno", "SNO"}, {"left", "1"},       {"right[]", "3"},     {"right[]", "-1"},
                       {"sver", "13"}, {"usegoldcnt", "0"}, {"usesilvercnt", "0"}};
    game.ask("composition", "anticipation", fusion);
    game.ask("composition", "", fusion);
    game.ask("composition", "setShown", {{"shownBuddy[]", "1"}, {"shownBuddy[]", "2"}});
    game.ask("composition", "resetTutorial");
    // Buddy 2 took no part in the fusion of 1 and 3, so it is still there to be sold.
    game.ask("composition", "sellBuddy", {{"sellBuddyNo", "2"}});

    EXPECT_EQ(game.world.look().player.quests[6].paid, 1) << "three draws for gems";

    // The next day agrees with the last replies
    game.world.clock().advance(backend::daySeconds);
    // Read before the second log-in, which may itself add gold. That is why the comparison below
    // allows more, but never less.
    const int gold = game.world.look().count(backend::Goods::gold);
    const Json::Value second = game.login();
    EXPECT_EQ(second["userloginstamp"]["isClear"], 1);
    EXPECT_GE(second["userdata"]["coin"].asInt(), gold);
    // The gems are known in two places, the server's reply and the platform's balance, and both
    // must tell the same number.
    EXPECT_EQ(second["userdata"]["gem"], Json::Value(int(game.platform.balance())));

    // Keeps the session complete: a request added to the table of shapes fails this test for each
    // preset until the session above makes it, too.
    for (const std::string& name : backend::requestNames())
        EXPECT_TRUE(game.asked.contains(name)) << name << " was never requested";
}

// Runs the session once for each preset and names the test after it. Names of presets must
// therefore be unique and consist of letters, digits and underscores, as GoogleTest demands.
INSTANTIATE_TEST_SUITE_P(, Session, testing::ValuesIn(backend::presets().getMemberNames()),
                         [](const auto& info) { return info.param; });
