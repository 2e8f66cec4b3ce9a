// The home screen and what opens from it.
#include "device/Surface.h"
#include "engine/Http.h"
#include "game/phone/Display.h"
#include "game/screens/gacha/GachaMenu.h"
#include "game/screens/home/CoaxMenu.h"
#include "game/screens/home/InformationDialog.h"
#include "game/screens/home/LoginStampScene.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/home/OptionMenu.h"
#include "game/screens/home/QuestMenu.h"
#include "game/screens/home/TipsDialog.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/screens/social/InvitationMenu.h"
#include "game/screens/start/TitleMenu.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/RunningScreen.h"
#include "game/ui/ZTDialog.h"
#include "tests/support/Game.h"

#include <regex>
#include <set>

using namespace kirzo;

namespace {

User& user() { return *User::getInstance(); }

// Logs in and opens the home screen, without the day's dialogs unless the test wants them.
class Home : public Game {
public:
    explicit Home(const Start& start = {}, bool isQuiet = true) : Game(start) {
        // Moving the clock before the log-in makes it the first of a new day, so the day's dialogs
        // are due.
        if (!isQuiet) world().clock().advance(24 * 3600);
        show(TitleMenu::scene());
        EXPECT_TRUE(hurryUntil([&] { return user().level > 0; }));
        // These must be set after the log-in has filled in the user and before the home screen
        // opens. Earlier, the reply could overwrite them; later, the dialogs would already be
        // there.
        if (isQuiet) {
            user().isNoticeShown = user().isLoginStampShown = true;
            user().clearEventList();
        }
        EXPECT_TRUE(hurryUntil([&] { return runningScreen<MainMenu>(); }));
        step(0.5);
        takeSounds();
    }
    void open(const Ptr<Scene>& scene) {
        show(scene);
        step(0.5);
    }
    void closeDialog() {
        tap("btn_close_01.png");
        step(0.3);
    }
};

}

TEST(Home, ButtonsOpenTheirScreens) {
    Home home;
    const struct {
        const char* button;
        std::function<bool()> isThere;
    } ways[] = {
        {"btn_start_01.png", [] { return runningScreen<ShopMenu>(); }},
        {"btn_option_01.png", [] { return runningScreen<OptionMenu>(); }},
        {"btn_invitation_02.png", [] { return runningScreen<InvitationMenu>(); }},
        {"btn_gacha_l_02.png", [] { return runningScreen<GachaMenu>(); }},
    };
    // Each button is tried from a fresh home screen, since the one before has led away.
    for (const auto& [button, isThere] : ways) {
        home.open(MainMenu::scene());
        home.tap(button);
        EXPECT_TRUE(home.stepUntil(isThere, 2)) << button;
    }
    home.open(MainMenu::scene());
    home.tap("btn_info_worldwar_01.png");
    home.step(0.1);
    EXPECT_EQ(home.javaCalls("GKBUtil.showWebView").size(), 1);
}

// The next screen has its own START in the same place.
TEST(Home, ADoubleClickOnStartOnlyOpensThePreparationScreen) {
    constexpr Point start{324, 92};
    Home home;
    home.tap(start);
    // Soon enough to be the second half of a double click, which must not press the START that now
    // lies in the same place.
    home.step(0.1);
    home.tap(start);
    home.step(1);
    EXPECT_TRUE(runningScreen<ShopMenu>());
    EXPECT_EQ(home.requests("start").size(), 0);
    // After a second the same tap does start a run, so the place was right and the first zero
    // means something.
    home.tap(start);
    home.step(1);
    EXPECT_EQ(home.requests("start").size(), 1);
}

