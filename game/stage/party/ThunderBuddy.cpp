#include "game/stage/party/ThunderBuddy.h"

#include "game/anim/buddy/ThunderBuddyAnimation.h"

namespace kirzo {

Ptr<BuddyAnimationCluster> ThunderBuddy::createAnimation() {
    return ThunderBuddyAnimation::create(rank, costume);
}
std::string ThunderBuddy::decisionShotFileName() const { return {}; }
bool ThunderBuddy::createShot() { return true; }
void ThunderBuddy::resetShotTime() { Buddy::resetShotTime(); }
void ThunderBuddy::sccessHitThunder(Point point) {}
void ThunderBuddy::endThunderboltAnimation() {}

}
