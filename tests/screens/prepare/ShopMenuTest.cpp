// The preparation screen: dragging the party, the ways to start a run, the tours that begin here.
#include "game/screens/prepare/ShopMenu.h"

#include "game/screens/buddy/BuddyDetailDialog.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/home/QuestMenu.h"
#include "game/screens/prepare/GameStart.h"
#include "game/screens/prepare/ShopTutorial.h"
#include "game/screens/prepare/StartItems.h"
#include "game/server/QuestManager.h"
#include "game/stage/GameScene.h"
#include "tests/server/Reply.h"
#include "tests/support/LoggedIn.h"

#include <gmock/gmock.h>

using namespace kirzo;
using testing::ElementsAre;

namespace {

User& user() { return *User::getInstance(); }

// Logging in comes first and the preparation screen opens right after it, so each test starts with
// that screen in front. A test that alters user() directly calls open() again, since a new scene
// is built from the data as it then stands.
class Preparation : public LoggedIn {
public:
    explicit Preparation(const Start& start, const std::string& changes = "{}") : LoggedIn(start, changes) {
        open();
    }
    void open() { show(ShopMenu::scene()); }

    // Gives up after the limit of 10 and returns false. A test that expects false therefore lets
    // the whole wait pass, which is what proves that no run begins late.
    bool reachStage() {
        return stepUntil([&] { return find<GameScene>(); }, 10);
    }
    // Reads the player's data, not the pictures on the screen. The index is the place, and an
    // empty place gives -1.
    std::vector<int> party() {
        std::vector<int> numbers;
        for (int place = 0; place < partyPlaces; ++place) numbers.push_back(user().getActiveBuddyNo(place));
        return numbers;
    }
};

// Places of the party on a screen of 640 x 960
const Start small{.preset = "advanced", .width = 640, .height = 960, .english = true};
// The index in this array is the place number used by party(), so places[3] belongs to the fourth
// number. The points fit only the screen size of small, so tests that use them must start with it.
constexpr Point places[] = {{244, 502}, {396, 502}, {168, 366}, {472, 366}, {320, 366}}, outside{320, 800};

}

TEST(PreparationScreen, TappingStartTwiceStartsOneRunWithThePlayersItems) {
    Preparation game({.english = true},
                     R"({"player": {"bonusStages": {"1": 0}}, "next": {"collectionColor": 2}})");
    // Taken before the taps, because only the difference counts: a second run would cost a second
    // ticket.
    const int tickets = user().ticketCnt;
    game.tap("btn_start_true_01.png");
    game.tap(Point{324, 92});
    ASSERT_TRUE(game.reachStage());
    // This has to stop the test on failure, as the following line takes the first element of the
    // list.
    ASSERT_EQ(game.requests("start").size(), 1);
    const Json::Value asked = game.requests("start")[0].asked;
    EXPECT_EQ(asked["isGemSushi"], "0");
    EXPECT_EQ(asked["startDash"], "1");
    EXPECT_EQ(asked["startDashItem"], "1");
    // Empty means that no hired team comes along; with one, the friend's number stands here.
    EXPECT_EQ(asked["rentalfriendsno"], "");
    EXPECT_EQ(user().ticketCnt, tickets - 1);

    const GameStartArgs& start = GameScene::sharedInstance()->getStartArgs();
    EXPECT_TRUE(start.startDash && start.kawarimi && start.multiGold && start.lastSpurt);
    EXPECT_FALSE(start.isBonusStage);
    EXPECT_EQ(start.collectionColor, 2);
}

// The mascot never does, but others do for him.
TEST(PreparationScreen, ARelayIsTakenAlongIfAnotherHeroCanTakeOver) {
    // Besides RORADI, who is there in each row, the player has only the character in "other".
    // RORADI with SAYURI gives a relay; RORADI alone has nobody to take over, and MOKKA can't do
    // it. When MOKKA leads, RORADI takes over from him.
    const struct {
        int leader, other;
        bool isTaken;
    } cases[] = {
        {RORADI, RORADI, false}, {RORADI, SAYURI, true}, {RORADI, MOKKA, false}, {MOKKA, MOKKA, true}};
    Preparation game({}, R"({"player": {"bonusStages": {"1": 0}}})");
    for (const auto& [leader, other, isTaken] : cases) {
        // The rows share one game. Without this, SAYURI from the second row would still be there
        // in the third and make its relay possible.
        user().forgetCharacters();    // all but RORADI
        user().setCharacter(other, 0, 1);
        user().changeCharacterKind(leader);
        EXPECT_EQ(chooseStartItems().kawarimi, isTaken) << leader << " " << other;
    }
}

