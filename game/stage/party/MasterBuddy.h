#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

// The master buddy: makes some members shoot harder.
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
    void supportTargets();    // renews its support for those who lost it

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    bool createShot() override { return false; }

private:
    void settingSupport(Buddy* buddy);

    std::vector<WeakPtr<Buddy>> targets;
};

}
