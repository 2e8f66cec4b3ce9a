/*
 * Declares the rank 6 mecha, which inherits punch and its left or right flag but brings its own
 * rig and tables.
 */
#pragma once

#include "game/anim/buddy/MechaBuddyAnimation.h"

namespace kirzo {

// The mecha buddy of rank 6.
class MechaBuddyRare6Animation : public MechaBuddyAnimation {
public:
    static Ptr<MechaBuddyRare6Animation> create() {
        return createIn<MechaBuddyRare6Animation>(BUDDY_ANIME_STATE::none);
    }
    void initAnimation();

protected:
    void setRunAnimation() override;
    void setShotAnimation() override;
};

}