TEST(PreparationScreen, TheRunWaitsWhileThePlayerDecidesWhetherToCloseTheApp) {
    Preparation game(small);
    game.tap(Point{324, 92});
    game.pressBack();
    // Nothing may start behind the question, however long it stays open. Answering no is then
    // enough: the run goes on without another tap on the start button.
    EXPECT_FALSE(game.reachStage());
    game.tap("btn_no_01.png");
    EXPECT_TRUE(game.reachStage());
}

// The server may send any type of condition.
TEST(PreparationScreen, CountsPearlsDespiteUnknownQuestConditions) {
    // No screen is needed here, as the start arguments are built directly from the quests.
    startWithoutPhone();
    // The first type is the lowest value of a 32-bit int, far outside any list of known
    // conditions. Its count of 7 differs from the 2 of the second quest, so a mix-up would show in
    // the result.
    const Ptr<Dictionary> quests = reply(R"({"questInfoList": [
        {"dispFlag": 1, "type": [-2147483648], "achievementCount": [7]},
        {"dispFlag": 1, "type": [13], "achievementCount": [2]}]})");
    QuestManager::setQuestCondition(quests->getArray("questInfoList"));
    EXPECT_EQ(makeStartArgs({}, quests).collectionTargets[1].count, 2);
}

// Its title may be written in only one language, or in none.
TEST(PreparationScreen, StartsTheOpenSpecialStage) {
    Preparation game({.english = true});
    // The title falls back in steps: with no English text the Japanese one is shown, and with
    // neither a fixed name. The screen is opened again after each change because the title is set
    // when it is built.
    user().getOpenedBonusStage()->set("titleEn", "");
    game.open();
    EXPECT_TRUE(game.shows(user().getOpenedBonusStage()->getText("titleJp")));
    user().getOpenedBonusStage()->set("titleJp", "");
    game.open();
    EXPECT_TRUE(game.shows("Bonus Stage"));
    game.tap("btn_bounus_stage_01.png");
    ASSERT_TRUE(game.reachStage());
    EXPECT_EQ(game.requests("start")[0].asked["kawarimi"], "0") << "no relay there";
    const GameStartArgs& start = GameScene::sharedInstance()->getStartArgs();
    EXPECT_TRUE(start.isBonusStage);
    EXPECT_GT(start.limitTime, 0);
    EXPECT_EQ(start.collectionColor, 6);
}

TEST(PreparationScreen, PaysWithAGemWhenNoSushiIsLeft) {
    Preparation game({.preset = "poor"});
    // With no sushi left, this button starts nothing yet but leads to the offer to pay with a gem.
    game.tap("btn_start_true_01.png");
    game.step(0.1);
    game.tap("btn_start_gem_01.png");
    game.step(0.1);
    // The player has no gem at this point, so the gem button leads to the shop for gems instead of
    // a run.
    EXPECT_TRUE(game.shows("btn_buy_gem_01.png")) << game.describeScreen();
    game.tap("btn_close_01.png");
    game.step(0.1);
    // The gem is entered twice, in the game's own data and in the simulated world, since the run
    // is paid for in both and the test ends by expecting no differences.
    user().gem = 1;
    game.world().set(R"({"player": {"gems": {"free": 1}}})");
    game.tap("btn_start_gem_01.png");
    game.step(1);
    game.tap(Point{324, 92});    // the party is already marching off
    ASSERT_TRUE(game.reachStage());
    ASSERT_EQ(game.requests("start").size(), 1);
    EXPECT_EQ(game.requests("start")[0].asked["isGemSushi"], "1");
    EXPECT_EQ(game.differences(), "");
}

// The player comes back after an hour, and pays what the button says.
TEST(PreparationScreen, ARunCostsSushiInsteadOfAGemOnceNewSushiArrives) {
    Preparation game({.preset = "poor"}, R"({"player": {"gems": {"free": 10}}})");
    game.tap("btn_start_true_01.png");
    game.step(0.1);
    EXPECT_TRUE(game.shows("btn_start_gem_01.png"));
    game.leaveApp();
    // The clock moves while the app is in the background, so the new sushi can only be noticed on
    // return. The offer already on the screen must then give way, or the player would pay a gem
    // for a run that costs sushi.
    game.world().clock().advance(3600);
    game.returnToApp();
    game.step(1);
    EXPECT_FALSE(game.shows("btn_start_gem_01.png"));
    game.tap("btn_start_true_01.png");
    ASSERT_TRUE(game.reachStage());
    EXPECT_EQ(game.requests("start")[0].asked["isGemSushi"], "0");
    EXPECT_EQ(game.differences(), "");
}

