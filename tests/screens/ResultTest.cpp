// From the end of a run to the next screen.
#include "game/screens/buddy/TutorialBuddySelectMenu.h"
#include "game/screens/home/LoginStampScene.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/home/TipsDialog.h"
#include "game/screens/result/BonusRoulettDialog.h"
#include "game/screens/result/ResultGachaDialog.h"
#include "game/screens/result/ResultKillBossDialog.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/result/ResultTreasureDialog.h"
#include "game/screens/result/RouletteWheel.h"
#include "game/screens/social/ToldMenu.h"
#include "game/screens/start/TitleMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/screens/store/GoldTicketDialog.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/CurrencyParts.h"
#include "game/ui/ZTDialog.h"
#include "rules/Limits.h"
#include "rules/ShopItems.h"
#include "tests/support/LoggedIn.h"

#include <climits>
#include <cmath>
#include <cstring>
#include <map>

using namespace kirzo;
using testing::ElementsAre;

namespace {

User& user() { return *User::getInstance(); }

// The first boss has result 0 and the last has 3; those between alternate between 2 and 1. Four
// bosses give 0, 2, 1, 3.
Ptr<Array> bosses(int count) {
    auto all = Array::create();
    for (int i = 0; i < count; ++i) {
        const int result = i == 0 ? 0 : i == count - 1 ? 3 : 1 + i % 2;
        all->append(Dictionary::create({{"bossId", i}, {"result", result}, {"bg_stage", i}}));
    }
    return all;
}

// The distance of 300 counts towards the final score, so the expected totals below depend on it: a
// score of 1500 becomes 1800 before the bonus.
GameResultArgs aRun(int score, int coin = 0) {
    GameResultArgs run;
    run.score = score;
    run.distance = 300;
    run.coin = coin;
    run.bossResults = bosses(4);
    return run;
}

// A player who has logged in and finishes a run.
class Result : public LoggedIn {
public:
    explicit Result(const std::string& preset, const std::string& world = "{}")
        : LoggedIn({.preset = preset, .width = 640, .height = 960, .english = true}, world) {}

    // The gold is added first, so that the result screen opens for a user who already has it.
    void finish(const GameResultArgs& run) {
        user().addCoin(run.coin);
        show(ResultMenu::scene(run));
    }

    // Closes every dialog until only the way home is left. Returns the celebrations' logos.
    std::vector<std::string> closeDialogs(bool skipping) {
        std::vector<std::string> logos;
        // Both buttons end the wait, but the large one is checked first in the loop: it means that
        // the dialogs are over.
        while (stepUntil([&] { return shows("btn_close_01.png") || shows("btn_close_l_01.png"); })) {
            if (shows("btn_close_l_01.png")) return logos;
            for (const char* logo : {"logo_new_record_01.png", "logo_rank_up_01.png", "logo_lv_up_01.png"}) {
                if (find(logo)) logos.push_back(logo);
            }
            tap("btn_close_01.png");
            // Gives the closed dialog time to go, or its logo might be counted a second time.
            step(0.3);
            // Taps beside the dialogs, to cut short whatever is being counted up before the next
            // one.
            if (skipping) tap(Point{400, 300}), tap(Point{400, 300});
        }
        // Reached when neither button turns up in time. The caller notices it by a list that is
        // too short or by the missing way home.
        return logos;
    }
};

}

// The parameter says whether the counting is skipped. Both ways must lead to the same celebrations
// and the same totals.
class Celebrations : public testing::TestWithParam<bool> {};
INSTANTIATE_TEST_SUITE_P(ResultScreen, Celebrations, testing::Bool(),
                         [](const auto& info) { return info.param ? "CountingSkipped" : "CountingWatched"; });

