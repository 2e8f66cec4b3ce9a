#pragma once

#include "engine/Action.h"
#include "engine/Callback.h"

namespace engine {

class Node;
struct ScheduledCall;

// Timed calls, made in the order they were scheduled. A call scheduled during a frame starts counting in the
// next one. A target that is a node is called only while it is in the running scene and not paused; any other
// target is called until it is gone or unscheduled, even across scenes.
class Scheduler {
public:
    static Scheduler& shared();

    // Every frame (interval 0) or every `interval` seconds, carrying over the remainder. Scheduling again
    // changes the interval and keeps the time counted so far, up to one call's worth.
    void schedule(const Callback& callback, float interval = 0, Pausing pausing = Pausing::obeys);
    // Once, in the first frame that reaches the delay, but never in the current one.
    void scheduleOnce(const Callback& callback, float delay, Pausing pausing = Pausing::obeys);
    void unschedule(const Callback& callback);
    void unscheduleAll(Ref* target);

    void scheduleUpdate(Node* node);
    void unscheduleUpdate(Node* node);
    void unscheduleAllButUpdate(Node* node);

    void beginFrame() { inFrame = true; }    // calls scheduled from here on wait for the next frame
    void step(double dt);
    void endFrame() { inFrame = false; }
    int countPending() const;

private:
    Scheduler() = default;
    ScheduledCall* find(const Callback& callback) const;
    void add(const Callback& callback, double interval, bool once, Pausing pausing);
    void append(ScheduledCall* call);
    void make(ScheduledCall* call, double dt);
    void end(ScheduledCall* call);
    void dropEnded();
    template <class Condition> void endCalls(Ref* target, Condition condition);

    std::vector<ScheduledCall*> calls;
    bool inFrame = false;
};

}
