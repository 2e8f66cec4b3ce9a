/*
 * Gives the common enemies their strength, their pain and their health bar. The level picks both a
 * row of the profile table and the figure. For a beam, hitToBeam() lets the base class go first
 * and shows pain only on a survivor. damage() adds the bar at the first hit that leaves him alive,
 * and death() hides it.
 */
#include "game/stage/enemies/NormalEnemy.h"

#include "game/anim/EnemyAnimation01.h"
#include "game/phone/SoundManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"

namespace kirzo {

namespace {

constexpr EnemyProfData profiles[] = {
    // level, hit points, bonus items, score
    {1, 20, 1, 10},  {2, 50, 1, 20},  {3, 110, 1, 30}, {4, 160, 1, 40}, {5, 230, 1, 50},
    {6, 300, 1, 60}, {7, 500, 1, 70}, {8, 800, 1, 80}, {9, 1, 0, 10},    // with the bomb
};

constexpr float painSeconds = 0.5f;

}

EnemyProfData NormalEnemy::getEnemyProfData(int level) {
    // Level 1 is at index 0. A level outside the table gets an empty profile, for which
    // createFrom() returns null.
    return level >= 1 && level <= bombLevel ? profiles[level - 1] : EnemyProfData{};
}

void NormalEnemy::setAnimation(int kind) { showFigure(EnemyAnimation01::create(kind)); }

void NormalEnemy::showFigure(const Ptr<EnemyAnimationCluster>& figure) {
    animation = figure;
    body->addChild(figure);
    effects->setPosition(getContentSize().width / 2, getContentSize().height / 2);
}

void NormalEnemy::update(float dt) {
    Enemy::update(dt);
    if (painTime > 0) painTime -= dt;
}

void NormalEnemy::hitToBeam(Beam* beam) {
    Enemy::hitToBeam(beam);
    if (!isDead()) setDamageAnimation();
}

void NormalEnemy::setDamageAnimation() {
    // Hits at 0, 0.2 and 0.6 seconds show pain at 0 and 0.6. Without the wait, rapid fire would
    // restart the animation at each hit.
    if (painTime > 0) return;
    painTime = painSeconds;
    animation->setAnimation(ENEMY_ANIME_STATE::damage);
}

bool NormalEnemy::damage(int points) {
    if (isDead()) return false;
    const bool dies = Enemy::damage(points);
    if (hp > 0) {
        // An override of createHPGuage() has to go through buildHPGuage(), which sets the hpBar
        // used on the next line.
        if (!hpGuage) createHPGuage();
        // With 30 of 50 points left, the bar stands at 60.
        hpBar->setPercentage(100 * float(hp) / float(maxHp));
    }
    return dies;
}

void NormalEnemy::createHPGuage() { buildHPGuage("enemy_hp_s_bg_01.png", "enemy_hp_s_pb_01.png", {0, -115}); }

void NormalEnemy::buildHPGuage(const char* ground, const char* bar, Point position) {
    const auto guage = ZTSpriteCluster::create();
    guage->ignoreParentStatus = true;
    guage->setPosition(position);
    const auto filling = ProgressBar::create(Sprite::createOrEmpty(bar));
    guage->addChild(Sprite::createOrEmpty(ground));
    guage->addChild(filling);
    addChild(guage);
    hpGuage = guage;
    hpBar = filling;
}

bool NormalEnemy::death(bool withEffect) {
    if (!Enemy::death(withEffect)) return false;
    // There is no bar if the first hit killed him.
    if (hpGuage) hpGuage->setVisible(false);
    return true;
}

void NormalEnemy::deathEffect() {
    if (enemyType != EnemyType::bomb) return Enemy::deathEffect();
    clearForDeathEffect();
    EffectFactory::createBomEnemyDeathEffect(effects, 0);
    playSoundEffect(g_SEName_ene_death);
}

}
