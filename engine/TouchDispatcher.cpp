/*
 * Follows each finger from press to lift: began() asks the entries in order and records who claims
 * the touch, and moved() and ended() then go to these claimers alone. Handlers may add, remove or
 * put to sleep one another during any call, so the loops run over copies or look up the live
 * record again before each call. Every registration gets a new number, which tells a handler added
 * again from its earlier entry. The clock advanced by step() and the last tap let canPress()
 * refuse the second half of a double click.
 */
#include "engine/TouchDispatcher.h"

#include "engine/Director.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// Someone who clicks through several screens does so about three times a second.
constexpr double doubleClickSeconds = 0.3;    // from press to press
constexpr float doubleClickReach = 16;        // points between the places

bool isNear(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y) <= doubleClickReach; }

}

// The derived parts are already gone here, so cancelling a claim reaches only the empty
// onTouchCancelled() of this class, and the cast to Ref yields null.
TouchHandler::~TouchHandler() { TouchDispatcher::shared().remove(this); }

TouchDispatcher& TouchDispatcher::shared() {
    static auto* dispatcher = new TouchDispatcher;    // outlives every handler
    return *dispatcher;
}

// Adding again drops the old entry but, unlike remove(), leaves claimed touches alone. The new
// entry goes before the first one of equal or higher priority: a 5 added to 0, 5, 5 comes second.
// Numbers start at 1, which leaves 0 for a tap that nobody took.
void TouchDispatcher::add(TouchHandler* handler, int priority, bool swallows) {
    std::erase_if(entries, [&](const Entry& entry) { return entry.handler == handler; });
    auto place = std::find_if(entries.begin(), entries.end(),
                              [&](const Entry& entry) { return entry.priority >= priority; });
    entries.insert(place, {handler, priority, swallows, false, ++registrations});
}

void TouchDispatcher::remove(TouchHandler* handler) {
    // The entry goes first, so that has() is already false when the handler hears of the cancelled
    // touch.
    std::erase_if(entries, [&](const Entry& entry) { return entry.handler == handler; });
    cancelClaims(handler);
}

bool TouchDispatcher::has(const TouchHandler* handler) const {
    return std::any_of(entries.begin(), entries.end(),
                       [&](const Entry& entry) { return entry.handler == handler && !entry.asleep; });
}

void TouchDispatcher::sleep(TouchHandler* handler) {
    if (Entry* entry = find(handler)) entry->asleep = true;
    cancelClaims(handler);
}

bool TouchDispatcher::wake(TouchHandler* handler, bool asLast) {
    Entry* entry = find(handler);
    if (!entry) return false;
    // Adding again gives a new registration number and a place before its equals. A handler that
    // is awake keeps its place even with asLast.
    if (entry->asleep && asLast) add(handler, entry->priority, entry->swallows);
    else entry->asleep = false;
    return true;
}

void TouchDispatcher::began(int finger, Point location) {
    if (Finger* lost = find(finger)) ended(finger, lost->touch->getLocation(), true);    // its end never came

    Ptr<Touch> touch = Touch::create(lowestFreeId(), location, finger == wheelFinger);
    // Recorded before anyone is asked, so that calls made by the handlers already find this
    // finger.
    fingers.push_back({finger, touch, time, {}});
    TouchEvent event{Director::shared().getTime()};
    const std::vector<Entry> asked = entries;    // the calls may add and remove handlers
    for (const Entry& entry : asked) {
        const Entry* present = find(entry.handler);
        // Passes over handlers removed since the copy was made, and those added again, whose
        // number has changed.
        if (!present || present->registration != entry.registration) continue;
        // Keeps a handler that is a Ref alive through its own call, even if the call drops the
        // last other reference. For others this is null.
        Ptr<Ref> keep(dynamic_cast<Ref*>(entry.handler));
        if (!present->isInSight()) continue;
        if (!entry.handler->onTouchBegan(touch, &event)) continue;
        Finger* record = find(finger);
        // A claim counts only if the finger is still recorded and the handler is still registered
        // and awake; otherwise it is cancelled at once, so that the handler isn't left waiting for
        // an end.
        if (record && has(entry.handler)) record->claimers.push_back(entry.handler);
        else entry.handler->onTouchCancelled(touch, &event);    // it was removed during its own call
        if (entry.swallows) return;
    }
}

void TouchDispatcher::moved(int finger, Point location) {
    Finger* record = find(finger);
    if (!record) return;
    Ptr<Touch> touch = record->touch;
    touch->moveTo(location);
    TouchEvent event{Director::shared().getTime()};
    const std::vector<TouchHandler*> claimers = record->claimers;
    for (TouchHandler* claimer : claimers) {
        // An earlier claimer's call may have removed this one or changed the list of fingers,
        // which makes old pointers into it invalid.
        record = find(finger);
        if (!record || !std::count(record->claimers.begin(), record->claimers.end(), claimer)) continue;
        Ptr<Ref> keep(dynamic_cast<Ref*>(claimer));
        claimer->onTouchMoved(touch, &event);
    }
}

