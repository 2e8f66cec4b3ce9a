/*
 * Checks that the dialog counts up to double the gold and reports once when it is closed.
 */
#include "game/screens/store/GoldTicketDialog.h"

#include "tests/support/Screen.h"

using namespace kirzo;

TEST(GoldenSushi, TheDialogCountsUpToTwiceTheGold) {
    Screen screen;
    for (int gold : {0, 1, 1000, 1'000'000'000}) {
        GoldTicketDialog::show(gold, screen.note("closed"));
        const std::string total = std::to_string(2 * gold);
        screen.step(1);
        // Totals of 0 and 2 are reached within a second, larger ones within 1.6. The largest,
        // 2000000000, still fits into an int.
        EXPECT_EQ(screen.shows(total), gold < 2) << gold;
        screen.step(0.6);
        EXPECT_TRUE(screen.shows(total)) << gold;
        screen.tap("btn_close_l_01.png");
        EXPECT_THAT(screen.takeNotes(), testing::ElementsAre("closed"));
        EXPECT_FALSE(screen.find<GoldTicketDialog>());
    }
}
