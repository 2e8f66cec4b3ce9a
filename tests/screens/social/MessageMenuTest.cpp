/*
 * Tests the mailbox, in which friends' gifts and requests are answered singly or all at once. The
 * shared messages are put into the simulated player's data, the screen is opened as if from the
 * preparation screen, and the tests follow how tickets, gold and the message count change. The
 * count is kept apart from the rows of the list, so both are checked. Other tests make replies
 * fail or arrive late, where nothing may be counted twice or lost.
 */
#include "game/screens/social/MessageMenu.h"
#include "game/screens/prepare/ShopMenu.h"
#include "tests/screens/social/SocialGame.h"

using namespace kirzo;

namespace {

// One of each kind, and one that only a later version knows
constexpr const char* messages = R"({"player": {"messages": [["1", "20001", 1, 0, 1401850800],
    ["2", "20003", 2, 0, 1401850800], ["3", "20002", 3, 500, 1401850800], ["4", "20002", 9, 0, 1401850800]], "gold": {"free": 100, "paid": 0}, "tickets": 2}})";

void open(Game& game) {
    game.show(MessageMenu::scene(MenuFrom::preparation));
    game.step(0.5);
}

}

TEST(MessageMenu, MessagesCanBeAnsweredOneByOne) {
    SocialGame game(messages);
    open(game);
    // The unknown message counts as well, although it gets no card. After the three others have
    // been answered, the count is therefore 1 and not 0.
    EXPECT_EQ(game.user().messagecnt, 4);
    EXPECT_EQ(game.count("list_message_bg_01.png"), 2) << "no card for the unknown kind";

    game.tap("btn_list_receives_01.png");
    game.step(0.5);
    EXPECT_EQ(game.requests("heart", "receive").size(), 1);
    // Accepting the gift raises the tickets from 2 to 3, and answering the request below gives one
    // more.
    EXPECT_EQ(game.user().ticketCnt, 3);
    game.tap("btn_yes_01.png");    // a ticket in return
    game.step(0.5);
    EXPECT_EQ(game.requests("heart", "send").back().asked["target"], "20001");
    EXPECT_FALSE(game.shows("btn_list_receives_01.png"));

    game.tap("btn_list_send_01.png");
    game.step(0.5);
    EXPECT_EQ(game.user().ticketCnt, 4);
    game.tap("btn_close_01.png");
    game.step(0.5);

    game.tap("btn_list_receives_02.png");
    game.step(0.5);
    // The 500 from the third message are added to the 100 the player had.
    EXPECT_EQ(game.user().coin, 600);
    EXPECT_EQ(game.user().messagecnt, 1);
    EXPECT_EQ(game.differences(), "");
}

TEST(MessageMenu, AllMessagesCanBeAnsweredWithOneTap) {
    SocialGame game(messages);
    open(game);
    // The screen has loaded only four messages. Accepting them must lower the count by four, from
    // 5 to 1, and not set it to zero, or the new one would go unnoticed.
    game.user().messagecnt = 5;    // another one has arrived
    game.tap("btn_all_receive_01.png");
    game.step(0.5);
    EXPECT_EQ(game.user().messagecnt, 1);
    EXPECT_TRUE(game.shows("ico_no_mail_01.png"));
    game.tap("btn_close_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.shows("btn_close_01.png")) << "thanks for the request that was answered";
    game.tap("btn_close_01.png");
    game.step(0.5);
    EXPECT_EQ(game.differences(), "");

    // The way back depends on the MenuFrom value given on opening, here the preparation screen.
    game.tap("btn_close_s_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.find<ShopMenu>());
}

// The server's count, which comes with the tickets when the player returns, already lacks the answered one.
TEST(MessageMenu, TheMessageCountDropsOnceEvenIfTheServersReplyIsLost) {
    SocialGame game(messages);
    open(game);
    // The server handles the request but its answer never arrives. Returning to the app brings the
    // server's count of 3, and the successful retry must not lower it to 2.
    game.world().fault({.name = "heart", .action = "receive", .drop = true});
    game.tap("btn_list_receives_01.png");
    ASSERT_TRUE(game.stepUntil([&] { return game.shows("btn_retry_01.png"); }, 60));
    game.leaveApp();
    game.returnToApp();
    game.step(0.5);
    EXPECT_EQ(game.user().messagecnt, 3);
    game.tap("btn_retry_01.png");
    game.step(0.5);
    EXPECT_EQ(game.user().messagecnt, 3);
}

TEST(MessageMenu, MessagesStayInTheListIfAcceptingThemFails) {
    SocialGame game(messages);
    open(game);
    // The request is answered, but with an error. Rows and tickets must stay as they were, so that
    // the player can try again.
    game.world().fault({.name = "heart", .action = "receiveAll", .text = R"({"result": "error"})"});
    game.tap("btn_all_receive_01.png");
    game.step(0.5);
    game.tap("btn_close_01.png");
    game.step(0.5);
    EXPECT_TRUE(game.shows("btn_list_receives_01.png"));
    EXPECT_EQ(game.user().ticketCnt, 2);
    EXPECT_EQ(game.differences(), "");
}

// Rows that are scrolled out of sight are under the title and the buttons.
TEST(MessageMenu, IgnoresTapsOnRowsScrolledOutOfView) {
    SocialGame game(messages, {.width = 640, .height = 960});
    open(game);
    // Scrolls the first row up beyond the visible part. Its button still exists as a node, so its
    // position can be worked out and tapped, yet no request may follow.
    game.drag({500, 300}, {500, 600});
    game.step(1);
    const Node* button = game.find("btn_list_receives_01.png");
    ASSERT_TRUE(button);
    game.tap(button->convertToWorldSpace({10, 10}));
    game.step(0.5);
    EXPECT_EQ(game.requests("heart", "receive").size(), 0);
}

// In a run, the pictures of the list aren't loaded.
TEST(MessageMenu, DoesntBuildItsListAfterThePlayerHasLeftTheScreen) {
    SocialGame game(messages);
    // Only the first attempt to load the profiles fails, so the retry succeeds at a time when the
    // player is already on another screen.
    game.world().set(R"({"phone": {"failProfiles": 1}})");
    open(game);
    // Holding the mailbox keeps it alive after its scene is gone, so that its nodes can still be
    // searched for cards at the end.
    const Ptr<MessageMenu> mailbox = game.find<MessageMenu>();
    game.tap("btn_close_s_01.png");
    ASSERT_TRUE(game.stepUntil([&] { return game.find<ShopMenu>() && game.shows("btn_retry_01.png"); }));
    game.tap("btn_retry_01.png");
    game.step(0.5);
    // One call failed and one was repeated. This shows that the late answer was really asked for,
    // without which the check below would prove nothing.
    EXPECT_EQ(game.javaCalls("GKBUtil.loadProfiles").size(), 2);
    for (const Node* node : nodesBelow(mailbox)) EXPECT_NE(Game::lookOf(node), "list_message_bg_01.png");
}