// Levels 4 to 8 bring 9 gems and, at level 5, a dialog from the server.
TEST_P(Celebrations, AllAppearInOrder) {
    // The experience is set so that this one run passes several levels, and the review time of 0
    // makes the game ask for a review on the way home.
    Result game("starter", R"({"player": {"exp": 90, "canReviewTime": 0}})");
    // Remembered before the run is settled, because the level gems are added to it later.
    const int64_t gems = user().gem;
    game.finish(aRun(215000, 500));
    // One logo for each of the five levels, so a run that passes several levels must not merge
    // them into one celebration.
    EXPECT_THAT(game.closeDialogs(GetParam()),
                ElementsAre("logo_new_record_01.png", "logo_rank_up_01.png", "logo_lv_up_01.png",
                            "logo_lv_up_01.png", "logo_lv_up_01.png", "logo_lv_up_01.png",
                            "logo_lv_up_01.png"));
    // By now all level gems have been celebrated, so the balance on show has caught up with the
    // real one.
    EXPECT_EQ(user().getShownGem(), gems + 9);
    EXPECT_EQ(game.differences(), "");
    EXPECT_EQ(game.world().look().player.level, user().level);
    EXPECT_EQ(game.world().look().player.exp, user().exp);
    EXPECT_EQ(game.find<ScrollView>()->getContentOffset().y, -720) << "the map shows where the run ended";

    game.tap("btn_close_l_01.png");
    game.tap("btn_close_l_01.png");
    game.step(0.2);
    // Uses the parameter a second time, to cover both answers: the player who watched the counting
    // writes a review, the one who skipped it puts it off.
    const bool hasTime = !GetParam();
    game.tap(hasTime ? "btn_review_01.png" : "btn_later_01.png");
    if (hasTime) {    // the review is rewarded
        ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_close_01.png"); }));
        game.tap("btn_close_01.png");
    }
    EXPECT_TRUE(game.stepUntil([&] { return game.find<MainMenu>(); }));
    EXPECT_EQ(game.differences(), "");
    EXPECT_EQ(game.requests("finish", "review").size(), 1u);
    EXPECT_GT(user().canReviewTime, KirzoGKBUtil::getNow()) << "the next run doesn't ask again";
}

TEST(ResultScreen, OpensTheTreasureFoundDuringTheRun) {
    Result game("starter", R"({"player": {"treasureDistance": 500},
                               "next": {"treasure": {"goods": "gold", "num": 5000}}})");
    // The run itself isn't played here, so the catch has to be noted by hand before the result is
    // sent.
    user().isTreasureCaught = true;
    game.finish(aRun(0));
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ResultTreasureDialog>(); }));
    EXPECT_TRUE(game.shows("5000"));
    game.tap("btn_close_01.png");
    EXPECT_TRUE(game.stepUntil([&] { return game.shows("btn_close_l_01.png"); }));
    EXPECT_EQ(game.differences(), "");
}

// The reply to a spin has all gems, including those for levels still to be celebrated.
TEST(ResultScreen, AddsWheelOfFortuneWinningsAndLevelGemsOnce) {
    // The 100 gems pay for the second spin; the gold of the run is the stake of the first.
    Result game("starter",
                R"({"player": {"gems": {"free": 100}, "bonusStages": {"1": 2}, "run": {"bonusStage": 1}}})");
    game.finish(aRun(30000, 1000));
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_roulette_turn_01.png"); }));
    game.tap("btn_roulette_turn_01.png");
    game.tap("btn_roulette_stop_01.png");    // does nothing while the wheel turns
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_roulette_turn_02.png"); }));
    // Read between the spins, because the second one overwrites resultGold.
    const int won = game.find<BonusRoulettDialog>()->resultGold;
    game.tap("btn_roulette_turn_02.png");
    game.tap("btn_yes_01.png");
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_close_01.png"); }));
    const int result = game.find<BonusRoulettDialog>()->resultGold;
    // The second spin multiplies what the first one won, by at least 2.
    EXPECT_GE(result, 2 * won);
    const int64_t left = 100 - game.find<BonusRoulettDialog>()->useGem;
    // Makes sure that the spin cost something; otherwise the checks of the balance below would
    // prove little.
    EXPECT_LT(left, 100);
    game.tap("btn_close_01.png");
    game.step(0.5);
    // The result of the second spin replaces that of the first instead of being added to it. If
    // the wheel ends at 4000, the player must have 7000.
    EXPECT_EQ(user().coin, 3000 + result);
    // The gem for level 4 is already in the server's total but must stay hidden until its dialog
    // has been shown. That is why the balance is one higher after closeDialogs().
    EXPECT_EQ(user().getShownGem(), left);
    EXPECT_EQ(game.closeDialogs(false).size(), 3u);    // a record, a friend, level 4
    EXPECT_EQ(user().getShownGem(), left + 1);
    EXPECT_EQ(game.differences(), "");
}

