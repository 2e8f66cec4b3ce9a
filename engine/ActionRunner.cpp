#include "engine/ActionRunner.h"

#include "engine/ProgressBar.h"

#include <algorithm>

namespace engine {

using Kind = ActionStep::Kind;

namespace {

// Seconds. Times closer than this count as equal, so steps that add up to a delay end together with it.
constexpr double sameMoment = 1e-5;
constexpr double longestSecondTick = 1 / 60.0;

// How far a track has got. It holds all that a step needs, so the recipe isn't read while the step runs.
// `from` is a double, so that loops of "by" steps return to their start. tintTo keeps the blue in `written`.
struct Cursor {
    const ActionStep* step;
    double end;          // of the current step; between steps: when the next one begins
    double perSecond;    // 1 / length
    double from[2];
    float change[3];     // what the step adds ("by") or where it leads ("to")
    float written[2];    // what a "by" step wrote last; others may have written since
    Kind underWay;       // `none` between steps
    bool forked, finished;
    bool rests;    // its loop of length 0 has already run in this frame
};

}

struct ActionRun {
    Node* node;
    Ptr<const ActionRecipe> recipe;
    ActionHandle handle;
    bool exempt, callsOut;
    std::vector<Cursor> cursors;    // the whole action's comes first
    ActionRun* next = nullptr;      // on the same node
    double time = 0;                // since the start
    int ticks = 0;                  // stops at 2
    bool executing = false, ended = false;

    bool isAwake() const { return node->isRunning() && (!node->isPaused() || exempt); }
};

namespace {

uint8_t toByte(float value) { return uint8_t(std::clamp(value + 0.5f, 0.0f, 255.0f)); }

// The start of a change: the current value, or the more exact one that the track's last step left.
void takeStart(Cursor& cursor, int axis, float now) {
    if (float(cursor.from[axis]) != now) cursor.from[axis] = now;
    cursor.written[axis] = now;
}

// Adds a share of the change to the current value.
float addShare(Cursor& cursor, int axis, float now, float share) {
    cursor.from[axis] += double(now) - cursor.written[axis];
    return cursor.written[axis] = float(cursor.from[axis] + double(cursor.change[axis]) * share);
}

// The same for factors, so that simultaneous loops return to their start.
float multiplyShare(Cursor& cursor, int axis, float now, float share) {
    const float written = cursor.written[axis];
    if (now != written) cursor.from[axis] = written != 0 ? cursor.from[axis] * now / written : now;
    return cursor.written[axis] = float(cursor.from[axis] * (1 + (double(cursor.change[axis]) - 1) * share));
}

float between(double from, float to, float share) {
    return share == 1 ? to : float(from + (to - from) * share);
}

Point onCurve(Point start, const Bezier& curve, float share) {
    if (share == 1) return curve.end;
    const float rest = 1 - share;
    return start * (rest * rest * rest) + curve.control1 * (3 * rest * rest * share) +
           curve.control2 * (3 * rest * share * share) + curve.end * (share * share * share);
}

void showPicture(Node* node, const ActionObject& object) {
    if (auto* sprite = dynamic_cast<Sprite*>(node))
        sprite->setFrame(Ptr(static_cast<SpriteFrame*>(object.object.get())));
}

// Shown at once: the caller's layout may need its size.
void showFirstPicture(Node* node, const ActionRecipe& recipe) {
    const ActionStep* step = recipe.steps.data();
    while (step->kind == Kind::fork || step->kind == Kind::track) ++step;
    if (step->kind == Kind::picture) showPicture(node, recipe.objects[step->object]);
}

void setBlend(Node* node, const ActionObject& object) {
    const auto& change = static_cast<const BlendChange&>(*object.object);
    const Ptr<Sprite> sprite = change.ofRunningNode ? dynamic_cast<Sprite*>(node) : change.sprite.get();
    if (sprite) sprite->setBlend(change.blend);
}

// Steps one action. Any callback may end the action; after that, the node isn't touched any more.
class Tick {
public:
    explicit Tick(ActionRun& run) : run(run), node(run.node) {}

