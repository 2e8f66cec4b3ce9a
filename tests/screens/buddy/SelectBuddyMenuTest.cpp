// The companions' screen: the party, the grid, and what moves between them.
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/buddy/BuddyDetailDialog.h"
#include "game/screens/buddy/KirzoPowerInfo.h"
#include "game/screens/gacha/GachaMenu.h"
#include "game/screens/prepare/ShopMenu.h"
#include "tests/server/Reply.h"
#include "tests/support/LoggedIn.h"

#include <gmock/gmock.h>
#include <set>

using namespace kirzo;

namespace {

// Logs in and opens the companions' screen at once. A test that changes the user's data afterwards
// opens the screen again, so that it starts from the new state.
class Companions : public LoggedIn {
public:
    explicit Companions(const std::string& world = "{}") : LoggedIn({}, world) {
        open(SelectBuddyMenu::scene());
    }
    // Gives the cell's own origin in world coordinates. If the table has no cell for the number,
    // the result is the point (0, 0), so a gesture would start in the corner instead of on a
    // companion.
    Point placeOf(int buddyNo) {
        const BuddyTableCell* cell = find<BuddySelectListTable>()->getBuddyTableCell(buddyNo);
        return cell ? cell->convertToWorldSpace({}) : Point{};
    }
    Point party(int slot) { return find<ActiveBuddyFormationLayer>()->getBuddyPosition(slot); }
    // Lists the numbers in slot order; an empty place appears as -1.
    std::vector<int> runners() {
        std::vector<int> numbers;
        for (int slot = 0; slot < partyPlaces; ++slot) numbers.push_back(user().getActiveBuddyNo(slot));
        return numbers;
    }
};

}

TEST(Companions, JoinThePartyWhenDraggedAndLeaveWhenTapped) {
    Companions game;
    ASSERT_THAT(game.runners(), testing::ElementsAre(1, 2, 3, 4, 5));
    game.drag(game.placeOf(6), game.party(0), 0.4);
    EXPECT_THAT(game.runners(), testing::ElementsAre(6, 2, 3, 4, 5));
    // Companion 6 already runs in slot 0, so dropping it on slot 1 must leave number 2 there.
    game.drag(game.placeOf(6), game.party(1), 0.4);    // nobody can be in the party twice
    EXPECT_THAT(game.runners(), testing::ElementsAre(6, 2, 3, 4, 5));
    game.tap(game.party(4));
    EXPECT_THAT(game.runners(), testing::ElementsAre(6, 2, 3, 4, -1));
    game.user().level = 3;
    game.open(SelectBuddyMenu::scene());
    EXPECT_EQ(game.count("ico_rock_02.png"), 3);
}

TEST(Companions, TheListAndThePreparationScreenShowTheSameTotalKirzoPower) {
    Companions game(R"({"player": {"heroes": [[0, 15, 0], [100, 6, 1]]}})");
    for (const int hero : {RORADI, MOKKA}) {    // MOKKA has evolved, but keeps his first look
        game.user().changeCharacterKind(hero);
        game.open(SelectBuddyMenu::scene());
        // The power is read from one screen and compared with the other, so the test holds no
        // fixed figure that would change with the strength tables.
        const int power = game.find<KirzoPowerInfo>()->getTotalPower();
        game.open(ShopMenu::scene());
        EXPECT_EQ(game.find<KirzoPowerInfo>()->getTotalPower(), power) << hero;
    }
}

TEST(Companions, LeavingTheAppDuringADragDoesntChangeTheParty) {
    Companions game;
    const std::vector<int> before = game.runners();
    game.fingerDown(game.placeOf(6));
    game.fingerTo(game.party(0));
    // The finger is still down over slot 0 when the app is left. Lifting it there after the return
    // would put companion 6 into the party if the drag had survived the break.
    game.step(0.1);
    game.leaveApp();
    game.returnToApp();
    game.fingerUp(game.party(0));
    game.step();
    EXPECT_EQ(game.runners(), before);
}

TEST(Companions, CanBeSoldUnlessTheyAreFavourites) {
    Companions game;
    const int gold = game.user().coin, count = game.user().getBuddyCount();
    game.tap(game.placeOf(6));
    game.step(0.3);
    // Marking the companion as a favourite must hide the sell button. The second checkbox tap
    // takes the mark away again, and only then can the sale go on.
    game.tap("btn_info_checkbox_off_01.png");
    game.step(0.3);
    EXPECT_FALSE(game.shows("btn_sell_01.png"));
    game.tap("btn_info_checkbox_on_01.png");
    game.step(0.3);
    game.tap("btn_sell_01.png");
    game.step(0.3);
    game.tap("btn_yes_01.png");
    game.step(1);
    EXPECT_EQ(game.user().getBuddyCount(), count - 1);
    EXPECT_GT(game.user().coin, gold);
    EXPECT_EQ(game.differences(), "");
}

