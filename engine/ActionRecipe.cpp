/*
 * Flattens actions into one array of steps. add() copies in a single step or a whole finished
 * recipe; finish() closes the array with an `end` and wraps it as an Action.
 */
#include "engine/ActionRecipe.h"

#include <algorithm>

namespace engine {

using Kind = ActionStep::Kind;

void ActionRecipe::add(const Action& action, int cursorsInUse) {
    if (!action.recipe) {
        if (!action) return;
        steps.push_back(action.step);
        length += action.step.length;
        callsOut = callsOut || (action.step.kind >= Kind::call && action.step.kind <= Kind::remove);
        return;
    }
    const ActionRecipe& other = *action.recipe;
    const size_t first = steps.size();
    const int firstObject = int(objects.size());
    // The other's final `end` is left out, or the run would stop there.
    steps.insert(steps.end(), other.steps.begin(), other.steps.end() - 1);
    objects.insert(objects.end(), other.objects.begin(), other.objects.end());
    // Object indices and cursor slots count from the start of the recipe, so they shift: after 2
    // objects, the other's object 0 becomes 2. Jumps are relative and stay right.
    if (firstObject || cursorsInUse) {
        for (size_t i = first; i < steps.size(); ++i) {
            ActionStep& step = steps[i];
            step.object += firstObject;
            if (step.kind == Kind::fork) step.join.slot += cursorsInUse;
        }
    }
    // A maximum, not a sum: steps that follow each other reuse the same cursors.
    cursors = std::max(cursors, cursorsInUse + other.cursors);
    length += other.length;
    callsOut = callsOut || other.callsOut;
}

void ActionRecipe::addJoin(Kind kind, ActionStep::Join join) {
    ActionStep& step = steps.emplace_back();
    step.kind = kind;
    step.join = join;
}

Ptr<const ActionRecipe> ActionRecipe::of(const Action& action) {
    if (action.recipe) return action.recipe;
    Ptr<ActionRecipe> recipe = make<ActionRecipe>();
    recipe->add(action);
    return finish(recipe).recipe;
}

Action ActionRecipe::finish(const Ptr<ActionRecipe>& recipe) {
    recipe->addJoin(Kind::end);
    return Action(Ptr<const ActionRecipe>(recipe));
}

}
