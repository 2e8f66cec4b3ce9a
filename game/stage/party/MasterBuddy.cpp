/*
 * Lends a power bonus and a glow to a list of chosen buddies, and takes both back when this member
 * dies. The list outlives a single support, so supportTargets() can renew what was lost.
 */
#include "game/stage/party/MasterBuddy.h"

#include "game/anim/buddy/MasterBuddyAnimation.h"
#include "rules/BuddyStats.h"

#include <algorithm>

namespace kirzo {

constexpr int supportTag = 88;

Ptr<BuddyAnimationCluster> MasterBuddy::createAnimation() { return MasterBuddyAnimation::create(rank); }

void MasterBuddy::start() {
    Buddy::start();
    supportTargets();
}

bool MasterBuddy::death() {
    if (!Buddy::death()) return false;
    for (const WeakPtr<Buddy>& buddy : targets) {
        if (buddy && buddy->expirePowerUpSupport(this)) buddy->removeEffect(supportTag);
    }
    return true;
}

// Only buddies that no longer exist free their place; a dead one that still exists counts. With 3
// allowed and 2 existing, 1 is left.
int MasterBuddy::getRestSupportNum() const {
    return getMasterTargets(stats) - int(std::ranges::count_if(targets, &WeakPtr<Buddy>::get));
}

void MasterBuddy::addTargetBuddy(Buddy* buddy) {
    targets.push_back(buddy);
    settingSupport(buddy);
}

void MasterBuddy::supportTargets() {
    for (const WeakPtr<Buddy>& buddy : targets) {
        if (buddy) settingSupport(buddy);
    }
}

void MasterBuddy::settingSupport(Buddy* buddy) {
    // One master's support at a time: a second master adds neither percentage nor glow, though the
    // buddy stays in its list for a later renewal.
    if (buddy->isSupported(SupporterType::masterBuddy)) return;
    buddy->addPowerUpSupport({this, SupporterType::masterBuddy, getMasterPercent(stats)});
    auto glow = ZTSpriteCluster::create("eff_powup1.png");
    glow->setBlend(additiveBlend);
    glow->runAction(forever(sequence(delay(1 / 30.0), scaleTo(0, -1, 1), delay(1 / 30.0), scaleTo(0, 1))));
    buddy->addEffect(glow, 0, supportTag);
}

}
