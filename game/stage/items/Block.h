#pragma once

#include "game/stage/enemies/Enemy.h"

namespace kirzo {

// A block on the ground. Running into it is deadly; shots fly over it.
class Block : public Enemy {
public:
    static Ptr<Block> create(Point point, int number);    // null if the number is negative
    static Action createBlockAnimation();                 // its endless shine

    void hasHit(Object* other) override;
    void hitToBeam(Beam* beam) override {}
    void hitToPunch() override { isPunchReserved = true; }

protected:
    void init(Point point, int number, const Action& animation);
    void deathEffect() override;
    void move(float dt) override;
};

// A block thrown by the raid robot.
class RaidBlock : public Block {
public:
    static Ptr<RaidBlock> create(Point point, int number);
};

}
