/*
 * Shows dialogs on a test screen, taps their buttons and checks which callback answers, where the
 * frame lies, and what is covered or kept alive meanwhile. Two tables drive the first two tests:
 * one row per button to tap, and one row per kind of content with the height it needs. Callbacks
 * leave notes on the screen, and taking the notes clears them, so each check sees only the taps
 * since the last one. A dialog's fields are filled in before it is shown.
 */
#include "game/ui/Board.h"
#include "game/ui/ZTDialog.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Button {
    ZTDialogType type;
    const char *picture, *calls;
};

// A picture alone doesn't tell which callback to expect: btn_close_01.png means "ok" in an OK
// dialog but "cancel" in BUY_GEM. That is why each row names the kind of dialog too.
constexpr Button buttons[] = {
    {ZTDialogType::OK, "btn_close_01.png", "ok"},
    {ZTDialogType::CONFIRM, "btn_yes_01.png", "ok"},
    {ZTDialogType::CONFIRM, "btn_no_01.png", "cancel"},
    {ZTDialogType::LIFE, "btn_buy_m_01.png", "ok"},
    {ZTDialogType::LIFE, "btn_coax_01.png", "ok2"},
    {ZTDialogType::LIFE, "btn_close_xs_01.png", "cancel"},
    {ZTDialogType::LIFE2, "btn_coax_01.png", "ok2"},
    {ZTDialogType::LIFE2, "btn_close_xs_01.png", "cancel"},
    {ZTDialogType::BUY_GEM, "btn_buy_gem_01.png", "ok"},
    {ZTDialogType::BUY_GEM, "btn_close_01.png", "cancel"},
    {ZTDialogType::BUY_GEM_OR_COIN, "btn_buy_gem_m_01.png", "ok"},
    {ZTDialogType::BUY_GEM_OR_COIN, "btn_buy_gold_m_01.png", "ok2"},
    {ZTDialogType::BUY_GEM_OR_COIN, "btn_close_xs_01.png", "cancel"},
    {ZTDialogType::BUY_WEAPON, "btn_upgrade_gem_m_01.png", "ok"},
    {ZTDialogType::BUY_WEAPON, "btn_upgrade_gold_m_01.png", "ok2"},
    {ZTDialogType::BUY_GOLD, "btn_buy_gold_01.png", "ok"},
    {ZTDialogType::BUY_GOLD, "btn_close_01.png", "cancel"},
    {ZTDialogType::MAX_BUDDY, "btn_select_buddy_m_01.png", "ok"},
    {ZTDialogType::MAX_BUDDY, "btn_union_m_01.png", "ok2"},
};

// Where the frame starts and ends, for each kind of content.
struct Content {
    const char* name;
    // A plain function pointer, so the lambdas in the table can't capture anything.
    void (*fill)(ZTDialog& dialog);
    int top;    // of the content, above the frame's foot
};

constexpr Content contents[] = {
    {"one line", [](ZTDialog& d) { d.message = "One"; }, 238},
    {"empty lines don't count", [](ZTDialog& d) { d.message = "\nOne\n\nTwo\n"; }, 276},
    {"a price", [](ZTDialog& d) { d.message = "One\nTwo", d.priceType = PriceType::gems; }, 348},
    {"a picture as well",
     [](ZTDialog& d) {
         d.message = "One\nTwo", d.priceType = PriceType::gems, d.imageFileName = "img_gold_01.png";
     },
     496},
    {"three lines of information", [](ZTDialog& d) { d.message = "One", d.infoText = "A\nB\nC"; }, 388},
    {"the caller's own node",
     [](ZTDialog& d) { d.message = "One", d.extraNode = Node::create(), d.extraNodeHeight = 100; }, 338},
};

}

