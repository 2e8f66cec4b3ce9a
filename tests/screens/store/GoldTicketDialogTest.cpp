#include "game/screens/store/GoldTicketDialog.h"

#include "tests/support/Screen.h"

using namespace kirzo;

namespace {

bool showsNumber(int value) {
    for (Node* node : nodesBelow(Director::shared().getRunningScene())) {
        const auto* number = dynamic_cast<ZTNumberLayer*>(node);
        if (number && number->getNum() == value) return true;
    }
    return false;
}

}

TEST(GoldTicketDialog, CountsUpToTwiceTheGold) {
    Screen screen;
    for (int gold : {0, 1, 1000, 1'000'000'000}) {
        GoldTicketDialog::show(gold, screen.note("closed"));
        screen.step(1);
        EXPECT_EQ(showsNumber(2 * gold), gold < 2) << gold;
        screen.step(0.6);
        EXPECT_TRUE(showsNumber(2 * gold)) << gold;
        screen.tap("btn_close_l_01.png");
        EXPECT_THAT(screen.takeNotes(), testing::ElementsAre("closed"));
        EXPECT_FALSE(screen.find<GoldTicketDialog>());
    }
}
