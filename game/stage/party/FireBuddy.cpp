#include "game/stage/party/FireBuddy.h"

#include "game/anim/buddy/FireBuddyAnimation.h"

namespace kirzo {

Ptr<BuddyAnimationCluster> FireBuddy::createAnimation() { return FireBuddyAnimation::create(rank, costume); }
std::string FireBuddy::decisionShotFileName() const { return {}; }
bool FireBuddy::createShot() { return true; }
void FireBuddy::start() { Buddy::start(); }

}
