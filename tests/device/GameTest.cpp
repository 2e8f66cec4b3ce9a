// How a test plays the game, on a screen made for it.
#include "device/Surface.h"
#include "engine/Sound.h"
#include "game/phone/Java.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/SoundManager.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/start/ImgLoadMenu.h"
#include "game/screens/start/TitleMenu.h"
#include "game/server/InstallBuddyImgManager.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "tests/stage/Stage.h"

#include <clocale>
#include <csignal>
#include <set>
#include <sys/resource.h>

using namespace kirzo;

namespace {

constexpr int doorTag = 7;

// Each press of the button lifts the arrow; the back key hides it.
class Doorbell : public Layer {
public:
    static Ptr<Scene> scene() {
        auto scene = Scene::create();
        scene->addChild(make<Doorbell>());
        return scene;
    }
    bool init() override {
        Layer::init();
        // Without this, the layer wouldn't hear of the back key.
        setKeypadEnabled(true);
        auto label = Label::create("Ring", "DroidSans", 40);
        auto button = TextMenuItem::create(label, Callback(this, &Doorbell::ring));
        button->setPosition(320, 500);
        auto menu = Menu::create({button});
        // With the menu at the origin, the button's position of 320, 500 is also its position in
        // the layer.
        menu->setPosition(0, 0);
        addChild(menu);
        auto door = Sprite::createOrEmpty("arrow_up_01.png");
        door->setPosition(100, 100);
        addChild(door, 0, doorTag);
        return true;
    }
    // The move is relative and takes a second: from 100, the arrow is at 130 after half of it and
    // ends at 160.
    void ring() { getChildByTag(doorTag)->runAction(moveBy(1, {0, 60})); }
    void keyBackClicked() override { getChildByTag(doorTag)->setVisible(false); }
};

// A window that a test can close and look at. While isClosed is set, waitForFrame returns -1 in
// place of a frame's time, and isHidden keeps a note that the app has hidden the window. It also
// claims to have a player in front of it.
struct Watched : device::Surface {
    using Surface::Surface;
    double waitForFrame() override { return isClosed ? -1 : Surface::waitForFrame(); }
    void hide() override { isHidden = true; }
    bool hasPlayer() const override { return true; }
    bool isClosed = false, isHidden = false;
};

// Returns the reports sent since the last call and clears the record, so a call just before an
// event separates what came earlier from what the event caused. The multiset ignores the order but
// counts repetitions: a "finish" sent twice appears twice.
std::multiset<std::string> takeReports(Game& game) {
    std::multiset<std::string> reports;
    for (const backend::Recorded& sent : game.world().requests.recorded()) {
        if (sent.name == "finish" || sent.name == "rouletteResult") reports.insert(sent.name);
        if (sent.action == "reportRankingScore") reports.insert("score");
    }
    game.world().requests.clear();
    return reports;
}

}

TEST(Game, ATestCanTapButtonsAndPressTheBackKey) {
    Game game;
    game.show(Doorbell::scene());
    EXPECT_TRUE(game.shows("Ring"));

    game.tap("Ring");
    game.step(0.5);
    // A step needn't end exactly at half a second, hence the tolerance. Once the move is over, the
    // final value is exact.
    EXPECT_NEAR(game.find(doorTag)->getPositionY(), 130, 2);
    game.step(1);
    EXPECT_FLOAT_EQ(game.find(doorTag)->getPositionY(), 160);

    game.pressBack();
    EXPECT_FALSE(game.shows(doorTag));
}

