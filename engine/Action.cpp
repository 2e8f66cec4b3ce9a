/*
 * Builds actions, from single steps to nested groups and loops. A plain step is held in the Action
 * itself; one that needs a callback, curve, picture or blending goes into an ActionRecipe, as do
 * combined actions. Combining copies the parts' steps and leaves the parts as they were. A recipe
 * is filled first, then closed by ActionRecipe::finish().
 */
#include "engine/Action.h"

#include "engine/ActionRecipe.h"
#include "engine/Sprite.h"

#include <algorithm>

namespace engine {

using Kind = ActionStep::Kind;

namespace {

Action stepOf(Kind kind, double seconds, float a = 0, float b = 0, float c = 0) {
    ActionStep step;
    step.kind = kind;
    // A negative or NaN length becomes 0, so the step takes full effect in the frame that reaches
    // it.
    step.length = seconds > 0 ? seconds : 0;
    step.value[0] = a;
    step.value[1] = b;
    step.value[2] = c;
    return Action(step);
}

// The action must be a single step: its object index is 0, the place of the only object here.
// ActionRecipe::add() shifts that index when the result is combined with others.
Action stepWith(const Action& action, ActionObject object) {
    Ptr<ActionRecipe> recipe = make<ActionRecipe>();
    recipe->add(action);
    recipe->objects.push_back(std::move(object));
    return ActionRecipe::finish(recipe);
}

}

Action::Action() = default;
Action::Action(const ActionStep& step) : step(step) {}
Action::Action(Ptr<const ActionRecipe> recipe) : recipe(std::move(recipe)) {}
Action::Action(const Action&) = default;
Action::Action(Action&&) noexcept = default;
// Taken by value, so that assigning an action to itself works.
Action& Action::operator=(Action other) noexcept {
    step = other.step;
    recipe = std::move(other.recipe);
    return *this;
}
Action::~Action() = default;

double Action::duration() const { return recipe ? recipe->length : step.length; }

Action moveBy(double seconds, Point by) { return stepOf(Kind::moveBy, seconds, by.x, by.y); }
Action moveTo(double seconds, Point to) { return stepOf(Kind::moveTo, seconds, to.x, to.y); }
Action scaleBy(double seconds, float factor) { return stepOf(Kind::scaleBy, seconds, factor, factor); }
Action scaleTo(double seconds, float scale) { return stepOf(Kind::scaleTo, seconds, scale, scale); }
Action scaleTo(double seconds, float x, float y) { return stepOf(Kind::scaleTo, seconds, x, y); }
Action rotateBy(double seconds, float degrees) { return stepOf(Kind::rotateBy, seconds, degrees); }
Action rotateTo(double seconds, float degrees) { return stepOf(Kind::rotateTo, seconds, degrees); }
Action fadeTo(double seconds, uint8_t opacity) { return stepOf(Kind::fadeTo, seconds, opacity); }
// value[0] is where the fade leads and value[1] where it starts, hence 255 before 0.
Action fadeIn(double seconds) { return stepOf(Kind::fadeFrom, seconds, 255, 0); }
Action fadeOut(double seconds) { return stepOf(Kind::fadeFrom, seconds, 0, 255); }
Action tintTo(double seconds, Color3 color) {
    return stepOf(Kind::tintTo, seconds, color.r, color.g, color.b);
}
Action progressTo(double seconds, float percentage) { return stepOf(Kind::progressTo, seconds, percentage); }
Action delay(double seconds) { return stepOf(Kind::delay, seconds); }
Action place(Point position) { return moveTo(0, position); }
Action setOpacityTo(uint8_t opacity) { return fadeTo(0, opacity); }
Action showNode(bool visible) { return stepOf(Kind::show, 0, visible); }
Action removeSelf() { return stepOf(Kind::remove, 0); }

Action bezierTo(double seconds, Point control1, Point control2, Point end) {
    // Six coordinates don't fit in a step's four values, so the curve is an object of its own.
    Ptr<Bezier> curve = make<Bezier>();
    curve->control1 = control1;
    curve->control2 = control2;
    curve->end = end;
    return stepWith(stepOf(Kind::bezierTo, seconds), {{}, curve});
}

Action setBlendOf(const Ptr<Sprite>& sprite, Blend blend) {
    Ptr<BlendChange> change = make<BlendChange>();
    change->sprite = sprite;
    change->blend = blend;
    return stepWith(stepOf(Kind::blend, 0), {{}, change});
}

Action setBlendTo(Blend blend) {
    Ptr<BlendChange> change = make<BlendChange>();
    change->blend = blend;
    // The sprite is looked up when the step runs; a node that isn't a Sprite is left alone.
    change->ofRunningNode = true;
    return stepWith(stepOf(Kind::blend, 0), {{}, change});
}

Action animate(double secondsPerPicture, std::vector<std::string> pictures) {
    Ptr<ActionRecipe> recipe = make<ActionRecipe>();
    for (const std::string& name : pictures) {
        Ptr<SpriteFrame> frame = findPicture(name);
        // A picture that isn't found takes no time: 5 names at 0.1 s with one missing last 0.4 s.
        if (!frame) continue;
        recipe->add(stepWith(stepOf(Kind::picture, secondsPerPicture), {{}, frame}));
    }
    return ActionRecipe::finish(recipe);
}

Action call(Callback callback, const Ptr<Ref>& keep) {
    return stepWith(stepOf(Kind::call, 0), {std::move(callback), keep});
}

Action sequenceOf(std::vector<Action> steps) {
    if (steps.size() == 1) return steps.front();
    Ptr<ActionRecipe> recipe = make<ActionRecipe>();
    for (const Action& step : steps) recipe->add(step);
    return ActionRecipe::finish(recipe);
}

Action groupOf(std::vector<Action> tracks) {
    if (tracks.size() == 1) return tracks.front();
    Ptr<ActionRecipe> recipe = make<ActionRecipe>();
    recipe->cursors = int(tracks.size());
    recipe->addJoin(Kind::fork, {int(tracks.size()), 0, 0});
    double longest = 0;
    // Groups inside a track get cursors after those of the tracks before them. With two tracks,
    // the second itself a group of two, the inner slots are 2 and 3, and the recipe needs 4.
    int cursorsInUse = recipe->cursors;
    for (const Action& track : tracks) {
        const size_t start = recipe->steps.size();
        recipe->addJoin(Kind::track);
        recipe->add(track, cursorsInUse);
        recipe->addJoin(Kind::end);
        // The distance to the next `track`: 3 for a track of one step, as its `track` and `end`
        // count too.
        recipe->steps[start].join.steps = int(recipe->steps.size() - start);
        cursorsInUse = std::max(cursorsInUse, recipe->cursors);
        longest = std::max(longest, track.duration());
    }
    recipe->steps.front().join.steps = int(recipe->steps.size());
    // add() has summed the tracks' lengths, but they run at the same time.
    recipe->length = longest;
    return ActionRecipe::finish(recipe);
}

Action forever(Action action) {
    if (!action) return {};
    Ptr<ActionRecipe> recipe = make<ActionRecipe>();
    recipe->add(action);
    const int steps = int(recipe->steps.size());
    recipe->addJoin(Kind::loop, {0, steps, 0});
    // The length of one round. The runner goes round again within a frame only if this is above 0;
    // otherwise the loop waits for the next frame.
    recipe->steps.back().length = action.duration();
    recipe->length = ActionRecipe::endless;
    return ActionRecipe::finish(recipe);
}

}
