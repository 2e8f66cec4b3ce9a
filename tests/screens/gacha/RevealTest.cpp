// What a draw looks like, from the smoke to the cards, and what the player can do then.
#include "game/screens/gacha/reveal/GachaReveal.h"
#include "game/ui/Add.h"
#include "game/ui/ZTDialog.h"
#include "rules/Buddies.h"
#include "tests/support/LoggedIn.h"

#include <gmock/gmock.h>

using namespace kirzo;

namespace {

constexpr const char *closeButton = "btn_close_l_01.png", *skipButton = "btn_skip_01.png",
                     *retryFive = "btn_retry_keep_l_01.png", *keepButton = "btn_keep_01.png",
                     *keptButton = "btn_keep_02.png", *jingle = "KT_kirzobgm011.m4a",
                     *glitter = "eff_get_buddy_s_04.png";
// The first two numbers make up the picture's name: {3, 5, 2} appears as logo_buddy_s_3_5.png. No
// two entries share both, so each card can be counted by itself.
const std::vector<DrawnBuddy> five = {{0, 1, 1}, {1, 2, 1}, {2, 3, 1}, {3, 5, 2}, {0, 6, 1}};

class Reveals : public LoggedIn {
public:
    // Sets the plan's three callbacks to counters, whatever the test put there, and opens the
    // reveal in a scene of its own. The button beneath is added first, so it lies under the reveal
    // and counts the taps that get through.
    void show(GachaReveal::Plan plan) {
        plan.done = {counter.get(), [this] { ++done; }};
        plan.again = {counter.get(), [this] { ++again; }};
        plan.skip = {counter.get(), [this] { ++skipped; }};
        auto scene = Scene::create();
        addButton(scene, "btn_close_01.png", {320, 480}, {counter.get(), [this] { ++tapsBelow; }});
        reveal = GachaReveal::create(plan);
        scene->addChild(reveal);
        open(scene);
    }
    bool showsCard(int attr, int rank) { return shows(format("logo_buddy_m_%d_%d.png", attr, rank)); }

    Ptr<GachaReveal> reveal;
    int done = 0, again = 0, skipped = 0, tapsBelow = 0;

private:
    Ptr<Node> counter = Node::create();
};

}

TEST(LotteryReveal, ShowsTheRarityTitleAndThenTheCard) {
    Reveals game;
    for (int rank = 1; rank <= BUDDY_RANKS; ++rank) {
        SCOPED_TRACE(rank);
        game.done = 0;
        game.show({.drawn = {{0, rank, 1}}});
        // Hits the middle of the screen, where the covered button is. The last line of the test
        // checks that it never noticed.
        game.tap(Point{320, 480});
        EXPECT_FALSE(game.showsCard(0, rank));
        game.step(2.1);
        // The titles lag one behind the ranks: rank 2 shows logo_rare_01.png, and rank 1 has none.
        const std::string title = format("logo_rare_0%d.png", rank - 1);
        EXPECT_EQ(game.shows(title), rank > 1);
        game.step(3);
        EXPECT_FALSE(game.shows(title));
        EXPECT_TRUE(game.showsCard(0, rank));
        EXPECT_TRUE(game.shows(format("ico_rare_0%d.png", rank)));
        EXPECT_TRUE(game.shows("logo_get_01.png"));
        EXPECT_THAT(game.takeSounds(), testing::Contains(jingle));
        game.tap(closeButton);
        EXPECT_EQ(game.done, 1);
    }
    EXPECT_EQ(game.tapsBelow, 0);
}

TEST(LotteryReveal, SkippingGoesStraightToTheCard) {
    Reveals game;
    game.show({.drawn = {{1, 5, 1}}});
    game.tap(skipButton);
    game.step(0.6);
    EXPECT_TRUE(game.showsCard(1, 5));
    EXPECT_FALSE(game.shows(skipButton));
    // Without the skip, the title and the card would have come within these five seconds. A part
    // of the animation that survived would show the title late, add a second close button or play
    // the jingle twice.
    game.step(5);
    EXPECT_FALSE(game.shows("logo_rare_04.png"));
    EXPECT_EQ(game.count(closeButton), 1);
    EXPECT_EQ(testing::Matches(testing::Contains(jingle).Times(1))(game.takeSounds()), true);
}

