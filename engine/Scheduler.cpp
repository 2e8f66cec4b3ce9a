/*
 * Keeps timed calls in one list, in the order they were added, and makes those that are due in
 * step(). A call on a node also hangs in a chain on that node, so finding or ending it doesn't
 * search the whole list. Ending a call marks it and unlinks it from its node; dropEnded() frees it
 * after the loop, so functions called from step() may schedule and unschedule. Calls added between
 * beginFrame() and endFrame() let one step pass before they count time.
 */
#include "engine/Scheduler.h"

#include "engine/Node.h"

#include <algorithm>

namespace engine {

namespace {

// Seconds. Times closer than this are the same moment.
constexpr double sameMoment = 1e-5;

}

// A null node means that the target isn't a node or that the call has ended.
struct ScheduledCall {
    Callback callback;      // empty for a node's update()
    Node* node;             // the target, if it is a node
    ScheduledCall* next;    // on the same node
    double interval, elapsed = 0;
    bool once, exempt;
    bool waits;    // for the next frame
    bool ended = false;

    bool isUpdate() const { return !callback; }
    bool targetIsGone() const { return !node && !callback.getTarget(); }
    bool isAwake() const;
};

Scheduler& Scheduler::shared() {
    static Scheduler* scheduler = new Scheduler;    // never destroyed: nodes may outlive everything
    return *scheduler;
}

void Scheduler::schedule(const Callback& callback, float interval, Pausing pausing) {
    add(callback, interval, false, pausing);
}

void Scheduler::scheduleOnce(const Callback& callback, float delay, Pausing pausing) {
    add(callback, delay, true, pausing);
}

// A callback that is already scheduled keeps its place in the order; its timing, kind and pausing
// are replaced.
void Scheduler::add(const Callback& callback, double interval, bool once, Pausing pausing) {
    if (!callback) return;
    ScheduledCall* call = find(callback);
    if (!call) {
        Node* node = dynamic_cast<Node*>(callback.getTarget());
        call = new ScheduledCall{callback, node, nullptr, 0, 0, false, false, false};
        append(call);
    }
    call->interval = interval;
    // With 0.8 s counted and a new interval of 0.3 s, 0.3 is kept: one call is due in the next
    // step, where 0.8 would have made two.
    call->elapsed = std::min(call->elapsed, interval);    // a shorter interval makes one call due, not many
    call->once = once;
    call->exempt = pausing == Pausing::exempt;
}

void Scheduler::scheduleUpdate(Node* node) {
    for (ScheduledCall* call = node->calls; call; call = call->next) {
        if (call->isUpdate()) return;
    }
    append(new ScheduledCall{{}, node, nullptr, 0, 0, false, false, false});
}

void Scheduler::append(ScheduledCall* call) {
    call->waits = inFrame;
    calls.push_back(call);
    if (!call->node) return;
    ScheduledCall** last = &call->node->calls;
    while (*last) last = &(*last)->next;
    *last = call;
}

ScheduledCall* Scheduler::find(const Callback& callback) const {
    if (Node* node = dynamic_cast<Node*>(callback.getTarget())) {
        ScheduledCall* call = node->calls;
        while (call && !(call->callback == callback)) call = call->next;
        return call;
    }
    // Ended calls stay in this list until dropEnded(), and reusing one would lose the new
    // schedule. A node's chain needs no such test, since end() unlinks them.
    for (ScheduledCall* call : calls) {
        if (!call->node && !call->ended && call->callback == callback) return call;
    }
    return nullptr;
}

void Scheduler::unschedule(const Callback& callback) {
    if (!callback) return;
    if (ScheduledCall* call = find(callback)) end(call);
}

template <class Condition> void Scheduler::endCalls(Ref* target, Condition condition) {
    if (Node* node = dynamic_cast<Node*>(target)) {
        for (ScheduledCall *call = node->calls, *next; call; call = next) {
            next = call->next;
            if (condition(call)) end(call);
        }
        return;
    }
    for (ScheduledCall* call : calls) {
        if (call->node || call->ended || call->callback.getTarget() != target) continue;
        if (condition(call)) end(call);
    }
}

void Scheduler::unscheduleAll(Ref* target) {
    endCalls(target, [](ScheduledCall*) { return true; });
}

void Scheduler::unscheduleUpdate(Node* node) {
    endCalls(node, [](ScheduledCall* call) { return call->isUpdate(); });
}

void Scheduler::unscheduleAllButUpdate(Node* node) {
    endCalls(node, [](ScheduledCall* call) { return !call->isUpdate(); });
}

// The call itself is deleted at the end of the current step, or of the next one if none is running.
void Scheduler::end(ScheduledCall* call) {
    call->ended = true;
    if (!call->node) return;
    ScheduledCall** link = &call->node->calls;
    while (*link != call) link = &(*link)->next;
    *link = call->next;
    // Lets end() be called again without walking a chain that no longer holds the call.
    call->node = nullptr;
}

// Being exempt outweighs a pause, but not leaving the running scene.
bool ScheduledCall::isAwake() const { return !node || (node->isRunning() && (!node->isPaused() || exempt)); }

void Scheduler::step(double dt) {
    const size_t old = calls.size();
    // By index and up to the old size: a function may add calls, which can move the vector's
    // storage, and the new ones must not run yet.
    for (size_t i = 0; i < old; ++i) {
        ScheduledCall* call = calls[i];
        if (call->ended) continue;
        if (call->targetIsGone()) end(call);
        else if (call->waits) call->waits = false;
        else if (call->isAwake()) make(call, dt);
    }
    for (size_t i = old; i < calls.size(); ++i) calls[i]->waits = false;
    dropEnded();
}

// Deleting a call may run destructors that schedule or unschedule, so the list is put in order first.
void Scheduler::dropEnded() {
    if (std::none_of(calls.begin(), calls.end(), [](ScheduledCall* call) { return call->ended; })) return;
    std::vector<ScheduledCall*> dropped;
    std::erase_if(calls, [&dropped](ScheduledCall* call) {
        if (call->ended) dropped.push_back(call);
        return call->ended;
    });
    for (ScheduledCall* call : dropped) delete call;
}

void Scheduler::make(ScheduledCall* call, double dt) {
    if (call->isUpdate()) {
        // update() may release the last other reference to the node.
        const Ptr<Node> held = call->node;
        return held->update(float(dt));
    }
    if (call->interval <= sameMoment && !call->once) return call->callback(nullptr, float(dt));
    call->elapsed += dt;
    // With interval 0.5, elapsed 0.4 and dt 1.2, elapsed becomes 1.6: three calls, and 0.1 is
    // carried over. The conditions are tested before each call because the function may unschedule
    // itself or pause its node.
    while (!call->ended && call->isAwake() && call->elapsed >= call->interval - sameMoment) {
        const double interval = call->interval;
        call->elapsed -= interval;
        if (call->once) end(call);    // first, so that the function can schedule itself again
        call->callback(nullptr, float(interval));
        // If the function has set its own interval to 0 meanwhile, elapsed no longer shrinks and
        // the loop would not end.
        if (interval <= sameMoment) break;
    }
}

int Scheduler::countPending() const {
    return int(std::count_if(calls.begin(), calls.end(),
                             [](ScheduledCall* call) { return !call->ended && !call->targetIsGone(); }));
}

}