// The price may be 0.
TEST(ResultScreen, ASecondSpinIsOfferedOnlyIfItIsForSaleAndCanWinGold) {
    Result game("starter");
    // A price of -1 stands for a shop without the spins. It has to be different from 0, which is a
    // real price.
    const struct {
        const char* what;
        int stake, gold, gems;
        bool isOffered;
    } cases[] = {{"as usual", 100, 0, 3, true},
                 {"nothing to double", 0, 0, 3, false},
                 {"no room for more gold", 1, maxGold, 3, false},
                 {"free", 100, 0, 0, true},
                 {"not for sale", 100, 0, -1, false}};
    for (const auto& [what, stake, gold, gems, isOffered] : cases) {
        auto items = Array::create();
        // The check of the price is part of the loop's condition, so with -1 the list stays empty.
        for (int item = spinAfterSame; gems >= 0 && item <= spinAfterHalf; ++item)
            items->append(Dictionary::create({{"itemid", item}, {"gem", gems}}));
        // Shop and balance are set before the wheel opens, since the offer depends on both.
        user().setItemInfo(items);
        user().coin = gold;
        BonusRoulettDialog::show(stake, game.find<ZTRootLayer>(), {}, {}, {});
        game.step();
        game.tap("btn_roulette_turn_01.png");
        const auto isOffer = [&] { return game.shows("btn_roulette_turn_02.png"); };
        // Waits for either outcome, so that a missing offer ends the wait at once and the next
        // line can tell which one it was.
        EXPECT_TRUE(game.stepUntil([&] { return isOffer() || game.shows("btn_close_01.png"); }));
        EXPECT_EQ(isOffer(), isOffered) << what;
        // Takes the wheel away, so that find() and shows() in the next case can't meet this one.
        game.find<BonusRoulettDialog>()->removeFromParent();
    }
}

// Pockets of one colour pay the same.
TEST(ResultScreen, TheWheelOfFortuneStopsClearlyOnThePrizeThatIsPaid) {
    Result game("starter");
    // The colour is sampled at 0.42 of the radius from the centre. The degrees of a stop are
    // turned into radians for sin and cos.
    constexpr double way = 0.42, degree = M_PI / 180;
    int fivefolds = 0;
    for (int spin : {0, 1}) {
        const Picture wheel = Picture::load(format("img_wheel_%02d.png", spin + 1));
        ASSERT_FALSE(wheel.empty());
        // A new map for each wheel, since the two pictures may use different colours for the same
        // prize.
        std::map<float, int> colors;
        for (int i = 0; i < 500; ++i) {
            const RouletteStop stop = drawRouletteStop(spin);
            fivefolds += stop.times == 5;
            // Looks 3 degrees to both sides as well, so a stop close to the edge of a pocket fails
            // even if its middle has the right colour.
            for (const int beside : {-3, 0, 3}) {
                const double angle = (stop.angle + beside) * degree, half = wheel.width / 2.0;
                // Angle 0 is straight up and larger angles go to the left. With a wheel 400 wide,
                // 90 degrees gives x = 200 - 84 = 116 and y = 200.
                const int x = int(half - way * half * std::sin(angle)),
                          y = int(half - way * half * std::cos(angle));
                int color = 0;
                // Copies the four bytes of the pixel into one int, so that all channels are
                // compared at once.
                std::memcpy(&color, &wheel.pixels[4 * (size_t(y) * wheel.width + x)], 4);
                // The first stop with a given factor stores its colour; try_emplace leaves that
                // entry alone afterwards, so every later stop is compared with the first.
                EXPECT_EQ(colors.try_emplace(stop.times, color).first->second, color) << stop.angle;
            }
        }
    }
    // Counted over both wheels, so it is fewer than 40 out of 1000 draws, or less than 4 percent.
    EXPECT_LT(fivefolds, 40) << "as if all pockets were equally likely";
}

