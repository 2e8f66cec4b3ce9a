// Other game servers may send only what the game needs, or send it in another shape than ours. The player
// must still get everything they have won, bought or set.
#include "game/screens/gacha/GachaMenu.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/social/InvitationMenu.h"
#include "game/screens/social/MessageMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/screens/store/PurchaseGoldMenu.h"
#include "game/screens/store/SelectScrollBuyMenu.h"
#include "game/server/RankingCellData.h"
#include "game/server/ServerAddress.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"
#include "tests/server/Reply.h"
#include "tests/support/LoggedIn.h"
#include "tests/support/Mishaps.h"

using namespace kirzo;

namespace {

constexpr const char *ok = "btn_close_01.png", *yes = "btn_yes_01.png", *closeDraw = "btn_close_l_01.png",
                     *drawOne = "btn_recall_01.png", *drawFive = "btn_recall_5_01.png";
constexpr Point secondTab{402, 88}, thirdTab{560, 88}, firstPack{442, 640};

// Waits until the button can be pressed, and closes the quests' dialogs on the way.
void press(LoggedIn& game, const char* button) {
    // A quest's dialog may cover the button, so each round closes one if it is there before
    // looking again.
    ASSERT_TRUE(game.stepUntil([&] {
        if (game.shows(ok)) game.tap(ok);
        return game.shows(button);
    })) << button;
    game.step(1.5);
    game.tap(button);
    game.step(0.5);
}

// Without a tab, the draw is made on the one that the screen opens with.
void draw(LoggedIn& game, const char* button, std::optional<Point> tab = {}) {
    game.open(GachaMenu::scene());
    if (tab) game.tap(*tab);
    game.step(0.3);
    game.tap(button);
    game.tap(yes);
}

// Goes through the real title screen, so that the whole log-in reply is read again, this time with
// the case's fault.
void logIn(LoggedIn& game) {
    game.show(TitleMenu::scene());
    EXPECT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }));
}

// The setting changes only if the reply is taken as a success, so the check fails if an empty or
// odd answer counts as an error.
void stopLending(LoggedIn& game) {
    game.user().sendRentalOpenSettingRequest(false);
    game.step(0.1);
    EXPECT_FALSE(game.user().myRentalOpen);
}

// Moves values from a record to the top level of the reply. removeMember() hands over what it
// removes; a key that the record lacks leaves a null at the top.
void moveOut(Json::Value& reply, const char* record, const std::vector<const char*>& keys) {
    for (const char* key : keys) reply[record].removeMember(key, &reply[key]);
}

// One deviating answer and what the player does with it. An answer without a name means that no
// fault is set, and world changes the server's data before the game starts.
struct Case {
    const char* name;
    backend::Fault answer;
    std::function<void(LoggedIn&)> play;    // then checks what the player has
    const char* world = "{}";
};

