// Other players' teams: looking at them, and hiring one for a run.
#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/BuddyDetailDialog.h"
#include "game/screens/buddy/FriendBuddyRentalMenu.h"
#include "game/screens/buddy/WorldWarProfileMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/prepare/ShopMenu.h"
#include "rules/Buddies.h"
#include "tests/support/LoggedIn.h"

using namespace kirzo;

namespace {

constexpr const char *hire = "btn_hire_l_01.png", *sendAway = "btn_cancel_hire_01.png",
                     *isFree = "ico_free_02.png", *leave = "btn_close_s_01.png";

class Teams : public LoggedIn {
public:
    using LoggedIn::LoggedIn;
    // Stores the friend in the user's data before opening the screen, because scene() is told only
    // where the player came from. Tests that skip this and open the scene directly show whichever
    // friend is still stored.
    void look(const std::string& friendNo) {
        user().setRentalBuddy(RankingCellData::create(friendNo, "Friend", ""));
        open(FriendBuddyRentalMenu::scene(MenuFrom::home));
    }
    void press(const char* button) {
        tap(button);
        step(0.5);
    }
};

}

TEST(Teams, AFriendsTeamCanBeHiredAndDismissed) {
    Teams game;
    game.look("20001");
    EXPECT_TRUE(game.shows(isFree));
    EXPECT_EQ(game.count(hire), 1);
    // Hiring from home leads to the main menu. The later visits are opened from the preparation
    // screen, so both ways out lead back there.
    game.press(hire);
    EXPECT_TRUE(game.find<MainMenu>());
    EXPECT_TRUE(game.user().isRentalInUse);

    game.open(FriendBuddyRentalMenu::scene(MenuFrom::preparation));
    EXPECT_FALSE(game.shows(isFree));
    // Closing and sending away end on the same screen. What tells them apart is the stored state:
    // closing keeps the hire, while sending away clears both the flag and the friend.
    game.press(leave);
    EXPECT_TRUE(game.find<ShopMenu>());
    EXPECT_TRUE(game.user().isRentalInUse) << "the player has only had a look";
    game.open(FriendBuddyRentalMenu::scene(MenuFrom::preparation));
    game.press(sendAway);
    EXPECT_TRUE(game.find<ShopMenu>());
    EXPECT_FALSE(game.user().isRentalInUse || game.user().rentalBuddy);
}

TEST(Teams, ATeamThatCantBeHiredShowsTheReason) {
    Teams game;
    // Set before the first look, so that friend 20003 arrives as already hired today. Friend 20006
    // is refused for another reason, and didTodayRental() must be true for the first of them only.
    game.world().change([](backend::Ledger& ledger) { ledger.person("20003")->hiredToday = 1; });
    const std::pair<const char*, const char*> friends[] = {{"20003", t00341}, {"20006", t00364}};
    for (const auto& [friendNo, reason] : friends) {
        game.look(friendNo);
        EXPECT_TRUE(game.shows(reason)) << friendNo;
        EXPECT_EQ(game.user().didTodayRental(friendNo), reason == t00341);
        // The button may be tapped, but the screen has to stay open and nothing may be hired.
        game.press(hire);
        EXPECT_TRUE(game.find<FriendBuddyRentalMenu>()) << friendNo;
        game.press(leave);
        EXPECT_FALSE(game.user().isRentalInUse || game.user().rentalBuddy);
    }
    game.world().fault({.name = "social", .text = R"({"errorCode": 1})"});
    game.look("20001");
    game.press("btn_close_01.png");
    EXPECT_TRUE(game.shows(t00364)) << "the server has refused";
    EXPECT_FALSE(game.user().friendRentalOpen);
}

TEST(Teams, ThePreviousTeamIsDismissedEvenIfTheNextOneCantBeLoaded) {
    Teams game;
    game.look("20001");
    game.press(hire);
    // The first team is still hired when loading the next one fails. Neither the old hire nor a
    // half-opened friend may be left behind, as the checks of all three values show.
    game.world().fault({.name = "social", .times = -1, .status = 503});
    game.look("20002");
    EXPECT_FALSE(game.user().isRentalInUse || game.user().friendRentalOpen || game.user().getRentalBuddy(0));
    game.show(TitleMenu::scene());    // where that error leads
    ASSERT_TRUE(game.hurryUntil([&] { return game.find<MainMenu>(); }));
    game.open(FriendBuddyRentalMenu::scene(MenuFrom::preparation));
    EXPECT_TRUE(game.find<ShopMenu>()) << "there is no friend to show";
}

TEST(Teams, TappingARivalsCompanionShowsItsDetails) {
    // A tall display changes winHeight, so the taps below measure their height from it instead of
    // using a fixed number.
    Teams game({.width = 1080, .height = 2340});
    WorldRankingDetailInfo rival;
    rival.name = "Rival";
    rival.classId = 3;
    // Only index 1 is filled. The tap at x 256 meets an empty place and must open nothing; the one
    // at x 388, 132 further right, meets this companion.
    rival.team.buddies[1] = UserBuddyData::create(1, SPIKE, 4, 12, 0, 0, PLAIN);
    rival.team.chara = {true, 1, 0, 7};
    game.open(WorldWarProfileMenu::scene(rival));
    game.tap(Point{256, float(winHeight) - 430});
    game.step(0.3);
    EXPECT_FALSE(game.find<BuddyDetailDialog>()) << "the place is empty";
    game.tap(Point{388, float(winHeight) - 430});
    game.step(0.3);
    ASSERT_TRUE(game.find<BuddyDetailDialog>());
    // The details of a rival's companion open in the same dialog as the player's own, but must not
    // offer to sell it.
    EXPECT_FALSE(game.shows("btn_sell_01.png"));
    game.press("btn_close_xs_01.png");
    game.press(leave);
    EXPECT_TRUE(game.find<MainMenu>());
}
