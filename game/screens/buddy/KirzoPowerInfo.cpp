/*
 * Adds up a party's power and the attack bonus from its Masters. Entering or removing a companion
 * only changes partyEntries; the display follows when resetKirzoPower() recalculates everything
 * from the entries and the hero.
 */
#include "game/screens/buddy/KirzoPowerInfo.h"

#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float countUpTime = 0.3f;    // seconds

int supportOf(const UserBuddyData* master) { return getMasterPercent(getStaticBuddyData(master)); }

}

KirzoPowerInfo::KirzoPowerInfo(Point power, Point bonus) {
    bonusBg = addSprite(this, "n_power_upgrade_bg_01.png", bonus);
    bonusLabel = addLabel(this, "", 20, bonus + Point{-1, 1}, upperCenter);
    addSprite(this, "n_power_bg_02.png", power);
    powerNumber = addNumber(this, 0, {powerDigits, NumAlign::center}, power + Point{-2, -13});
    bonusBg->setVisible(false);
}

// Also called with other players' data. A companion that doesn't exist leaves its place empty.
void KirzoPowerInfo::entryActiveBuddy(int slot, const UserBuddyData* buddy) {
    if (slot < 0 || slot >= partyPlaces) return;
    const bool exists = buddy && checkValidityBuddy(buddy->attr, buddy->rank, buddy->level, buddy->type);
    // Keeps a copy, so later changes to the caller's companion don't count until it is entered
    // again.
    partyEntries[slot] = exists ? make<UserBuddyData>(*buddy) : nullptr;
}

void KirzoPowerInfo::resetKirzoPower() {
    // The new total starts with the hero's power, or 0 without a hero, while the old total is kept
    // for the comparison below.
    const int previousPower = std::exchange(totalPower, character ? character->getKirzoPower() : 0);
    std::vector<const UserBuddyData*> masters;
    int raised = 0;
    for (const Ptr<UserBuddyData>& buddy : partyEntries) {
        if (!buddy) continue;
        totalPower += calcKirzoPower(buddy->rank, buddy->level);
        if (buddy->attr == MASTER) masters.push_back(buddy);
        raised += isAttacker(buddy->attr);
    }
    if (totalPower == previousPower) powerNumber->setNum(totalPower);
    else NodeUtil::countUpZTNumberLayer(powerNumber, powerNumber->getNum(), totalPower, countUpTime);
    showBonus(masters, raised);
}

// The strongest Master chooses first. The bonus shown is the average for the companions that get one.
void KirzoPowerInfo::showBonus(std::vector<const UserBuddyData*>& masters, int raised) {
    bonusBg->setVisible(!masters.empty());
    bonusLabel->setVisible(!masters.empty());
    if (masters.empty()) return;
    // Sorts by rank, then level, highest first. Equal Masters keep their party order.
    std::ranges::stable_sort(masters, std::greater(), [](const UserBuddyData* master) {
        return std::pair(master->rank, master->level);
    });
    int count = 0, sum = 0;
    for (const UserBuddyData* master : masters) {
        // A Master gets at most the attackers that are still left. With 3 attackers and two
        // Masters for 2 each, at 20% and 10%, they take 2 and 1: the sum is 50, and 50 / 3 is
        // shown as 16%.
        const int taken = std::min(raised - count, getMasterTargets(getStaticBuddyData(master)));
        sum += taken * supportOf(master);
        count += taken;
    }
    // Without attackers, count is 0. The strongest Master's own percentage is shown then, which
    // also avoids a division by zero.
    bonusLabel->setString(format("ATK+%d%%×%d", count ? sum / count : supportOf(masters[0]), count));
}

}
