/*
 * Checks when scheduled calls are made, by stepping a running scene through a known number of
 * frames and comparing counters in the targets with what that time should give. Frames last 1/60 s
 * unless a test makes them longer, so 0.1 s is 6 frames and 0.5 s is 30. The scheduler is shared,
 * and its count of pending entries shows whether a target has left something behind.
 */
#include "tests/engine/RunningScene.h"

using namespace engine;

namespace {

class Clockwork : public Node {
public:
    static Ptr<Clockwork> create() { return make<Clockwork>(); }
    void update(float dt) override {
        ++updates;
        time += dt;
    }
    void tick(float dt) { ++ticks; }
    void ring() { ++rings; }
    void ringAgain() {
        // Each call asks for the next until rings is 3, so the chain ends by itself.
        if (++rings < 3) scheduleOnce({this, &Clockwork::ringAgain}, 0.5f);
    }
    void ringAndRest() {
        ++rings;
        setPaused(true);
    }
    void leave() {
        ++rings;
        removeFromParent();
    }

    int updates = 0, ticks = 0, rings = 0;
    double time = 0;
};

// A target that isn't a node, and so isn't in any scene.
struct Loader : Ref {
    void load() { ++loads; }
    int loads = 0;
};

class ScheduledCalls : public RunningScene {
protected:
    ScheduledCalls() { scene->addChild(clock); }
    Ptr<Clockwork> clock = Clockwork::create();
};

TEST_F(ScheduledCalls, KeepTheirAverageRateDespiteLongFrames) {
    clock->schedule({clock, &Clockwork::tick}, 0.1f);
    step(600);
    EXPECT_EQ(clock->ticks, 100);
    step(1, 0.1);    // a long frame, which covers one more interval
    step(5);
    EXPECT_EQ(clock->ticks, 101);

    clock->schedule({clock, &Clockwork::tick}, 0.03f);    // the same entry at a new pace
    // The 5 short frames left 0.083 s. Cut to one interval, that is 0.03 + 0.1 = 0.13 s, or 4
    // calls with 0.01 s left over.
    step(1, 0.1);
    EXPECT_EQ(clock->ticks, 101 + 4);    // of the 0.083 s gathered, one interval counts, plus the frame
    EXPECT_EQ(Scheduler::shared().countPending(), 1);

    clock->schedule({clock, &Clockwork::tick}, 5);
    // 294 frames are 4.9 s, just short of the interval. Uncut, that time would set off some 98
    // calls at the new pace of 0.05 s.
    step(294);
    clock->schedule({clock, &Clockwork::tick}, 0.05f);
    step();
    EXPECT_EQ(clock->ticks, 101 + 4 + 1);    // no burst
}

TEST_F(ScheduledCalls, StopAtOnceWhenTheirNodeIsPausedInALongFrame) {
    clock->schedule({clock, &Clockwork::ringAndRest}, 0.03f);
    // A frame of 0.1 s holds three intervals of 0.03 s, but the pause made by the first call must
    // cancel the other two.
    step(2, 0.1);
    EXPECT_EQ(clock->rings, 1);
}

TEST_F(ScheduledCalls, ADelayedCallIsMadeOnceAndOnTime) {
    const Callback ring(clock, &Clockwork::ring);
    clock->scheduleOnce(ring, 0.5f);
    step(29);
    EXPECT_EQ(clock->rings, 0);
    step();
    EXPECT_EQ(clock->rings, 1);
    step(100);
    EXPECT_EQ(clock->rings, 1);

    // If a call in this frame asks for it, a delay of 0 waits for the next frame.
    director.runOnGameThread([&] { clock->scheduleOnce(ring, 0); });
    step();
    EXPECT_EQ(clock->rings, 1);
    step(10);
    EXPECT_EQ(clock->rings, 2);
}

TEST_F(ScheduledCalls, ACallCanRescheduleItselfOrRemoveItsNode) {
    clock->scheduleOnce({clock, &Clockwork::ringAgain}, 0.5f);
    step(300);
    EXPECT_EQ(clock->rings, 3);

    auto second = Clockwork::create();
    scene->addChild(second);
    clock->schedule({clock, &Clockwork::leave});
    clock->scheduleUpdate();
    second->scheduleUpdate();
    // The clock leaves in the first frame before its own update is reached. That mustn't cost the
    // second node its update in the same frame.
    step(3);
    EXPECT_EQ(clock->rings, 4);
    EXPECT_EQ(clock->updates, 0);
    EXPECT_EQ(second->updates, 3);
}

TEST_F(ScheduledCalls, PauseWithTheirNodeAndEndWhenItIsCleanedUp) {
    clock->scheduleUpdate();
    clock->schedule({clock, &Clockwork::tick}, 0.1f);
    step(3);
    clock->removeFromParentAndCleanup(false);
    step(60);
    scene->addChild(clock);
    clock->scheduleUpdate();    // a second call adds no second entry
    // With the 3 frames before the removal this makes 0.1 s, so one tick: time outside the scene
    // doesn't count, but the time gathered before it is kept.
    step(3);
    EXPECT_EQ(clock->updates, 6);
    EXPECT_EQ(clock->ticks, 1);

    clock->setPaused(true);
    step(10);
    EXPECT_EQ(clock->updates, 6);
    clock->scheduleOnce({clock, &Clockwork::ring}, 0.1f, Pausing::exempt);
    // The exempt call comes after 6 of these frames, although its node is still paused.
    step(10);
    EXPECT_EQ(clock->rings, 1);

    clock->setPaused(false);
    clock->unscheduleAllButUpdate();
    step(10);
    EXPECT_EQ(clock->ticks, 1);
    EXPECT_EQ(clock->updates, 16);

    // Unlike the removal above, this one cleans up, so adding the node again doesn't revive its
    // update.
    clock->removeFromParent();
    scene->addChild(clock);
    step(10);
    EXPECT_EQ(clock->updates, 16);
    EXPECT_EQ(Scheduler::shared().countPending(), 0);
}

TEST_F(ScheduledCalls, ContinueAcrossScenesIfTheirTargetIsntANode) {
    auto loader = make<Loader>();
    Scheduler::shared().schedule({loader, &Loader::load}, 1);
    step(30);
    director.replaceScene(Scene::create());
    // The interval of 1 s is made up of 30 frames in each scene.
    step(30);
    EXPECT_EQ(loader->loads, 1);
    loader = nullptr;
    step();
    EXPECT_EQ(Scheduler::shared().countPending(), 0);
}

}
