#pragma once

#include "game/anim/EnemyAnimationCluster.h"

namespace kirzo {

// The base of all bosses. They begin by waiting.
class BossAnimationCluster : public EnemyAnimationCluster {
public:
    // Bosses 1 to 6, the metal boss 7, the final ogre 8 and the raid bosses 101 to 110. Null for any other.
    static Ptr<BossAnimationCluster> create(int bossId, const Callback& damageFinished);

    // "none" stops the boss in its rest pose; from there it can take on any state, even the previous one.
    void setAnimation(ENEMY_ANIME_STATE state) override;

protected:
    virtual void setWaitAnimation() {}
    virtual void setBackAnimation() {}
    virtual void setShotAnimation() {}
};

}
