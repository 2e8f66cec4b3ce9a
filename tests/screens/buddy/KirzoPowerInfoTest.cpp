/*
 * Checks the total power and the attack bonus that the panel shows for a party of up to four.
 * Companions are entered slot by slot, a later entry replaces the earlier one in that slot, and
 * resetKirzoPower() is called before the results are read.
 */
#include "game/screens/buddy/KirzoPowerInfo.h"

#include "game/server/BuddyMaster.h"
#include "tests/support/Screen.h"

using namespace kirzo;

TEST(KirzoPowerInfo, ShowsThePartysPowerAndAttackBonus) {
    Screen screen;
    auto info = KirzoPowerInfo::create({320, 700}, {320, 600});
    screen.layer->addChild(info);
    auto enter = [&](int slot, int attr, int rank, int level) {
        const UserBuddyData buddy(0, attr, rank, level);
        info->entryActiveBuddy(slot, &buddy);
    };
    enter(0, SPIKE, 3, 10);
    enter(1, FIRE, 1, 1);
    info->resetKirzoPower();
    screen.step(0.4);
    EXPECT_EQ(info->getTotalPower(), 310);
    EXPECT_TRUE(screen.shows("310"));
    EXPECT_FALSE(screen.shows("n_power_upgrade_bg_01.png"));

    // With two others to strengthen, the strong Master takes both. With three, the weak one alone takes two.
    const int strong = getMasterPercent(getStaticBuddyData(MASTER, 3, 1, PLAIN)),
              weak = getMasterPercent(getStaticBuddyData(MASTER, 2, 1, PLAIN));
    enter(2, MASTER, 2, 1);
    enter(3, MASTER, 3, 1);
    info->resetKirzoPower();
    EXPECT_TRUE(screen.shows(format("ATK+%d%%×2", strong)));
    // THUNDER takes the strong Master's slot, so SPIKE, FIRE and THUNDER now stand beside the weak
    // one.
    enter(3, THUNDER, 1, 1);
    info->resetKirzoPower();
    EXPECT_TRUE(screen.shows(format("ATK+%d%%×2", weak)));
    enter(3, MASTER, 3, 1);
    enter(2, MASTER, 99, 1);    // no such companion
    // With CURE in slots 0 and 1, the remaining Master has nobody to strengthen: ×0.
    enter(0, CURE, 2, 1);
    enter(1, CURE, 2, 1);
    info->resetKirzoPower();
    EXPECT_TRUE(screen.shows(format("ATK+%d%%×0", strong)));
}
