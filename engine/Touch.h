#pragma once

#include "engine/Ref.h"
#include "engine/Types.h"

namespace engine {

inline constexpr int wheelFinger = -1;    // what the director calls a mouse's wheel

// A finger on the screen. Its id is the lowest free number: 0 for the first finger, and again for the next
// one once the first is lifted.
class Touch : public Ref {
public:
    int getId() const { return id; }
    Point getLocation() const { return location; }    // on the design screen
    Point getPreviousLocation() const { return previous; }
    Point getStartLocation() const { return start; }
    bool isWheel() const { return wheel; }    // it drags lists, but presses no buttons

    // For owners that pass touches on themselves
    static Ptr<Touch> create(int id, Point location, bool isWheel = false);
    void moveTo(Point location);

private:
    int id = 0;
    Point location, previous, start;
    bool wheel = false;
};

// When a touch was delivered; handlers seldom need it.
struct TouchEvent {
    double time = 0;
};

}
