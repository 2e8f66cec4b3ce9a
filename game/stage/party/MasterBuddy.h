#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

// The master buddy: some members shoot harder because of it.
class MasterBuddy : public Buddy {
public:
    static Ptr<MasterBuddy> create(Point point, int rank, int level) {
        return make<MasterBuddy>(point, rank, level);
    }
    MasterBuddy(Point point, int rank, int level) : Buddy(MASTER, point, rank, level) {}
    void start() override;
    bool death() override;

    int getRestSupportNum() const;
    void addTargetBuddy(Buddy* buddy);
    void supportTargets();    // those who have lost its support get it again

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    bool createShot() override { return false; }

private:
    void settingSupport(Buddy* buddy);

    std::vector<WeakPtr<Buddy>> targets;
};

}
