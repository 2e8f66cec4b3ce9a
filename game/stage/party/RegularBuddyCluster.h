#pragma once

#include "game/stage/party/BuddyCluster.h"

namespace kirzo {

class CureBuddy;
class MasterBuddy;

// The player's own five companions. They run behind the leader, and the fallen keep their places.
class RegularBuddyCluster : public BuddyCluster {
public:
    static Ptr<RegularBuddyCluster> create(Player* leader);
    ~RegularBuddyCluster() override;

    Ptr<Buddy> createBuddy(int slot, int attribute, int rank, int level, int type);    // null when full
    void createUnmannedBuddy(int slot);

    void start() override;
    void revival() override;
    void update(float dt) override;

private:
    bool checkCure(Cannon* fallen);
    void supportFromMaster();
    Buddy* choiceMasterSuportBuddy() const;

    std::vector<Ptr<MasterBuddy>> masters;    // the best first
    std::vector<Ptr<CureBuddy>> cures;
};

}
