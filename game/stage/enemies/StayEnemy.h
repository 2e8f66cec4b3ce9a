#pragma once

#include "game/stage/enemies/NormalEnemy.h"

namespace kirzo {

// Sits in the way, among the blocks. He is tougher than those who run.
class StayEnemy : public NormalEnemy {
public:
    static Ptr<StayEnemy> create(int level, Point position);
    void init(Point position, int hp, int enemyNo, int score);

    bool hitIfCollided(Object* other) override;
    bool death(bool withEffect) override;

protected:
    void setAnimation(int kind) override;
    void setDamageAnimation() override;
    void settingDeathEffect() override;
    void deathEffect() override;

private:
    bool diedAtOnce = false;    // with hit points left
};

}
