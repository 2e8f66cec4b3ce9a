/*
 * Plays actions on nodes of a running scene and checks positions, opacities and noted calls after
 * a known number of frames. An action's first frame only reads its start values, so one of 10
 * frames is done after step(1 + 10). The fixture's note() makes calls that record a name and the
 * frame number at the time of the call; run() advances that number, while step() alone leaves it
 * as it is. The tests go from single steps through joined ones to order, ending and pausing.
 */
#include "tests/engine/RunningScene.h"

using namespace engine;

namespace {

constexpr double frame = 1 / 60.0;

class Figure : public Tinted<Node> {
public:
    static Ptr<Figure> create() { return make<Figure>(); }
};

class Actions : public RunningScene {
protected:
    Ptr<Figure> addFigure() {
        auto figure = Figure::create();
        scene->addChild(figure);
        return figure;
    }
    Callback note(std::string name) {
        return Callback(scene, [this, name] { notes.push_back(name + "@" + std::to_string(frames)); });
    }
    // Counts the frame before playing it, so a call in the first frame reads 0 and a call after a
    // delay of 10 frames reads 10.
    void run(int count) {
        for (int i = 0; i < count; ++i) {
            ++frames;
            step();
        }
    }

    int frames = -1;    // the first frame only reads the start values
    std::vector<std::string> notes;
};

// ---- Single steps

TEST_F(Actions, AreHalfwayAfterHalfTheirTimeAndEndExactlyOnTarget) {
    struct Case {
        const char* name;
        Action action;    // over 10 frames
        std::function<float(Figure&)> value;
        float half, end;
    };
    const auto x = [](Figure& f) { return f.getPositionX(); };
    const auto turn = [](Figure& f) { return f.getRotation(); };
    const auto scale = [](Figure& f) { return f.getScaleX(); };
    const auto opacity = [](Figure& f) { return float(f.getOpacity()); };
    // Each figure starts at x = 100, scale 2 and opacity 128. Halfway, moving by -3.7 gives 100 -
    // 1.85 = 98.15, and scaling by 0.5, from 2 to 1, gives 1.5. The two full fades ignore the 128
    // and pass 127.5, which rounds to 128. The curve gives (100 + 3 * 100 + 3 * 200 + 200) / 8 =
    // 150.
    const Case cases[] = {
        {"move by", moveBy(10 * frame, {-3.7f, 0}), x, 98.15f, 96.3f},
        {"move to", moveTo(10 * frame, {0, 0}), x, 50, 0},
        {"tiny move", moveBy(10 * frame, {0.0002f, 0}), x, 100.0001f, 100.0002f},
        {"turn, never wrapped", rotateBy(10 * frame, -2700), turn, -1350, -2700},
        {"turn to", rotateTo(10 * frame, 1805), turn, 902.5f, 1805},
        {"scale to nearly nothing", scaleTo(10 * frame, 0.00999f), scale, 1.004995f, 0.00999f},
        {"scale by", scaleBy(10 * frame, 0.5f), scale, 1.5f, 1},
        {"fade to", fadeTo(10 * frame, 100), opacity, 114, 100},
        {"fade in starts at 0", fadeIn(10 * frame), opacity, 128, 255},
        {"fade out starts at 255", fadeOut(10 * frame), opacity, 128, 0},
        {"bezier", bezierTo(10 * frame, {100, 0}, {200, 0}, {200, 0}), x, 150, 200},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        auto figure = addFigure();
        figure->setPosition(100, 0);
        figure->setScale(2);
        figure->setOpacity(128);
        figure->runAction(c.action);
        step(1 + 5);
        EXPECT_FLOAT_EQ(c.value(*figure), c.half);
        step(5);
        // The end is compared exactly. The tiny move adds 0.00002 a frame, less than three times
        // the spacing of floats near 100, so adding up rounded positions could miss the target.
        EXPECT_EQ(c.value(*figure), c.end);
        EXPECT_EQ(figure->countRunningActions(), 0);
    }
}

TEST_F(Actions, RelativeMovesAddUpButAnAbsoluteMoveEndsAtItsTarget) {
    auto node = addNode({10, 0});
    node->runAction(moveBy(10 * frame, {100, 0}));
    node->runAction(moveBy(20 * frame, {0, 40}));
    node->runAction(moveBy(10 * frame, {7, 0}));
    step(6);
    node->setPositionX(node->getPositionX() + 1000);    // something else moves it meanwhile
    // With the 6 frames before, this is the start frame and the 20 of the longest move. The shift
    // from outside survives: 10 + 100 + 1000 + 7 = 1117.
    step(15);
    EXPECT_EQ(node->getPosition(), (Point{1117, 40}));

    node->runAction(moveTo(10 * frame, {0, 0}));
    step(6);
    node->setPosition(5, 5);
    step(5);
    EXPECT_EQ(node->getPosition(), (Point{0, 0}));
}

// For example, a bullet flies in an arc; then an endless move, started earlier, takes it away.
TEST_F(Actions, ACurvedMoveOverridesAnEarlierMoveUntilTheCurveEnds) {
    auto bullet = addNode();
    bullet->runAction(forever(moveBy(0.1, {0, -60})));
    bullet->runAction(bezierTo(10 * frame, {0, 0}, {100, 300}, {100, 300}));
    step(11);
    EXPECT_EQ(bullet->getPosition(), (Point{100, 300}));
    step(6);
    EXPECT_FLOAT_EQ(bullet->getPositionY(), 240);
}

// ---- Joining

TEST_F(Actions, InstantStepsTakeEffectInTheFrameThatReachesThem) {
    auto figure = addFigure();
    figure->runAction(forever(sequence(place({1, 1}), setOpacityTo(10), delay(2 * frame), place({2, 2}),
                                       setOpacityTo(20), delay(2 * frame), place({3, 3}))));
    std::vector<int> seen;
    for (int i = 0; i < 6; ++i) {
        step();
        // Packs place and opacity into one number: x = 1 with opacity 10 gives 110. In the fifth
        // frame the second delay ends and the loop starts over at once, so place({1, 1}) replaces
        // place({3, 3}).
        seen.push_back(int(figure->getPositionX()) * 100 + figure->getOpacity());
    }
    EXPECT_EQ(seen, (std::vector{110, 110, 220, 220, 110, 110}));    // 3 is never drawn
}

TEST_F(Actions, LoopsKeepTheirPaceWhenFramesAreLong) {
    auto node = addNode();
    int calls = 0;
    node->runAction(forever(
        sequence(moveBy(0.02, {1, 0}), call(Callback(node, [&] { ++calls; })), moveBy(0.01, {0, 1}))));
    step(2);
    step(30, 0.1);    // 3 s, and the 1/60 s before
    // A round takes 0.03 s, so 3.0167 s hold 100 rounds and 0.0167 s of the next, short of its
    // call at 0.02 s. Time left over from a round has to go into the next one, or long frames
    // would slow the loop.
    EXPECT_EQ(calls, 100);
    EXPECT_NEAR(node->getPositionY(), 100.0, 0.001);
    EXPECT_NEAR(node->getPositionX(), 100 + 1 / 60.0 / 0.02, 0.001);
}

TEST_F(Actions, AGroupLastsAsLongAsItsLongestTrack) {
    auto figure = addFigure();
    figure->runAction(
        forever(group(moveTo(2 * frame, {10, 0}), sequence(fadeTo(4 * frame, 0), setOpacityTo(255)))));
    step(4);
    EXPECT_EQ(figure->getPositionX(), 10);
    figure->setPositionX(0);
    // The first of these frames ends the round and reads x = 0 as the new start. The second is
    // halfway through the move, at 5, and a quarter through the fade: 255 - 63.75 gives 191.
    step(2);    // the loop has started again, from where the figure was
    EXPECT_EQ(figure->getPositionX(), 5);
    EXPECT_EQ(figure->getOpacity(), 191);
}

TEST_F(Actions, ALoopOfInstantStepsRunsOnceAFrame) {
    auto node = addNode();
    // A round without length uses up none of the frame's time, so repeating it until the time is
    // gone would not end. One round a frame, the first included, makes 6 * 10 degrees.
    node->runAction(forever(sequence(rotateBy(0, 10), delay(0))));
    step(6);
    EXPECT_EQ(node->getRotation(), 60);
}

// Calls elsewhere cut the frame into moments; the loop runs in only one of them.
TEST_F(Actions, ALoopOfInstantStepsRunsOnceAFrameEvenIfOtherActionsMakeCalls) {
    auto node = addNode();
    node->runAction(group(forever(rotateBy(0, 10)), forever(sequence(delay(0.003), call(note("call"))))));
    step(6);
    EXPECT_EQ(node->getRotation(), 60);
    // Five frames after the start frame are 0.0833 s, room for 27 delays of 0.003 s.
    EXPECT_EQ(notes.size(), 27u);
}

TEST_F(Actions, TwoSimultaneousScalingLoopsReturnANodeToItsOriginalSize) {
    auto node = addNode();
    node->setScale(2);
    for (double seconds : {0.5, 0.3})
        node->runAction(forever(sequence(scaleBy(seconds, 1.5f), scaleBy(seconds, 1 / 1.5f))));
    // 180 s are 180 rounds of 1 s and 300 rounds of 0.6 s, so both loops have just finished a
    // round. Each has to multiply what the other left, as setting its own values would undo the
    // other's.
    step(1 + 3 * 60 * 60);
    EXPECT_NEAR(node->getScaleX(), 2, 0.001);
}

TEST_F(Actions, LoopingMovesDontDriftOverAnHour) {
    std::vector<Ptr<Node>> nodes;
    for (int parts : {1, 2, 4, 5, 10}) {    // a loop of 60 frames, cut into pieces
        nodes.push_back(addNode({0.3f, 0.7f}));
        std::vector<Action> steps;
        // The pieces rise by 10 in 2/3 s, whatever their number, and the last move returns in 1/3
        // s. Rounded lengths may add up to slightly less than 1 s; the delay(1) beside them keeps
        // the round from getting shorter.
        for (int i = 0; i < parts; ++i) steps.push_back(moveBy(2.0 / 3 / parts, {0.1f, 10.0f / parts}));
        steps.push_back(moveBy(1 / 3.0, {-0.1f * parts, -10}));
        nodes.back()->runAction(forever(group(sequenceOf(steps), delay(1))));
    }
    // Sixty rounds and 20 frames: a third of a second is half of the rise, so y is 0.7 + 5.
    step(1 + 60 * 60 + 20);
    for (auto& node : nodes) EXPECT_NEAR(node->getPositionY(), 5.7, 0.001);
    step(40 + 60 * 60 * 60);    // an hour
    for (auto& node : nodes) {
        EXPECT_NEAR(node->getPositionX(), 0.3, 0.0001);
        EXPECT_NEAR(node->getPositionY(), 0.7, 0.0001);
    }
}

TEST_F(Actions, ALoadingSpinnerIsStillUprightAfter100Turns) {
    auto spinner = addNode();
    spinner->runAction(forever(sequence(rotateBy(1.3, 351.2f), rotateBy(0.03, 8.8f))));
    step(1 + 133 * 60);    // 100 rounds
    EXPECT_NEAR(spinner->getRotation(), 36000, 0.01);
}

TEST_F(Actions, ManyShortDelaysEndInTheSameFrameAsOneLongDelay) {
    auto node = addNode();
    std::vector<Action> steps;
    for (int i = 0; i < 45; ++i) steps.push_back(delay(1 / 30.0));
    steps.push_back(call(note("sum")));
    node->runAction(sequenceOf(steps));
    node->runAction(sequence(delay(1.5f), call(note("delay"))));
    run(100);
    EXPECT_EQ(notes, (std::vector<std::string>{"sum@90", "delay@90"}));
}

// What the keyframe tables are made of: hold and jump, change, hold.
TEST_F(Actions, KeyframesCanWaitJumpAndMoveSmoothly) {
    using Kind = ActionStep::Kind;
    auto figure = addFigure();
    // With jumps set, a step holds the old value for its length and then changes it at once: drop
    // waits 2 frames, then falls by 2. With length 0, as in back, there is no wait.
    const Action drop(ActionStep{.length = 2 * frame, .kind = Kind::moveBy, .jumps = true, .value = {0, -2}});
    const Action back(ActionStep{.length = 0, .kind = Kind::moveBy, .jumps = true, .value = {0, -6}});
    const Action fade(ActionStep{.length = 3 * frame, .kind = Kind::fadeTo, .jumps = true, .value = {76}});
    const Action moves = sequence(drop, moveBy(2 * frame, {0, 8}), delay(frame), back);
    figure->runAction(forever(group(sequence(moves, moves), fade)));
    std::vector<float> heights;
    std::vector<int> opacities;
    for (int i = 0; i < 11; ++i) {
        step();
        heights.push_back(figure->getPositionY());
        opacities.push_back(figure->getOpacity());
    }
    // One pass of moves takes 5 frames: hold at 0, fall to -2, rise by 4 a frame to 6, wait a
    // frame, then drop to 0 in the frame where the next pass begins.
    EXPECT_EQ(heights, (std::vector<float>{0, 0, -2, 2, 6, 0, 0, -2, 2, 6, 0}));
    EXPECT_EQ(opacities, (std::vector{255, 255, 255, 76, 76, 76, 76, 76, 76, 76, 76}));
}

// ---- Order and start

TEST_F(Actions, ALongFrameDoesntSkipTheStartOfAnAction) {
    auto node = addNode();
    node->runAction(sequence(call(note("first")), moveBy(1, {60, 0})));
    step(1, 0.1);
    EXPECT_EQ(notes.size(), 1u);
    EXPECT_EQ(node->getPositionX(), 0);
    step(1, 0.1);
    // This frame also lasts 0.1 s, but the new action advances by 1/60 s: at 60 points a second
    // that is 1 point, not 6. The next frame adds the full 6.
    EXPECT_FLOAT_EQ(node->getPositionX(), 1);
    step(1, 2.0);    // a frame counts as 0.1 s at most
    EXPECT_FLOAT_EQ(node->getPositionX(), 7);
}

TEST_F(Actions, AnActionStartedByACallBeginsInTheSameFrame) {
    auto node = addNode();
    std::function<void()> wait = [&] {
        node->runAction(sequence(delay(10 * frame), call(Callback(node, [&] {
                                     notes.push_back(std::to_string(frames));
                                     if (notes.size() < 4) wait();
                                 }))));
    };
    wait();
    run(60);
    // No time is lost between rounds. If each new action waited a frame to begin, the notes would
    // be 10, 21, 32 and 43.
    EXPECT_EQ(notes, (std::vector<std::string>{"10", "20", "30", "40"}));

    // A chain without length spreads over several frames.
    notes.clear();
    frames = -1;
    std::function<void()> link = [&] {
        notes.push_back(std::to_string(frames));
        if (notes.size() < 4) node->runAction(call(Callback(node, [&] { link(); })));
    };
    node->runAction(call(Callback(node, [&] { link(); })));
    run(10);
    // An action started by a call runs in the same frame, but what that one starts waits for the
    // next. Without such a limit, a chain that goes on forever would keep its frame from ending.
    EXPECT_EQ(notes, (std::vector<std::string>{"0", "0", "1", "1"}));
}

TEST_F(Actions, AllPartsOfAFigureSwitchAnimationInTheSameFrame) {
    std::vector<Ptr<Node>> parts{addNode(), addNode(), addNode()};
    const auto run = [&](float x) {
        for (auto& part : parts) {
            part->endAllActions();
            part->setPosition(0, 0);
            part->runAction(forever(moveBy(10 * frame, {x, 0})));
        }
    };
    run(100);
    // The middle part makes the call, with one part added before it and one after, and the call
    // ends the very action that makes it.
    parts[1]->runAction(sequence(delay(5 * frame), call(Callback(scene, [&] { run(-100); }))));
    for (int i = 0; i < 6; ++i) {
        step();
        for (auto& part : parts) EXPECT_FLOAT_EQ(part->getPositionX(), i == 5 ? 0 : i * 10);
    }
    step();
    for (auto& part : parts) {
        EXPECT_FLOAT_EQ(part->getPositionX(), -10);
        EXPECT_EQ(part->countRunningActions(), 1);
    }
}

TEST_F(Actions, AnActionWaitsUntilItsNodeEntersTheScene) {
    auto node = Node::create();
    node->runAction(sequence(place({5, 0}), moveBy(10 * frame, {10, 0})));
    step(100);
    EXPECT_EQ(node->getPositionX(), 0);
    scene->addChild(node);
    step(2);
    EXPECT_FLOAT_EQ(node->getPositionX(), 6);

    // If a call adds the node, its action begins in the same frame, as a new action would.
    auto old = Node::create(), parent = addNode();
    old->runAction(place({7, 0}));
    parent->runAction(call(Callback(parent, [&] { parent->addChild(old); })));
    step();
    EXPECT_EQ(old->getPositionX(), 7);
}

// ---- Ending

TEST_F(Actions, AStoppedActionMakesNoMoreCalls) {
    auto node = addNode();
    const ActionHandle handle =
        node->runAction(forever(sequence(delay(frame), moveBy(0, {1, 0}), call(note("call")))));
    run(4);
    addNode()->endAction(handle);    // any node can end it
    run(10);
    node->endAction(handle);
    EXPECT_EQ(notes.size(), 3u);
    EXPECT_EQ(node->getPositionX(), 3);
    EXPECT_EQ(node->countRunningActions(), 0);
}

TEST_F(Actions, ASequenceThatRemovesItsNodeOnlyMakesTheCallsDirectlyAfterThat) {
    auto node = addNode({1, 1}), other = addNode();
    // After removeSelf() the calls up to the next other step are still made. place() and what
    // follows it are dropped, and so is the second track's call, due at the same moment.
    node->runAction(group(sequence(delay(frame), removeSelf(), call(note("removed")), call(note("told")),
                                   place({9, 9}), call(note("never"))),
                          sequence(delay(frame), call(note("never")))));
    other->runAction(forever(moveBy(frame, {1, 0})));
    run(5);
    EXPECT_EQ(notes, (std::vector<std::string>{"removed@1", "told@1"}));
    EXPECT_EQ(node->getPosition(), (Point{1, 1}));
    EXPECT_EQ(node->getParent(), nullptr);
    EXPECT_EQ(other->getPositionX(), 4);    // no action is skipped or stepped twice
}

// On a slow phone one frame holds what a fast one shows in six.
TEST_F(Actions, ALongFrameMakesCallsInTheOrderTheyAreDue) {
    auto node = addNode();
    node->runAction(group(sequence(delay(0.05), call(note("second")), delay(0.03), removeSelf()),
                          sequence(delay(0.03), call(note("first")), delay(0.04), call(note("third")))));
    auto sleeper = addNode();
    sleeper->runAction(sequence(delay(0.04), call(Callback(sleeper, [&] { sleeper->setPaused(true); })),
                                moveBy(0.1, {100, 0}), call(note("never"))));
    // These frames take the actions 1/60 s in, so the first long frame covers about 0.017 s to
    // 0.117 s. In it fall the notes at 0.03, 0.05 and 0.07 s, from both tracks, and the removal at
    // 0.08 s.
    step(2);
    step(3, 0.1);
    EXPECT_EQ(notes, (std::vector<std::string>{"first@-1", "second@-1", "third@-1"}));
    EXPECT_EQ(node->getParent(), nullptr);
    EXPECT_EQ(sleeper->getPositionX(), 0);
    sleeper->setPaused(false);
    step(1, 0.05);
    EXPECT_FLOAT_EQ(sleeper->getPositionX(), 50);
}

TEST_F(Actions, ContinueWhenANodeRemovedWithoutCleanupReturns) {
    auto node = addNode(), home = addNode();
    node->runAction(moveBy(10 * frame, {10, 0}));
    step(6);
    node->removeFromParentAndCleanup(false);
    step(10);
    home->addChild(node);
    step(2);
    EXPECT_FLOAT_EQ(node->getPositionX(), 7);
    // This removal, unlike the one above, also ends the child's action, so the node stays at 7 and
    // doesn't go on to 10.
    home->removeFromParent();
    scene->addChild(node);    // it has left its old parent
    step(20);
    EXPECT_FLOAT_EQ(node->getPositionX(), 7);
}

TEST_F(Actions, AnActionCanDestroyTheNodeItRunsOn) {
    WeakPtr<Node> node = addNode();
    // The scene is the call's target and the node's owner, so the removal destroys the node in the
    // middle of its own sequence, without a cleanup first. The later steps have no node left to
    // work on.
    node->runAction(sequence(call(Callback(scene, [&] { node->removeFromParentAndCleanup(false); })),
                             moveBy(0, {1, 0}), delay(frame), call(note("never"))));
    run(5);
    EXPECT_FALSE(node);
    EXPECT_TRUE(notes.empty());
}

TEST_F(Actions, KeepTheArgumentOfACallAliveButNotItsTarget) {
    auto node = addNode();
    WeakPtr<Node> kept, called;
    {
        auto counter = Node::create(), target = Node::create();
        kept = counter;
        called = target;
        // After this block only the action can keep the two nodes alive. It holds counter, which
        // is the first call's argument as well as its target, but not target, which is no
        // argument.
        node->runAction(forever(
            sequence(delay(frame), call(Callback(counter, [] {}), counter), call(Callback(target, [] {})))));
    }
    step(3);
    EXPECT_TRUE(kept);
    EXPECT_FALSE(called);
    node->endAllActions();
    EXPECT_FALSE(kept);

    auto sprite = Sprite::create();    // never shown: nobody cleans up after it
    WeakPtr<Sprite> watcher = sprite;
    sprite->runAction(forever(sequence(delay(1), setBlendOf(sprite, additiveBlend))));
    sprite = nullptr;
    EXPECT_FALSE(watcher);
}

// ---- Pausing

TEST_F(Actions, PausingANodeStopsItsOwnActionsUnlessTheyAreExempt) {
    auto node = addNode(), child = Node::create();
    node->addChild(child);
    for (auto& moved : {node, child}) moved->runAction(moveBy(10 * frame, {10, 0}));
    step(6);
    node->setPaused(true);
    node->setPaused(true);
    node->runAction(sequence(delay(2 * frame), call(Callback(node, [&] { node->setPaused(false); }))),
                    Pausing::exempt);
    step(3);
    // The exempt action needs a start frame and two more, and lifts the pause in the third. Until
    // then the node stays at 5, while its child, not paused with it, goes on to 8.
    EXPECT_FLOAT_EQ(node->getPositionX(), 5);
    EXPECT_FLOAT_EQ(child->getPositionX(), 8);
    step(2);
    EXPECT_FLOAT_EQ(node->getPositionX(), 7);
}

}
