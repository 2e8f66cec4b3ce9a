#pragma once

#include "game/anim/NormalPlayerAnimation.h"

namespace kirzo {

// The normal hero evolved: with a mantle, and a wing to fly on.
class NormalPlayerAnimation_Ver2 : public NormalPlayerAnimation {
public:
    static Ptr<NormalPlayerAnimation_Ver2> create() { return make<NormalPlayerAnimation_Ver2>(); }

protected:
    void initAnimation() override;
    void setRunAnimation() override;
    void setDamageAnimation() override;
    void setFlyingAnimation() override;
    void resetAnimation() override;
};

}
