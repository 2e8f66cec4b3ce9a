// The platform: log-in, accounts, questions about other players, messages.
#include "game/server/KirzoGKBUtil.h"
#include "game/phone/RankingInfo.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/screens/start/TitleMenu.h"
#include "game/server/User.h"
#include "game/stage/GameScene.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

constexpr const char *retryButton = "btn_retry_01.png", *titleButton = "btn_title_01.png";

// How the platform answers the next log-ins.
void answerLogins(Game& game, const std::vector<int>& codes) {
    // Each log-in uses up one code, and a log-in succeeds once none is left.
    game.world().change([&](backend::Ledger& ledger) { ledger.phone.loginCodes = codes; });
}

void link(Game& game, bool linked) {
    game.world().change([=](backend::Ledger& ledger) { ledger.phone.linked = linked; });
}

size_t countLogins(Game& game) { return game.javaCalls("GKBUtil.loginGKB").size(); }

// Notes what it is told.
struct Listener : Ref {
    // Makes a callback that notes its name and what it received: an array as its number of rows, a
    // missing object as "null", anything else as text. An empty text leaves the name alone.
    template <class T = Ref> Answer<T> hear(const std::string& name) {
        return {this, [this, name](Ref* answer) {
                    auto* list = dynamic_cast<Array*>(answer);
                    const std::string text = list     ? std::to_string(list->count()) + " rows"
                                             : answer ? toText(answer)
                                                      : "null";
                    heard.push_back(name + (text.empty() ? "" : " " + text));
                }};
    }
    std::vector<std::string> take() { return std::exchange(heard, {}); }

    std::vector<std::string> heard;
};

}

TEST(LogIn, RunsEachCallbackOnceAndInOrder) {
    Screen game;
    auto listener = make<Listener>();
    KirzoGKBUtil::loginGKB(listener->hear("a"));
    // The second log-in starts before the first is answered. Both callbacks must run, in the order
    // of the calls.
    KirzoGKBUtil::loginGKB(listener->hear("b"));
    game.step(0.1);
    EXPECT_THAT(listener->take(), ElementsAre("a null", "b null"));
    EXPECT_EQ(User::getInstance()->memberNo, std::to_string(KirzoGKBUtil::getMemberNo()));
    // A later log-in must not run the earlier callbacks again.
    KirzoGKBUtil::loginGKB();
    game.step(0.1);
    EXPECT_THAT(listener->take(), IsEmpty());
}

// A store that was closed in the meantime must not buy anything.
TEST(LogIn, DoesntCallBackAClosedScreen) {
    Screen game;
    auto store = Layer::create();
    game.layer->addChild(store);
    int calls = 0;
    // The first round calls back and then removes the store. In the second the count stays at 1,
    // although the local pointer keeps the store alive: what matters is that it has left the
    // screen.
    for (int expected : {1, 1}) {
        KirzoGKBUtil::loginGKB(Callback(store.get(), [&] { ++calls; }));
        game.step(0.1);
        EXPECT_EQ(calls, expected);
        store->removeFromParent();
    }
}

TEST(LogIn, OffersARetryAfterTheSecondError) {
    Screen game;
    auto listener = make<Listener>();
    const size_t before = countLogins(game);
    answerLogins(game, {5, 5, 5});
    KirzoGKBUtil::loginGKB(listener->hear("in"));
    // The second log-in follows by itself after a second. It fails too, and the button comes about
    // two seconds after the start. After the tap a single error is enough to bring the button
    // back, and the fourth log-in succeeds.
    game.step(1.5);
    EXPECT_EQ(countLogins(game) - before, 2);
    EXPECT_FALSE(game.shows(retryButton));
    game.step(0.7);
    game.tap(retryButton);
    game.step(2.2);
    game.tap(retryButton);
    game.step(0.1);
    EXPECT_THAT(listener->take(), ElementsAre("in null"));
}

TEST(LogIn, RetriesWithoutADialogDuringARun) {
    Screen game;
    game.show(GameScene::scene({}));
    const size_t before = countLogins(game);
    // More codes than the log-ins can use up, so none succeeds. The pauses double from 1 to 8
    // seconds.
    answerLogins(game, std::vector(20, 5));
    KirzoGKBUtil::loginGKB();
    game.step(30);
    EXPECT_EQ(countLogins(game) - before, 5);    // after 1, 3, 7 and 15 seconds
    EXPECT_FALSE(game.shows(retryButton));
}

