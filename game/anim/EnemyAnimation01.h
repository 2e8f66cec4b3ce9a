#pragma once

#include "game/anim/EnemyAnimationCluster.h"

namespace kirzo {

// An enemy who runs toward the party; one body for all kinds.
class EnemyAnimation01 : public EnemyAnimationCluster {
public:
    static Ptr<EnemyAnimation01> create(int kind) { return createFrom<EnemyAnimation01>(kind); }    // 1 to 9
    void initAnimation(int kind);

protected:
    void resetAnimation() override;
    void setAttackAnimation() override;
    void setDamageAnimation() override;

private:
    void endDamage();
};

}
