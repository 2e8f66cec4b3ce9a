/*
 * Drives the director frame by frame and checks how scenes change, how long frames are counted and
 * divided, in what order a frame does its work, and how design points map to pixels. Counter is
 * the probe: it records its updates, their total time and its entries, so a scene's progress can
 * be read from its child. Scene changes and tasks asked for between frames wait for the next one,
 * so the tests step before they look at the result.
 */
#include "tests/engine/RunningScene.h"

#include "engine/Layer.h"

using namespace engine;

namespace {

class App : public Application {
public:
    bool applicationDidFinishLaunching() override { return true; }
    void applicationDidEnterBackground() override {
        notes += "background ";
        Director::shared().stopAnimation();
        Director::shared().pause();
    }
    void applicationWillEnterForeground() override {
        notes += "foreground ";
        // Undoes the two steps of entering the background in reverse order.
        Director::shared().resume();
        Director::shared().startAnimation();
    }
    std::string notes;
};

class Counter : public Node {
public:
    static Ptr<Counter> create() { return make<Counter>(); }
    bool init() override {
        scheduleUpdate();
        return true;
    }
    void update(float dt) override {
        time += dt;
        ++updates;
    }
    void onEnterTransitionDidFinish() override { ++entries; }
    double time = 0;
    int entries = 0, updates = 0;
};

class GameLoop : public RunningScene {
protected:
    Ptr<Scene> sceneWith(const Ptr<Node>& child) {
        auto scene = Scene::create();
        scene->addChild(child);
        return scene;
    }
};

TEST_F(GameLoop, TheLastSceneAskedForRunsFromTheNextFrame) {
    auto first = Scene::create(), second = Scene::create();
    director.replaceScene(first);
    director.pushScene(second);
    EXPECT_EQ(director.getRunningScene(), scene);
    step();
    EXPECT_EQ(director.getRunningScene(), second);
    EXPECT_FALSE(first->isRunning());
}

TEST_F(GameLoop, AnActionCanReplaceTheSceneAndRemoveItsOwnNode) {
    auto dialog = Counter::create();
    scene->addChild(dialog);
    WeakPtr<Scene> old = scene;
    scene = nullptr;
    auto next = Scene::create();
    // The weak pointer is a copy made now. Capturing the local dialog by reference would give the
    // call a null pointer, since it is cleared before the first step, and a strong copy would let
    // the node's action keep the node alive.
    dialog->runAction(call(Callback(dialog, [&, dialog = WeakPtr<Node>(dialog)] {
        director.replaceScene(next);
        dialog->removeFromParent();
    })));
    dialog = nullptr;
    step();
    // The call has run in this frame, but the old scene must outlive it: the change comes with the
    // next step.
    EXPECT_TRUE(old);
    step();
    EXPECT_EQ(director.getRunningScene(), next);
    EXPECT_FALSE(old);
}

TEST_F(GameLoop, ASceneStopsWhileAnotherCoversItAndThenContinues) {
    auto counter = Counter::create();
    scene->addChild(counter);
    auto paused = addNode();
    paused->setPaused(true);
    counter->runAction(moveBy(1, {60, 0}));
    step(11);
    auto above = Counter::create();
    director.pushScene(sceneWith(above));
    step(60);
    EXPECT_EQ(counter->getPositionX(), 10);
    EXPECT_TRUE(above->isRunning());
    director.popScene();
    step(10);
    EXPECT_EQ(counter->getPositionX(), 20);
    // 11 updates before the cover and 10 after it. The 60 frames in between count neither here nor
    // for the move, and the first step after popScene() already belongs to this scene.
    EXPECT_NEAR(counter->time, 21 / 60.0, 1e-6);
    EXPECT_EQ(counter->entries, 2);
    EXPECT_TRUE(paused->isPaused());
    EXPECT_FALSE(above->isRunning());

    director.pushScene(sceneWith(above = Counter::create()));
    step();
    WeakPtr<Node> covered = counter;
    counter = nullptr;
    scene = nullptr;
    // Also frees the scenes that lie covered. The test has dropped its own pointers, so only the
    // director could still hold them.
    director.replaceAllScenes(Scene::create());
    step();
    EXPECT_FALSE(covered);
}

TEST_F(GameLoop, AFrameCountsAsATenthOfASecondAtMost) {
    auto counter = Counter::create();
    scene->addChild(counter);
    step(1, 2.0);
    EXPECT_FLOAT_EQ(counter->time, 0.1f);
    step(1, 1 / 30.0);
    EXPECT_NEAR(counter->time, 0.1 + 1 / 30.0, 1e-6);
    counter = Counter::create();
    director.replaceScene(sceneWith(counter));
    step(1, 2.0);    // the new scene was being built
    EXPECT_FLOAT_EQ(counter->time, 1 / 60.0f);
}

// Many things move the same distance in every update, so a slow device would play a different game.
TEST_F(GameLoop, ALongFrameUpdatesTheGameSeveralTimes) {
    // The updates share the whole length of the frame: 0.02 s is one longer update, 0.05 s is
    // three of 1/60 s. Two seconds are first cut to 0.1 s, which makes six.
    const struct {
        double seconds;
        int steps;
    } cases[] = {{1 / 144.0, 1}, {0.02, 1}, {1 / 30.0, 2}, {0.05, 3}, {2, 6}};
    for (const auto& [seconds, steps] : cases) {
        auto counter = Counter::create();
        scene->addChild(counter);
        director.frameInSteps(seconds);
        EXPECT_EQ(counter->updates, steps) << seconds;
        EXPECT_NEAR(counter->time, std::min(seconds, 0.1), 1e-6);
    }
}

TEST_F(GameLoop, TheGameUpdates60TimesASecondEvenAtLowFrameRates) {
    const std::vector<double> cases[] = {
        {1 / 59.0}, {1 / 45.0}, {1 / 40.0}, {1 / 12.0}, {0.017, 0.022, 0.04}};
    // At 45 frames a second a frame is worth 1.33 updates. Rounding each frame by itself would
    // give 450 updates in 10 s instead of 600, so the remainder has to carry over to later frames.
    for (const std::vector<double>& frames : cases) {
        auto counter = Counter::create();
        scene->addChild(counter);
        while (counter->time < 10)
            for (double seconds : frames) director.frameInSteps(seconds);
        EXPECT_NEAR(counter->updates, 60 * counter->time, 1) << frames[0];
    }
}

TEST_F(GameLoop, ASceneChangeSkipsTheRestOfALongFrame) {
    auto old = Counter::create(), next = Counter::create();
    scene->addChild(old);
    scene->runAction(
        sequence(delay(1 / 60.0), call(Callback(scene, [&] { director.replaceScene(sceneWith(next)); }))));
    director.frameInSteps(0.1);
    // The frame would hold six updates. The first starts the delay, the second ends it and makes
    // the call, and the other four are dropped.
    EXPECT_EQ(old->updates, 2);
    director.frameInSteps(0.1);    // the new scene was being built
    EXPECT_EQ(old->updates, 2);
    EXPECT_EQ(next->updates, 1);
}

TEST_F(GameLoop, AFrameRunsTasksThenActionsThenScheduledCalls) {
    std::string order;
    const auto note = [&order](const char* name) { return [&order, name] { order += name; }; };
    struct Screen : Layer {
        void keyBackClicked() override { director.runOnGameThread(pressed); }
        Director& director = Director::shared();
        std::function<void()> pressed;
    };
    auto layer = make<Screen>();
    layer->pressed = note("pressed ");
    layer->setKeypadEnabled(true);
    scene->addChild(layer);
    director.backKey();
    director.runOnGameThread([&] {
        order += "call ";
        director.runOnGameThread(note("next "));
    });
    Scheduler::shared().schedule(Callback(layer, note("scheduled ")));
    layer->runAction(call(Callback(layer, note("action "))));
    step();
    // The back key is itself a task of this frame. Its handler and the task after it both ask for
    // another task, and those wait for the next frame, in the order they were asked for.
    EXPECT_EQ(order, "call action scheduled ");
    step();
    EXPECT_EQ(order, "call action scheduled pressed next scheduled ");
}

TEST_F(GameLoop, InTheBackgroundNothingRuns) {
    App app;
    director.launch(&app, 640, 960);
    auto counter = Counter::create();
    scene->addChild(counter);
    addNode()->setPaused(true);
    step();
    director.enterBackground();
    int calls = 0;
    director.runOnGameThread([&] { ++calls; });
    step(30);
    EXPECT_FLOAT_EQ(counter->time, 1 / 60.0f);
    EXPECT_EQ(calls, 0);
    director.enterForeground();
    step(1, 2.0);
    EXPECT_EQ(app.notes, "background foreground ");
    // The time away isn't counted: the first frame after the return is worth 1/60 s, not the 0.1 s
    // of other long frames.
    EXPECT_FLOAT_EQ(counter->time, 2 / 60.0f);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(scene->getChildren().back()->isPaused());
}

TEST_F(GameLoop, DesignPointsMapToPixelsOnScreensOfAnyShape) {
    struct Case {
        float width, height, designWidth, designHeight, pixelsPerPoint;
        Point pixel, point;
    };
    // The larger of the two scales applies, so the design covers the screen. In the last case 1000
    // / 640 = 1.5625 beats 960 / 960, and 960 / 1.5625 = 614.4 of the 960 points stay visible.
    // Half of the other 345.6 is cut at the top, which leaves 787.2. Pixels count y downwards,
    // points upwards.
    const Case cases[] = {
        {720, 1280, 640, 1137.7778f, 1.125f, {0, 0}, {0, 1137.7778f}},
        {1536, 2048, 720, 960, 2.1333334f, {1536, 2048}, {720, 0}},
        {1000, 960, 640, 960, 1.5625f, {0, 0}, {0, 787.2f}},    // the excess is cropped evenly
    };
    App app;
    for (const Case& c : cases) {
        director.launch(&app, int(c.width), int(c.height));
        director.setDesignSize({0, 0});
        EXPECT_EQ(director.getWinSize(), (Size{c.width, c.height}));
        director.setDesignSize({c.designWidth, c.designHeight});
        EXPECT_FLOAT_EQ(director.getPixelsPerPoint(), c.pixelsPerPoint);
        EXPECT_NEAR(director.toDesign(c.pixel).x, c.point.x, 0.001);
        EXPECT_NEAR(director.toDesign(c.pixel).y, c.point.y, 0.001);
        EXPECT_NEAR(director.toPixel(c.point).x, c.pixel.x, 0.001);
        EXPECT_NEAR(director.toPixel(c.point).y, c.pixel.y, 0.001);
        const Rect pixels = director.toPixels({c.point.x, c.point.y, 1, 1});
        EXPECT_NEAR(pixels.x, c.pixel.x, 0.001);
        EXPECT_NEAR(pixels.y, c.height - c.pixel.y, 0.001);
        EXPECT_FLOAT_EQ(pixels.width, c.pixelsPerPoint);
    }
}

}
