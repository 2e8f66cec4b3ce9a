#pragma once

#include "engine/Ref.h"
#include "engine/Types.h"

namespace engine {

// A finger on the screen. Ids are the lowest free numbers: the first finger has 0, also the next one once it
// is up.
class Touch : public Ref {
public:
    int getId() const { return id; }
    Point getLocation() const { return location; }    // on the design screen
    Point getPreviousLocation() const { return previous; }
    Point getStartLocation() const { return start; }

    static Ptr<Touch> create(int id, Point location);    // for owners that pass touches on by hand
    void moveTo(Point location);

private:
    int id = 0;
    Point location, previous, start;
};

// When a touch was delivered; handlers seldom look at it.
struct TouchEvent {
    double time = 0;
};

}