// The stamp sheet replaces the screen, so the player must have read everything else before.
TEST(Home, TheStampSheetOpensAfterAllOtherDialogs) {
    Home home({.english = true}, false);
    while (home.find<ZTDialog>()) home.closeDialog();    // quests that the new day has completed
    // Filled in while the news is still open, so the dialogs after it find them: one for the 300
    // gold and one for the present.
    user().rentalRemunerationCnt = 3;
    user().rentalRemunerationGold = 300;
    user().setSupplyEventClearList(
        Array::create({Dictionary::create({{"presentId", 2}, {"presentCnt", 7}})}));
    ASSERT_TRUE(home.find<InformationDialog>());
    home.tap("btn_close_xs_01.png");
    home.step(0.2);
    ASSERT_TRUE(home.shows("You received 300 Gold!"));
    // The stamp sheet must not have opened before either of the two dialogs is closed, and must be
    // there after the second.
    for (int dialogs = 2; dialogs > 0; --dialogs) {
        EXPECT_FALSE(runningScreen<LoginStampScene>());
        home.closeDialog();
    }
    EXPECT_TRUE(runningScreen<LoginStampScene>());

    ASSERT_TRUE(home.stepUntil([&] { return home.find<ZTDialog>(); }, 3));    // the day's present
    home.closeDialog();
    home.tap("btn_close_xs_01.png");
    home.step(0.5);
    EXPECT_TRUE(runningScreen<MainMenu>());
    EXPECT_FALSE(home.find<ZTDialog>());
    EXPECT_EQ(home.differences(), "");

    // Again with a message to read: the sheet waits for that as well.
    user().isLoginStampShown = false;
    home.open(MainMenu::scene("Sleep well\n"));
    EXPECT_TRUE(home.shows("Sleep well"));
    home.closeDialog();
    EXPECT_TRUE(runningScreen<LoginStampScene>());
}

TEST(Home, KeepsTheStampsWhenARunsResultDoesntMentionThem) {
    Home home;
    // Opens the sheet anew and gives it three seconds to finish before counting both kinds of
    // ticked boxes.
    const auto countStamps = [&] {
        home.open(LoginStampScene::scene(LoginStampFrom::home));
        home.step(3);
        return home.count("ico_check_box_on_04.png") + home.count("ico_check_box_on_05.png");
    };
    const int stamps = countStamps();
    // Without at least one stamp, the comparison below would also hold for an empty sheet.
    EXPECT_GT(stamps, 0);
    user().userLoginStampInfo.isClear = 1;    // as it stays until the next log-in
    // An empty dictionary stands for a result that says nothing about stamps. It must not be taken
    // for zero stamps.
    user().setUserLoginStampInfo(Dictionary::create().get());
    EXPECT_EQ(countStamps(), stamps);
    EXPECT_FALSE(home.find<ZTDialog>()) << "there is no new present";
}

TEST(Home, LogsInAgainWhenThePlayerReturnsTheNextDay) {
    Home home;
    // The clock moves only while the app is in the background, as on a phone that was put away.
    const auto goAwayFor = [&](double seconds) {
        home.leaveApp();
        home.world().clock().advance(seconds);
        home.returnToApp();
        home.step(0.5);
    };
    // Ten minutes later it is still the same day, so the player stays where they were.
    goAwayFor(600);
    EXPECT_TRUE(runningScreen<MainMenu>());
    const int64_t gems = user().gem;
    goAwayFor(backend::daySeconds);
    ASSERT_TRUE(TitleMenu::isRunning());
    EXPECT_TRUE(home.stepUntil([&] {
        // The new day may bring dialogs on the way, and the sheet waits until each of them is
        // closed.
        if (home.shows("btn_close_01.png")) home.closeDialog();
        return runningScreen<LoginStampScene>();
    }));
    EXPECT_GT(user().gem, gems);
    EXPECT_EQ(home.differences(), "");
}

// The server still counted the log-in for the day before.
TEST(Home, TheNewDaysStampAppearsEvenAfterALogInJustBeforeMidnight) {
    Home home;
    // The log-in is sent three seconds before midnight and answered after five, so the reply
    // arrives two seconds into the new day.
    home.world().clock().advance(home.world().look().secondsToMidnight() - 3);
    home.world().fault({.name = "index", .action = "", .delay = 5});
    home.show(TitleMenu::scene());
    EXPECT_TRUE(home.stepUntil([&] {
        if (home.shows("btn_close_01.png")) home.closeDialog();
        return runningScreen<LoginStampScene>();
    }));
}

