#include "game/stage/party/BuddyCluster.h"

namespace kirzo {

Ptr<BuddyCluster> BuddyCluster::create(Player* leader) {
    auto party = make<BuddyCluster>();
    party->leader = leader;
    return party;
}
bool BuddyCluster::init() { return true; }
void BuddyCluster::start() {}
void BuddyCluster::revival() {}
void BuddyCluster::update(float dt) {}
Ptr<Buddy> BuddyCluster::createBuddyWithCageNo(int cageNo, Point point) { return nullptr; }
void BuddyCluster::startShot() {}
void BuddyCluster::stopShot() {}
void BuddyCluster::setWarp(bool on) {}
void BuddyCluster::setRaygun(bool on) {}
void BuddyCluster::setDeadWalk() {}
void BuddyCluster::setInvincibleFlash(bool on) {}
void BuddyCluster::death() {}
void BuddyCluster::callClone() {}
void BuddyCluster::removeClone() {}
void BuddyCluster::callSmall() {}
void BuddyCluster::resetSmall() {}
void BuddyCluster::takeover() {}
int BuddyCluster::calcBuddyPower() const { return 0; }
int BuddyCluster::getBuddyNo() const { return 0; }
int BuddyCluster::getLivingNum() const { return 0; }

}