const Case cases[] = {
    {"APictureThatCantBeDownloaded",
     {.name = "img/chara/img_chara_01.png", .times = -1, .status = 503},
     [](LoggedIn& game) {
         const Ptr<Sprite> photo = Sprite::create();
         NodeUtil::setImageFromURL(photo, serverAddress + "img/chara/img_chara_01.png", 88, 88, true);
         // No attempt can succeed, so a width above 0 can come only from a replacement picture. A
         // missing photo must not interrupt the player with a dialog either.
         game.step(25);
         EXPECT_GT(photo->getContentSize().width, 0) << "a stand-in";
         EXPECT_FALSE(game.find<ZTDialog>());
     }},
    {"AFreeDrawWithoutGoldAndGemTotals",
     {.name = "gacha",
      .action = "",
      .twist =
          [](Json::Value& reply) {
              // Totals that the reply leaves out have to stay as the game knows them and must not
              // be read as 0.
              for (const char* key : {"coin", "gem"}) reply["result"].removeMember(key);
          }},
     [](LoggedIn& game) {
         draw(game, "btn_free_summon_01.png");
         press(game, closeDraw);
         EXPECT_EQ(game.differences(), "");
     }},
    {"ADrawForGoldWithoutTheGemTotal",
     {.name = "gacha",
      .action = "",
      .twist = [](Json::Value& reply) { reply["result"].removeMember("gem"); }},
     [](LoggedIn& game) {
         draw(game, drawFive, secondTab);
         press(game, closeDraw);
         EXPECT_EQ(game.differences(), "");
     },
     R"({"player": {"items": {"goldenTicket": 0}}})"},
    {"KeptCompanionsThatTheReplyDoesntList",
     {.name = "gacha", .action = "retry", .twist = [](Json::Value& reply) { reply["result"].clear(); }},
     [](LoggedIn& game) {
         // The reply to keeping them is empty, so the game has to add the companions it got from
         // the draw itself.
         draw(game, drawFive, thirdTab);
         press(game, "btn_get_l_all_01.png");
         EXPECT_TRUE(game.shows(drawFive));
         EXPECT_EQ(game.differences(), "");
     }},
    {"AChosenCompanionWithTheNumberOfItsDraw",
     {.name = "gacha",
      .action = "select",
      .twist =
          [](Json::Value& reply) {
              // The number comes as a text and in every row. The chosen companion must still be
              // the one the player receives.
              for (Json::Value& row : reply["result"]["getBuddyList"]) row["round"] = "1";
          }},
     [](LoggedIn& game) {
         draw(game, drawOne, thirdTab);
         press(game, "btn_sgacha_decision_01.png");
         press(game, closeDraw);
         EXPECT_EQ(game.differences(), "");
     },
     R"({"thirdTab": 9})"},
    {"ALotteryWithNothingToChooseFrom",
     {.name = "gacha", .action = "", .merge = parse(R"({"result": {"isselect": 0}})")},
     [](LoggedIn& game) {
         // With nothing to choose, the screen must go straight to the result and then offer the
         // next draw, or the player would be stuck.
         draw(game, drawFive, thirdTab);
         press(game, closeDraw);
         EXPECT_TRUE(game.shows(drawFive));
     },
     R"({"thirdTab": 9})"},
    {"APlayerWithoutCompanions",
     {.name = "index", .action = "buddy", .remove = {"buddylist"}},
     [](LoggedIn& game) {
         logIn(game);
         EXPECT_EQ(game.user().getBuddyCount(), 0);
     }},
    {"AnUnfinishedDrawWithoutSlotNumbers",
     {.name = "index", .action = "", .merge = parse(R"({"gachainfo": {"retryinfo":
         {"isretry": 1, "isfive": 0, "getBuddyList": [{"attr": 2, "rank": "3", "level": 4, "type": 0}]}}})")},
     [](LoggedIn& game) {
         // The only row names no slot, so it has to land in slot 0, and its rank, sent as the text
         // "3", has to be read as a number.
         logIn(game);
         EXPECT_TRUE(game.user().isRetryGacha);
         EXPECT_EQ(game.user().getGetGachaBuddyInfo(0).rank, 3);
     }},
    {"AQuestRewardInTheLogInReply",
     {.name = "index", .action = "", .merge = parse(R"({"questRemuneration": {"gold": 4321}})")},
     [](LoggedIn& game) {
         // The coins must end at exactly the reward's number, whatever total the rest of the reply
         // gives.
         logIn(game);
         EXPECT_EQ(game.user().coin, 4321);
     }},
    {"AnEmptyReplyAboutLending", {.name = "social", .text = ""}, stopLending},
    {"ABlankLineAboutLending", {.name = "social", .text = "\r\n"}, stopLending},
    {"AnEmptyListAboutLending", {.name = "social", .text = "[]"}, stopLending},
    {"NullAboutLending", {.name = "social", .text = "null"}, stopLending},
    {"AHeartWithoutItsSender",
     {.name = "heart", .action = "receive", .remove = {"fromsno"}},
     [](LoggedIn& game) {
         game.open(MessageMenu::scene(MenuFrom::home));
         // Copied before the tap, because a received heart may be gone from the server's list
         // afterwards.
         const std::vector<backend::Message> messages = game.world().look().player.messages;
         game.tap("btn_list_receives_01.png");
         game.step(0.5);
         game.tap(yes);
         game.step(0.5);
         const Json::Value answered = game.requests("heart", "receive").back().asked["messageid"];
         // The reply doesn't say who sent the heart, so the one sent in return must get its target
         // from the message itself.
         const auto message = std::ranges::find(messages, answered.asString(), &backend::Message::id);
         EXPECT_EQ(game.requests("heart", "send").back().asked["target"], message->from);
     }},
    {"AFriendsTeamWithoutPositions",
     {.name = "social",
      .twist =
          [](Json::Value& reply) {
              for (Json::Value& row : reply["friendBuddies"]["buddiesList"]) row.removeMember("position");
          }},
     [](LoggedIn& game) {
         const backend::Person lender = game.world().look().friends[0];
         // With a single companion, a missing position could not be told from place 0. With
         // several, they have to fill the places 0, 1 and so on in the order of the list.
         ASSERT_GT(lender.party.size(), 1);
         game.user().setRentalBuddy(RankingCellData::create(lender.sno, "Aya", ""));
         game.step(0.1);
         for (size_t place = 0; place < lender.party.size(); ++place)
             EXPECT_TRUE(game.user().getRentalBuddy(int(place))) << place;
     }},
    {"AnEmptyReplyAboutTheWheelOfFortune",
     {.name = "rouletteResult", .text = ""},
     [](LoggedIn& game) {
         game.show(ResultMenu::scene({.score = 100, .distance = 300, .coin = 100}));
         press(game, "btn_roulette_turn_01.png");
         ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_roulette_turn_02.png"); }));
         // Even without a result the wheel has to stop and its dialog has to close, or the player
         // could not leave the screen.
         press(game, "btn_roulette_stop_01.png");
         press(game, closeDraw);
     },
     R"({"player": {"bonusStages": {"1": 2}, "run": {"bonusStage": 1}}})"},
    {"AnInvitationRewardListedSeparatelyFromItsCampaign",
     {.name = "invite",
      .action = "",
      .twist =
          [](Json::Value& reply) {
              // The reward's fields now lie beside the campaign's record instead of inside it, and
              // the present must be announced all the same.
              moveOut(reply, "invitationEventData",
                      {"isClear", "clearPresentId", "clearPresentCnt", "clearBuddyAttr", "clearBuddyRank",
                       "clearBuddyType"});
          }},
     [](LoggedIn& game) {
         game.open(InvitationMenu::scene());
         game.tap("btn_list_invitation_01.png");
         game.step(0.5);
         game.tap(yes);
         game.step(1);
         EXPECT_TRUE(game.find<ZTDialog>()) << "the present";
     },
     R"({"player": {"invited": ["mupo20001"]}})"},
    {"AGemPurchaseThatTheShopRefuses",
     {},
     [](LoggedIn& game) {
         game.open(GemMenu::scene(HeadFrom::home));
         game.tap(firstPack);
         game.step(0.5);
         // The total on the server changes while the shop is open. After the refusal the game has
         // to catch up with it, without a dialog and without reporting a purchase through
         // gemnotice.
         game.world().set(R"({"player": {"gems": {"free": 777}}})");
         game.tap("btn_buy_gem_01.png");
         game.step(2);
         EXPECT_FALSE(game.find<ZTDialog>());
         EXPECT_TRUE(game.requests("gemnotice").empty());
         EXPECT_EQ(game.differences(), "");
     },
     R"({"phone": {"purchaseCodes": [-1]}})"},
};