// If the app was killed in the day's first seconds, the next start shows the stamp.
TEST(Home, ShowsTheDaysStampOnce) {
    // Holds what the phone has saved, so the separate starts below belong to one installation.
    const TemporaryFolder folder;
    const Start start{.folder = folder.path};
    // Returns as soon as the home screen is there. The first run is killed at that moment, before
    // the stamp sheet can open.
    const auto logIn = [](Game& game) {
        game.show(TitleMenu::scene());
        ASSERT_TRUE(game.hurryUntil([] { return runningScreen<MainMenu>(); }));
    };
    playUntilKilled(start, [&](Game& game) {
        game.world().clock().advance(backend::daySeconds);
        logIn(game);
    });
    // The first start still owes the player the stamp; the one after it must not show it again.
    for (const bool isDue : {true, false})
        playUntilKilled(start, [&](Game& game) {
            logIn(game);
            EXPECT_EQ(game.stepUntil([] { return runningScreen<LoginStampScene>(); }, 3), isDue);
        });
}

TEST(Home, ANewDayWaitsUntilTheOpenDialogIsClosed) {
    Home home;
    // The day changes while another screen is open, and the home screen then opens with a message.
    // Coming back to the app is what would normally trigger the new log-in.
    home.open(OptionMenu::scene(MenuFrom::home));
    home.world().clock().advance(backend::daySeconds);
    home.open(MainMenu::scene("Sleep well\n"));
    home.leaveApp();
    home.returnToApp();
    EXPECT_FALSE(TitleMenu::isRunning()) << "the player must read the message first";
    home.closeDialog();
    EXPECT_TRUE(TitleMenu::isRunning());
}

TEST(Home, TheLotteryStaysClosedBelowLevelThreeOrWhenTheServerRefuses) {
    Home home;
    home.world().fault({.name = "gacha", .action = "list", .text = R"({"errorCode": 1})"});
    home.tap("btn_gacha_l_02.png");
    home.step(0.5);
    EXPECT_TRUE(home.find<ZTDialog>());
    // The refusal must not wipe out the list that the game already had.
    EXPECT_FALSE(user().getGachaInfo().empty());
    home.closeDialog();

    // This reply means that the log-in is no longer valid, so closing the dialog leads to the
    // title instead of back home.
    home.world().fault({.name = "gacha", .action = "list", .text = R"({"authResult": 1})"});
    home.tap("btn_gacha_l_02.png");
    home.step(0.5);
    home.closeDialog();
    EXPECT_TRUE(home.stepUntil(TitleMenu::isRunning, 1));

    user().level = 2;
    home.open(MainMenu::scene());
    EXPECT_FALSE(home.shows("btn_gacha_l_02.png"));
}

TEST(Home, IntroducesTheWorldBattleOnce) {
    Home home;
    user().worldWarTutorial = false;
    // The message has to wait for the lesson. It appears once the lesson's button has been
    // pressed, as the checks below show.
    home.open(MainMenu::scene("Four\n"));
    EXPECT_FALSE(home.find<TipsDialog>());
    EXPECT_FALSE(home.shows("btn_start_01.png")) << "below the lesson's button";
    home.tap("btn_tutorial_start_01.png");
    home.step(0.2);
    EXPECT_TRUE(home.shows("btn_start_01.png"));
    EXPECT_FALSE(home.shows("btn_tutorial_start_01.png"));
    EXPECT_TRUE(home.shows("Four"));
    // All the lines share one dialog, the empty one included, so a single close gets rid of them.
    home.open(MainMenu::scene("One\nTwo\n\nThree\n"));
    EXPECT_FALSE(home.shows("btn_tutorial_start_01.png"));
    EXPECT_TRUE(home.shows("Three"));
    home.closeDialog();
    EXPECT_FALSE(home.find<TipsDialog>());
}

// ---- News

constexpr const char* appLink = "<APP ID=\"1\">Festival app</APP>";