    // True when the track has ended, at cursor.end.
    bool advance(Cursor& cursor);
    bool advanceByMoments(double now);

private:
    double nextMoment() const;
    void begin(Cursor& cursor);
    void complete(Cursor& cursor);
    void takeValues(Cursor& cursor);
    void apply(Cursor& cursor, float share);
    bool happen(const ActionStep* step);
    void callOut(const ActionStep& step);
    bool advanceFork(Cursor& cursor);
    bool goRound(Cursor& cursor);

    ActionRun& run;
    Node* node;
};

// In a single frame, parallel tracks may call back at several moments, and the first call may pause the node.
// So each moment is a step of its own.
bool Tick::advanceByMoments(double now) {
    for (Cursor& cursor : run.cursors) cursor.rests = false;
    Cursor& whole = run.cursors[0];
    for (double next; (next = nextMoment()) < now - sameMoment;) {
        run.time = next;
        if (advance(whole)) return true;
        if (run.ended || !run.isAwake()) return false;
    }
    run.time = now;
    return advance(whole);
}

// When the next of the running steps ends.
double Tick::nextMoment() const {
    double next = ActionRecipe::endless;
    for (const Cursor& cursor : run.cursors) {
        if (cursor.underWay != Kind::none) next = std::min(next, cursor.end);
    }
    return next;
}

bool Tick::advance(Cursor& cursor) {
    for (;;) {
        if (cursor.underWay != Kind::none) {
            const double left = cursor.end - run.time;
            if (left > sameMoment) {
                apply(cursor, float(std::max(0.0, 1 - left * cursor.perSecond)));
                return false;
            }
            complete(cursor);
            if (run.ended) return false;
            continue;
        }
        const ActionStep& step = *cursor.step;
        if (step.kind < Kind::show) {
            begin(cursor);
        } else if (step.kind < Kind::loop) {
            if (!happen(&step)) return false;
            ++cursor.step;
        } else if (step.kind == Kind::loop) {
            if (!goRound(cursor)) return false;
        } else if (step.kind == Kind::fork) {
            if (!advanceFork(cursor)) return false;
        } else {
            return true;
        }
    }
}

void Tick::begin(Cursor& cursor) {
    const ActionStep& step = *cursor.step;
    cursor.end += step.length;
    cursor.perSecond = step.length > 0 ? 1 / step.length : 0;
    cursor.underWay = step.jumps ? Kind::delay : step.kind;
    if (!step.jumps) takeValues(cursor);
}

void Tick::complete(Cursor& cursor) {
    const ActionStep& step = *cursor.step;
    if (step.jumps) {
        cursor.underWay = step.kind;
        takeValues(cursor);
    }
    apply(cursor, 1);
    ++cursor.step;
    const Kind kind = std::exchange(cursor.underWay, Kind::none);
    if (kind == Kind::moveBy || kind == Kind::rotateBy) {
        cursor.from[0] += cursor.change[0];
        cursor.from[1] += cursor.change[1];
    } else if (kind == Kind::scaleBy) {
        cursor.from[0] *= cursor.change[0];
        cursor.from[1] *= cursor.change[1];
    }
}

void Tick::takeValues(Cursor& cursor) {
    const ActionStep& step = *cursor.step;
    std::copy(step.value, step.value + 3, cursor.change);
    switch (step.kind) {
    case Kind::moveBy:
    case Kind::moveTo:
    case Kind::bezierTo:
        takeStart(cursor, 0, node->getPositionX());
        takeStart(cursor, 1, node->getPositionY());
        break;
    case Kind::scaleBy:
    case Kind::scaleTo:
        takeStart(cursor, 0, node->getScaleX());
        takeStart(cursor, 1, node->getScaleY());
        break;
    case Kind::rotateBy:
    case Kind::rotateTo:
        takeStart(cursor, 0, node->getRotation());
        takeStart(cursor, 1, 0);
        break;
    case Kind::fadeTo:
        if (Tint* tint = node->tint()) cursor.from[0] = tint->getOpacity();
        break;
    case Kind::fadeFrom: cursor.from[0] = step.value[1]; break;
    case Kind::tintTo:
        if (Tint* tint = node->tint()) {
            const Color3 color = tint->getColor();
            cursor.from[0] = color.r;
            cursor.from[1] = color.g;
            cursor.written[0] = color.b;
        }
        break;
    case Kind::progressTo:
        if (auto* bar = dynamic_cast<ProgressBar*>(node)) cursor.from[0] = bar->getPercentage();
        break;
    case Kind::picture: showPicture(node, run.recipe->objects[step.object]); break;
    default: break;
    }
}

void Tick::apply(Cursor& cursor, float share) {
    const float* to = cursor.change;
    const double* from = cursor.from;
    switch (cursor.underWay) {
    case Kind::moveBy: {
        const Point now = node->getPosition();
        node->placeAt({addShare(cursor, 0, now.x, share), addShare(cursor, 1, now.y, share)});
        break;
    }
    case Kind::moveTo: node->placeAt({between(from[0], to[0], share), between(from[1], to[1], share)}); break;
    case Kind::scaleBy: {
        const float x = multiplyShare(cursor, 0, node->getScaleX(), share);
        node->setScale(x, multiplyShare(cursor, 1, node->getScaleY(), share));
        break;
    }
    case Kind::scaleTo: node->setScale(between(from[0], to[0], share), between(from[1], to[1], share)); break;
    case Kind::rotateBy: node->setRotation(addShare(cursor, 0, node->getRotation(), share)); break;
    case Kind::rotateTo: node->setRotation(between(from[0], to[0], share)); break;
    case Kind::fadeTo:
    case Kind::fadeFrom:
        if (Tint* tint = node->tint()) {
            const Ptr<Node> held = node;
            tint->setOpacity(toByte(between(from[0], to[0], share)));
        }
        break;
    case Kind::tintTo:
        if (Tint* tint = node->tint()) {
            const Ptr<Node> held = node;
            tint->setColor({toByte(between(from[0], to[0], share)), toByte(between(from[1], to[1], share)),
                            toByte(between(cursor.written[0], to[2], share))});
        }
        break;
    case Kind::bezierTo:
        node->placeAt(onCurve({float(from[0]), float(from[1])},
                              static_cast<const Bezier&>(*run.recipe->objects[cursor.step->object].object),
                              share));
        break;
    case Kind::progressTo:
        if (auto* bar = dynamic_cast<ProgressBar*>(node)) bar->setPercentage(between(from[0], to[0], share));
        break;
    default: break;
    }
}

// False if this ended the action. Calls and removals directly after this step are still made.
bool Tick::happen(const ActionStep* step) {
    if (step->kind == Kind::show) node->setVisible(step->value[0] != 0);
    else if (step->kind == Kind::blend) setBlend(node, run.recipe->objects[step->object]);
    else callOut(*step);
    if (!run.ended) return true;
    for (++step; step->kind >= Kind::call && step->kind <= Kind::remove; ++step) callOut(*step);
    return false;
}

void Tick::callOut(const ActionStep& step) {
    if (step.kind == Kind::remove) return node->removeFromParentAndCleanup(true);
    run.recipe->objects[step.object].callback(node);
}

bool Tick::advanceFork(Cursor& cursor) {
    const ActionStep::Join join = cursor.step->join;
    Cursor* tracks = run.cursors.data() + 1 + join.slot;
    if (!cursor.forked) {
        const ActionStep* step = cursor.step + 1;
        for (int i = 0; i < join.count; ++i, step += step->join.steps) {
            tracks[i].step = step + 1;    // `from` stays: the next round begins where this one really ended
            tracks[i].end = cursor.end;
            tracks[i].finished = tracks[i].rests = false;
        }
        cursor.forked = true;
    }
    bool allFinished = true;
    double end = cursor.end;
    for (int i = 0; i < join.count; ++i) {
        Cursor& track = tracks[i];
        if (!track.finished && !track.rests) track.finished = advance(track);
        if (run.ended) return false;
        allFinished = allFinished && track.finished;
        end = std::max(end, track.end);
    }
    if (!allFinished) return false;
    cursor.end = end;
    cursor.forked = false;
    cursor.step += join.steps;
    return true;
}

// False when a loop of length 0 has already run in this frame.
bool Tick::goRound(Cursor& cursor) {
    const ActionStep& loop = *cursor.step;
    cursor.step -= loop.join.steps;
    if (loop.length > sameMoment) return true;
    cursor.rests = run.callsOut;    // an action with calls may get here again in this frame
    return false;
}

}

ActionRunner& ActionRunner::shared() {
    static ActionRunner* runner = new ActionRunner;    // never destroyed: nodes may outlive everything
    return *runner;
}

ActionHandle ActionRunner::run(Node* node, const Action& action, Pausing pausing) {
    if (!action) return noAction;
    Ptr<const ActionRecipe> recipe = ActionRecipe::of(action);
    auto* run = new ActionRun{.node = node,
                              .recipe = recipe,
                              .handle = ++lastHandle,
                              .exempt = pausing == Pausing::exempt,
                              .callsOut = recipe->callsOut,
                              .cursors = std::vector<Cursor>(1 + recipe->cursors)};
    run->cursors[0].step = recipe->steps.data();

    ActionRun** last = &node->actions;
    while (*last) last = &(*last)->next;
    *last = run;
    runs.push_back({run->handle, run});
    showFirstPicture(node, *recipe);
    return run->handle;
}

const ActionRunner::Entry* ActionRunner::find(ActionHandle handle) const {
    auto entry =
        std::lower_bound(runs.begin(), runs.end(), handle,
                         [](const Entry& entry, ActionHandle handle) { return entry.handle < handle; });
    return entry != runs.end() && entry->handle == handle && entry->run ? &*entry : nullptr;
}

void ActionRunner::end(ActionHandle handle) {
    if (const Entry* entry = find(handle)) endRun(entry->run);
}

void ActionRunner::endAll(Node* node) {
    while (node->actions) endRun(node->actions);
}

int ActionRunner::count(const Node* node) {
    int count = 0;
    for (ActionRun* run = node->actions; run; run = run->next) ++count;
    return count;
}

void ActionRunner::step(double dt) {
    stepping = true;
    const size_t old = runs.size();
    for (size_t i = 0; i < old; ++i) {
        if (runs[i].run) tick(runs[i].run, dt);
    }
    // Actions started during this pass begin at the same moment as the calls that started them.
    const size_t all = runs.size(), entered = lateEntries.size();
    for (size_t i = 0; i < entered; ++i) {
        const Entry* entry = find(lateEntries[i]);
        if (entry && entry->run->ticks == 0) tick(entry->run, 0);
    }
    for (size_t i = old; i < all; ++i) {
        if (runs[i].run && runs[i].run->ticks == 0) tick(runs[i].run, 0);
    }
    lateEntries.clear();
    stepping = false;
    if (gaps) closeGaps();
}

void ActionRunner::nodeEntered(Node* node) {
    if (!stepping) return;
    for (ActionRun* run = node->actions; run; run = run->next) {
        if (run->ticks == 0) lateEntries.push_back(run->handle);
    }
}

void ActionRunner::tick(ActionRun* run, double dt) {
    if (!run->isAwake()) return;
    const Ptr<Node> held = run->callsOut ? run->node : nullptr;    // a call may drop the last Ptr to it
    if (run->ticks < 2) dt = run->ticks++ == 0 ? 0 : std::min(dt, longestSecondTick);
    run->executing = true;
    bool finished;
    if (run->callsOut) {
        finished = Tick(*run).advanceByMoments(run->time + dt);
    } else {
        run->time += dt;
        finished = Tick(*run).advance(run->cursors[0]);
    }
    run->executing = false;
    if (run->ended) delete run;
    else if (finished) endRun(run);
}

void ActionRunner::endRun(ActionRun* run) {
    ActionRun** link = &run->node->actions;
    while (*link != run) link = &(*link)->next;
    *link = run->next;
    const_cast<Entry*>(find(run->handle))->run = nullptr;
    ++gaps;
    run->ended = true;
    if (!run->executing) delete run;
}

void ActionRunner::closeGaps() {
    std::erase_if(runs, [](const Entry& entry) { return !entry.run; });
    gaps = 0;
}

}