// googletest finds this function by the type's namespace and prints the case's name instead of its
// bytes.
void PrintTo(const Case& c, std::ostream* out) { *out << c.name; }

class Replies : public testing::TestWithParam<Case> {};

}

TEST_P(Replies, AreUnderstood) {
    LoggedIn game({}, GetParam().world);
    // A fault without a name would apply to every request, so it must not be set for a case that
    // has none. As it is set after the game was built, a case about the log-in reply has to call
    // logIn() to meet it.
    if (!GetParam().answer.name.empty()) game.world().fault(GetParam().answer);
    GetParam().play(game);
}

INSTANTIATE_TEST_SUITE_P(FromOtherServers, Replies, testing::ValuesIn(cases),
                         [](const auto& info) { return std::string(info.param.name); });

// The digits are kept as text, as that is what inflate() puts into the replies.
struct Number {
    const char *name, *digits;
};

// Any number may be garbled. Sums of such numbers must not overflow, whether the log-in brought them or what
// the player does next.
class NumbersInReplies : public testing::TestWithParam<Number> {
protected:
    template <class... Buttons> void visit(const Ptr<Scene>& screen, const Buttons&... buttons) {
        // The replies before may have left any total here. Without enough gems and coins, or with
        // too many scrolls, the next purchase could be turned down before its request is sent.
        game.user().gem = game.user().coin = 50000;    // for the next purchase
        game.user().continueItemCnt = 0;
        game.open(screen);
        (tapAndWait(buttons), ...);
    }
    void tapAndWait(Point point) {
        game.tap(point);
        game.step(0.5);
    }
    // Garbled numbers may keep a button from appearing, so a missing one is passed over. The count
    // of requests in the test shows whether the errand was done.
    void tapAndWait(const char* button) {
        if (game.shows(button)) game.tap(button);
        game.step(2);
    }
    // Each errand ends in a request whose reply brings numbers that the game adds to or stores.
    void runErrands() {
        visit(PurchaseGoldMenu::scene(HeadFrom::home), firstPack, "btn_buy_gold_01.png");
        visit(SelectScrollBuyMenu::scene(), Point{442, 530}, yes);
        visit(GemMenu::scene(HeadFrom::home), firstPack, "btn_buy_gem_01.png");
        visit(GachaMenu::scene(), thirdTab, drawOne, yes);
        visit(MessageMenu::scene(MenuFrom::home), "btn_list_receives_01.png", yes);
        visit(InvitationMenu::scene(), "btn_list_invitation_01.png", yes);
        visit(ResultMenu::scene({.score = 100, .distance = 300, .coin = 100}), Point{320, 480});
    }