// The wheel of fortune can lead to the gem store.
TEST(ResultScreen, TheGemBalanceIncludesLevelUpGemsOnlyAfterTheCelebration) {
    Result game("starter");
    user().gem = 10;
    // These 4 are part of the 10 above, not on top of them, so the store must show 6.
    user().uncelebratedGem = 4;
    game.show(GemMenu::scene(HeadFrom::result));
    const ZTNumberLayer* gems = nullptr;
    // The number has no name to find it by, so all nodes below the gem display are searched for
    // one of its type.
    for (Node* node : nodesBelow(game.find<GemParts>())) {
        if (auto* number = dynamic_cast<ZTNumberLayer*>(node)) gems = number;
    }
    EXPECT_EQ(gems->getNum(), 6);
}

// If the run were sent again, it might be paid twice. Only the log-in can say what the player has.
class BadReply : public testing::TestWithParam<const char*> {};
// The parameter is also the name of the test, so it may have only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(ResultScreen, BadReply,
                         testing::Values("AnotherPhoneHasLoggedIn", "TotalsMissing", "TotalsNull"),
                         [](const auto& info) { return info.param; });

TEST_P(BadReply, LeadsToTheTitleScreen) {
    Result game("advanced");
    backend::Fault fault{.name = "finish"};
    // Compared as a std::string, because two const char* would be compared by address. A missing
    // entry and a null one are separate cases, as a reader of the reply may treat them
    // differently.
    if (GetParam() == std::string("TotalsMissing")) fault.remove = {"userData"};
    else if (GetParam() == std::string("TotalsNull")) fault.merge["userData"] = Json::nullValue;
    else fault.merge["authResult"] = 1;
    // Must be in place before finish(), which sends the request.
    game.world().fault(fault);
    game.finish(aRun(100));
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_close_01.png"); }));
    // The balance from the log-in is still there: nothing of the bad reply has been taken over.
    EXPECT_EQ(user().gem, 300);
    game.tap("btn_close_01.png");
    EXPECT_TRUE(game.stepUntil([&] { return game.find<TitleMenu>(); }));
    // Counted after the title screen has appeared, so a repeat on the way there would show up too.
    EXPECT_EQ(game.requests("finish").size(), 1u);
}

// The server has settled the run, but the phone never hears of it. A hire counts for the day of the start.
TEST(ResultScreen, AHiredTeamLeavesEvenIfTheServerDoesntAnswer) {
    Result game("advanced");
    game.world().fault({.name = "finish", .times = -1, .drop = true});
    game.world().set(R"({"phone": {"failScores": -1}})");
    // Yesterday comes first. The other way round, today's hire of the same friend could still be
    // on record when the case for yesterday expects none.
    for (const int startedDaysAgo : {1, 0}) {
        user().rentalBuddy = RankingCellData::create("20001", "Aya", "");
        user().isRentalInUse = true;
        // The day of the start decides, not the day on which the run ends: a run begun yesterday
        // leaves the friend free to be hired today.
        user().startDay = KirzoGKBUtil::getToday() - startedDaysAgo;
        game.finish(aRun(100));
        game.step(1);
        // The request must still name the friend, although the hire is cleared on the phone.
        // Clearing it before the request is built would lose the number.
        EXPECT_EQ(game.requests("finish").back().asked["rentalfriendsno"], "20001");
        EXPECT_FALSE(user().isRentalInUse || user().rentalBuddy);
        EXPECT_EQ(user().didTodayRental("20001"), startedDaysAgo == 0);
    }
}

