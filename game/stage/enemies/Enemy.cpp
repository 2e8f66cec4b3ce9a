/*
 * Drives the life of an enemy from its entry at the top of the screen to its removal from play.
 * Each update fades the hit flash, then either runs the clock of a dead or passed enemy or moves a
 * living one, checks whether it has come into sight and deals poison damage. hasHit sorts hits by
 * the type of the other object, and they end in damage, which calls death once the hit points are
 * gone. Subclasses change single steps through the virtual methods, so the order inside update,
 * damage and death is what they build on.
 */
#include "game/stage/enemies/Enemy.h"

#include "game/phone/SoundManager.h"
#include "game/stage/DebugSwitches.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/party/Player.h"
#include "game/stage/weapons/Beam.h"
#include "game/stage/weapons/Raygun.h"
#include "game/stage/weapons/Thunderbolt.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float sightY = 910;
constexpr float smallestRadius = 60, radiusOfWidth = 0.4f;
constexpr float speedWithoutStage = 342;    // points a second, on screens outside a run
constexpr float secondsInPlay = 2;          // after death
constexpr float flashSeconds = 0.1f, flashPause = 0.1f;
constexpr float poisonSeconds = 0.25f;    // between two doses of damage
constexpr Color3 poisonedColor{204, 100, 255};

}

void Enemy::init(Point position, int hp, int enemyNo, int score) {
    setPosition(position);
    this->hp = maxHp = hp;
    this->enemyNo = enemyNo;
    this->score = score;

    const auto front = ZTSpriteCluster::create(), figure = ZTSpriteCluster::create();
    front->ignoreParentStatus = true;
    front->setAnchorPoint(0.5, 0.5);
    addChild(front, -9);
    addChild(figure, -10);
    effects = front;
    body = figure;

    isCollisionOn = false;
    // A figure 200 wide gets a radius of 80 and counts as past at -160; one 100 wide would get 40
    // and is raised to 60.
    hitRadius = std::max(getContentSize().width * radiusOfWidth, smallestRadius);
    outRunY = -2 * hitRadius;
}

void Enemy::update(float dt) {
    fadeFlash(dt);
    // A dead or passed enemy no longer moves or suffers poison; only its clock runs, and after two
    // seconds it becomes inactive.
    if (dead || isOutRun()) {
        deathTime += dt;
        if (deathTime >= secondsInPlay) isActive = isCollisionOn = false;
        return;
    }
    move(dt);
    // Collisions start here, at the same moment as death becomes possible, and this happens once.
    if (!inSight && getPositionY() <= sightY) inSight = isCollisionOn = true;
    sufferPoison(dt);
}

float Enemy::calcMoveSpeed() const {
    // At a party speed of 30 and the usual rate of 1.9 this gives 570 points a second.
    return (gameObjectManager ? gameObjectManager->getPlayerMoveSpeed() * 10 : speedWithoutStage) * speedRate;
}

void Enemy::move(float dt) { setPositionY(getPositionY() - calcMoveSpeed() * dt); }

void Enemy::hasHit(Object* other) {
    switch (other->getObjectType()) {
    case ObjectType::beam: return hitToBeam(static_cast<Beam*>(other));
    case ObjectType::raygun: return hitToRaygun(static_cast<Raygun*>(other));
    case ObjectType::leader: return hitToCannon(static_cast<Cannon*>(other));
    case ObjectType::buddy: return hitToBuddy(static_cast<Cannon*>(other));
    case ObjectType::otherWeapon: return hitToWeapon(static_cast<Weapon*>(other));
    default: return;
    }
}

void Enemy::hitToBeam(Beam* beam) {
    damage(calcDamageForWeapon(beam));
    // A killed enemy must not be poisoned or flash, as its death effect is already running.
    if (dead) return;
    if (beam->attribute == SPLUSH) poison(beam);
    if (beam->attribute == THUNDER) settingThunderEffect();
    whiteOut();
    playSoundEffect(g_SEName_ene_damage);
}

void Enemy::hitToWeapon(Weapon* weapon) {
    damage(calcDamageForWeapon(weapon));
    if (dead) return;
    whiteOut();
    playSoundEffect(g_SEName_ene_damage);
}

