#pragma once

#include "game/stage/Object.h"

namespace kirzo {

// Lies on the ground, and the course carries it down the screen. It moves by itself.
class CarryObject : public Object {
public:
    CarryObject() { scheduleUpdate(); }
    void update(float dt) override { pass(dt); }
    virtual bool pass(float dt);    // true once it is below the screen

    bool isPassed = false;    // below the screen or used up: to be removed
};

}
