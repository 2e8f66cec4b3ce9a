/*
 * Turns mouse input into touches for the director. The two fingers are never down together: a
 * press lifts the wheel's finger first, and the wheel is ignored while the button is held. Turning
 * the wheel only adds to the way left, which everyFrame then works off.
 */
#include "device/Mouse.h"

#include "engine/Director.h"
#include "engine/Touch.h"

#include <cmath>
#include <utility>

namespace device {

using engine::wheelFinger;

namespace {

constexpr int buttonFinger = 0;
constexpr float notchWay = 120;       // design points for each notch of the wheel
constexpr float wayInFrame = 0.25;    // share of the remaining way
constexpr float shortestWay = 1;      // pixels

engine::Director& director() { return engine::Director::shared(); }

}

void Mouse::press(engine::Point place) {
    liftWheel();
    pressed = true;
    director().touchBegan(buttonFinger, finger = place);
}

void Mouse::moveTo(engine::Point place) {
    if (pressed) director().touchMoved(buttonFinger, finger = place);
}

void Mouse::release() {
    // After leave() this does nothing, as the touch is already cancelled.
    if (std::exchange(pressed, false)) director().touchEnded(buttonFinger, finger);
}

void Mouse::turnWheel(engine::Point place, float notches) {
    if (pressed) return;
    if (!std::exchange(wheeling, true)) director().touchBegan(wheelFinger, wheel = place);
    // Turns add up, and opposite ones cancel out.
    wayLeft += notches * notchWay * director().getPixelsPerPoint();
}

void Mouse::everyFrame() {
    if (!wheeling) return;
    // At one pixel per point, a notch moves the finger by 30, then 22.5 pixels, and so on. The
    // last pixel or less is taken whole, so that wayLeft reaches exactly 0 and the finger is
    // lifted.
    const float step = std::abs(wayLeft) > shortestWay ? wayLeft * wayInFrame : wayLeft;
    wayLeft -= step;
    wheel.y += step;
    director().touchMoved(wheelFinger, wheel);
    if (wayLeft == 0) liftWheel();
}

// Cancelled, so that it neither taps nor flings the list.
void Mouse::liftWheel() {
    wayLeft = 0;
    if (std::exchange(wheeling, false)) director().touchCancelled(wheelFinger, wheel);
}

void Mouse::leave() {
    liftWheel();
    if (std::exchange(pressed, false)) director().touchCancelled(buttonFinger, finger);
}

}
