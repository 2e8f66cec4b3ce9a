#pragma once

#include "engine/Types.h"

namespace device {

// The mouse as the phone feels it: its button is the first finger, its wheel a second one that draws a list along. Places
// are pixels of the phone.
class Mouse {
public:
    static constexpr int fingers = 2;    // 0 and 1; the player's own are counted from here on
    void press(engine::Point place);
    void moveTo(engine::Point place);
    void release();
    void turnWheel(engine::Point place, float notches);
    void everyFrame();
    void leave();    // whatever touches is no tap

private:
    void liftWheel();

    engine::Point finger, wheel;
    float wayLeft = 0;    // pixels that the wheel's finger still has to go
    bool pressed = false, wheeling = false;
};

}
