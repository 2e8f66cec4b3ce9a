#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"

namespace kirzo {

// The mecha buddy of rank 5.
class MechaBuddyAnimation : public BuddyAnimationCluster {
public:
    static Ptr<MechaBuddyAnimation> create() {
        return createIn<MechaBuddyAnimation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

    bool isLeftShot = false;    // the fist that flies next; every shot changes it

protected:
    void punch(const keyframes::State& both, const keyframes::State& left, const keyframes::State& right);
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
