#pragma once

#include "engine/Callback.h"
#include "engine/Types.h"

#include <string>
#include <vector>

namespace engine {

class Sprite;
struct ActionRecipe;

// One step of an action: plain data, so that a track of many steps is a single array. Its values are those
// that the function of the same name takes: a point, a factor per axis, degrees or an opacity.
struct ActionStep {
    enum class Kind : uint8_t {
        // clang-format off
        none, delay, moveBy, moveTo, scaleBy, scaleTo, rotateBy, rotateTo, fadeTo, fadeFrom, tintTo, bezierTo,
        progressTo, picture,                              // these take time
        show, blend, call, remove,                        // these happen at once
        loop, fork, track, end                            // these control the others
        // clang-format on
    };
    struct Join {
        int count;    // tracks
        int steps;    // how far to jump, forward or back
        int slot;     // place of its first cursor
    };

    double length = 0;    // seconds
    Kind kind = Kind::none;
    bool jumps = false;    // waits for its length, then takes effect at once
    int object = 0;        // index in the recipe's list of objects
    union {
        float value[4] = {};
        Join join;
    };
};

// Changes to a node over time. An action is cheap to copy and can run on any number of nodes. All changes are
// linear. "To" steps start from the node's value when they begin; "by" steps add to what other actions do. A
// step of length 0 takes full effect in the frame that reaches it.
//
//     node->runAction(sequence(delay(0.5f), group(moveBy(0.3f, {0, 40}), fadeOut(0.3f)), removeSelf()));
class Action {
public:
    Action();
    explicit Action(const ActionStep& step);
    Action(const Action&);
    Action(Action&&) noexcept;
    Action& operator=(Action) noexcept;
    ~Action();

    explicit operator bool() const { return recipe || step.kind != ActionStep::Kind::none; }
    double duration() const;    // seconds; infinite for endless ones

private:
    friend struct ActionRecipe;
    explicit Action(Ptr<const ActionRecipe> recipe);

    ActionStep step;    // for an action of a single step
    Ptr<const ActionRecipe> recipe;
};

// Durations are seconds, best written as frames: moveBy(16 / 30.0, ...). They are kept in double precision.
Action moveBy(double seconds, Point by);
Action moveTo(double seconds, Point to);
Action scaleBy(double seconds, float factor);
Action scaleTo(double seconds, float scale);
Action scaleTo(double seconds, float scaleX, float scaleY);
Action rotateBy(double seconds, float degrees);
Action rotateTo(double seconds, float degrees);    // straight from the current angle, never wrapped
Action fadeTo(double seconds, uint8_t opacity);
Action fadeIn(double seconds);     // from 0 to 255, whatever the opacity is now
Action fadeOut(double seconds);    // from 255 to 0, whatever the opacity is now
Action tintTo(double seconds, Color3 color);
Action bezierTo(double seconds, Point control1, Point control2, Point end);    // absolute points
Action progressTo(double seconds, float percentage);                           // for a ProgressBar
Action delay(double seconds);
Action place(Point position);            // an instant moveTo
Action setOpacityTo(uint8_t opacity);    // an instant fadeTo
Action showNode(bool visible = true);
Action setBlendTo(Blend blend);    // of the sprite that runs the action
Action setBlendOf(const Ptr<Sprite>& sprite, Blend blend);
Action removeSelf();    // with clean-up
// Frame animation. runAction() shows the first picture at once. Pictures are frame names or files.
Action animate(double secondsPerPicture, std::vector<std::string> pictures);

// The callback gets the node that runs the action. The action keeps `keep` alive.
Action call(Callback callback, const Ptr<Ref>& keep = {});
template <class T, class C, class R, class... A> Action call(T* target, R (C::*member)(A...)) {
    return call(Callback(target, member));
}

Action sequenceOf(std::vector<Action> steps);
Action groupOf(std::vector<Action> tracks);    // run in parallel; lasts as long as its longest track
template <class... A> Action sequence(A... steps) { return sequenceOf({std::move(steps)...}); }
template <class... A> Action group(A... tracks) { return groupOf({std::move(tracks)...}); }
Action forever(Action action);

// Identifies one run of an action on one node; harmless once that run has ended.
using ActionHandle = uint64_t;
inline constexpr ActionHandle noAction = 0;

// Whether pausing a node also pauses an action or scheduled call.
enum class Pausing { obeys, exempt };

}
