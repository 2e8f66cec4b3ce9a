#pragma once

#include "game/stage/enemies/Enemy.h"

namespace kirzo {

class MechaBuddy;

// Enemies who come together: a wave, a row of blocks, a boss with himself. It updates them, pays out when one dies,
// and hands hits, thunder and punches on to them.
class NuisanceGroup : public ZTSpriteCluster {
public:
    void update(float dt) override;                                // by its owner
    bool isCleared() const { return cleared || isFinished(); }     // nobody is left to fight
    bool isFinished() const { return getChildrenCount() == 0; }    // to be removed

    virtual bool checkCollision(Object* other);       // up to the first hit
    virtual void checkCollisionAll(Object* other);    // every enemy
    virtual bool attackThunder(Thunderbolt* bolt);
    virtual bool attackPunch(MechaBuddy* mecha);

    void death(bool lowerOnly);    // of all; or of those who have come some way down
    void explosion();              // of all, even above the screen
    static bool isInReach(const Enemy* enemy, const MechaBuddy* mecha);

protected:
    virtual void createBonus(Enemy* enemy) = 0;    // and marks it as paid
    virtual void addScore(Enemy* enemy);
    bool inspectionEnemy(Enemy* enemy);        // true when its death has been settled
    void addEnemy(const Ptr<Enemy>& enemy);    // lower ones in front

    static bool canAttackThunder(const Enemy* enemy, float range);
    static void makeThunder(Enemy* enemy, Thunderbolt* bolt, Point point);
    static bool hasManyFists(const MechaBuddy* mecha);    // strikes all in reach, not one

private:
    bool cleared = false;
};

}
