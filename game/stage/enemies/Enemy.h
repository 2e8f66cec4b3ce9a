#pragma once

#include "game/stage/Object.h"

namespace kirzo {

class Beam;
class Cannon;
class Raygun;
class Thunderbolt;
class Weapon;

enum class EnemyType {
    ordinary = 0,    // also the bullets of bosses
    bomb = 1,        // takes its whole wave with it
    boss = 2,
    stay = 4,
    block = 6,
    killer = 8,
};

// The profile of an enemy or boss.
struct EnemyProfData {
    int level, hp, bonusItems, score;
};

// Anything that tries to stop the party. It comes down the screen, can be hit once in sight, and is out of
// play two seconds after it has died or got past. Its owner updates it, handles its death and removes it.
class Enemy : public Object {
public:
    Enemy() { objectType = ObjectType::enemy; }
    void init(Point position, int hp, int enemyNo, int score);
    void update(float dt) override;
    void pause() override;    // also ends the white flash of a hit

    EnemyType getEnemyType() const { return enemyType; }
    int getEnemyNo() const { return enemyNo; }    // level, or number of the boss
    int getHp() const { return hp; }
    int getScore() const { return score; }
    bool isDead() const { return dead; }
    virtual bool isOutRun() const { return getPositionY() < outRunY; }    // it has got past
    bool isItemDropped() const { return itemDropped; }
    void setItemDropped() { itemDropped = true; }
    void setSpeedRate(float rate) { speedRate = rate; }    // times the party's speed

    bool countsForCombo = true;
    bool isPunchReserved = false;    // a rocket fist is on its way; others choose another target

    // What each kind of hit does to the enemy
    void hasHit(Object* other) override;
    virtual void hitToBeam(Beam* beam);
    virtual void hitToCannon(const Cannon* leader);
    virtual void hitToBuddy(const Cannon* buddy);
    virtual void hitToRaygun(const Raygun* raygun);
    virtual void hitToWeapon(Weapon* weapon);
    virtual void attackFromThunder(Thunderbolt* bolt);
    virtual void attackFromPunch(int power) { damage(power); }
    virtual void hitToPunch() {}    // a rocket fist has chosen it

    // True if this kills it.
    virtual bool damage(int points);
    virtual bool death(bool withEffect);    // only if it is in sight
    virtual void explosion();               // wherever it is

protected:
    using Object::hitToBeam;
    virtual int calcDamageForWeapon(const Weapon* weapon) const;
    virtual void move(float dt);
    float calcMoveSpeed() const;    // downwards, points a second
    bool isInSight() const { return inSight; }

    virtual void settingDeathEffect();
    virtual void deathEffect();
    void clearForDeathEffect();    // hides the figure and ends its effects
    void settingThunderEffect();
    void whiteOut();    // the flash of a hit
    void setWhite(bool on);

    EnemyType enemyType = EnemyType::ordinary;
    int enemyNo = 0, hp = 0, maxHp = 0, score = 0;
    static constexpr float usualSpeedRate = 1.9f;    // times the party's speed
    float speedRate = usualSpeedRate;
    float outRunY = 0;                                      // below it the enemy has got past
    float deathTime = 0;                                    // seconds since it died or got past
    ZTSpriteCluster *body = nullptr, *effects = nullptr;    // the figure, and what flashes in front of it

private:
    void poison(const Beam* beam);
    void sufferPoison(float dt);
    void fadeFlash(float dt);

    bool dead = false, itemDropped = false, inSight = false;
    float flashTime = -1;    // seconds since the last flash began; below 0: it is over
    int poisonDamage = 0;    // repeated until it dies; 0: not poisoned
    float poisonTime = 0;
};

}
