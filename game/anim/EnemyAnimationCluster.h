#pragma once

#include "game/anim/GameObjectAnimationCluster.h"

namespace kirzo {

enum class ENEMY_ANIME_STATE { attack, damage, wait, back, shot, none };

// The base of enemies and bosses.
class EnemyAnimationCluster : public GameObjectAnimationCluster {
public:
    // Does nothing if this state is already shown.
    virtual void setAnimation(ENEMY_ANIME_STATE state);
    ENEMY_ANIME_STATE getState() const { return state; }

    void setFunc(const Callback& damageFinished) { this->damageFinished = damageFinished; }
    virtual void finishDamageAnimation() { damageFinished(); }

protected:
    virtual void setAttackAnimation() {}
    virtual void setDamageAnimation() {}

    ENEMY_ANIME_STATE state = ENEMY_ANIME_STATE::none;

private:
    Callback damageFinished;
};

}
