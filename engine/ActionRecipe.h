#pragma once

#include "engine/Action.h"
#include "engine/Sprite.h"

#include <limits>
#include <vector>

namespace engine {

// What a step needs beside its numbers: whom to call, what to hand over, what to keep alive.
struct ActionObject {
    Callback callback;
    Ptr<Ref> object, keep;
};

struct Bezier : Ref {
    Point control1, control2, end;
};

struct BlendChange : Ref {
    WeakPtr<Sprite> sprite;    // often the one that runs the action, and no action holds its own node
    Blend blend;
    bool ofRunningNode = false;
};

// An action in the form in which it runs: its steps in one array, one after the other, with an `end` behind the last.
// A loop lies between `loop` and `loopEnd`; the tracks of a group follow their `fork`, each from `track` to `end`.
// Runs keep a cursor for the whole and one for each track that can be under way at the same time.
struct ActionRecipe : Ref {
    static constexpr double endless = std::numeric_limits<double>::infinity();

    std::vector<ActionStep> steps;
    std::vector<ActionObject> objects;
    int cursors = 0, counters = 0;    // beside the one of the whole
    double length = 0;
    bool callsOut = false;    // has a call or a removal

    // Adds the steps of an action. Its cursors and counters come after those given, which run at the same time.
    void add(const Action& action, int cursorsInUse = 0, int countersInUse = 0);
    void addJoin(ActionStep::Kind kind, ActionStep::Join join = {});

    static Ptr<const ActionRecipe> of(const Action& action);
    static Action finish(const Ptr<ActionRecipe>& recipe);    // nothing is added from here on
};

}
