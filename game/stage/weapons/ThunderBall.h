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
    void crackle();
    Action picture() const;

    int power = 0, grade = 1, costume = 0;
    float timer = 0;    // seconds
    ZTSpriteCluster* effect = nullptr;
};

}
