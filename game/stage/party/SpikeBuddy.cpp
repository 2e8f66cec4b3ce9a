#include "game/stage/party/SpikeBuddy.h"

#include "game/anim/buddy/NormalBuddyAnimation.h"

namespace kirzo {

bool SpikeBuddy::hitIfCollided(Object* other) { return Buddy::hitIfCollided(other); }
Ptr<BuddyAnimationCluster> SpikeBuddy::createAnimation() {
    return NormalBuddyAnimation::create(rank, costume);
}
std::string SpikeBuddy::decisionShotFileName() const { return {}; }
bool SpikeBuddy::createShot() { return true; }

}