TEST(News, LinksOpenNewsPagesWebPagesAndTheAppStore) {
    Home home({.english = true});
    home.tap("btn_announce_s_01.png");
    home.step(0.5);
    home.tap("Help");
    home.step(1.5);
    EXPECT_EQ(home.javaCalls("GKBUtil.showWebView").size(), 1);

    // The reply begins with a comment and has its tag in capitals, and still has to be recognized
    // as a whole document. It goes to the browser, while the usual page at the next tap is shown
    // inside the dialog.
    home.world().fault({.name = "page/festival_en", .text = "<!-- Festival -->\n<HTML><body>Read on"});
    home.tap("Read more");
    home.step(1.5);
    EXPECT_EQ(home.javaCalls("GKBUtil.showWebView").size(), 2)
        << "a whole document isn't one of the game's own pages";
    home.tap("Read more");
    home.step(0.5);
    EXPECT_TRUE(home.shows("The Pearl Festival"));
    EXPECT_FALSE(home.shows("Read more"));
    EXPECT_EQ(home.javaCalls("GKBUtil.showWebView").size(), 2);

    InformationDialog::show(appLink, {});
    home.step(0.1);
    home.tap("Festival app");
    home.step(0.5);
    EXPECT_EQ(home.javaCalls("GKBUtil.showStore").size(), 1);
}

// The game can stay open for days, and each day begins with a log-in.
TEST(News, OpensByItselfOnlyWhenItHasChanged) {
    Home home;    // the player has read today's
    // The order matters. The first log-in brings the news the player has already read; paying out
    // the festival quest then changes it, and only the second one opens it.
    for (const bool isFestivalWon : {false, true}) {
        home.world().change([=](backend::Ledger& ledger) { ledger.player.quests[5].paid = isFestivalWon; });
        home.show(TitleMenu::scene());
        ASSERT_TRUE(home.hurryUntil([&] { return runningScreen<MainMenu>(); }));
        home.step(0.5);
        EXPECT_EQ(bool(home.find<InformationDialog>()), isFestivalWon);
    }
}

TEST(News, OpeningALinkedAppEarnsAPresentOnlyOnce) {
    Home home({.english = true});
    // With the app installed, a tap starts it instead of opening the store.
    home.world().set(R"({"phone": {"installedApps": ["jp.vesko.festival"]}})");
    const int64_t gems = user().gem;
    InformationDialog::show(appLink, {});
    home.step(0.1);
    for (int times = 0; times < 2; ++times) {
        home.tap("Festival app");
        home.step(1);
        if (home.find<ZTDialog>()) home.closeDialog();
    }
    // The app starts both times, but the gem is given for the first time only.
    EXPECT_EQ(home.javaCalls("GKBUtil.runApp").size(), 2);
    EXPECT_EQ(user().gem, gems + 1);
    EXPECT_EQ(home.differences(), "");
}

TEST(News, DoesntOpenLinksToFilesOrScripts) {
    Home home;
    // A local file, a name without a scheme and a script. Each is tried both as a link for the
    // browser and as one for the dialog itself.
    for (const char* address : {"file:///data/sno", "kirzo.html", "javascript:alert(1)"}) {
        InformationDialog::show(
            format("<A HREF=\"%s\" TARGET=\"_BLANK\">Web</A><BR><A HREF=\"%s\">Page</A>", address, address),
            {});
        home.step(0.1);
        home.tap("Web");
        home.tap("Page");
        home.step(0.2);
        // The dialog still shows its old text, so the second link hasn't replaced it.
        EXPECT_TRUE(home.shows("Page"));
        home.tap("btn_close_xs_01.png");
        home.step(0.1);
    }
    EXPECT_TRUE(home.javaCalls("GKBUtil.showWebView").empty());
}

// ---- Pages in the browser

