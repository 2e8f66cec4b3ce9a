// The way from the title to the first screen.
#include "game/screens/start/TitleMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/social/LastRankingMenu.h"
#include "game/screens/social/LastWorldRankingMenu.h"
#include "game/screens/start/ImgLoadMenu.h"
#include "game/server/QuestManager.h"
#include "game/server/User.h"
#include "game/ui/AtlasLoadManager.h"
#include "tests/support/Game.h"

using namespace kirzo;

namespace {

// Asks for the instance on each call, so that a test also sees the current player after the title
// has started over.
User& user() { return *User::getInstance(); }

// Stops at the screen that loads pictures. By then the server's data has arrived, but the home
// screen hasn't opened yet.
void goThroughTitle(Game& game) {
    game.show(TitleMenu::scene());
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }));
}

// This many friends play, and the player has this place among them.
void setPlace(Game& game, int friends, int place) {
    // The first place - 1 friends score more than the player's 1050 and the others less. With 210
    // friends and place 198, 197 are ahead with 2000 and 13 behind with 1000. The old friends are
    // removed first, as their scores would shift the place.
    game.world().change([&](backend::Ledger& ledger) {
        ledger.friends.clear();
        for (int i = 0; i < friends; ++i) {
            backend::Person friendly;
            friendly.sno = std::to_string(50000 + i);
            friendly.mid = "mupo" + friendly.sno;
            friendly.week = friendly.best = i < place - 1 ? 2000 : 1000;    // Monday's score is half or more
            ledger.friends.push_back(friendly);
        }
        ledger.player.scores.week = ledger.player.scores.best = 1050;
    });
}

}

TEST(Title, LoadsThePlayersProgressQuestsAndFriends) {
    Game game({.preset = "advanced"});
    goThroughTitle(game);
    // All of this is checked before the home screen opens, because that screen relies on it.
    EXPECT_EQ(user().level, 20);
    EXPECT_EQ(user().getBuddyCount(), 30);
    EXPECT_FALSE(user().getMupoGameFriendInfo()->empty());
    EXPECT_TRUE(user().getRankingInfo());
    EXPECT_TRUE(user().getWholeRankingInfo());
    EXPECT_FALSE(QuestManager::getQuestInfoArray().empty());
    ASSERT_TRUE(game.stepUntil([&] { return game.find<MainMenu>(); }));
}

TEST(Title, LeadsToLastWeeksRankingsInANewWeek) {
    Game game;
    // A weekly score of 0 earns no reward, so no dialog covers the list and its button can be
    // tapped right away. The score in the world battle is what brings up the second ranking after
    // the first.
    game.world().set(R"({"player": {"scores": {"week": 0}}, "worldWar": {"score": 50000}})");
    game.world().clock().advance(backend::weekSeconds);
    goThroughTitle(game);
    ASSERT_TRUE(game.stepUntil([&] { return game.find<LastRankingMenu>(); }));
    game.tap("btn_close_l_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<LastWorldRankingMenu>());
}

TEST(Title, OffersARetryWhenThePhoneCantLogIn) {
    Game game;
    game.world().set(R"({"phone": {"loginCodes": [2, 2]}})");
    game.show(TitleMenu::scene());
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_retry_01.png"); }));
    // The game server must not be asked for anything until the login has succeeded.
    EXPECT_TRUE(game.requests("index").empty());
    game.tap("btn_retry_01.png");
    EXPECT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }));
    EXPECT_TRUE(game.javaCalls("GKBUtil.requestMappingToAccount").empty()) << "the account is linked";
}

TEST(Title, OffersARetryWhenThePlayersIdIsMissing) {
    Game game;
    // The number has to be read before the next line erases it, so that it can be put back for the
    // second attempt.
    const std::string number = game.world().look().player.sno;
    game.world().set(R"({"player": {"sno": ""}})");
    game.show(TitleMenu::scene());
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_retry_01.png"); }));
    EXPECT_TRUE(game.requests("index").empty());
    // The raw string is split to insert the number: 123 becomes {"player": {"sno": "123"}}.
    game.world().set(R"({"player": {"sno": ")" + number + R"("}})");
    game.tap("btn_retry_01.png");
    EXPECT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }));
}

TEST(Title, GoesOnWhenTheMaintenanceIsOver) {
    Game game;
    game.world().set(R"({"phone": {"loginCodes": [1, 1]}})");
    game.show(TitleMenu::scene());
    // Nothing is tapped here. The title has to try again by itself, which takes longer than the
    // usual wait.
    EXPECT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }, 90));
}

// Otherwise the player would have neither gold nor heroes.
TEST(Title, OffersARetryWhenTheServersReplyHasNoPlayerData) {
    Game game;
    // The two faults cover two different replies, one without the entry and one where it is null.
    // Both must lead to the retry button, hence the two rounds below.
    game.world().fault({.name = "index", .action = "", .remove = {"userdata"}});
    game.world().fault({.name = "index", .action = "", .twist = [](Json::Value& reply) {
                            reply["userdata"] = Json::nullValue;
                        }});
    game.show(TitleMenu::scene());
    for (int attempt = 0; attempt < 2; ++attempt) {
        ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_retry_01.png"); })) << attempt;
        game.tap("btn_retry_01.png");
        // Gives the tapped button time to go away. Otherwise the next round could find the old one
        // and tap it again.
        game.step(0.1);
    }
    EXPECT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }));
    EXPECT_EQ(game.differences(), "");
}