TEST(Dialog, EachButtonCallsItsOwnCallbackAndClosesTheDialog) {
    Screen screen;
    for (const Button& button : buttons) {
        // The tap closes the dialog, so each row needs a new one.
        auto dialog = ZTDialog::create();
        dialog->message = "Choose";
        dialog->okSelector = screen.note("ok");
        dialog->ok2Selector = screen.note("ok2");
        dialog->cancelSelector = screen.note("cancel");
        dialog->showDialog(button.type);
        screen.tap(button.picture);
        EXPECT_THAT(screen.takeNotes(), ElementsAre(button.calls)) << button.picture;
        EXPECT_FALSE(screen.shows("Choose")) << button.picture;
    }
}

TEST(Dialog, IsCentredAndGrowsWithItsContent) {
    Screen screen({.width = 768, .height = 1024, .english = true});
    for (const Content& content : contents) {
        auto dialog = ZTDialog::create();
        content.fill(*dialog);
        dialog->showOkDialog();
        screen.step();
        const Rect head = NodeUtil::getNodeRect(screen.find(crestPlate));
        const Rect foot = NodeUtil::getNodeRect(screen.find("dialog_bg_03.png"));
        // For one line this gives 238 + 228 = 466. Centred in a height of 960, the head then ends
        // at 713, and the foot, which reaches 24 above the lower edge at 247, ends at 271.
        const int height = content.top + 228;
        EXPECT_NEAR(head.maxY(), (960 + height) / 2.0, 0.01) << content.name;
        EXPECT_NEAR(foot.maxY(), (960 - height) / 2.0 + 24, 0.01) << content.name;
        EXPECT_FLOAT_EQ(head.x, 40 + 10) << content.name;
        // Closed before the next round, so that find() meets the frame of one dialog only.
        screen.tap("btn_close_01.png");
    }
}

TEST(Dialog, AnAnswerCanOpenAnotherDialog) {
    Screen screen;
    // The second dialog opens while the first is still handling its answer; closing the first must
    // not take the second with it.
    ZTDialog::showDialog(ZTDialogType::CONFIRM, "First",
                         {screen.layer.get(),
                          [&] { ZTDialog::showDialog(ZTDialogType::OK, "Second", screen.note("second")); }});
    screen.tap("btn_yes_01.png");
    EXPECT_FALSE(screen.shows("First"));
    EXPECT_TRUE(screen.shows("Second"));
    screen.tap("btn_close_01.png");
    EXPECT_THAT(screen.takeNotes(), ElementsAre("second"));
}

// The price dialog is taller: its button sticks out below the back key's question.
TEST(Dialog, ButtonsUnderAnotherDialogCantBePressed) {
    Screen screen;
    auto shop = ZTDialog::create();
    shop->message = "Buy it?\nReally?\nNow?";
    shop->priceType = PriceType::gems;
    shop->imageFileName = "img_gold_01.png";
    shop->okSelector = screen.note("bought");
    shop->showConfirmDialog();
    screen.step();
    // Measured while the shop is the only dialog, because the back key's question has a button
    // with the same picture.
    const Rect yes = NodeUtil::getNodeRect(screen.find("btn_yes_01.png"));
    screen.pressBack();
    screen.step(0.2);
    // Five points above the button's lower edge, in the strip that the question leaves uncovered.
    // A tap there must still do nothing.
    screen.tap(Point{yes.x + yes.width / 2, yes.y + 5});
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
    screen.tap("btn_no_01.png");
    // The same point works once the question is gone, which shows that the first tap did hit the
    // button.
    screen.tap(Point{yes.x + yes.width / 2, yes.y + 5});
    EXPECT_THAT(screen.takeNotes(), ElementsAre("bought"));
}

TEST(Dialog, KeepsItsCallerAliveUntilTheAnswer) {
    Screen screen;
    auto asker = Node::create();
    WeakPtr<Node> watched = asker;
    ZTDialog::showDialog(ZTDialogType::OK, "Wait", {asker.get(), [&] { screen.note("told")(); }});
    // From here only the dialog can keep the node alive. The weak pointer at the end shows that it
    // also lets go after the answer.
    asker = nullptr;
    screen.tap("btn_close_01.png");
    EXPECT_THAT(screen.takeNotes(), ElementsAre("told"));
    EXPECT_FALSE(watched);
}
