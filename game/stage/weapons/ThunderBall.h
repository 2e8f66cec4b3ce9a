#pragma once

#include "game/stage/Object.h"

namespace kirzo {

class ThunderBuddy;

// What lightning of rank 5 leaves behind: after a second it bursts into three sparks.
class ThunderBall : public Object {
public:
    static Ptr<ThunderBall> create(const ThunderBuddy* owner);    // null below rank 5
    void update(float dt) override;

private:
    Action crackling() const;
    void burst();

    int power = 0, costume = 0;
    float sparkScale = 1, timer = 0;    // seconds
};

}
