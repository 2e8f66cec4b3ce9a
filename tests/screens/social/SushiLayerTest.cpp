/*
 * Checks the row of sushi icons, which stand for the player's tickets, and the buttons beside it.
 * The tests set the ticket counts on the logged-in user, put a SushiLayer on an otherwise empty
 * screen and look for its pictures. The layer follows later changes of the user by itself as time
 * passes, until it is told that a run starts.
 */
#include "game/screens/social/SushiLayer.h"
#include "game/phone/Texts.h"
#include "game/screens/home/CoaxMenu.h"
#include "game/screens/social/MessageMenu.h"
#include "tests/screens/social/SocialGame.h"

using namespace kirzo;

TEST(SushiLayer, ShowsHowMuchSushiThePlayerHasAndWhichIsGolden) {
    SocialGame game;
    // At most five icons are shown, from x = 156 in steps of 58. `untilGolden` counts back from
    // the last one: 3 tickets and 0 give 156 + 2 * 58 = 272, and 5 tickets and 4 give 156. If it
    // reaches past the first icon or is negative, none is golden. The time shows below five
    // tickets, the plus above five, and neither at exactly five.
    struct {
        int tickets, untilGolden, icons;
        float goldenAt;    // 0: not among the icons
        bool hasTime, hasExcess;
    } rows[] = {
        {0, 0, 0, 0, true, false},        {3, 0, 3, 272, true, false}, {3, 3, 3, 0, true, false},
        {5, 4, 5, 156, false, false},     {9, 0, 5, 388, false, true}, {5, -1, 5, 0, false, false},
        {5, INT_MIN, 5, 0, false, false},
    };
    for (const auto& row : rows) {
        game.user().ticketCnt = row.tickets;
        game.user().goldTicketCnt = row.untilGolden;
        game.showAlone(SushiLayer::create(MenuFrom::home));
        const std::string about = std::to_string(row.tickets) + ", " + std::to_string(row.untilGolden);
        const int golden = row.goldenAt > 0;
        // The golden icon takes the place of a plain one, so both kinds together make up the
        // number of icons.
        EXPECT_EQ(game.count("ico_life_01.png") + golden, row.icons) << about;
        EXPECT_EQ(game.shows("ico_life_gold_01.png"), golden) << about;
        if (golden) {
            EXPECT_EQ(game.find("ico_life_gold_01.png")->getParent()->getPositionX(), row.goldenAt) << about;
        }
        EXPECT_EQ(game.shows("num_free_colon_01.png"), row.hasTime) << about;
        EXPECT_EQ(game.shows("num_free_plus_01.png"), row.hasExcess) << about;
    }
}

TEST(SushiLayer, UpdatesWhenThePlayersSushiChanges) {
    SocialGame game;
    game.user().ticketCnt = 3;
    // Nine is further back than the five icons reach, so none of them turns golden and all can be
    // counted as plain ones.
    game.user().goldTicketCnt = 9;
    auto* layer = game.showAlone(SushiLayer::create(MenuFrom::home));
    game.user().ticketCnt = 7;
    game.step(1.1);
    EXPECT_EQ(game.count("ico_life_01.png"), 5);
    // Going from 3 to 7 tickets fills just two more icons, because the row ends at five.
    EXPECT_EQ(game.count("eff_get_life_02.png"), 2) << "two tickets sparkle";
    EXPECT_TRUE(game.shows("num_free_plus_01.png"));
    EXPECT_FALSE(game.shows("num_free_colon_01.png"));
    game.step(2);
    EXPECT_EQ(game.count("eff_get_life_02.png"), 0);

    layer->imformGameStart(0);
    layer->imformGameStart(5);
    // Once the run has been announced, the layer takes one icon off its five and no longer follows
    // the count, which would leave two.
    game.user().ticketCnt = 2;
    game.step(1.1);
    EXPECT_EQ(game.count("ico_life_01.png"), 4) << "a run has started";
}

TEST(SushiLayer, ShowsEvenTheLargestPossibleAmountOfSushi) {
    SocialGame game;
    // Adding even one to this count would overflow.
    game.user().ticketCnt = INT_MAX;
    game.showAlone(SushiLayer::create(MenuFrom::home));
    game.step(1.1);
    EXPECT_TRUE(game.shows("num_free_plus_01.png"));
}

TEST(SushiLayer, LetsThePlayerOpenTheMailAndAskFriendsForSushi) {
    SocialGame game("{}", {.width = 640, .height = 960});
    game.showAlone(SushiLayer::create(MenuFrom::home));
    game.tap("btn_mail_01.png");
    game.step();
    EXPECT_TRUE(game.find<MessageMenu>());
    game.showAlone(SushiLayer::create(MenuFrom::home));
    game.tap("btn_s_plus_01.png");
    game.step(0.5);
    game.tap("btn_coax_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<CoaxMenu>());
}

TEST(SushiLayer, ShowsBoughtSushiAtOnce) {
    SocialGame game(R"({"player": {"gems": {"free": 8, "paid": 0}, "tickets": 2}})");
    auto* layer = game.showAlone(SushiLayer::create(MenuFrom::home));
    for (const char* news : {t00248, t00139}) {    // the second time the player can't pay
        // Five sushi cost five gems: the first purchase leaves 3 gems and 7 tickets, and the
        // second is refused without changing either.
        game.user().sendBuyTicketRequest({layer, &SushiLayer::recvSendBuySuccess});
        game.step(0.5);
        EXPECT_TRUE(game.shows(news));
        EXPECT_TRUE(game.shows("num_free_plus_01.png")) << "seven tickets";
        game.tap("btn_close_01.png");
        game.step(0.5);
    }
    EXPECT_EQ(game.user().gem, 3);
    EXPECT_EQ(game.differences(), "");
}
