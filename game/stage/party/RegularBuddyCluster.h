#pragma once

#include "game/stage/party/BuddyCluster.h"

namespace kirzo {

// The player's own five companions. They run behind the leader, and the fallen keep their places.
class RegularBuddyCluster : public BuddyCluster {
public:
    static Ptr<RegularBuddyCluster> create(Player* leader) { return make<RegularBuddyCluster>(leader); }
    explicit RegularBuddyCluster(Player* leader) : BuddyCluster(leader, false) {}

    using BuddyCluster::createBuddy;
    // If the companion can't be made, a placeholder takes its place.
    void createBuddy(int slot, int attribute, int rank, int level, int type);
    void createUnmannedBuddy(int slot);

    void start() override;
    void revival() override;
    void update(float dt) override;

private:
    void mourn(Cannon* member);
    bool checkCure(Cannon* fallen);
    void supportFromMaster();
    Buddy* choiceMasterSuportBuddy() const;
    template <class T> std::vector<T*> specialists() const;    // the best first
};

}