void TouchDispatcher::ended(int finger, Point location, bool cancelled) {
    Finger* record = find(finger);
    if (!record) return;
    Ptr<Touch> touch = record->touch;
    touch->moveTo(location);
    // Must come before the claimers are told: their calls may change the screen, and the tap has
    // to record what was in sight before that. The loop below also empties the claimers that
    // noteTap() reads.
    if (!cancelled) noteTap(*record);
    TouchEvent event{Director::shared().getTime()};
    while ((record = find(finger)) && !record->claimers.empty()) {
        TouchHandler* claimer = record->claimers.front();
        // Taken off before its call, so that a handler that removes itself there isn't cancelled
        // as well.
        record->claimers.erase(record->claimers.begin());
        Ptr<Ref> keep(dynamic_cast<Ref*>(claimer));
        if (cancelled) claimer->onTouchCancelled(touch, &event);
        else claimer->onTouchEnded(touch, &event);
    }
    std::erase_if(fingers, [&](const Finger& each) { return each.touch == touch; });
}

void TouchDispatcher::forgetTouches() {
    const std::vector<Finger> forgotten = fingers;
    for (const Finger& each : forgotten) ended(each.finger, each.touch->getLocation(), true);
}

TouchDispatcher::Entry* TouchDispatcher::find(const TouchHandler* handler) {
    auto entry = std::find_if(entries.begin(), entries.end(),
                              [&](const Entry& entry) { return entry.handler == handler; });
    return entry == entries.end() ? nullptr : &*entry;
}

bool TouchDispatcher::Entry::isInSight() const {
    const Node* node = handler->touchNode();
    // A handler without a node counts as in sight while it is awake.
    return !asleep && (!node || node->isVisibleWithAncestors());
}

TouchDispatcher::Finger* TouchDispatcher::find(int finger) {
    auto record = std::find_if(fingers.begin(), fingers.end(),
                               [&](const Finger& each) { return each.finger == finger; });
    return record == fingers.end() ? nullptr : &*record;
}

void TouchDispatcher::cancelClaims(TouchHandler* handler) {
    const std::vector<Finger> touching = fingers;    // the calls may change the list
    for (const Finger& each : touching) {
        Finger* record = find(each.finger);
        // Only fingers that the handler had claimed lead to a call.
        if (!record || !std::erase(record->claimers, handler)) continue;
        Ptr<Ref> keep(dynamic_cast<Ref*>(handler));
        TouchEvent event{Director::shared().getTime()};
        handler->onTouchCancelled(each.touch, &event);
    }
}

// With ids 0 and 2 in use it returns 1. The ids in use are finite, so the loop ends.
int TouchDispatcher::lowestFreeId() const {
    for (int id = 0;; ++id) {
        if (std::none_of(fingers.begin(), fingers.end(),
                         [&](const Finger& each) { return each.touch->getId() == id; }))
            return id;
    }
}

// ---- Double clicks

void TouchDispatcher::step(double seconds) { time += seconds; }

bool TouchDispatcher::canPress(const Touch* touch, const TouchHandler* handler) const {
    return !touch->isWheel() && !isTooNew(handler, touch->getLocation());
}

// If whoever took the tap is gone, what was below has only just appeared, too.
bool TouchDispatcher::isTooNew(const TouchHandler* handler, Point location) const {
    // After a tap pressed at 10.0 seconds on (100, 100), a check at 10.2 on (104, 103) is 5 points
    // away and goes on; one at 10.4 is too late to matter. Before the first tap, pressedAt is -1,
    // at least a second ago.
    if (time - lastTap.pressedAt > doubleClickSeconds || !isNear(location, lastTap.place)) return false;
    bool wasThere = false, isTakerThere = !lastTap.taker;
    for (const Entry& entry : entries) {
        if (entry.handler == handler) wasThere = entry.wasThere;
        if (entry.registration == lastTap.taker) isTakerThere = entry.isInSight();
    }
    // Too new is a handler that was out of sight at the last tap, was added since or has no entry.
    // If the tap's taker has left, been hidden or been added again, this holds for every handler;
    // a tap nobody took has no such effect.
    return !wasThere || !isTakerThere;
}

// A touch that has moved isn't a tap, nor is the second half of a double click.
void TouchDispatcher::noteTap(const Finger& finger) {
    const Point place = finger.touch->getLocation();
    // If several claimed the touch, the last to do so counts as its taker.
    const Entry* taker = finger.claimers.empty() ? nullptr : find(finger.claimers.back());
    // A refused click leaves the earlier tap in place, so the wait isn't prolonged: with clicks at
    // 0, 0.2 and 0.4 seconds and the second refused, the third is measured from 0 and passes.
    if (!isNear(place, finger.touch->getStartLocation()) || (taker && isTooNew(taker->handler, place)))
        return;
    lastTap = {place, finger.pressedAt, taker ? taker->registration : 0};
    for (Entry& entry : entries) entry.wasThere = entry.isInSight();
}

}
