#include "game/stage/party/SplushBuddy.h"

#include "game/anim/buddy/SplushBuddyAnimation.h"

namespace kirzo {

Ptr<BuddyAnimationCluster> SplushBuddy::createAnimation() {
    return SplushBuddyAnimation::create(rank, costume);
}
std::string SplushBuddy::decisionShotFileName() const { return {}; }
bool SplushBuddy::createShot() { return true; }

}
