#pragma once

#include "engine/Ref.h"
#include "engine/Types.h"

namespace engine {

// A finger on the screen. Its id is the lowest free number: 0 for the first finger, and again for the next
// one once the first is lifted.
class Touch : public Ref {
public:
    int getId() const { return id; }
    Point getLocation() const { return location; }    // on the design screen
    Point getPreviousLocation() const { return previous; }
    Point getStartLocation() const { return start; }

    static Ptr<Touch> create(int id, Point location);    // for owners that pass touches on themselves
    void moveTo(Point location);

private:
    int id = 0;
    Point location, previous, start;
};

// When a touch was delivered; handlers seldom need it.
struct TouchEvent {
    double time = 0;
};

}