    LoggedIn game;
};

TEST_P(NumbersInReplies, DontBreakTheGame) {
    // Without a name and with -1 times, this alters every reply from here on. The log-in made
    // while the game was built still had proper numbers.
    game.world().fault(
        {.times = -1, .twist = [](Json::Value& reply) { mishaps::inflate(reply, GetParam().digits); }});
    runErrands();
    const std::pair<const char*, const char*> errands[] = {
        {"buycoin", ""},      {"shop", "buyItemByGem"}, {"gemnotice", ""}, {"gacha", ""},
        {"heart", "receive"}, {"invite", ""},           {"finish", ""}};
    // Exactly one request each proves that the first round reached the server with every errand
    // and that none was sent twice.
    for (const auto& [name, action] : errands) EXPECT_EQ(game.requests(name, action).size(), 1u) << name;
    // Now the log-in brings the garbled numbers as well, and the second round adds to them. It
    // checks no counts, as it only has to get through without breaking the game.
    game.show(TitleMenu::scene());
    game.step(10);
    runErrands();
}

// These are the edges where sums go wrong: 2147483647 + 1 and -2147483648 - 1 don't fit into 32
// bits, and the last number doesn't fit there at all.
INSTANTIATE_TEST_SUITE_P(Extreme, NumbersInReplies,
                         testing::Values(Number{"Largest32Bit", "2147483647"},
                                         Number{"Smallest32Bit", "-2147483648"},
                                         Number{"Smallest64Bit", "-9223372036854775808"}),
                         [](const auto& info) { return info.param.name; });