TEST(LotteryReveal, EachOfFiveCompanionsCanBeKeptOrDrawnAgain) {
    Reveals game;
    game.show({.drawn = five, .end = RevealEnd::decide});
    game.step(3);
    EXPECT_EQ(game.count("logo_buddy_s_3_5.png"), 1);
    EXPECT_FALSE(game.shows(closeButton));
    EXPECT_EQ(game.count(keepButton), 5);
    EXPECT_TRUE(game.find(glitter));

    // A kept card changes its button's picture, so each tap finds one that is still free. Drawing
    // again makes sense only while at least one card isn't kept.
    for (int kept = 1; kept <= 5; ++kept) {
        EXPECT_TRUE(game.shows(retryFive));
        game.tap(keepButton);
        EXPECT_EQ(game.count(keptButton), kept);
    }
    EXPECT_FALSE(game.shows(retryFive));
    // A second tap releases the card, which leaves 4 of 5 and brings the retry button back for the
    // tap below.
    game.tap(keptButton);
    EXPECT_EQ(std::ranges::count(game.reveal->drawn(), true, &DrawnBuddy::isKept), 4);

    game.tap(retryFive);
    EXPECT_EQ(game.again, 1);
    ZTDialog::showDialog(ZTDialogType::CONFIRM, "Again?");
    game.step(0.5);
    game.tap(Point{480, 92});
    EXPECT_EQ(game.again, 1) << "a button below the question was pressed";

    game.reveal->hideButtons();
    EXPECT_FALSE(game.shows(keptButton) || game.shows(retryFive));
}

TEST(LotteryReveal, KeptCompanionsStayVisibleDuringTheNextDraw) {
    Reveals game;
    std::vector<DrawnBuddy> drawn = five;
    drawn[1].isKept = drawn[3].isKept = true;
    game.show({.drawn = drawn, .isRedraw = true});
    const auto showsKept = [&] {
        return game.shows("logo_buddy_s_1_2.png") && game.shows("logo_buddy_s_3_5.png");
    };
    EXPECT_TRUE(showsKept());
    EXPECT_FALSE(game.shows("logo_buddy_s_0_1.png"));
    // Expects the wait to run out: the kept cards must be visible at every moment of the three
    // seconds. By then the new cards have joined them, and none may appear twice.
    EXPECT_FALSE(game.stepUntil([&] { return !showsKept(); }, 3)) << "they blink";
    for (const DrawnBuddy& buddy : five)
        EXPECT_EQ(game.count(format("logo_buddy_s_%d_%d.png", buddy.attr, buddy.rank)), 1);
    game.tap(closeButton);
    EXPECT_EQ(game.done, 1);
}

TEST(LotteryReveal, EndsByItselfInTheSelectLottery) {
    Reveals game;
    // One card and five are laid out differently, and their element icons have different names.
    // Both sets contain attribute 2, so either name will do.
    for (const auto& drawn : {five, std::vector<DrawnBuddy>{{2, 4, 1}}}) {
        game.done = 0;
        game.show({.drawn = drawn, .end = RevealEnd::pass});
        game.step(2.5);
        EXPECT_TRUE(game.shows("ico_element_02.png") || game.shows("ico_element_s_02.png"));
        EXPECT_FALSE(game.shows(closeButton) || game.shows("logo_get_01.png") ||
                     game.shows("logo_get_02.png"));
        // After 2.5 seconds the cards are there but the reveal isn't over. It reports its end once
        // by 5 seconds, without a tap and without counting as skipped.
        EXPECT_EQ(game.done, 0);
        game.step(2.5);
        EXPECT_EQ(game.done, 1);
        EXPECT_EQ(game.skipped, 0);
    }
}
