/*
 * Builds a figure from a table of parts and sets it in motion from a table of rows. build makes
 * the nodes and hangs them into a tree, and from then on they are found by name. play brings each
 * row's node into its pose and runs the tracks as one group of sequences, repeated if the state
 * loops. playEffect does all of this in one go for a new figure. Names that match no part are
 * passed over, so a state also works with a figure that lacks some of its parts.
 */
#include "game/ui/KeyframePlayer.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

using Kind = ActionStep::Kind;

// Holds addresses, each once, so a state given to play must outlive its use through playedStates.
std::vector<const State*> played;

Action toAction(const Track& track, const Step& step, double rate, const Callback& callback) {
    switch (step.kind) {
    case Step::Kind::add: return setBlendTo(additiveBlend);
    case Step::Kind::normal: return setBlendTo(normalBlend);
    case Step::Kind::show: return showNode();
    case Step::Kind::hide: return showNode(false);
    case Step::Kind::call: return call(callback);
    case Step::Kind::remove: return removeSelf();
    default: break;
    }
    // Indexed by the motion of the track, so the order must match that enum.
    constexpr Kind kinds[] = {Kind::moveBy,   Kind::moveTo, Kind::scaleTo,
                              Kind::rotateBy, Kind::fadeTo, Kind::delay};
    ActionStep action;
    // Frames become seconds: 15 frames at a rate of 30 take 0.5.
    action.length = step.frames / rate;
    action.kind = step.kind == Step::Kind::hold ? Kind::delay : kinds[int(track.motion)];
    // A jump keeps its length and target like any other step; only this flag sets it apart.
    action.jumps = step.kind == Step::Kind::jump;
    action.value[0] = step.x;
    action.value[1] = step.y;
    return Action(action);
}

// Empty for a part that is only posed.
Action toAction(const State& state, const Row& row, const Callback& callback) {
    std::vector<Action> tracks;
    for (const Track& track : readTracks(row.tracks.text)) {
        std::vector<Action> steps;
        for (const Step& step : track.steps) steps.push_back(toAction(track, step, state.rate, callback));
        tracks.push_back(sequenceOf(std::move(steps)));
    }
    if (tracks.empty()) return {};
    const Action action = groupOf(std::move(tracks));
    return state.loop ? forever(action) : action;
}

// For place and scale, `kept` in x stands for the pair, and y isn't looked at by itself.
void takePose(Node& node, const Row& row) {
    if (row.at.x != kept) node.setPosition(row.at.x, row.at.y);
    if (row.scale.x != kept) node.setScale(row.scale.x, row.scale.y);
    if (row.turn != kept) node.setRotation(row.turn);
    if (row.opacity != kept && node.tint()) node.tint()->setOpacity(uint8_t(row.opacity));
}

std::string fill(const char* picture, KeyframePlayer::Names names) {
    std::string file = picture;
    // Replaces each "{name}" in the file name: with the name "id" and the value "07",
    // "hat_{id}.png" becomes "hat_07.png".
    for (const auto& [name, value] : names) {
        const std::string place = "{" + std::string(name) + "}";
        for (size_t at; (at = file.find(place)) != file.npos;) file.replace(at, place.size(), value);
    }
    return file;
}

Ptr<Node> makePart(const Part& part, KeyframePlayer::Names names) {
    auto sprite = ZTSpriteCluster::create();
    if (part.picture) {
        const std::string file = fill(part.picture, names);
        if (!sprite->initWithPicture(file)) log("No picture " + file);
    }
    if (part.look.additive) sprite->setBlend(additiveBlend);
    sprite->ignoreParentStatus = part.look.ignoreParentStatus;
    sprite->noChildStatus = part.look.noChildStatus;
    sprite->ignoreParentAction = part.look.ignoreParentAction;
    return sprite;
}

}

const std::vector<const State*>& KeyframePlayer::playedStates() { return played; }

Node* KeyframePlayer::part(std::string_view name) const {
    // This name is reserved for the root, and a part can't take it. Among parts of the same name
    // the first one wins.
    if (name == "figure") return &figure;
    for (const auto& [known, node] : parts) {
        if (known == name) return node;
    }
    return nullptr;
}

void KeyframePlayer::give(const char* name, const Ptr<Node>& node) {
    // A null node isn't registered, so build makes the part from its table row instead.
    if (node) parts.emplace_back(name, node);
}

void KeyframePlayer::build(std::span<const Part> table, Names names, unsigned looks) {
    for (const Part& part : table) {
        const PartLook& look = part.look;
        // `only` is a set of bits, and 0 means always. A part with 2 is built for looks 3, as they
        // share a bit, but not for looks 1.
        if (look.only && !(look.only & looks)) continue;
        Node* parent = this->part(part.parent);
        // A parent must come earlier in the table. If it was left out, its children are left out
        // too.
        if (!parent) continue;
        // A node that was given beforehand is used in place of a new one, but it still gets the
        // position, scale and parent from the table.
        if (!this->part(part.name)) give(part.name, makePart(part, names));
        const Ptr<Node> node = this->part(part.name);
        node->setAnchorPoint(part.anchor);
        node->setPosition(look.at);
        node->setScale(look.scale.x, look.scale.y);
        node->setRotation(look.turn);
        parent->addChild(node, part.z);
        if (look.opacity != kept) node->tint()->setOpacity(uint8_t(look.opacity));
    }
}

void KeyframePlayer::play(const State& state, const Callback& callback) {
    if (std::ranges::find(played, &state) == played.end()) played.push_back(&state);
    for (const char* name : state.show) {
        if (Node* node = part(name)) node->setVisible(true);
    }
    for (const char* name : state.hide) {
        if (Node* node = part(name)) node->setVisible(false);
    }
    for (const Row& row : state.rows) {
        Node* node = part(row.part);
        if (!node) continue;
        const Action action = toAction(state, row, callback);
        // A row without tracks only poses its part and doesn't stop what is already running there.
        if (action) node->endAllActions();
        // The pose comes after the old actions have ended and before the new ones start, so
        // relative steps begin from the values of the row.
        takePose(*node, row);
        node->runAction(action);
    }
}

// Leaves running actions, visibility and the list of played states as they are.
void KeyframePlayer::pose(const State& state) const {
    for (const Row& row : state.rows)
        if (Node* node = part(row.part)) takePose(*node, row);
}

Ptr<Figure> playEffect(Node* parent, Point point, int z, std::span<const Part> parts, const State& state,
                       const Callback& callback, GivenParts given, KeyframePlayer::Names names) {
    auto effect = Figure::create();
    effect->setPosition(point);
    KeyframePlayer player(*effect);
    // Has to come before build, which makes a new node for each name it doesn't find.
    for (const auto& [name, node] : given) player.give(name, node);
    player.build(parts, names);
#ifndef NDEBUG    // release builds skip this: a run plays effects all the time
    for (const Row& row : state.rows) expect(player.part(row.part), row.part);
#endif
    parent->addChild(effect, z);
    player.play(state, callback);
    return effect;
}

}
