#pragma once

#include "engine/Ref.h"
#include "engine/Types.h"

#include <memory>
#include <vector>

namespace engine {

class Node;

// A finger on the screen. Ids are the lowest free numbers: the first finger has 0, also the next one once it is up.
class Touch : public Ref {
public:
    int getId() const { return id; }
    Point getLocation() const { return location; }    // on the design screen
    Point getPreviousLocation() const { return previous; }
    Point getStartLocation() const { return start; }

    static Ptr<Touch> create(int id, Point location);    // for owners that pass touches on by hand

private:
    friend class TouchDispatcher;
    int id = 0;
    Point location, previous, start;
};

// When a touch was delivered; handlers seldom look at it.
struct TouchEvent {
    double time = 0;
};

class TouchHandler {
public:
    virtual ~TouchHandler();    // also ends its registration
    virtual bool onTouchBegan(Touch* touch, TouchEvent* event) { return false; }    // true claims the touch
    virtual void onTouchMoved(Touch* touch, TouchEvent* event) {}
    virtual void onTouchEnded(Touch* touch, TouchEvent* event) {}
    virtual void onTouchCancelled(Touch* touch, TouchEvent* event) {}
    virtual Node* touchNode() = 0;    // a hidden one, or one with a hidden ancestor, is not asked
};

// Asks its handlers one by one, the lowest priority number first, among equals the one registered last. It owns none.
class TouchDispatcher {
public:
    static TouchDispatcher& shared();

    void add(TouchHandler* handler, int priority, bool swallows);    // once; a second call changes the place
    void remove(TouchHandler* handler);
    bool has(const TouchHandler* handler) const;
    void setEnabled(bool enabled) { this->enabled = enabled; }
    void forgetTouches();    // clears the record of touches in progress

    void began(int finger, Point location);
    void moved(int finger, Point location);
    void ended(int finger, Point location, bool cancelled = false);

private:
    TouchDispatcher() = default;
    struct Entry {
        TouchHandler* handler;
        int priority;
        bool swallows;
        uint64_t order;
    };
    struct Finger {
        int finger;
        Ptr<Touch> touch;
        std::vector<TouchHandler*> claimers;
    };
    std::vector<Entry> entries;
    std::vector<Finger> fingers;
    uint64_t registrations = 0;
    bool enabled = true;
};

}