// Takes the power as it is, past any override of calcDamageForWeapon, and without flash or hit
// sound.
void Enemy::hitToRaygun(const Raygun* raygun) { damage(raygun->getPower()); }

void Enemy::hitToCannon(const Cannon* leader) {
    if ((leader->isUnrivaled() && !leader->isRaygun()) || g_d_flg_hitAndKill) death(true);
}

void Enemy::hitToBuddy(const Cannon* buddy) {
    if (!buddy->isRaygun()) death(true);
}

void Enemy::attackFromThunder(Thunderbolt* bolt) {
    damage(calcDamageForWeapon(bolt));
    settingThunderEffect();
}

int Enemy::calcDamageForWeapon(const Weapon* weapon) const { return weapon->power; }

bool Enemy::damage(int points) {
    if (dead) return false;
    // Stops at 0: 8 points against 5 leave 0. Out of sight death refuses, so the enemy lives on
    // with 0 until the next damage in sight.
    hp = hp > points ? hp - points : 0;
    return hp == 0 && death(true);
}

bool Enemy::death(bool withEffect) {
    if (dead || !inSight) return false;
    dead = true;
    isCollisionOn = false;
    // Without an effect the clock starts at its end, so the next update makes the enemy inactive
    // at once.
    if (withEffect) settingDeathEffect();
    else deathTime = secondsInPlay;
    return true;
}

void Enemy::explosion() {
    // death refuses an enemy that isn't in sight, so this has to come first.
    inSight = true;
    death(true);
}

void Enemy::settingDeathEffect() {
    deathTime = 0;
    deathEffect();
}

void Enemy::deathEffect() {
    // Must come before the new effect, which goes into the same node that this call empties.
    clearForDeathEffect();
    EffectFactory::createNormalEnemyDeathEffect(effects, 0);
    playSoundEffect(g_SEName_ene_death);
}

void Enemy::clearForDeathEffect() {
    body->setVisible(false);
    setOpacity(0);
    effects->stopAction();
    effects->removeAllChildren();
}

void Enemy::settingThunderEffect() {
    EffectFactory::createShock(effects, body->getPosition(), 0);
    playSoundEffect(g_SEName_shot_thunder);
}

// Only the first poison shot counts: it slows the enemy, and its damage repeats until he dies. Enemies on
// their way down are slowed from the usual speed, whatever their own was.
void Enemy::poison(const Beam* beam) {
    if (poisonDamage || beam->poisonLevel < 1) return;
    if (speedRate > 0) speedRate = usualSpeedRate;
    // At level 2 an enemy on its way down drops from 1.9 to 0.95 times the party's speed.
    speedRate /= float(beam->poisonLevel);
    poisonDamage = calcDamageForWeapon(beam);
    EffectFactory::createPoison(effects, body->getPosition(), 0);
    playSoundEffect(g_SEName_shot_splush);
}

void Enemy::sufferPoison(float dt) {
    if (!poisonDamage) return;
    poisonTime += dt;
    if (poisonTime < poisonSeconds) return;
    // Time beyond the quarter second is dropped: with a dt of 0.1 a dose comes every 0.3 seconds.
    poisonTime = 0;
    damage(poisonDamage);
}

void Enemy::whiteOut() {
    // A hit during a flash or the pause after it starts no new one, so steady fire blinks instead
    // of staying white.
    if (flashTime >= 0) return;
    flashTime = 0;
    setWhite(true);
}

void Enemy::setWhite(bool on) { setShader(on ? "kWhitenProgram" : defaultShaderKey); }

void Enemy::pause() {
    // A whole flash length ends the white, however recently it began.
    fadeFlash(flashSeconds);
    Object::pause();
}

void Enemy::fadeFlash(float dt) {
    if (flashTime < 0) return;
    const bool wasWhite = flashTime < flashSeconds;
    flashTime += dt;
    // True only in the step that crosses the limit, so the shader is reset once per flash. The
    // poison colour is set here too, after the white has gone.
    if (wasWhite && flashTime >= flashSeconds) {
        setWhite(false);
        if (poisonDamage) setColor(poisonedColor);
    }
    if (flashTime >= flashSeconds + flashPause) flashTime = -1;
}

}
