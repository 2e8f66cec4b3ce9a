/*
 * Checks where the stores lead when they are closed. A HeadFrom value says which screen opened the
 * store, and the same value decides which screen follows. One test calls openGemStore and
 * leaveStore directly, one goes through the close buttons, and one checks that an existing result
 * screen is reused.
 */
#include "game/screens/store/HeadFrom.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/prepare/ShopMenu.h"
#include "game/screens/result/ResultMenu.h"
#include "game/screens/store/GemMenu.h"
#include "game/screens/store/PurchaseGoldMenu.h"
#include "game/ui/RunningScreen.h"
#include "tests/support/Screen.h"

using namespace kirzo;

TEST(Stores, LeadBackToTheScreenThatOpenedThem) {
    Screen screen;
    // Pairs a HeadFrom number with a check for the screen that must follow. A value without a
    // screen of its own, such as -1, leads to the home screen.
    const std::pair<int, bool (*)()> ways[] = {
        {0, [] { return !!runningScreen<ShopMenu>(); }},
        {1, [] { return !!runningScreen<MainMenu>(); }},
        {5, [] { return !!runningScreen<SelectBuddyMenu>(); }},    // no lottery is open
        {6, [] { return !!runningScreen<SelectBuddyMenu>(); }},
        {7, [] { return !!runningScreen<GouseiMenu>(); }},
        {15, [] { return !!runningScreen<MainMenu>(); }},
        {-1, [] { return !!runningScreen<MainMenu>(); }},
    };
    for (const auto& [from, isBack] : ways) {
        openGemStore(HeadFrom(from));
        screen.step();
        EXPECT_TRUE(runningScreen<GemMenu>()) << from;
        leaveStore(HeadFrom(from));
        screen.step();
        EXPECT_TRUE(isBack()) << from;
    }
}

// The gem store leads back to the gold store, which mustn't lead back to itself.
TEST(Stores, ClosingTheGemStoreAndThenTheGoldStoreLeadsHome) {
    Screen screen;
    openGemStore(HeadFrom::gold);
    screen.step();
    screen.tap("btn_close_s_01.png");
    screen.step();
    ASSERT_TRUE(runningScreen<PurchaseGoldMenu>());
    screen.tap("btn_close_l_01.png");
    screen.step();
    EXPECT_TRUE(runningScreen<MainMenu>());
}

TEST(Stores, LeadBackToTheUnchangedResultScreen) {
    Screen screen;
    const Ptr<Scene> result = ResultMenu::scene({});
    // Holding the scene here lets the last line compare the object itself. A new result screen of
    // the same type would fail.
    screen.show(result);
    openGemStore(HeadFrom::result);
    screen.step();
    EXPECT_TRUE(runningScreen<GemMenu>());
    leaveStore(HeadFrom::result);
    screen.step();
    EXPECT_EQ(Director::shared().getRunningScene(), result.get());
}
