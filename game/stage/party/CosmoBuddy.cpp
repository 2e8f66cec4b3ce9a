#include "game/stage/party/CosmoBuddy.h"

#include "game/anim/buddy/CosmoBuddyAnimation.h"

namespace kirzo {

Ptr<CosmoBuddy> CosmoBuddy::create(Point point, int rank, int level) {
    return rank < 5 ? nullptr : make<CosmoBuddy>(point, rank, level);
}

Ptr<BuddyAnimationCluster> CosmoBuddy::createAnimation() { return CosmoBuddyAnimation::create(rank); }

bool CosmoBuddy::init() { return Buddy::init(); }
void CosmoBuddy::start() { Buddy::start(); }
void CosmoBuddy::startShot() { Buddy::startShot(); }
void CosmoBuddy::setFormationIndex(int index) { Buddy::setFormationIndex(index); }
bool CosmoBuddy::createShot() { return true; }

}