// The message waits for its button, which is one of the menus' pictures.
TEST(Title, ShowsAServerErrorAndStartsOver) {
    Game game;
    game.world().fault({.name = "index", .status = 503});
    game.show(TitleMenu::scene());
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_close_01.png"); }));
    // Closing the message sends the player through the title again, and this time the server
    // answers.
    game.tap("btn_close_01.png");
    EXPECT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }, 10));
}

// What has been loaded so far belongs to another player.
TEST(Title, StartsOverWhenTheAccountChanges) {
    Game game;
    game.show(TitleMenu::scene());
    // After 4 seconds the first player's data has arrived, but the title is still running. The
    // change thus comes in the middle of the start.
    game.step(4);
    EXPECT_GT(user().level, 0);
    game.leaveApp();
    game.world().set(R"({"phone": {"linked": 0}})");
    game.returnToApp();
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }, 11));
    // One request for each account. The level below must come from the second, since starting over
    // discards the first player.
    EXPECT_EQ(game.requests("index").size(), 2);
    EXPECT_GT(user().level, 0);
}

TEST(Title, StartsOverWhenTheLanguageChanges) {
    Game game;
    game.show(TitleMenu::scene());
    game.step(4);
    game.leaveApp();
    game.world().set(R"({"phone": {"language": 2}})");
    game.returnToApp();
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ImgLoadMenu>(); }, 11));
    EXPECT_TRUE(AtlasLoadManager::isAtlasLoaded());
    // Collects the language flag of each request in order: "1" for the first and "0" after the
    // change give "10".
    std::string languages;
    for (const backend::Recorded& request : game.requests("index"))
        languages += request.asked["isjp"].asString();
    EXPECT_EQ(languages, "10");
}

// The question stays open when loading or downloading ends.
TEST(Title, WaitsWhileThePlayerDecidesWhetherToCloseTheApp) {
    Game game({.firstStart = true});
    // Slows down one picture, so that the download is still going on when the second question
    // opens.
    game.world().fault({.name = "img/buddy/buddy_0_1.png", .delay = 5});
    game.show(TitleMenu::scene());
    ASSERT_TRUE(game.stepUntil(AtlasLoadManager::isAtlasLoaded));
    game.pressBack();
    // Far longer than the loading takes, so without the question the title would have moved on by
    // now.
    game.step(20);
    EXPECT_TRUE(TitleMenu::isRunning());
    game.tap("btn_no_01.png");
    game.step(0.1);
    ASSERT_TRUE(game.find<ImgLoadMenu>());
    game.pressBack();
    // Again longer than the 5 seconds of the slow picture. The screen leaves just after the
    // question has been declined.
    game.step(20);
    EXPECT_TRUE(game.find<ImgLoadMenu>());
    game.tap("btn_no_01.png");
    game.step(0.1);
    EXPECT_TRUE(game.find<MainMenu>());
}

// A store is on top of the screen that opened it; both must go.
TEST(Title, ReplacesAllOpenScreens) {
    Game game;
    game.show(MainMenu::scene());
    // A weak pointer doesn't keep the menu alive. It turns empty once the last owner has let go,
    // which proves that the scene below the store was released and not just hidden.
    const WeakPtr<MainMenu> home(game.find<MainMenu>());
    Director::shared().pushScene(Scene::create());
    game.step();
    TitleMenu::open();
    game.step();
    EXPECT_TRUE(TitleMenu::isRunning());
    EXPECT_FALSE(home);
}

TEST(Title, LoadsTheRankingBeyondPlace200ForAPlayerCloseToIt) {
    Game game;
    setPlace(game, 210, 198);
    goThroughTitle(game);
    // The list around the player reaches five places to either side, from 193 to 203, and so
    // contains rows beyond place 200.
    EXPECT_EQ(user().getFriendRankingGrade(user().memberNo), 198);
    const Ptr<Dictionary> around = user().getNearlyRankingInfo();
    ASSERT_TRUE(around);
    const Array* rows = around->getArray("ranking");
    EXPECT_EQ(rows->getDictionary(0)->getInt("grade"), 193);
    EXPECT_EQ(rows->getDictionary(rows->count() - 1)->getInt("grade"), 203);
}

TEST(Title, PutsTheFirstCompanionIntoThePartyBeforeTheMenuTutorial) {
    Game game({.preset = "starter"});
    goThroughTitle(game);
    // The companion must already be in the first slot when the tutorial arrives at the step about
    // the party.
    EXPECT_EQ(user().getActiveBuddyNo(0), 1);
    EXPECT_EQ(user().menuTutorialStep, MenuTour::party);
}

TEST(Title, AsksToLinkTheAccountFromTheSecondStartOn) {
    Game game;
    game.world().set(R"({"phone": {"linked": 0}})");
    // Forgets what the phone has stored, so that the first pass through the title counts as the
    // first start and the second as a later one.
    game.world().clearTexts();
    goThroughTitle(game);
    EXPECT_TRUE(game.javaCalls("GKBUtil.requestMappingToAccount").empty());
    goThroughTitle(game);
    EXPECT_EQ(game.javaCalls("GKBUtil.requestMappingToAccount").size(), 1);
}
