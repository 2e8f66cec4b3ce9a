#pragma once

#include "engine/Types.h"

namespace device {

// The mouse as the phone feels it: its button is the first finger, its wheel another one that drags lists.
// Places are in pixels of the phone.
class Mouse {
public:
    static constexpr int fingers = 1;    // number 0; the player's real fingers follow
    void press(engine::Point place);
    void moveTo(engine::Point place);
    void release();
    void turnWheel(engine::Point place, float notches);
    void everyFrame();
    void leave();    // cancels all touches, so that none counts as a tap

private:
    void liftWheel();

    engine::Point finger, wheel;
    float wayLeft = 0;    // pixels that the wheel's finger still has to go
    bool pressed = false, wheeling = false;
};

}
