/*
 * Switches an enemy's state: running actions stop and the figure is reset before the new state
 * starts playing.
 */
#include "game/anim/EnemyAnimationCluster.h"

namespace kirzo {

void EnemyAnimationCluster::setAnimation(ENEMY_ANIME_STATE state) {
    if (state == this->state) return;
    stopAction();
    resetAnimation();
    if (state == ENEMY_ANIME_STATE::attack) setAttackAnimation();
    else if (state == ENEMY_ANIME_STATE::damage) setDamageAnimation();
    else return;
    this->state = state;
}

}
