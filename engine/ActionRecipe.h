#pragma once

#include "engine/Action.h"
#include "engine/Sprite.h"

#include <limits>
#include <vector>

namespace engine {

// What a step needs besides its numbers: a picture, curve or blending; or a callback and what it keeps alive.
struct ActionObject {
    Callback callback;
    Ptr<Ref> object;
};

struct Bezier : Ref {
    Point control1, control2, end;
};

struct BlendChange : Ref {
    WeakPtr<Sprite> sprite;    // weak, as it is often the node that runs the action
    Blend blend;
    bool ofRunningNode = false;
};

// An action in the form that runs: all its steps in one array, with an `end` after the last. A `loop` follows
// the steps that it repeats; the tracks of a group follow their `fork`, each from `track` to `end`. A run has
// a cursor for the whole action and one for each track that can be active at once.
struct ActionRecipe : Ref {
    static constexpr double endless = std::numeric_limits<double>::infinity();

    std::vector<ActionStep> steps;
    std::vector<ActionObject> objects;
    int cursors = 0;    // not counting the whole action's
    double length = 0;
    bool callsOut = false;    // has a call or a removal

    // Appends an action's steps. Its cursors come after those already in use at the same time.
    void add(const Action& action, int cursorsInUse = 0);
    void addJoin(ActionStep::Kind kind, ActionStep::Join join = {});

    static Ptr<const ActionRecipe> of(const Action& action);
    static Action finish(const Ptr<ActionRecipe>& recipe);    // nothing may be added after this
};

}