// Midnight passed while the screen before a run was open.
TEST(ResultScreen, ShowsTheDailyRewardsIfTheGameWasLeftOpenOvernight) {
    // No bonus stage and a review time far ahead keep the wheel and the review question out of the
    // way, so just the daily dialogs are left.
    Result game("advanced", R"({"player": {"bonusStages": {"1": 0}, "canReviewTime": 2000000000}})");
    // Both flags say that today's greetings have been shown. The game has to notice the new day by
    // itself, or the rewards would be left out.
    user().isNoticeShown = user().isLoginStampShown = true;    // the day before
    // Moves the clock after the log-in, so the session is from the day before when the run ends.
    game.world().clock().advance(backend::daySeconds);
    game.finish(aRun(0));
    const auto isOver = [&] { return game.shows("btn_close_l_01.png"); };
    std::vector<std::string> told;
    while (game.stepUntil([&] { return game.shows("btn_close_01.png") || isOver(); }) && !isOver()) {
        // The message is read before the tap, since the dialog is gone afterwards. The list then
        // proves the order as well.
        told.push_back(game.find<ZTDialog>()->message);
        game.tap("btn_close_01.png");
        game.step(0.2);
    }
    EXPECT_THAT(told, ElementsAre(testing::HasSubstr("Kirzo Quest"), testing::HasSubstr("Daily Login!")));
    game.tap("btn_close_l_01.png");
    ASSERT_TRUE(game.stepUntil([&] { return game.find<TipsDialog>(); }));
    game.tap("btn_close_01.png");
    EXPECT_TRUE(game.stepUntil([&] { return game.find<LoginStampScene>(); }, 1));
    EXPECT_EQ(game.differences(), "");
}

TEST(ResultScreen, LetsANewPlayerChooseAFirstCompanion) {
    // This player has no companion yet, so the way home leads to the choice of one instead of the
    // main menu.
    Result game("new");
    game.finish(aRun(0));
    game.closeDialogs(false);
    game.tap("btn_close_l_01.png");
    EXPECT_TRUE(game.stepUntil([&] { return game.find<TutorialBuddySelectMenu>(); }));
    EXPECT_EQ(game.differences(), "");
}