TEST(PreparationScreen, DoesntStartARunWhileAnotherScreenOpens) {
    Preparation game(small);
    constexpr Point quests{85, 733}, start{324, 92};
    // Separate finger events are used so that both touches arrive without a step in between. The
    // first button wins: its screen opens, and the start button must no longer send anything.
    for (const Point button : {quests, start}) {    // both before the next frame
        game.fingerDown(button);
        game.fingerUp(button);
    }
    game.step(0.5);
    EXPECT_TRUE(game.find<QuestMenu>());
    EXPECT_TRUE(game.requests("start").empty());
}

TEST(PreparationScreen, ARefusedRunDoesntCountTowardsGoldenSushi) {
    Preparation game({.preset = "starter"});
    user().menuTutorialStep = MenuTour::finished;
    game.open();
    game.tap("btn_tutorial_start_01.png");    // on the page about new features
    // The error code is merged into the reply to the first request only; the second start further
    // down goes through.
    game.world().fault({.name = "start", .merge = [] {
                            Json::Value reply;
                            reply["errorCode"] = 1;
                            return reply;
                        }()});
    // The countdown must be the same after the refusal, otherwise a run that never took place
    // would bring the golden sushi closer.
    const int runsUntilGolden = user().goldTicketCnt;
    game.tap("btn_start_true_01.png");
    game.step(0.5);
    EXPECT_EQ(user().goldTicketCnt, runsUntilGolden);
    game.tap("btn_close_01.png");
    game.tap("btn_start_true_01.png");
    EXPECT_TRUE(game.reachStage());
}

TEST(PreparationScreen, CompanionsCanBeDraggedWithinAndOutOfTheParty) {
    Preparation game(small);
    ASSERT_THAT(game.party(), ElementsAre(1, 2, 3, 4, 5));
    // Dropping a companion on a taken place swaps the two: 1 and 4 change places, the rest stay.
    game.drag(places[0], places[3]);
    EXPECT_THAT(game.party(), ElementsAre(4, 2, 3, 1, 5));
    // Dropping outside empties the place and doesn't move the others up, so 2 becomes -1.
    game.drag(places[1], outside);
    EXPECT_THAT(game.party(), ElementsAre(4, -1, 3, 1, 5));
    // On an empty place the companion simply moves, and the place it came from becomes the empty
    // one.
    game.drag(places[2], places[1]);
    EXPECT_THAT(game.party(), ElementsAre(4, 3, -1, 1, 5));

    // The drag is cut off by leaving the app. The finger is lifted outside only afterwards, which
    // would remove companion 4 if the drag were still alive.
    game.fingerDown(places[0]);
    game.step(0.1);
    game.fingerTo(outside);
    game.step(0.1);
    game.leaveApp();
    game.returnToApp();
    game.fingerUp(outside);
    game.step();
    EXPECT_THAT(game.party(), ElementsAre(4, 3, -1, 1, 5)) << "the player was called away";
    game.open();
    EXPECT_THAT(game.party(), ElementsAre(4, 3, -1, 1, 5));
}

TEST(PreparationScreen, CompanionsOpenFusionAndEmptyPlacesOpenTheCompanionList) {
    Preparation game(small);
    // The second tap may arrive when the next screen is already there. It must not count as a
    // touch on whatever companion lies at the same spot, hence the check for the dialog.
    const auto doubleClick = [&] {
        for (int click = 0; click < 2; ++click) {
            game.tap(places[3]);
            game.step(0.1);
        }
        EXPECT_FALSE(game.find<BuddyDetailDialog>()) << "of the companion that appears there";
    };
    doubleClick();
    EXPECT_TRUE(game.find<GouseiMenu>());
    user().unsetActiveBuddy(3);
    game.open();
    game.step(0.3);
    doubleClick();
    EXPECT_TRUE(game.find<SelectBuddyMenu>());
}

TEST(PreparationScreen, AHiredTeamRunsWithoutChangingThePlayersOwn) {
    Preparation game(small);
    user().setRentalBuddy(RankingCellData::create("20001", "Friend", ""));
    // The hired team is switched on only after the reply has arrived, as its data comes from the
    // server.
    ASSERT_TRUE(game.stepUntil([] { return user().isRentalReplied; }));
    user().isRentalInUse = true;
    // Marks the dragging lesson as not yet seen, so that it is due as soon as the player's own
    // party is shown.
    user().setFormationTutorial(false);
    game.open();
    EXPECT_TRUE(game.shows("bg_shop_hire_01.png")) << "the hired team first";
    EXPECT_FALSE(game.find<ShopTutorial>()) << "only the player's own can be dragged";
    game.tap("btn_change_team_01.png");
    game.step(0.1);
    EXPECT_FALSE(game.shows("bg_shop_hire_01.png"));
    EXPECT_TRUE(game.find<ShopTutorial>());
    // The first click closes the lesson and the second lands on a companion. Two clicks this close
    // together would otherwise open fusion, as they do in the test above.
    for (int click = 0; click < 2; ++click) {
        game.tap(places[1]);
        game.step(0.1);
    }
    EXPECT_FALSE(game.find<ShopTutorial>());
    EXPECT_FALSE(game.find<GouseiMenu>()) << "the click that closed the lesson was a double one";
    game.tap("btn_change_team_02.png");
    game.step(0.1);
    // The same drag removes a companion when the player's own party is shown. With the hired team
    // in front it must leave that party alone.
    game.drag(places[0], outside);
    EXPECT_THAT(game.party(), ElementsAre(1, 2, 3, 4, 5)) << "not on the screen now";
    game.tap("btn_bounus_stage_01.png");
    ASSERT_TRUE(game.reachStage());
    EXPECT_EQ(game.requests("start")[0].asked["rentalfriendsno"], "20001");
}

