#pragma once

#include "engine/TouchHandler.h"

#include <cstdint>
#include <vector>

namespace engine {

// Offers each touch to its handlers in turn: lowest priority number first, among equals the last registered.
// It doesn't own them. A handler that claims a touch also gets its moves and its end, or onTouchCancelled()
// if it is removed or put to sleep first. If it swallows touches, no later handler is asked.
class TouchDispatcher {
public:
    static TouchDispatcher& shared();

    void add(TouchHandler* handler, int priority, bool swallows);    // adding a handler again moves it
    void remove(TouchHandler* handler);
    bool has(const TouchHandler* handler) const;
    void forgetTouches();         // cancels those in progress, as their ends won't be reported
    void step(double seconds);    // called by the director
    // For buttons and the like. A mouse's wheel presses nothing. Nor does the second half of a double click if
    // the handler has only just come into sight there: it was meant for what was there before.
    bool canPress(const Touch* touch, const TouchHandler* handler) const;

    // A layer that leaves the scene sleeps: it keeps its priority until it comes back, and also its place
    // among equals, unless it wakes as the last registered.
    void sleep(TouchHandler* handler);
    bool wake(TouchHandler* handler, bool asLast);    // false if it isn't registered

    void began(int finger, Point location);
    void moved(int finger, Point location);
    void ended(int finger, Point location, bool cancelled = false);

private:
    TouchDispatcher() = default;
    struct Entry {
        TouchHandler* handler;
        int priority;
        bool swallows, asleep;
        uint64_t registration;
        bool wasThere = false;    // in sight when the player last tapped

        bool isInSight() const;
    };
    struct Finger {
        int finger;
        Ptr<Touch> touch;
        double pressedAt;    // seconds
        std::vector<TouchHandler*> claimers;
    };
    struct Tap {
        Point place;
        double pressedAt = -1;
        uint64_t taker = 0;    // its registration; 0: nobody took it
    };
    Entry* find(const TouchHandler* handler);
    Finger* find(int finger);
    void cancelClaims(TouchHandler* handler);
    void noteTap(const Finger& finger);
    bool isTooNew(const TouchHandler* handler, Point location) const;
    int lowestFreeId() const;

    std::vector<Entry> entries;    // in the order they are asked
    std::vector<Finger> fingers;
    Tap lastTap;
    uint64_t registrations = 0;
    double time = 0;    // seconds; short for slow frames, which mustn't keep a double click apart
};

}
