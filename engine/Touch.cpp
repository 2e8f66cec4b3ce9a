/*
 * Keeps where a touch is, was before its latest move, and began; at creation all three are the
 * same.
 */
#include "engine/Touch.h"

namespace engine {

Ptr<Touch> Touch::create(int id, Point location, bool isWheel) {
    Ptr<Touch> touch = make<Touch>();
    touch->id = id;
    touch->wheel = isWheel;
    touch->location = touch->previous = touch->start = location;
    return touch;
}

void Touch::moveTo(Point location) {
    previous = this->location;
    this->location = location;
}

}
