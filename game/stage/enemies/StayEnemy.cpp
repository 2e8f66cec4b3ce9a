/*
 * Builds an enemy from the table row of his level and gives him two ways to die. death() notes
 * whether hit points were left, and settingDeathEffect() goes by that: the usual effect at once,
 * or a negative deathTime that puts the burst off by 0.28 s. update() then sets off the delayed
 * burst.
 */
#include "game/stage/enemies/StayEnemy.h"

#include "game/anim/StayEnemyAnimation.h"

namespace kirzo {

namespace {

constexpr EnemyProfData stayProfiles[] = {
    // level, hit points, bonus items, score
    {1, 30, 1, 10},    {2, 100, 1, 40},   {3, 275, 1, 90},   {4, 480, 1, 160}, {5, 805, 1, 250},
    {6, 1200, 1, 360}, {7, 2250, 1, 490}, {8, 4000, 1, 640}, {0, 0, 0, 0},    // level 9 dies from any hit
};

constexpr float speedOfGround = 1.5f;
constexpr float secondsToBurst = 0.28f;

}

Ptr<StayEnemy> StayEnemy::create(int level, Point position) {
    // The table's length is the limit, so levels 1 to 9 pass and 0 or 10 give null.
    if (level < 1 || level > int(std::size(stayProfiles))) return nullptr;
    const EnemyProfData& profile = stayProfiles[level - 1];
    auto enemy = make<StayEnemy>();
    enemy->init(position, profile.hp, profile.level, profile.score);
    enemy->speedRate = speedOfGround;
    enemy->enemyType = EnemyType::stay;
    // Takes the argument, not profile.level, which is 0 in the ninth row.
    enemy->setAnimation(level);
    return enemy;
}

void StayEnemy::setAnimation(int kind) { showFigure(StayEnemyAnimation::create(kind)); }

// Beams check for the hit themselves.
bool StayEnemy::hitIfCollided(Object* other) {
    return other->getObjectType() != ObjectType::beam && NormalEnemy::hitIfCollided(other);
}

bool StayEnemy::death(bool withEffect) {
    // Read before the base class's death() runs, so that it tells how the blow found him.
    diedAtOnce = hp > 0;
    if (!NormalEnemy::death(withEffect)) return false;
    animation->setAnimation(ENEMY_ANIME_STATE::damage);
    return true;
}

void StayEnemy::settingDeathEffect() {
    if (diedAtOnce) NormalEnemy::settingDeathEffect();
    else deathTime = -secondsToBurst;
}

void StayEnemy::update(float dt) {
    // Sampled before the base update, so the burst comes only in the frame in which deathTime gets
    // from below zero to zero or more, say from -0.01 to 0.01. Later frames find it no longer
    // negative.
    const bool isHurting = isDead() && deathTime < 0;
    NormalEnemy::update(dt);
    if (isHurting && deathTime >= 0) deathEffect();
}

}
