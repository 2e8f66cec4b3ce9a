#pragma once

#include "engine/Touch.h"

namespace engine {

class Node;

// Anything that takes touches, from the dispatcher or from an owner that passes its own touches on.
class TouchHandler {
public:
    virtual ~TouchHandler();    // also ends its registration
    virtual bool onTouchBegan(Touch* touch, TouchEvent* event) { return false; }    // true claims the touch
    virtual void onTouchMoved(Touch* touch, TouchEvent* event) {}
    virtual void onTouchEnded(Touch* touch, TouchEvent* event) {}
    virtual void onTouchCancelled(Touch* touch, TouchEvent* event) {}
    virtual Node* touchNode() = 0;    // no touches while it or an ancestor is hidden
};

}
