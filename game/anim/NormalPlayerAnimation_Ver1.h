/*
 * Declares the look made at evolution 0; create takes no argument here because the base class has
 * already made the choice.
 */
#pragma once

#include "game/anim/NormalPlayerAnimation.h"

namespace kirzo {

// The normal hero as he starts out.
class NormalPlayerAnimation_Ver1 : public NormalPlayerAnimation {
public:
    static Ptr<NormalPlayerAnimation_Ver1> create() { return make<NormalPlayerAnimation_Ver1>(); }

protected:
    void initAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
};

}
