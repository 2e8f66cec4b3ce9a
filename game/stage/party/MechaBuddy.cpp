#include "game/stage/party/MechaBuddy.h"

#include "game/anim/buddy/MechaBuddyRare6Animation.h"

namespace kirzo {

Ptr<MechaBuddy> MechaBuddy::create(Point point, int rank, int level) {
    return rank < 5 ? nullptr : make<MechaBuddy>(point, rank, level);
}

Ptr<BuddyAnimationCluster> MechaBuddy::createAnimation() {
    if (rank == 5) return MechaBuddyAnimation::create();
    return MechaBuddyRare6Animation::create();
}

bool MechaBuddy::init() { return Buddy::init(); }
void MechaBuddy::update(float dt) { Buddy::update(dt); }
void MechaBuddy::stopShot() { Buddy::stopShot(); }
void MechaBuddy::startAttack(Enemy* enemy) {}
void MechaBuddy::arrivePunch(Enemy* enemy) {}
void MechaBuddy::endAttack() {}
bool MechaBuddy::createShot() { return false; }
void MechaBuddy::beginSupport(const SupportEfficacy& support) {}
void MechaBuddy::endSupport(const SupportEfficacy& support) {}

}
