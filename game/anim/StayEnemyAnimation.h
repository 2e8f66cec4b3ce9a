#pragma once

#include "game/anim/EnemyAnimationCluster.h"

namespace kirzo {

// An enemy who sits in the way; one body for all kinds. Once hit, he stays hurt.
class StayEnemyAnimation : public EnemyAnimationCluster {
public:
    // Kinds 1 to 9.
    static Ptr<StayEnemyAnimation> create(int kind) { return createFrom<StayEnemyAnimation>(kind); }
    void initAnimation(int kind);

protected:
    void resetAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;
};

}
