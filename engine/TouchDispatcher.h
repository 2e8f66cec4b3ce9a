#pragma once

#include "engine/TouchHandler.h"

#include <cstdint>
#include <vector>

namespace engine {

// Asks its handlers one by one, the lowest priority number first, among equals the one registered last. It
// owns none. A handler that claims a touch gets the rest of it, up to its end or to onTouchCancelled() when
// the handler is removed or falls asleep before; if it swallows as well, nobody after it is asked.
class TouchDispatcher {
public:
    static TouchDispatcher& shared();

    void add(TouchHandler* handler, int priority, bool swallows);    // once; a second call changes the place
    void remove(TouchHandler* handler);
    bool has(const TouchHandler* handler) const;
    void setEnabled(bool enabled) { this->enabled = enabled; }    // off: no new touches
    void forgetTouches();    // those in progress are cancelled; their ends will not come

    // A layer that leaves the scene keeps its priority for the day it comes back; its place among equals
    // too, unless it comes back as the last registered.
    void sleep(TouchHandler* handler);
    bool wake(TouchHandler* handler, bool asLast);    // false when it was never registered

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
    };
    struct Finger {
        int finger;
        Ptr<Touch> touch;
        std::vector<TouchHandler*> claimers;
    };
    Entry* find(const TouchHandler* handler);
    Finger* find(int finger);
    void cancelClaims(TouchHandler* handler);
    int lowestFreeId() const;

    std::vector<Entry> entries;    // in the order of asking
    std::vector<Finger> fingers;
    uint64_t registrations = 0;
    bool enabled = true;
};

}