// Pages only flicked past don't count. Companions that were seen stay marked as new until the player leaves.
TEST(Companions, CountAsSeenWhenTheListStopsOnTheirPage) {
    Companions game;
    for (int i = 0; i < game.user().getBuddyCount(); ++i)
        game.user().getBuddyList()->at<UserBuddyData>(i)->dispflg = 0;
    // The fixture has already opened this screen once, so requests may have been sent before the
    // flags were cleared. Only those after this index are read below.
    const size_t before = game.requests("composition", "setShown").size();
    std::set<int> seen, reported;
    // Waits until the list has come to rest and then adds the companions whose cells exist at that
    // moment. The table holds other kinds of cells too, so the type is checked before buddyData is
    // read.
    const auto look = [&] {
        game.step(2);
        for (Node* node : nodesBelow(game.find<BuddySelectListTable>())) {
            const auto* cell = dynamic_cast<BuddyTableCell*>(node);
            if (cell && cell->materiaType == UnionMateriaType::buddy) seen.insert(cell->buddyData->no);
        }
    };
    game.open(SelectBuddyMenu::scene());
    look();
    const size_t onFirstPage = seen.size();
    // Two quick flicks go forward and two come back, with look() only after each pair. The page
    // passed in between never enters seen, so reporting its companions would break the equality
    // below.
    for (int i = 0; i < 2; ++i) game.drag({560, 400}, {60, 400}, 0.05);
    look();
    for (int i = 0; i < 2; ++i) game.drag({60, 400}, {560, 400}, 0.05);
    look();
    const auto requests = game.requests("composition", "setShown");
    // The numbers arrive as text and are converted before the comparison. As reported is a set, a
    // companion that is sent twice isn't noticed here.
    for (size_t i = before; i < requests.size(); ++i)
        for (const Json::Value& no : requests[i].asked["shownBuddy"])
            reported.insert(std::stoi(no.asString()));
    EXPECT_EQ(reported, seen);
    // These two bounds keep the equality from passing trivially: some companions were left unseen,
    // and the second stop added new ones to those of the first page.
    EXPECT_LT(int(seen.size()), game.user().getBuddyCount());
    EXPECT_GT(seen.size(), onFirstPage);
    // The list is back on its first page, where the marks must still be there although the
    // companions have been reported.
    EXPECT_EQ(game.count("ico_new_01.png"), onFirstPage);
}

// Another server may send a metal companion, which has no heart to tap.
TEST(Companions, TheFavouritesTutorialCanBeFinishedWithAMetalCompanion) {
    Companions game;
    // The other two lessons count as done, so that only the one about favourites is left to
    // appear.
    game.user().setSellTutorial(true);
    game.user().setSortTutorial(true);
    game.user().setFavoriteTutorial(false);
    // Replaces the whole list with a single companion, number 9, which is the first value of the
    // row.
    game.user().setAllBuddyList(reply(R"({"rows": [[9, 0, 4, 5, 0, 1, 50]]})")->getArray("rows"));
    game.open(SelectBuddyMenu::scene());
    game.tap(game.placeOf(9));
    game.step(0.3);
    ASSERT_TRUE(game.find<BuddyDetailDialog>());
    EXPECT_TRUE(game.user().favoriteTutorial);
}

// The tour's page covers the whole screen, but not the loading overlay.
TEST(Companions, RepeatedTapsInTheMenuTutorialOpenTheLotteryOnce) {
    Companions game;
    game.user().menuTutorialStep = MenuTour::summon;
    game.open(SelectBuddyMenu::scene());
    // The reply is held back for longer than the tapping lasts: six taps, 0.5 seconds apart, take
    // about 3 seconds of the 4. So each tap comes while the first request is still open.
    game.world().fault({.name = "gacha", .action = "list", .delay = 4});
    for (int taps = 0; taps < 6; ++taps) {
        game.tap(Point{320, 480});
        game.step(0.5);
    }
    EXPECT_TRUE(game.stepUntil([&] { return game.find<GachaMenu>(); }, 2));
    EXPECT_EQ(game.requests("gacha", "list").size(), 1u);
}

// A new player puts the companion just drawn beside the first one, and the tour goes on.
TEST(Companions, TheMenuTutorialContinuesWhenTheNewCompanionJoinsTheParty) {
    Companions game(R"({"player": {"buddies": [[2, 1, 1, 0, 1], [1, 2, 1, 0]]}})");
    game.user().menuTutorialStep = MenuTour::formation;
    game.open(SelectBuddyMenu::scene());
    // The second row has no fifth value, which is where the first row gives its number, so the
    // number is read from the list.
    const int drawn = game.user().getBuddyList()->at<UserBuddyData>(1)->no;
    // Slot 0 belongs to the first companion. Dropping the new one there must not move the tour on;
    // only slot 1, beside the first, does.
    game.drag(game.placeOf(drawn), game.party(0), 0.4);
    EXPECT_EQ(game.user().menuTutorialStep, MenuTour::formation);
    game.drag(game.placeOf(drawn), game.party(1), 0.4);
    EXPECT_EQ(game.user().getActiveBuddyNo(1), drawn);
    game.step(0.3);
    game.tap(Point{320, 480});
    game.step(0.5);
    EXPECT_EQ(game.user().menuTutorialStep, MenuTour::ready);
    EXPECT_TRUE(game.find<ShopMenu>());
}

// A player whose only companion is already in the party isn't asked for another.
TEST(Companions, TheMenuTutorialContinuesIfNoCompanionIsLeftToJoin) {
    Companions game(R"({"player": {"buddies": [[2, 1, 1, 0, 1]]}})");
    // The companion is placed directly in the data, before the screen opens. No drag follows, and
    // the tap alone must lead to the preparation screen.
    game.user().setActiveBuddy(0, game.user().getBuddyList()->at<UserBuddyData>(0)->no);
    game.user().menuTutorialStep = MenuTour::formation;
    game.open(SelectBuddyMenu::scene());
    game.tap(Point{320, 480});
    game.step(0.5);
    EXPECT_EQ(game.user().menuTutorialStep, MenuTour::ready);
    EXPECT_TRUE(game.find<ShopMenu>());
}
