#pragma once

#include "engine/Callback.h"
#include "engine/Types.h"

#include <string>
#include <vector>

namespace engine {

class Sprite;
struct ActionRecipe;

// One step of a recipe: plain data, so that a track of many steps is one array. Values are those of the functions of
// the same name: a point, one factor an axis, degrees or an opacity.
struct ActionStep {
    enum class Kind : uint8_t {
        // clang-format off
        none, delay, moveBy, moveTo, scaleBy, scaleTo, rotateBy, rotateTo, fadeTo, fadeFrom, tintTo, bezierTo,
        progressTo, picture,                              // these take their time
        show, blend, call, callWith, remove,              // these happen at once
        loop, loopEnd, fork, track, end                   // these join others
        // clang-format on
    };
    struct Join {
        int count;    // of rounds (0: endless) or tracks
        int steps;    // how far to go on or back
        int slot;     // of the counter or the first cursor
    };

    double length = 0;    // seconds
    Kind kind = Kind::none;
    bool jumps = false;    // holds for its length, then takes its effect at once
    int object = 0;        // place in the recipe's list of objects
    union {
        float value[4] = {};
        Join join;
    };
};

// A recipe of changes over time: cheap to copy, unchanged by running, runnable on any number of nodes. All changes
// are linear. "To" steps go from the value that the node has when they begin; "by" steps add to whatever others do.
// A step of length 0 takes its full effect in the frame in which its turn comes.
//
//     node->runAction(sequence(delay(0.5f), group(moveBy(0.3f, {0, 40}), fadeOut(0.3f)), removeSelf()));
class Action {
public:
    Action();
    explicit Action(const ActionStep& step);
    explicit Action(Ptr<const ActionRecipe> recipe);
    Action(const Action&);
    Action(Action&&) noexcept;
    Action& operator=(Action) noexcept;
    ~Action();

    explicit operator bool() const { return recipe || step.kind != ActionStep::Kind::none; }
    double duration() const;    // seconds; infinite for endless ones

private:
    friend struct ActionRecipe;

    ActionStep step;    // of an action that is one step and nothing else
    Ptr<const ActionRecipe> recipe;
};

// Durations are seconds, best written as frames: moveBy(16 / 30.0, ...). They are kept in double precision.
Action moveBy(double seconds, Point by);
Action moveTo(double seconds, Point to);
Action scaleBy(double seconds, float factor);
Action scaleTo(double seconds, float scale);
Action scaleTo(double seconds, float scaleX, float scaleY);
Action rotateBy(double seconds, float degrees);
Action rotateTo(double seconds, float degrees);    // straight from the present angle, never wrapped
Action fadeTo(double seconds, uint8_t opacity);
Action fadeIn(double seconds);     // from 0 to 255, whatever shows now
Action fadeOut(double seconds);    // from 255 to 0, whatever shows now
Action tintTo(double seconds, Color3 color);
Action bezierTo(double seconds, Point control1, Point control2, Point end);    // absolute points
Action progressTo(double seconds, float percentage);                           // of a ProgressBar
Action delay(double seconds);
Action place(Point position);            // moveTo in no time
Action setOpacityTo(uint8_t opacity);    // fadeTo in no time
Action showNode(bool visible = true);
Action setBlendTo(Blend blend);    // of the running sprite
Action setBlendOf(const Ptr<Sprite>& sprite, Blend blend);
Action removeSelf();    // with clean-up
// Frame animation: the first picture shows inside the call that runs it. Pictures are frame names or files.
Action animate(double secondsPerPicture, std::vector<std::string> pictures);

// The callback gets the running node, or the stored object when there is one. `keep` is held as long as the action.
Action call(Callback callback);
Action callWith(Callback callback, const Ptr<Ref>& object);
Action call(Callback callback, const Ptr<Ref>& keep);
template <class T, class C, class R, class... A> Action call(T* target, R (C::*member)(A...)) {
    return call(Callback(target, member));
}

Action sequenceOf(std::vector<Action> steps);
Action groupOf(std::vector<Action> tracks);    // side by side; lasts as long as its longest track
template <class... A> Action sequence(A... steps) { return sequenceOf({std::move(steps)...}); }
template <class... A> Action group(A... tracks) { return groupOf({std::move(tracks)...}); }
Action repeat(Action action, int times);
Action forever(Action action);

// Many steps in one array, taken over as it is: for those who read whole tables of them. A step that `jumps` holds for
// its length and then takes its effect at once.
//
//     trackOf({{.length = 2 / 20.0, .kind = ActionStep::Kind::moveBy, .jumps = true, .value = {0, -2}}, ...})
Action trackOf(std::vector<ActionStep> steps);

// Names one run of an action on one node; harmless once that run has ended.
using ActionHandle = uint64_t;
inline constexpr ActionHandle noAction = 0;

// Whether a pause of the node holds an action or scheduled call back.
enum class Pausing { obeys, exempt };

}
