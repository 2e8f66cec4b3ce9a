#pragma once

#include "game/stage/Object.h"

namespace kirzo {

// Something on the ground, which the course carries down the screen. It updates itself.
class CarryObject : public Object {
public:
    CarryObject() { scheduleUpdate(); }
    void update(float dt) override { pass(dt); }
    virtual bool pass(float dt);    // true once it is below the screen

    bool isPassed = false;    // below the screen or used up, so it can be removed
};

}