// Those that the log-in names, and those that the options and the gem store open.
TEST(WebPages, ExistInEnglishAndJapanese) {
    // Static because a class declared inside a function can't use the function's ordinary
    // variables. A set, as several links may lead to the same page.
    static std::set<std::string> pages;
    struct Watched : device::Surface {
        using Surface::Surface;
        void openPage(const std::string& url) override { pages.insert(url); }
    };
    Home home({.english = true});
    // From here on the phone only notes the addresses it is told to open.
    device::phone().surface = std::make_unique<Watched>(1080, 1920);
    const std::string login = backend::compact(home.requests("index").front().answer);
    // The festival's page is drawn by the game itself.
    const std::regex link("http:[^\"]*/page/(?!festival)\\w+");
    for (std::sregex_iterator place(login.begin(), login.end(), link), end; place != end; ++place)
        KirzoGKBUtil::showWebView(place->str());
    // Guards against a pattern that matches nothing, which would leave the log-in's pages
    // unchecked.
    EXPECT_GT(pages.size(), 1);
    for (const auto category :
         {BRQCategory::notice, BRQCategory::help, BRQCategory::paymentTerms, BRQCategory::tradingTerms})
        KirzoGKBUtil::showBrqView(category);

    // The player starts in English and is switched to Japanese at the end of the first round, so
    // the languages must stay in this order.
    for (const std::string language : {"en", "ja"}) {
        for (const std::string& page : pages) {
            std::string text;
            Http::shared().send({.url = page, .body = "", .onResponse = [&](const HttpResponse& reply) {
                                     text = reply.body;
                                 }});
            // The reply arrives during this step, while the text it is written to still exists.
            // Without a reply the text stays empty and the first check fails.
            home.step(0.1);
            EXPECT_THAT(text, testing::HasSubstr("<html lang=\"" + language + "\">")) << page;
            // A placeholder left in the page would mean that the server hasn't filled in the odds.
            EXPECT_THAT(text, testing::Not(testing::HasSubstr("{odds"))) << page;
        }
        home.world().set(R"({"player": {"japanese": 1}})");
    }
}

// ---- Options

TEST(Options, LetThePlayerSetTheTouchSensitivity) {
    Home home;
    home.open(OptionMenu::scene(MenuFrom::preparation));
    // The screen's content sits in the middle, so it rises by half the extra height: y is 478 at
    // 960 and would be 566 at 1136.
    home.tap(Point{446, 478 + float(winHeight - 960) / 2});
    home.step(0.1);
    EXPECT_EQ(user().getMoveSpeedType(), MoveSpeedType::fast);
    EXPECT_EQ(home.find("btn_sence_03.png")->getPositionX(), 446);
    home.tap("btn_help_01.png");
    EXPECT_EQ(home.javaCalls("BRQSDKUtil.showBoard").size(), 1);
    home.tap("btn_close_l_01.png");
    home.step(0.1);
    // The options lead back to the screen they were opened from, here the preparation.
    EXPECT_TRUE(runningScreen<ShopMenu>());
}

// ---- Quests

TEST(Quests, ShowProgressAndAreReportedAsSeenOnlyOnce) {
    Home home({.english = true});
    home.open(QuestMenu::scene(MenuFrom::home));
    EXPECT_FALSE(home.requests("quest", "clearNew").empty());
    EXPECT_FALSE(home.shows("There are no quests right now."));
    home.open(QuestMenu::scene(MenuFrom::home));
    // Still one after the second visit, as nothing new has appeared in between.
    EXPECT_EQ(home.requests("quest", "clearNew").size(), 1);

    // Quests without a condition or a present aren't shown.
    home.world().fault({.name = "quest", .text = R"({"questInfoList": [
        {"id": 1, "nameEn": "Empty", "dispFlag": 1},
        {"id": 2, "nameEn": "Runs", "dispFlag": 1, "type": [30], "clearNum": [300000],
         "achievementCount": [1200], "presentType": [1], "presentNum": [3]},
        {"id": 3, "nameEn": "Pearls", "dispFlag": 1, "type": [12, 13], "clearNum": [1, 1],
         "achievementCount": [2, 0], "presentType": [0], "presentNum": [500]},
        {"id": 4, "nameEn": "Done", "dispFlag": 1, "type": [2], "clearNum": [3], "achievementCount": [5],
         "presentType": [0], "presentNum": [500]}]})"});
    home.open(QuestMenu::scene(MenuFrom::home));
    EXPECT_FALSE(home.shows("Empty"));
    EXPECT_TRUE(home.shows("Runs"));
    // The numbers are grouped by thousands, and this type of quest counts metres.
    EXPECT_TRUE(home.shows("1,200/300,000 m"));
    EXPECT_TRUE(home.shows("ico_ei_a01.png"));
    EXPECT_FALSE(home.shows("ico_ei_a02.png"));
    // "Done" has reached 5 of 3. "Pearls" has met its first condition but not its second, with 0
    // of 1, so it isn't settled.
    EXPECT_EQ(home.count("ico_settled_01.png"), 1);
}