TEST(ResultScreen, CalculatesScoreAndLevelEvenAtTheirLimits) {
    Result game("starter");
    // The most experience that a player at the highest level, 40, can gain.
    const int top = user().getNeedExpForLevelUp(40);
    // The second player already has more than the limit and must keep it rather than be cut back.
    // The third has a score so large that final score, level and experience all have to stop at
    // their limits.
    const struct {
        int level, exp, score;
        int finalScore, levelAfter, expAfter;
    } cases[] = {
        {1, 0, 1500, 1818, 2, 18},    // 1 percent on top of 1800
        {40, top + 500, 1500, 2160, 40, top + 500},
        {1, 0, 2'000'000'000, INT_MAX, 40, top},
    };
    for (const auto& c : cases) {
        // Set anew for each case, because settleRun() changes the user.
        user().level = c.level;
        user().exp = c.exp;
        const RunSettlement run = settleRun(aRun(c.score));
        EXPECT_EQ(run.finalScore, c.finalScore);
        EXPECT_EQ(run.levelAfter, c.levelAfter);
        EXPECT_EQ(user().exp, c.expAfter);
        // A sum that overflowed would show up here as a negative gain.
        EXPECT_GE(run.acquiredExp, 0);
    }
}

TEST(ResultScreen, CopesWithAHugeNegativeGoldBalance) {
    Result game("starter");
    // The smallest int there is: taking anything from it or changing its sign would overflow. The
    // total in the reply also replaces the 500 gold that finish() has just added, so the balance
    // stays exactly INT_MIN.
    game.world().fault(
        {.name = "finish", .merge = backend::parseJson(R"({"userData": {"coin": -2147483648}})")});
    game.finish(aRun(0, 500));
    game.closeDialogs(false);
    EXPECT_EQ(user().coin, INT_MIN);
}

// A tap anywhere skips the counting, but neither the wheel nor a double click that closes the last dialog.
TEST(ResultScreen, TheMouseWheelAndDoubleClicksDontSkipTheCounting) {
    // The close button of the ticket dialog is here. Once that is gone, the same point is just a
    // place on the result screen.
    constexpr Point close{317, 161};
    constexpr const char* leave = "btn_close_l_01.png";
    Result game("starter");
    GameResultArgs run = aRun(0, 500);
    run.isGoldTicket = true;
    game.finish(run);
    ASSERT_TRUE(game.stepUntil([&] { return game.find<GoldTicketDialog>(); }));
    game.tap(close);
    // The second half of the double click. It meets the result screen if the dialog has already
    // closed, and must not skip the counting there.
    game.tap(close);
    game.step(0.3);
    EXPECT_FALSE(game.find<GoldTicketDialog>());
    game.fingerDown(close, wheelFinger);
    game.fingerUp(close, wheelFinger);
    game.step();
    // The way home appears when the counting is over, so its absence shows that the counting still
    // runs.
    EXPECT_FALSE(game.shows(leave));
    // An ordinary tap at the same point does skip, which proves that the checks above didn't pass
    // merely because the point is dead.
    game.tap(close);
    EXPECT_TRUE(game.shows(leave));
}

TEST(ResultScreen, PostsANewRecordToTheTimelineOnlyOnce) {
    Result game("starter");
    game.finish(aRun(1500));
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_told_01.png"); }));
    // No comes first: turning the question down must not use up the one post.
    for (const char* answer : {"btn_no_01.png", "btn_yes_01.png"}) {
        game.tap("btn_told_01.png");
        game.step(0.5);
        game.tap(answer);
        game.step(0.5);
    }
    game.tap("btn_told_01.png");
    game.step(0.5);
    EXPECT_FALSE(game.shows("btn_yes_01.png")) << "it has already been posted";
    const auto posts = game.javaCalls("GKBUtil.registerTimeline");
    ASSERT_EQ(posts.size(), 1u);
    // 1500 and the distance of 300 make 1800; the bonus of 2 percent adds 36.
    EXPECT_EQ(posts[0][1], 1836) << "with distance and bonus";
    game.tap("btn_close_01.png");
    game.step(0.2);
    EXPECT_FALSE(game.shows("logo_new_record_01.png"));
}

TEST(ResultScreen, LetsThePlayerTellFriendsAboutTheFinalBoss) {
    Result game("starter");
    game.finish(aRun(0));
    // Put on top of the result screen by hand, because this run doesn't bring up the dialog.
    auto dialog = make<ResultKillBossDialog>(Callback());
    game.find<ResultMenu>()->addChild(dialog);
    dialog->show();
    game.step(1.5);
    game.tap("btn_told_01.png");
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ToldMenu>(); }));
    EXPECT_EQ(game.find<ToldMenu>()->numberOfCellsInTableView(nullptr), user().getRankingCount() - 1);
    // Back to the result screen below, where the dialog must still be open and must still close.
    Director::shared().popScene();
    game.step(0.5);
    EXPECT_TRUE(game.shows("logo_sunkboss_01.png"));
    game.tap("btn_close_01.png");
    EXPECT_FALSE(game.find<ResultKillBossDialog>());
}

TEST(ResultScreen, ALotteryAnnouncementAppearsOnceAndCanBeClosed) {
    Result game("starter");
    game.finish(aRun(0));
    // Counts the calls, as a callback that ran twice would carry on twice.
    int closed = 0;
    auto dialog = ResultGachaDialog::create({dynamic_cast<Ref*>(game.find<ResultMenu>()), [&] { ++closed; }});
    game.find<ResultMenu>()->addChild(dialog);
    dialog->show();
    game.step(0.1);
    // The button is counted, not just looked for, so a dialog that was built twice is noticed.
    EXPECT_EQ(game.count("btn_close_01.png"), 1);
    game.tap("btn_close_01.png");
    game.step(0.1);
    EXPECT_EQ(closed, 1);
}