// The gems were credited, but the app was killed before the shop answered: the next start shows them.
TEST(Game, KeepsPurchasesAndSettingsWhenTheAppIsKilled) {
    const TemporaryFolder folder;
    // Both games get the same folder, so the second one starts with what the first one left there.
    const Start start{.preset = "starter", .folder = folder.path};
    const std::string photo = "http://127.0.0.1:1/photo/1.png";
    // An assertion that fails in here leaves only this lambda, not the test. The empty difference
    // means that the player is shown what the server has for him.
    auto logIn = [](Game& game) {
        game.show(TitleMenu::scene());
        ASSERT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }));
        EXPECT_EQ(game.differences(), "");
    };
    playUntilKilled(start, [&](Game& game) {
        logIn(game);
        // The purchase reaches the server, but no answer reaches the app. So the account grows
        // from 10 to 20 gems while the screen stays at 10, until the next login.
        game.world().set(R"({"phone": {"shopAnswers": 0}})");
        KirzoGKBUtil::purchase("agem010", {});
        androidSaveProfileImage(photo, "a face");
        EXPECT_EQ(androidLoadProfileImage(photo), "a face");
        setBackgroundMusicVolume(0);
        game.step();
        EXPECT_EQ(game.differences(), "gems: 10 shown, 20 owned\n");
    });
    Game game(start);
    logIn(game);
    EXPECT_EQ(User::getInstance()->gem, 20);
    EXPECT_EQ(Sound::shared().getMusicVolume(), 0);
    // The photo could be read in the first game, but a new start must not find it any more.
    EXPECT_EQ(androidLoadProfileImage(photo), "") << "photos would pile up";
}

// When the phone can't store anything more, the app keeps running, and what was stored before stays.
TEST(Game, SurvivesAFullDisk) {
    const TemporaryFolder folder;
    const Start start{.preset = "starter", .folder = folder.path};
    // Both calls use the same key, so the big text would replace "before" if it could be written.
    auto save = [](const std::string& text) {
        callJava("LocalDataManager", "saveData", text, std::string("key"));
    };
    playUntilKilled(start, [&](Game& game) {
        save("before");
        // By default, this signal ends a process that writes beyond the limit. Ignored, it leaves
        // just a failed write, as on a full disk.
        std::signal(SIGXFSZ, SIG_IGN);
        const rlimit full{100'000, 100'000};    // bytes a file
        // The text of 1,000,000 characters can't fit into a file of 100,000 bytes. The limit holds
        // for the whole process, and without privileges a lowered hard limit can't be raised
        // again.
        setrlimit(RLIMIT_FSIZE, &full);
        save(std::string(1'000'000, 'x'));
        game.step(1);
        EXPECT_THAT(game.world().storageFailure(), testing::HasSubstr(folder.path));
    });
    Game game(start);
    // The failed write must not have emptied or cut the stored value.
    EXPECT_EQ(callJava<std::string>("LocalDataManager", "loadData", std::string("key")), "before");
}

TEST(Game, AFullDiskWarningPausesTheRun) {
    const TemporaryFolder folder;
    // The data lies one level deeper than the temporary folder, so that it can be moved aside and
    // replaced during the run.
    const std::string disk = folder.path + "/disk";
    std::filesystem::create_directory(disk);
    Stage game({.width = 640, .height = 960, .english = true, .folder = disk});
    // The surface is replaced before the run starts, by one that reports a player.
    device::phone().surface = std::make_unique<Watched>(640, 960);
    ASSERT_TRUE(game.run());
    std::filesystem::rename(disk, disk + ".old");
    std::filesystem::create_directory_symlink("/proc", disk);    // never has any free space
    // Looks at the free space now, so the warning is there after the next step.
    device::phone().watchRoom();
    game.step();
    // Taken while the warning is open. Closing it must leave the run paused, so a second later the
    // distance is still exactly the same, and it grows only after the resume button.
    const float distance = gameObjectManager->getDistance();
    game.tap("OK");
    game.step(1);
    EXPECT_EQ(gameObjectManager->getDistance(), distance);
    game.tap("btn_resume_01.png");
    game.step(1);
    EXPECT_GT(gameObjectManager->getDistance(), distance);
}