// Each new place opens once, even after several new levels.
TEST(PreparationScreen, TheUnlockAnimationOfNewPartyPlacesWaitsUntilThePartyIsShown) {
    Preparation game(small);
    const auto reachLevel = [](int level) {
        user().level = level;
        user().setLevelUpped(true);
    };
    // The short step lets the animation begin; the number of its pictures then tells how many
    // places are opening.
    const auto countOpening = [&] {
        game.step(0.3);
        return game.count("eff_rock_s_01.png");
    };
    user().setRentalBuddy(RankingCellData::create("20001", "Friend", ""));
    ASSERT_TRUE(game.stepUntil([] { return user().isRentalReplied; }));
    user().isRentalInUse = true;
    reachLevel(4);
    game.open();
    EXPECT_EQ(countOpening(), 0) << "behind the hired team";
    // Two more levels follow without the screen being opened between them. The first new level has
    // to stay at 4 and not be overwritten by 5 or 6, so that levels 4, 5 and 6 give the three
    // openings counted below.
    reachLevel(5);
    reachLevel(6);
    EXPECT_EQ(UserAccount().firstNewLevel, 4) << "the phone remembers it";
    game.open();
    game.tap("btn_change_team_01.png");
    EXPECT_EQ(countOpening(), 3);
    // Once shown, the openings are used up, so a second visit shows none.
    game.open();
    game.tap("btn_change_team_01.png");
    EXPECT_EQ(countOpening(), 0);
}

TEST(PreparationScreen, RepeatedTapsAnywhereStartANewPlayersFirstRunOnlyOnce) {
    Preparation game({.preset = "new"});
    // The delayed reply keeps the request under way while the player taps the back button, which
    // must neither cancel the run nor allow a second one.
    game.world().fault({.name = "start", .delay = 1});
    game.tap(Point{500, 700});
    game.step(0.5);
    game.tap("btn_back_01.png");
    game.step(0.5);
    game.tap(Point{500, 700});
    game.tap(Point{324, 92});
    ASSERT_TRUE(game.reachStage());
    EXPECT_EQ(game.requests("start").size(), 1);
}

TEST(PreparationScreen, TheMenuTutorialShowsTheCompanionsAndUnlocksTheLottery) {
    Preparation game({.preset = "starter", .english = true});
    ASSERT_EQ(user().menuTutorialStep, MenuTour::party);
    // Each tap moves the tour on by one: the first leads from the party to the first companion,
    // the second opens the companion list and leaves the tour at the summon step.
    game.tap(Point{320, 500});
    game.step(0.3);
    EXPECT_EQ(user().menuTutorialStep, MenuTour::firstCompanion);
    game.tap(Point{320, 500});
    game.step(0.1);
    EXPECT_TRUE(game.find<SelectBuddyMenu>());
    EXPECT_EQ(user().menuTutorialStep, MenuTour::summon);

    // Jumps ahead to the last page without having got the second companion. The tour must still be
    // reported to the server as finished, exactly once.
    user().menuTutorialStep = MenuTour::ready;
    game.open();
    game.tap("btn_tutorial_start_01.png");
    game.step(0.5);
    EXPECT_EQ(game.requests("finish", "endMenuTutorial").size(), 1) << "also without the second companion";
    EXPECT_TRUE(user().menuTutorialFlg);
    EXPECT_FALSE(game.find<ShopTutorial>());
    EXPECT_TRUE(game.shows("btn_gacha_l_02.png")) << "a golden ticket has arrived";
    game.step(1);
    EXPECT_TRUE(game.shows("batch_mini_c.png")) << "the mail button shows that friends have written";
    EXPECT_EQ(game.differences(), "");
    game.tap("btn_back_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<MainMenu>());
    EXPECT_TRUE(game.shows("btn_gacha_l_02.png")) << "the home screen has the lottery now";
}
