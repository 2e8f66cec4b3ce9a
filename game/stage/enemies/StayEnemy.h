#pragma once

#include "game/stage/enemies/NormalEnemy.h"

namespace kirzo {

// Sits in the way, among the blocks. He is tougher than those who run.
class StayEnemy : public NormalEnemy {
public:
    static Ptr<StayEnemy> create(int level, Point position);    // null if there is no such level

    void update(float dt) override;
    bool hitIfCollided(Object* other) override;
    bool death(bool withEffect) override;

protected:
    void setAnimation(int kind) override;
    void setDamageAnimation() override {}    // he shows pain only when he dies
    void settingDeathEffect() override;

private:
    bool diedAtOnce = false;    // killed by a touch, with hit points left
};

}