// The window disappears at once. A special stage and a newcomer's first run only count once they are over.
TEST(Game, ARunCountsEvenIfThePlayerClosesTheApp) {
    struct Case {
        const char* when;
        // Brings the game to the moment at which it is closed, and returns false if it can't get
        // there.
        std::function<bool(Stage&)> reach;
        std::multiset<std::string> reports = {"finish", "score"};    // sent after he closed it
    };
    // Makes a function that starts a run, lets the leader die and waits for the given state, so
    // several moments after the same fall can be tested.
    const auto fall = [](StateId state) {
        return [=](Stage& game) {
            if (!game.run()) return false;
            gameObjectManager->playerController->getLeader()->death();
            return game.reach(state);
        };
    };
    // The stage is opened on both sides, for the server and in the user's own list, with the same
    // number 1.
    const auto openSpecialStage = [](Stage& game) {
        game.world().set(R"({"player": {"bonusStages": {"1": 1}, "run": {"bonusStage": 1}}})");
        const auto stages = Array::create({Dictionary::create({{"id", 1}, {"num", 1}})});
        User::getInstance()->setOpenedBonusStage(stages);
    };
    // Ends the stage by a direct call, without waiting for the 30 seconds to pass.
    const auto endSpecialStage = [=](Stage& game) {
        openSpecialStage(game);
        GameStartArgs args;
        args.isBonusStage = true;
        args.limitTime = 30;
        if (!game.run(args)) return false;
        GameScene::sharedInstance()->gameover();
        return true;
    };
    // Opens the result screen with made-up results and no run before it, so the only report to
    // expect is that of the wheel.
    const auto turnWheel = [=](Stage& game) {
        openSpecialStage(game);
        User::getInstance()->addCoin(1000);
        GameResultArgs run;
        run.coin = 1000;
        game.show(ResultMenu::scene(run));
        if (!game.stepUntil([&] { return game.shows("btn_roulette_turn_01.png"); })) return false;
        game.tap("btn_roulette_turn_01.png");
        return true;
    };
    // The cases share one game and build on each other: "on the result screen" just goes on from
    // the case before it. Reports sent before the closing don't count. So a cut connection gives
    // two "finish" if the run is still going, the failed one and its repetition, but one if the
    // first was already sent on the way to the result screen. The comma expressions turn calls
    // that return nothing useful into true.
    const Case cases[] = {
        {"before the run", [](Stage& game) { return game.show(GameScene::scene({})), true; }, {}},
        {"in the run", [](Stage& game) { return game.run(); }},
        {"while the connection fails",
         [](Stage& game) { return game.world().fault({.name = "finish", .cut = true}), game.run(); },
         {"finish", "finish", "score"}},
        {"while the ranking fails",
         [](Stage& game) { return game.world().set(R"({"phone": {"failScores": 1}})"), game.run(); },
         {"finish", "score", "score"}},
        {"in a break", [](Stage& game) { return game.run() && (game.pressBack(), true); }},
        {"from another window", [](Stage& game) { return game.run() && (game.leaveApp(), true); }},
        {"after a fall", fall(StateId::dead)},
        {"during the offers", fall(StateId::continueOffer)},
        {"while the party falls", fall(StateId::gameOver)},
        {"on the way to the result",
         [&](Stage& game) {
             return fall(StateId::gameOver)(game) &&
                    game.stepUntil([&] { return game.find<AtlasLoadingMenu>(); });
         }},
        {"on the result screen", [](Stage& game) { return game.step(1), game.find<ResultMenu>(); }, {}},
        {"on the result screen, where the connection fails and he has pressed the back key",
         [&](Stage& game) {
             // Set before the run, so that the request sent at its end is the one that gets cut.
             game.world().fault({.name = "finish", .cut = true});
             return fall(StateId::gameOver)(game) &&
                    game.stepUntil([&] { return game.find<ResultMenu>(); }) &&
                    (game.step(0.5), game.pressBack(), true);
         },
         {"finish"}},
        {"on the way to the result of a special stage", endSpecialStage},
        {"after a special stage, while the ranking fails",
         [&](Stage& game) {
             // By the time the result screen has been up for a second, "finish" has gone out. Only
             // the score that failed is left to repeat.
             game.world().set(R"({"phone": {"failScores": 1}})");
             return endSpecialStage(game) && game.stepUntil([&] { return game.find<ResultMenu>(); }) &&
                    (game.step(1), true);
         },
         {"score"}},
        {"while the wheel of fortune turns", turnWheel, {"rouletteResult"}},
        {"while the connection fails and he is asked about a second spin",
         [&](Stage& game) {
             // The wheel's result must still be open while the question is on the screen, so the
             // cut request and its repetition both come after the closing.
             game.world().fault({.name = "rouletteResult", .cut = true});
             if (!turnWheel(game) || !game.stepUntil([&] { return game.shows("btn_roulette_turn_02.png"); }))
                 return false;
             game.tap("btn_roulette_turn_02.png");
             return game.shows("btn_yes_01.png");
         },
         {"rouletteResult", "rouletteResult"}},
        {"in a special stage",
         [](Stage& game) {
             GameStartArgs args;
             args.isBonusStage = true;
             args.limitTime = 30;
             return game.run(args);
         },
         {}},
        {"without companions",
         [](Stage& game) {
             // The companions are removed on the server and in the app, so that the two still
             // agree when they are compared at the end.
             game.world().set(R"({"player": {"buddies": []}})");
             User::getInstance()->clearBuddyList();
             return game.run();
         }},
        {"in a newcomer's first run",
         [](Stage& game) { return User::getInstance()->menuTutorialFlg = false, game.run(); },
         {}},
    };
    Stage game;
    // The phone owns the surface. The reference stays valid as long as no other surface is put in
    // its place.
    auto& surface = static_cast<Watched&>(*(device::phone().surface = std::make_unique<Watched>(640, 960)));
    for (const Case& c : cases) {
        SCOPED_TRACE(c.when);
        // A case that can't be reached ends the whole test, since later ones may depend on it.
        ASSERT_TRUE(c.reach(game));
        // Drops what was sent on the way, so that the next call returns only what the closing
        // caused.
        takeReports(game);
        surface.isHidden = false;
        surface.isClosed = true;
        device::phone().runApp();
        // The window must count as open again before the next case can be played.
        surface.isClosed = false;
        EXPECT_EQ(takeReports(game), c.reports);
        // The window is hidden only if there is something left to send. With nothing to report,
        // the app has no reason to outlive it.
        EXPECT_EQ(surface.isHidden, !c.reports.empty());
        EXPECT_FALSE(surface.isHidden && User::getInstance()->isRunUnsettled) << "the app closes late";
        // Where nothing was reported, as in the middle of a special stage, the app and the server
        // needn't agree.
        if (!c.reports.empty()) {
            EXPECT_EQ(game.differences(), "");
        }
    }
}

// As in `./play --data mygame`.
TEST(Game, FindsItsPicturesWhenTheDataFolderIsARelativePath) {
    const TemporaryFolder folder;
    // Such a path holds only from the current directory: from /home/a, the folder /tmp/x is
    // ../../tmp/x.
    const Game game({.folder = std::filesystem::relative(folder.path)});
    EXPECT_TRUE(Files::shared().exists(InstallBuddyImgManager::getInstalledPath(0)));
}

// The game needs its own locale, for folder names and "0.5". The browser that it opens keeps the player's.
TEST(Game, DoesntChangeTheLanguageOfProgramsItOpens) {
    // Set before the game is created, because its start is what chooses the locale. In German, 0.5
    // would be written as "0,5".
    setenv("LC_ALL", "de_DE.UTF-8", 1);
    const Game game;
    // With a null pointer, setlocale changes nothing and just returns the current locale.
    EXPECT_STREQ(std::setlocale(LC_ALL, nullptr), "C.UTF-8");
    // Programs started by the game inherit the environment, not the locale set inside the process,
    // so the variable has to keep its value.
    EXPECT_STREQ(std::getenv("LC_ALL"), "de_DE.UTF-8");
}
