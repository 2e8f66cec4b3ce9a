#include "game/stage/party/RegularBuddyCluster.h"

#include "game/stage/party/CureBuddy.h"
#include "game/stage/party/MasterBuddy.h"

namespace kirzo {

Ptr<RegularBuddyCluster> RegularBuddyCluster::create(Player* leader) {
    auto party = make<RegularBuddyCluster>();
    party->leader = leader;
    return party;
}
RegularBuddyCluster::~RegularBuddyCluster() = default;
Ptr<Buddy> RegularBuddyCluster::createBuddy(int slot, int attribute, int rank, int level, int type) {
    return nullptr;
}
void RegularBuddyCluster::createUnmannedBuddy(int slot) {}
void RegularBuddyCluster::start() {}
void RegularBuddyCluster::revival() {}
void RegularBuddyCluster::update(float dt) {}

}
