/*
 * Plays through the screens where friends are invited to the game or told about a success. Each
 * test opens a screen in a SocialGame, taps through its dialogs and then compares the buttons left
 * in the list with the requests sent. Between taps the game has to be stepped, since dialogs and
 * replies need time to appear. Several tests disturb the course with a cut connection, a clock
 * that passes the end of the campaign or two taps within one frame.
 */
#include "game/screens/social/InvitationMenu.h"
#include "game/screens/social/ToldMenu.h"
#include "game/ui/ZTTableView.h"
#include "tests/screens/social/SocialGame.h"

using namespace kirzo;

namespace {

void open(Game& game, const Ptr<Scene>& screen) {
    game.show(screen);
    game.step(0.5);
}

}

TEST(InvitationMenu, InvitingTwoFriendsEarnsAPresent) {
    SocialGame game;
    open(game, InvitationMenu::scene());
    // Each friend who can still be invited has one such button, so their number serves as the
    // measure for the whole test.
    const int friends = game.count("btn_list_invitation_01.png");
    ASSERT_GT(friends, 1);
    for (int invited = 0; invited < 2; ++invited) {
        // Checked before both invitations: after the first the box must still be empty, and only
        // the second ticks it.
        EXPECT_EQ(game.count("ico_check_box_on_02.png"), 0);
        game.tap("btn_list_invitation_01.png");
        game.step(0.5);
        game.tap("btn_yes_01.png");
        game.step(1);
    }
    EXPECT_EQ(game.requests("invite", "").size(), 2);
    EXPECT_EQ(game.count("ico_check_box_on_02.png"), 1);
    game.tap("btn_close_01.png");    // the second invitation earns a present
    game.step(0.5);
    EXPECT_EQ(game.count("btn_list_invitation_01.png"), friends - 2);
    EXPECT_EQ(game.differences(), "");

    const std::vector<Node*> drawn = nodesBelow(game.find<InvitationMenu>());
    // The nodes are listed in the order they are drawn, so a later position lies on top. The close
    // button must come after the logo, or the refreshed header would hide it.
    EXPECT_GT(std::ranges::find(drawn, game.find("btn_close_xs_01.png")),
              std::ranges::find(drawn, game.find("logo_invitation_02.png")))
        << "the new totals cover the way out";
    game.tap("btn_close_xs_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<MainMenu>());
}

TEST(InvitationMenu, AFriendWhoseInvitationWasLostCanBeInvitedAgain) {
    SocialGame game;
    open(game, InvitationMenu::scene());
    const int friends = game.count("btn_list_invitation_01.png");
    // The request fails on the way, and the player is offered the title screen. After logging in
    // again, the friend must be back in the list, so the count is the same as before.
    game.world().fault({.name = "invite", .cut = true});
    game.tap("btn_list_invitation_01.png");
    game.step(0.5);
    game.tap("btn_yes_01.png");
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_title_01.png"); }));
    game.tap("btn_title_01.png");    // the player gives up
    ASSERT_TRUE(game.stepUntil([&] { return game.find<MainMenu>(); }, 60));
    open(game, InvitationMenu::scene());
    EXPECT_EQ(game.count("btn_list_invitation_01.png"), friends);
}

// The player may still be logged in when the campaign ends.
TEST(InvitationMenu, ShowsNoRewardsAfterTheCampaignEnds) {
    SocialGame game(format(R"({"player": {"invitationEnd": %lld}})", backend::testTime + 2 * 3600),
                    {.english = true});
    // The campaign ends two hours after testTime. With the clock one hour on, exactly one hour is
    // left, which gives the text below; advancing by another 3600 reaches the end.
    game.world().clock().set(backend::testTime + 3600);
    open(game, InvitationMenu::scene());
    EXPECT_TRUE(game.shows("0d 1h 0m to go"));
    game.world().clock().advance(3600);
    game.tap("btn_list_invitation_01.png");
    game.step(0.5);
    game.tap("btn_yes_01.png");
    // The question about closing the app comes up while the invitation is being handled. The page
    // may change only after it has been answered, not underneath it.
    game.pressBack();
    game.step(1);
    EXPECT_TRUE(game.shows("logo_invitation_02.png")) << "while the player is asked whether to close the app";
    game.tap("btn_no_01.png");
    game.step(1);
    EXPECT_TRUE(game.shows("logo_invitation_01.png")) << "the plain page";
    EXPECT_FALSE(game.shows("logo_invitation_02.png"));
    open(game, MainMenu::scene());
    EXPECT_TRUE(game.shows("btn_invitation_01.png"));
}

TEST(InvitationMenu, TheMoreButtonShowsTheRemainingFriends) {
    SocialGame game;
    game.world().change([](backend::Ledger& ledger) {
        // The names carry the index, so with 210 friends the last one is far209. Finding that row
        // proves that the list is complete.
        while (ledger.friends.size() < 210) {
            backend::Person person;
            person.mid = person.name = "far" + std::to_string(ledger.friends.size());
            ledger.friends.push_back(person);
        }
    });
    // Going through the title screen logs in again, so that the enlarged list of friends is
    // loaded.
    game.show(TitleMenu::scene());
    game.stepUntil([&] { return game.find<MainMenu>(); });
    open(game, InvitationMenu::scene());
    const auto scrollDown = [&] {
        // An offset of zero shows the lower end of the table, where the button for more friends
        // is.
        game.find<ZTTableView>()->setContentOffset({0, 0});
        game.step();
    };
    scrollDown();
    const size_t pages = game.javaCalls("GKBUtil.requestMupoFriends").size();
    // The position is kept, not the button, so both taps hit the same spot whatever the first one
    // does to the list.
    const Point more = game.find("btn_list_display_friend_01.png")->convertToWorldSpace({20, 20});
    for (int taps = 0; taps < 2; ++taps) {
        game.fingerDown(more);
        game.fingerUp(more);
    }
    game.step(1);
    EXPECT_EQ(game.javaCalls("GKBUtil.requestMupoFriends").size(), pages + 1)
        << "otherwise some would be left out";
    // The first 200 friends have the indices 0 to 199, so the next page begins at 200. If the
    // second tap also counted, a page would be requested twice or skipped.
    EXPECT_EQ(game.javaCalls("GKBUtil.requestMupoFriends").back()[0], 200) << "the first after those known";
    scrollDown();
    EXPECT_TRUE(game.shows("far209"));
}

TEST(InvitationMenu, AGuestMustLinkAnAccountBeforeInvitingFriends) {
    // Without a linked account there is nobody to invite, so the login button takes the place of
    // the list.
    SocialGame game(R"({"phone": {"linked": 0}})");
    open(game, InvitationMenu::scene());
    EXPECT_FALSE(game.shows("btn_list_invitation_01.png"));
    game.tap("btn_login_01.png");
    game.step(0.5);
    EXPECT_FALSE(game.javaCalls("GKBUtil.requestMappingToAccount").empty());
}

TEST(TellFriendsScreen, TakesFriendsOffTheListOnceTheyHaveBeenTold) {
    SocialGame game;
    auto friends = Array::create();
    // The screen works on this very array, so its count shows directly who has been taken off.
    // Declining leaves both friends in it, and only a confirmed message removes one.
    for (int i = 0; i < 2; ++i) friends->append(Ptr(game.user().getMupoGameFriendInfo()->at(i)));
    // The told screen is pushed on top of the running scene, and closing it must return to that
    // same scene, not to a new one.
    const Ptr<Scene> below(Director::shared().getRunningScene());
    Director::shared().pushScene(ToldMenu::scene(ToldType::finalBossKilled, friends));
    game.step(0.5);
    game.tap("btn_list_told_01.png");
    game.step(0.5);
    game.tap("btn_no_01.png");
    game.step(0.5);
    EXPECT_EQ(friends->count(), 2);
    game.tap("btn_list_told_01.png");
    game.step(0.5);
    game.tap("btn_yes_01.png");
    game.step(0.5);
    EXPECT_EQ(friends->count(), 1);
    game.tap("btn_close_l_01.png");
    game.step(0.5);
    EXPECT_EQ(Director::shared().getRunningScene(), below.get());
}
