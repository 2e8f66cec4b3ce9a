#pragma once

#include "game/stage/enemies/Enemy.h"

namespace kirzo {

// A block on the ground. It stops whoever runs into it; shots fly over it.
class Block : public Enemy {
public:
    static Ptr<Block> create(Point point, int number);    // null for a negative one
    static Action createBlockAnimation();                 // it shines, endless

    void hasHit(Object* other) override;
    void hitToBeam(Beam* beam) override {}
    void hitToPunch() override { isPunchReserved = true; }

protected:
    void init(Point point, int number, const Action& animation);
    void deathEffect() override;
    void move(float dt) override;
};

// One that the raid robot throws.
class RaidBlock : public Block {
public:
    static Ptr<RaidBlock> create(Point point, int number);
};

}
