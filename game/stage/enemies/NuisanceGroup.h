#pragma once

#include "game/stage/enemies/Enemy.h"

namespace kirzo {

class MechaBuddy;

// Enemies who come together: a wave, a row of blocks, a single boss. The group updates them, pays out when
// one dies, and passes on hits, thunder and punches.
class NuisanceGroup : public ZTSpriteCluster {
public:
    void update(float dt) override;                                // called by its owner
    bool isCleared() const { return cleared || isFinished(); }     // nobody is left to fight
    bool isFinished() const { return getChildrenCount() == 0; }    // it can be removed

    virtual bool checkCollision(Object* other);       // stops at the first hit
    virtual void checkCollisionAll(Object* other);    // every enemy
    virtual bool attackThunder(Thunderbolt* bolt);
    virtual bool attackPunch(MechaBuddy* mecha);

    void death(bool lowerOnly);    // lowerOnly: only those some way down the screen
    void explosion();              // of all of them, even above the screen
    static bool isInReach(const Enemy* enemy, const MechaBuddy* mecha);

protected:
    virtual void createBonus(Enemy* enemy) = 0;    // also marks the enemy as paid out
    virtual void addScore(Enemy* enemy);
    bool inspectionEnemy(Enemy* enemy);        // true if it has just died
    void addEnemy(const Ptr<Enemy>& enemy);    // higher ones in front

    static bool canAttackThunder(const Enemy* enemy, float range);
    static void makeThunder(Enemy* enemy, Thunderbolt* bolt, Point point);
    static void shuffle(std::vector<Enemy*>& enemies);
    static bool hasManyFists(const MechaBuddy* mecha);    // they strike all in reach, not just one

private:
    bool cleared = false;
};

}
