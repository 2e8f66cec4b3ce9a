#include "game/ui/KeyframePlayer.h"

#include "engine/ActionRecipe.h"

#include <algorithm>
#include <unordered_map>

namespace kirzo {

using namespace keyframes;

namespace {

using Kind = ActionStep::Kind;

Action toAction(const Track& track, const Step& step, double rate) {
    switch (step.kind) {
    case Step::Kind::add: return setBlendTo(additiveBlend);
    case Step::Kind::normal: return setBlendTo(normalBlend);
    case Step::Kind::show: return showNode();
    case Step::Kind::hide: return showNode(false);
    case Step::Kind::call: return call(Callback());
    case Step::Kind::remove: return removeSelf();
    default: break;
    }
    constexpr Kind kinds[] = {Kind::moveBy,   Kind::moveTo, Kind::scaleTo,
                              Kind::rotateBy, Kind::fadeTo, Kind::delay};
    ActionStep action;
    action.length = step.frames / rate;
    action.kind = step.kind == Step::Kind::hold ? Kind::delay : kinds[int(track.motion)];
    action.jumps = step.kind == Step::Kind::jump;
    action.value[0] = step.x;
    action.value[1] = step.y;
    return Action(action);
}

// The tracks of one part, in the form that all figures share. copyFor() fills in the callback.
Action toAction(const State& state, const Row& row) {
    std::vector<Action> tracks;
    for (const Track& track : readTracks(row.tracks.text)) {
        std::vector<Action> steps;
        for (const Step& step : track.steps) steps.push_back(toAction(track, step, state.rate));
        tracks.push_back(sequenceOf(std::move(steps)));
    }
    if (tracks.empty()) return {};
    const Action action = groupOf(std::move(tracks));
    return state.loop ? forever(action) : action;
}

bool isCall(const ActionStep& step) { return step.kind == Kind::call; }

Ptr<const ActionRecipe> copyFor(const ActionRecipe& recipe, const Callback& callback) {
    Ptr<ActionRecipe> own = make<ActionRecipe>(recipe);
    for (ActionObject& object : own->objects) object.callback = callback;
    return own;
}

void takePose(Node& node, const Row& row) {
    if (row.at.x != kept) node.setPosition(row.at.x, row.at.y);
    if (row.scale.x != kept) node.setScale(row.scale.x, row.scale.y);
    if (row.turn != kept) node.setRotation(row.turn);
    if (row.opacity != kept && node.tint()) node.tint()->setOpacity(uint8_t(row.opacity));
}

std::string fill(const char* picture, KeyframePlayer::Names names) {
    std::string file = picture;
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

// A state, read once and shared by all figures that play it.
struct KeyframePlayer::Score {
    struct Line {
        Name part;
        const Row* row;
        Ptr<const ActionRecipe> run;    // null for a part that is only posed
        bool hasCall;
    };
    std::vector<Name> show, hide;
    std::vector<Line> lines;

    explicit Score(const State& state) {
        for (const char* name : state.show) show.push_back(nameOf(name));
        for (const char* name : state.hide) hide.push_back(nameOf(name));
        for (const Row& row : state.rows) {
            Line& line = lines.emplace_back(Line{nameOf(row.part), &row, nullptr, false});
            const Action action = toAction(state, row);
            if (!action) continue;
            line.run = ActionRecipe::of(action);
            line.hasCall = std::ranges::any_of(line.run->steps, isCall);
        }
    }
};

// Kept for as long as the program runs.
struct KeyframePlayer::Memory {
    std::unordered_map<std::string_view, Name> names;    // the keys point into the tables
    std::unordered_map<const State*, Score> scores;
    std::vector<const State*> played;
};

KeyframePlayer::Memory& KeyframePlayer::memory() {
    static auto* memory = new Memory;
    return *memory;
}

KeyframePlayer::KeyframePlayer(Node& figure) : figure(figure), parts{{nameOf("figure"), nullptr}} {}

KeyframePlayer::Name KeyframePlayer::nameOf(std::string_view name) {
    auto& names = memory().names;
    return names.try_emplace(name, Name(names.size())).first->second;
}

const KeyframePlayer::Score& KeyframePlayer::scoreOf(const State& state) {
    const auto [entry, isNew] = memory().scores.try_emplace(&state, state);
    if (isNew) memory().played.push_back(&state);
    return entry->second;
}

const std::vector<const State*>& KeyframePlayer::playedStates() { return memory().played; }

// States usually name parts in the order they were made, so the search continues from the last one found.
Node* KeyframePlayer::find(Name name, size_t& near) const {
    for (size_t i = 0; i < parts.size(); ++i) {
        if (++near >= parts.size()) near = 0;
        if (parts[near].name == name) return near ? parts[near].node.get() : &figure;
    }
    return nullptr;
}

Node* KeyframePlayer::part(const char* name) const {
    const auto& names = memory().names;
    const auto known = names.find(name);
    size_t near = 0;
    return known == names.end() ? nullptr : find(known->second, near);
}

void KeyframePlayer::give(const char* name, const Ptr<Node>& node) {
    if (node) parts.push_back({nameOf(name), node});
}

void KeyframePlayer::build(std::span<const Part> table, Names names, unsigned looks) {
    for (const Part& part : table) {
        const PartLook& look = part.look;
        if (look.only && !(look.only & looks)) continue;
        Node* parent = this->part(part.parent);
        if (!parent) continue;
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
    const Score& score = scoreOf(state);
    size_t near = 0;
    for (Name name : score.show) {
        if (Node* node = find(name, near)) node->setVisible(true);
    }
    for (Name name : score.hide) {
        if (Node* node = find(name, near)) node->setVisible(false);
    }
    for (const Score::Line& line : score.lines) {
        Node* node = find(line.part, near);
        if (!node) continue;
        if (line.run) node->endAllActions();
        takePose(*node, *line.row);
        if (!line.run) continue;
        node->runAction(Action(line.hasCall ? copyFor(*line.run, callback) : line.run));
    }
}

void KeyframePlayer::pose(const State& state) const {
    for (const Row& row : state.rows)
        if (Node* node = part(row.part)) takePose(*node, row);
}

Ptr<Figure> playEffect(Node* parent, Point point, int z, std::span<const Part> parts, const State& state,
                       const Callback& callback, GivenParts given, KeyframePlayer::Names names) {
    auto effect = Figure::create();
    effect->setPosition(point);
    KeyframePlayer player(*effect);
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
