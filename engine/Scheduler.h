#pragma once

#include "engine/Action.h"
#include "engine/Callback.h"

namespace engine {

// Calls in time. A target that is a node is called only while it is in the running scene and not paused; any other
// target is called until it goes or unschedules, also across scenes.
class Scheduler {
public:
    static Scheduler& shared();

    // Every frame (interval 0) or every interval, time left over carried on. Scheduling again takes the new interval
    // and keeps the time counted so far.
    void schedule(const Callback& callback, float interval = 0, Pausing pausing = Pausing::obeys);
    // Once, in the first frame in which the delay is reached, never in the frame of asking.
    void scheduleOnce(const Callback& callback, float delay, Pausing pausing = Pausing::obeys);
    void unschedule(const Callback& callback);
    void unscheduleAll(Ref* target);
    bool isScheduled(const Callback& callback) const;

    void scheduleUpdate(Node* node);
    void unscheduleUpdate(Node* node);
    void unscheduleAllButUpdate(Node* node);

    void step(float dt);
    int countPending() const;

private:
    Scheduler();
    struct State;
    State* state;
};

}
