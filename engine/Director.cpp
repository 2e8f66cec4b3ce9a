/*
 * Drives the game frame by frame. Device events, scene requests and tasks are first put aside, and
 * a frame then acts on them in a fixed order: scene change, input, tasks, Http, and finally one to
 * six steps of actions and scheduled calls. The steps of one frame share its time between them.
 * The surface and design sizes kept in the same state turn touch pixels into design points and
 * scale the picture. Drawing is a separate call.
 */
#include "engine/Director.h"

#include "engine/ActionRunner.h"
#include "engine/Http.h"
#include "engine/Layer.h"
#include "engine/Renderer.h"
#include "engine/Scheduler.h"
#include "engine/Texture.h"
#include "engine/TextureCache.h"
#include "engine/TouchDispatcher.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <mutex>

namespace engine {

namespace {

constexpr double usualFrame = 1 / 60.0;    // also for the first one after a scene change or a return
// 0.1 s in sixtieths of a second: 6.
constexpr double mostSteps = longestFrame / usualFrame;

struct Input {
    enum class Kind { began, moved, ended, cancelled, backKey, background, foreground } kind;
    int finger = 0;
    Point place;    // on the design screen
};

struct SceneChange {
    enum class Kind { none, replace, push, pop, replaceAll } kind = Kind::none;
    Ptr<Scene> scene;
};

}

// Apart from the tasks, nothing here is locked, so it belongs to the game thread.
struct Director::State {
    std::vector<Ptr<Scene>> scenes;    // the last one runs, those under it sleep
    SceneChange change;

    Size design, surface;
    Application* application = nullptr;
    std::deque<Input> input;
    double time = 0;
    double length = 1;    // of the current frame, in sixtieths of a second
    double rest = 0;      // part of a step still to run; below 0: already run
    bool startsAnew = true, stopped = false, paused = false, inBackground = false, inFrame = false;

    std::mutex mutex;    // guards the tasks
    std::vector<std::function<void()>> tasks;