TEST(Quests, TheListLeadsToTheStampSheetAndBack) {
    Home home;
    home.world().fault({.name = "quest", .text = R"({"questInfoList": []})"});
    // The quest list has to remember that it came from the preparation, even after the detour to
    // the stamp sheet.
    home.open(QuestMenu::scene(MenuFrom::preparation));
    home.tap("btn_list_login_stamp_01.png");
    home.step(0.5);
    ASSERT_TRUE(runningScreen<LoginStampScene>());
    home.tap("btn_close_xs_01.png");
    home.step(0.5);
    ASSERT_TRUE(runningScreen<QuestMenu>());
    home.tap("btn_close_xs_01.png");
    home.step(0.5);
    EXPECT_TRUE(runningScreen<ShopMenu>());
}

// ---- Asking for sushi

TEST(AskingForSushi, EachFriendCanBeAskedOnceEveryThreeHours) {
    Home home;
    home.open(CoaxMenu::scene());
    const int friends = user().getMupoGameFriendInfo()->count();
    const int buttons = home.count("btn_list_coax_01.png");
    ASSERT_GT(buttons, 0);
    ASSERT_GT(friends, 0);
    // Takes whichever button is found first and confirms the question. A friend who has just been
    // asked has no such button, so the next call reaches another one.
    const auto ask = [&] {
        home.tap("btn_list_coax_01.png");
        home.step(0.2);
        home.tap("btn_yes_01.png");
        home.step(0.5);
    };
    home.world().fault({.name = "heart", .action = "coax", .text = R"({"result": "error"})"});
    ask();
    home.closeDialog();
    // Only a request that succeeded starts the three hours, so the friend can be asked again at
    // once.
    EXPECT_TRUE(user().coaxTimes->empty());

    ask();
    ASSERT_EQ(user().coaxTimes->count(), 1);
    // The times are kept by friend, under the same name that is sent to the server as the target.
    const std::string asked = user().coaxTimes->keys()[0];
    EXPECT_EQ(home.requests("heart", "coax").back().asked["target"].asString(), asked);

    home.open(CoaxMenu::scene());
    ask();
    // The first friend is still waiting, so this was a second one.
    EXPECT_EQ(user().coaxTimes->count(), 2);
    home.world().clock().advance(3 * 3600);
    home.open(CoaxMenu::scene());
    ask();
    // After three hours a friend from before is asked again, and the new time replaces the old. A
    // third friend would have made it 3.
    EXPECT_EQ(user().coaxTimes->count(), 2);
}

// On a tall phone, the friends don't fill the list.
TEST(AskingForSushi, FriendsNotYetAskedStayAtTheTopOfTheList) {
    Home home({.width = 640, .height = 1386});
    home.open(CoaxMenu::scene());
    // Finds the top button by its place on the screen, since the order of the nodes needn't match
    // what the player sees. Without any button the result is 0.
    const auto highest = [&] {
        float y = 0;
        for (Node* node : nodesBelow(home.find<CoaxMenu>()))
            if (Game::lookOf(node) == "btn_list_coax_01.png")
                y = std::max(y, node->convertToWorldSpace({}).y);
        return y;
    };
    const float top = highest();
    // Stops at one, because each round needs a remaining button to measure. If those who were
    // asked stayed in place, the highest button would move down the list.
    while (home.count("btn_list_coax_01.png") > 1) {
        home.tap("btn_list_coax_01.png");
        home.step(0.2);
        home.tap("btn_yes_01.png");
        home.step(0.5);
        EXPECT_EQ(highest(), top) << home.count("btn_list_coax_01.png") << " left";
    }
}