TEST(LogIn, SwitchingAccountsClearsTheOldAccountsData) {
    Screen game;
    KirzoGKBUtil::loginGKB();
    game.step(0.1);
    ZTLocalDataManager::saveData(Integer::create(1), "seen");
    User::getInstance()->addCoin(5);
    // The next log-in finds a different account, so it has to clear the saved data and the coins
    // before anything of the old player reaches the new one.
    link(game, false);
    auto listener = make<Listener>();
    KirzoGKBUtil::loginGKB(listener->hear("in"));
    game.step(0.1);
    EXPECT_TRUE(TitleMenu::isRunning());
    EXPECT_EQ(ZTLocalDataManager::loadData("seen"), nullptr);
    EXPECT_EQ(User::getInstance()->coin, 0);
    EXPECT_FALSE(KirzoGKBUtil::isAccountAuthorized());
    // Gives a late callback time to show itself; it was meant for the old account and must be
    // dropped.
    game.step(1);
    EXPECT_THAT(listener->take(), IsEmpty());
}

TEST(LogIn, MaintenanceLeadsToTheTitleScreen) {
    Screen game;
    answerLogins(game, {1});
    auto listener = make<Listener>();
    KirzoGKBUtil::loginGKB(listener->hear("buy"));    // must not be called once the title is open
    game.step(0.5);
    EXPECT_TRUE(TitleMenu::isRunning());
    EXPECT_THAT(listener->take(), IsEmpty());
}

// Here the library runs in a program without Java.
TEST(LogIn, KeepsThePlayersDataWhenJavaIsMissing) {
    User* user = User::getInstance();
    // Called directly, as after a successful log-in, but with no Java to ask for the account. That
    // must not be taken for a change of account, so the user object stays the same.
    KirzoGKBUtil::_onLoginGKBSuccess();
    EXPECT_EQ(User::getInstance(), user);
    EXPECT_EQ(KirzoGKBUtil::getGkbStatus(), 4);
    EXPECT_EQ(KirzoGKBUtil::getGkbLaunchingState(), 12);
}

TEST(LaunchingState, IsTranslatedFromThePlatformsStatusCode) {
    Screen game;
    // Code 100 stands for one without a translation of its own; it gives 12, the same state as
    // when Java is missing.
    for (auto [java, state] : {std::pair(0, 0), {8, 4}, {4, 12}, {255, 11}, {100, 12}}) {
        // The value is copied under its own name because a C++17 lambda can't capture a structured
        // binding directly.
        game.world().change([java = java](backend::Ledger& ledger) { ledger.phone.launchingState = java; });
        EXPECT_EQ(KirzoGKBUtil::getGkbLaunchingState(), state);
    }
}

TEST(PlatformRequests, CanBeRetriedAfterAFailure) {
    Screen game;
    KirzoGKBUtil::loginGKB();
    game.step(0.1);
    game.world().change(
        [](backend::Ledger& ledger) { ledger.phone.failScores = ledger.phone.failFriends = 1; });
    auto listener = make<Listener>();
    KirzoGKBUtil::reportRankingScore(1234, listener->hear<BooleanValue>("score"));
    KirzoGKBUtil::requestMupoFriends(0, 5, listener->hear<Array>("friends"));
    game.step(2.2);
    EXPECT_THAT(listener->take(), IsEmpty());
    // One tap repeats both failed requests, and their answers come in the order of the calls.
    game.tap(retryButton);
    game.step(0.1);
    EXPECT_THAT(listener->take(), ElementsAre("score true", "friends 5 rows"));
}

TEST(PlatformRequests, StillCallBackWhenThePlayerGivesUpRetrying) {
    // Each question is paired with the note it must leave after giving up. The first two have a
    // separate callback for failures; the others answer through their usual one, with null or
    // false.
    const std::vector<std::pair<std::function<void(Listener*)>, std::string>> questions = {
        {[](Listener* l) {
             KirzoGKBUtil::loadRanking(1, 200, true, false, l->hear<RankingInfo>("got"), l->hear("no"));
         },
         "no null"},
        {[](Listener* l) { KirzoGKBUtil::loadProfiles({1}, l->hear<Array>("got"), l->hear("no")); },
         "no null"},
        {[](Listener* l) { KirzoGKBUtil::requestMupoFriends(0, 5, l->hear<Array>("friends")); },
         "friends null"},
        {[](Listener* l) { KirzoGKBUtil::reportRankingScore(5, l->hear<BooleanValue>("score")); },
         "score false"}};
    Screen game;
    KirzoGKBUtil::loginGKB();
    game.step(0.1);
    game.world().change([](backend::Ledger& ledger) {
        backend::PhoneState& phone = ledger.phone;
        // With -1 they fail each time, so the title button is the way out.
        phone.failRankings = phone.failProfiles = phone.failFriends = phone.failScores = -1;
    });
    for (const auto& [ask, answer] : questions) {
        auto listener = make<Listener>();
        ask(listener);
        game.step(2.2);
        game.tap(titleButton);
        // Leaves the title screen again, so that the next question starts in the running game.
        game.open();
        EXPECT_THAT(listener->take(), ElementsAre(answer));
        // Nothing may still hold the listener, or a finished request would keep its screen in
        // memory.
        EXPECT_TRUE(listener.isOnlyHolder());
    }
}

