#pragma once

#include "game/anim/buddy/NormalBuddyLowerAnimation.h"
#include "game/stage/weapons/Weapon.h"

namespace kirzo {

// The katana buddy of rank 6, whose sword hits by itself.
class NormalBuddyRank6Animation : public NormalBuddyLowerAnimation {
public:
    static Ptr<NormalBuddyRank6Animation> create() {
        return createIn<NormalBuddyRank6Animation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

    bool doSwordAttack() const;    // while the ring flashes
    Ptr<Weapon> ktn1;              // the sword: its owner gives it power and asks it for hits

protected:
    void setShotAnimation() override;
};

}