    void changeScene();
    void deliverInput();
    void deliver(const Input& input);
    size_t countTasks();
    void runTasks(size_t count);
    bool sleeps() const;
};

Director& Director::shared() {
    static Director* director = new Director;    // never destroyed: nodes may outlive everything
    return *director;
}

Director::Director() : state(new State) {}

// ---- Scenes

void Director::replaceScene(const Ptr<Scene>& scene) { state->change = {SceneChange::Kind::replace, scene}; }
void Director::pushScene(const Ptr<Scene>& scene) { state->change = {SceneChange::Kind::push, scene}; }
void Director::popScene() { state->change = {SceneChange::Kind::pop, nullptr}; }
void Director::replaceAllScenes(const Ptr<Scene>& scene) {
    state->change = {SceneChange::Kind::replaceAll, scene};
}
Scene* Director::getRunningScene() const {
    return state->scenes.empty() ? nullptr : state->scenes.back().get();
}

void Director::State::changeScene() {
    if (change.kind == SceneChange::Kind::none) return;
    // The request is taken out first, so one made by the scenes while they leave or enter stays
    // for the next frame instead of being lost.
    const SceneChange now = std::exchange(change, {});
    const bool covers = now.kind == SceneChange::Kind::push;
    // A pop needs a scene underneath to return to, so the last scene can't be popped. The other
    // kinds need a scene to enter; without one nothing changes.
    if (now.kind == SceneChange::Kind::pop ? scenes.size() < 2 : !now.scene) return;

    // The old scenes are freed after the new one has entered.
    std::vector<Ptr<Scene>> left;
    if (!scenes.empty()) scenes.back()->leave();
    // A push removes nothing, replace and pop remove the top scene, and replaceAll empties the
    // stack.
    while (!scenes.empty() && !covers) {
        left.push_back(scenes.back());
        scenes.pop_back();
        if (now.kind != SceneChange::Kind::replaceAll) break;
    }
    for (const Ptr<Scene>& scene : left) {
        // A scene that replaces itself enters again below, so it must not be cleaned up.
        if (scene != now.scene) scene->cleanup();
    }
    // After a pop there is no new scene, and the one that was underneath is now last.
    if (now.scene) scenes.push_back(now.scene);
    const Ptr<Scene> running = scenes.back();
    running->onEnter();
    running->finishEntering();
    startsAnew = true;
}

// ---- Display

void Director::setDesignSize(const Size& size) { state->design = size; }
Size Director::getWinSize() const { return state->design.width > 0 ? state->design : state->surface; }
Size Director::getFrameSize() const { return state->surface; }

float Director::getPixelsPerPoint() const {
    const Size design = getWinSize(), surface = state->surface;
    // Before any size is known this avoids a division by zero.
    if (design.width <= 0 || design.height <= 0) return 1;
    // A 480 x 320 design on a 1920 x 1080 surface gives max(4, 3.375) = 4. Only 270 of the 320
    // points in height fit, so 25 are cropped at the top and 25 at the bottom.
    return std::max(surface.width / design.width, surface.height / design.height);
}

Point Director::toDesign(Point pixel) const {
    // The centres of screen and design coincide, and y is flipped. With the sizes above, pixel (0,
    // 0) becomes (0, 295).
    const Size design = getWinSize(), surface = state->surface;
    const float factor = getPixelsPerPoint();
    return {(pixel.x - surface.width / 2) / factor + design.width / 2,
            (surface.height / 2 - pixel.y) / factor + design.height / 2};
}

Point Director::toPixel(Point design) const {
    const Point corner = toDesign({0, 0});
    const float factor = getPixelsPerPoint();
    return {(design.x - corner.x) * factor, (corner.y - design.y) * factor};
}

Rect Director::toPixels(const Rect& rect) const {
    // Here y counts upwards on both sides, so nothing is flipped. A cropped part gives negative
    // values: y = 0 becomes (0 - 160) * 4 + 540 = -100.
    const Size design = getWinSize(), surface = state->surface;
    const float factor = getPixelsPerPoint();
    return {(rect.x - design.width / 2) * factor + surface.width / 2,
            (rect.y - design.height / 2) * factor + surface.height / 2, rect.width * factor,
            rect.height * factor};
}

// ---- Time

double Director::getTime() const { return state->time; }

void Director::startAnimation() {
    state->stopped = false;
    state->startsAnew = true;
}

// Stops more than pause() does: tasks and Http wait too, while input and scene changes go on.
void Director::stopAnimation() { state->stopped = true; }
void Director::pause() { state->paused = true; }

void Director::resume() {
    state->paused = false;
    state->startsAnew = true;
}

// Only sets a flag. The current frame runs no further step, and the caller of the frames can ask
// hasEnded().
void Director::end() { ended = true; }

double Director::getFrameLength() const { return state->length; }
void Director::frame(double dt) { frame(dt, 1); }

void Director::frameInSteps(double dt) {
    // Frames of 0.04 s are 2.4 sixtieths long. The first runs 2 steps and carries 0.4 over, the
    // second has 2.8 due and runs 3, carrying -0.2, and the third has 2.2 due and runs 2.
    const double due = std::min(dt, longestFrame) / usualFrame + state->rest;
    const int steps = int(std::lround(std::clamp(due, 1.0, mostSteps)));
    // Limited to half a step, so that frames shorter than a sixtieth, which still run one step,
    // don't pile up a debt.
    state->rest = std::clamp(due - steps, -0.5, 0.5);
    frame(dt, steps);
}

void Director::frame(double dt, int steps) {
    // A skipped frame leaves the clock, the tasks and the queued input as they are.
    if (state->sleeps()) return;
    if (state->inBackground) dt = usualFrame, steps = 1;    // the time in the background doesn't count
    state->length = std::clamp(dt / usualFrame, 1.0, mostSteps);
    state->inFrame = true;
    Scheduler::shared().beginFrame();
    // The clock takes the whole dt, even of a long frame; only the steps below are capped at
    // longestFrame.
    state->time += dt;
    const size_t tasks = state->countTasks();    // those that the input adds wait for the next frame
    TouchDispatcher::shared().step(std::min(dt, longestFrame));
    // Before the input, so that touches reach the new scene. A change that the input asks for
    // waits for the next frame.
    state->changeScene();
    state->deliverInput();
    // The input may just have sent the app to the background. If this part is skipped, the counted
    // tasks stay queued and startsAnew stays set.
    if (!state->inBackground && !state->stopped) {
        // Loading a scene or standing still can make dt long, so the first frame afterwards counts
        // as a single usual step.
        if (std::exchange(state->startsAnew, false)) dt = usualFrame, steps = 1, state->rest = 0;
        // The steps add up to the frame's time: 0.04 s in 3 steps gives 0.0133 s for each.
        dt = std::min(dt, longestFrame) / steps;
        state->runTasks(tasks);
        Http::shared().step(state->time);
        do {
            // Tested twice, because an action may pause the game, and the scheduled calls of that
            // step must then not run.
            if (!state->paused) ActionRunner::shared().step(dt);
            if (!state->paused) Scheduler::shared().step(dt);
        } while (--steps > 0 && state->change.kind == SceneChange::Kind::none && !state->stopped && !ended);
    }
    Scheduler::shared().endFrame();
    state->inFrame = false;
}

// In the background, frames are skipped until the app returns to the foreground.
bool Director::State::sleeps() const {
    return inBackground && std::none_of(input.begin(), input.end(), [](const Input& next) {
               return next.kind == Input::Kind::foreground;
           });
}

void Director::draw() {
    const Size surface = state->surface;
    Renderer& renderer = Renderer::shared();
    renderer.begin(getWinSize(), int(surface.width), int(surface.height));
    Texture::uploadDecoded();
    if (const Ptr<Scene> scene = getRunningScene()) scene->visit();
    renderer.end();
}

// ---- The game thread

void Director::runOnGameThread(std::function<void()> task) {
    const std::lock_guard lock(state->mutex);
    state->tasks.push_back(std::move(task));
}

size_t Director::State::countTasks() {
    const std::lock_guard lock(mutex);
    return tasks.size();
}

void Director::State::runTasks(size_t count) {
    std::vector<std::function<void()>> now;
    {
        const std::lock_guard lock(mutex);
        // Other threads only append, so the first ones are still those that were counted.
        const auto end = tasks.begin() + count;
        now.assign(std::move_iterator(tasks.begin()), std::move_iterator(end));
        tasks.erase(tasks.begin(), end);
    }
    // Runs without the lock, so a task may itself call runOnGameThread(); what it adds waits for
    // the next frame.
    for (const std::function<void()>& task : now) task();
}

// ---- What the device does

void Director::launch(Application* application, int surfaceWidth, int surfaceHeight) {
    // Application and surface are set before the call, so the app can already ask for sizes while
    // it launches.
    state->application = application;
    state->surface = {float(surfaceWidth), float(surfaceHeight)};
    application->applicationDidFinishLaunching();
}

void Director::surfaceCreated(int width, int height) {
    state->surface = {float(width), float(height)};
    Renderer::shared().contextLost();
    TextureCache::shared().decodeAhead();
}

void Director::surfaceResized(int width, int height) { state->surface = {float(width), float(height)}; }

void Director::touchBegan(int finger, Point pixel) {
    // Converted on arrival, with the sizes valid at that moment, not those at delivery.
    state->input.push_back({Input::Kind::began, finger, toDesign(pixel)});
}
void Director::touchMoved(int finger, Point pixel) {
    state->input.push_back({Input::Kind::moved, finger, toDesign(pixel)});
}
void Director::touchEnded(int finger, Point pixel) {
    state->input.push_back({Input::Kind::ended, finger, toDesign(pixel)});
}
void Director::touchCancelled(int finger, Point pixel) {
    state->input.push_back({Input::Kind::cancelled, finger, toDesign(pixel)});
}
void Director::backKey() { state->input.push_back({Input::Kind::backKey, 0, {}}); }

// No frame follows, so it takes effect at once, after any earlier input.
void Director::enterBackground() {
    state->input.push_back({Input::Kind::background, 0, {}});
    // Inside a frame it stays queued, so that input isn't delivered in the middle of a step.
    if (!state->inFrame) state->deliverInput();
}

void Director::enterForeground() { state->input.push_back({Input::Kind::foreground, 0, {}}); }

void Director::State::deliverInput() {
    // The count is fixed beforehand, so input queued by a handler waits for a later delivery.
    for (size_t count = input.size(); count > 0; --count) {
        const Input next = input.front();
        input.pop_front();
        deliver(next);
    }
}

void Director::State::deliver(const Input& input) {
    TouchDispatcher& touches = TouchDispatcher::shared();
    switch (input.kind) {
    case Input::Kind::began:    // a screen that is being left takes no new touches
        // Moves and ends still pass, so touches already begun can finish.
        if (change.kind == SceneChange::Kind::none) touches.began(input.finger, input.place);
        return;
    case Input::Kind::moved: return touches.moved(input.finger, input.place);
    case Input::Kind::ended: return touches.ended(input.finger, input.place);
    case Input::Kind::cancelled: return touches.ended(input.finger, input.place, true);
    case Input::Kind::backKey: return Layer::deliverBackKey();
    case Input::Kind::background:
        // The app hears of a change only once: a repeated event, or a return without having left,
        // does nothing.
        if (std::exchange(inBackground, true)) return;
        touches.forgetTouches();    // their ends may never be reported
        if (application) application->applicationDidEnterBackground();
        return;
    case Input::Kind::foreground:
        if (!std::exchange(inBackground, false)) return;
        startsAnew = true;
        if (application) application->applicationWillEnterForeground();
    }
}

}
