/*
 * Makes a bomb carrier with 1 hit point, number 1 and a score of 10.
 */
#include "game/stage/enemies/BomEnemy.h"

namespace kirzo {

Ptr<BomEnemy> BomEnemy::create(Point position) {
    auto enemy = make<BomEnemy>();
    enemy->init(position, 1, 1, 10);
    enemy->enemyType = EnemyType::bomb;
    enemy->setAnimation(bombLevel);
    return enemy;
}

}