TEST(PlatformRequests, FindNoFriendsWithoutALinkedMessenger) {
    Screen game;
    link(game, false);
    KirzoGKBUtil::loginGKB();
    game.step(0.1);
    auto listener = make<Listener>();
    KirzoGKBUtil::requestMupoFriends(0, 200, listener->hear<Array>("friends"));
    // The answer comes within the call, without a step. It is an empty list, not the null that
    // stands for a failure, and Java isn't asked at all.
    EXPECT_THAT(listener->take(), ElementsAre("friends 0 rows"));
    EXPECT_THAT(game.javaCalls("GKBUtil.requestMupoFriends"), IsEmpty());
}

TEST(Messages, AreSentUnlessThePlayerDeclines) {
    Screen game;
    const auto sent = [&] { return game.javaCalls("GKBUtil.sendAppLinkMessageWithMid").size(); };
    // Without a question to the player the message goes out at once.
    KirzoGKBUtil::sendAppLinkMessageWithMid("m1", "Come!", game.note("sent"));
    EXPECT_EQ(sent(), 1);
    EXPECT_THAT(game.takeNotes(), ElementsAre("sent"));
    for (const char* button : {"btn_yes_01.png", "btn_no_01.png"}) {
        // Yes sends the message and runs the first callback. No runs the second and leaves the
        // number of sent messages at two.
        KirzoGKBUtil::sendAppLinkMessageWithMid("m1", "Come!", game.note("sent"), game.note("kept"),
                                                "Send it?");
        game.step();
        game.tap(button);
    }
    EXPECT_EQ(sent(), 2);
    EXPECT_THAT(game.takeNotes(), ElementsAre("sent", "kept"));
}

TEST(WebView, BlocksTouchesWhileItOpens) {
    Screen game;
    addButton(game.layer, "btn_close_01.png", {320, 400}, game.note("tapped"));
    KirzoGKBUtil::showWebView("https://kirzo.example/news");
    game.step();
    // The button lies at this point, but the tap must not reach it while the web view opens. A
    // second later the same tap works.
    game.tap({320, 400});
    EXPECT_THAT(game.takeNotes(), IsEmpty());
    game.step(1);
    game.tap({320, 400});
    EXPECT_THAT(game.takeNotes(), ElementsAre("tapped"));
    EXPECT_THAT(game.javaCalls("GKBUtil.showWebView"), SizeIs(1));
}

TEST(ReviewDialog, ReportsThePlayersAnswer) {
    Screen game({.width = 640, .height = 1136, .english = true});
    auto listener = make<Listener>();
    for (const char* button : {"btn_later_01.png", "btn_cancel_01.png", "btn_review_01.png"}) {
        KirzoGKBUtil::showReviewPage(listener->hear<Integer>("answer"), 3000);
        game.step();
        game.tap(button);
        EXPECT_FALSE(game.shows(button));
    }
    // The answers follow the order of the buttons: later gives 2, cancel 0 and review 1. Just the
    // last of them opens the review page.
    EXPECT_THAT(listener->take(), ElementsAre("answer 2", "answer 0", "answer 1"));
    EXPECT_THAT(game.javaCalls("GKBUtil.showReviewPage"), SizeIs(1));
}

TEST(KirzoGKBUtil, KnowsTheTimeAfter2038) {
    Game game;
    // Above 2147483647, the largest signed 32-bit number, so a time squeezed into 32 bits on its
    // way would come back negative.
    game.world().clock().set(2208988800);
    EXPECT_EQ(KirzoGKBUtil::getNow(), 2208988800);
}
