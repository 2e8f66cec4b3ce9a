#pragma once

#include "game/ui/Figure.h"
#include "game/ui/Keyframes.h"

#include <span>
#include <string_view>

namespace kirzo {

// Makes the parts of one figure and plays its states. What a state says about a part that the figure lacks is
// left out. Tables are read once and then known by their place, so they must last as long as the program.
class KeyframePlayer {
public:
    explicit KeyframePlayer(Node& figure);

    // The values of the {names} in pictures. A picture that is missing leaves its part empty and is logged.
    using Names = std::initializer_list<std::pair<std::string_view, std::string>>;
    void build(std::span<const keyframes::Part> table, Names names = {}, unsigned looks = 0);
    // A part that the figure makes itself; a later build() places it where the table has it.
    void give(const char* name, const Ptr<Node>& node);

    // Goes over a state that already runs: its parts go on, save those that the new one moves. Wherever the state
    // calls, the hook is called.
    void play(const keyframes::State& state, const Callback& hook = {});
    // The calls of different parts lead to different places: play(caged, {{"redCry", ...}, {"figure", ...}}).
    struct PartHook {
        const char* part;
        Callback hook;
    };
    void play(const keyframes::State& state, std::initializer_list<PartHook> hooks);
    void play(const keyframes::State&&, const Callback& = {}) = delete;    // it must last
    void play(const keyframes::State&&, std::initializer_list<PartHook>) = delete;
    void pose(const keyframes::State& state) const;    // where its parts begin; what they do goes on

    Node* part(const char* name) const;    // null when it was not made
    template <class T> T* part(const char* name) const { return dynamic_cast<T*>(part(name)); }

    // All states that any figure has played so far, by their first time. For tests and tools.
    static const std::vector<const keyframes::State*>& playedStates();

private:
    using Name = int;    // of a part, the same in all figures
    Node* find(Name name, size_t& near) const;

    struct Entry {
        Name name;
        Ptr<Node> node;    // null for the figure itself
    };
    Node& figure;
    std::vector<Entry> parts;

    struct Score;
    struct Memory;
    static Memory& memory();
    static Name nameOf(std::string_view name);
    static const Score& scoreOf(const keyframes::State& state);
};

// Plays a state once, on a figure of its own, which goes when the state says so:
//
//     {"figure", keep, keep, keep, keep, "then d12 call remove"},
//
// Both stand in one row, because a removal ends the calls that other parts have yet to make. Parts that only the
// caller can make, such as a number, come as `given`.
using GivenParts = std::initializer_list<std::pair<const char*, Ptr<Node>>>;
Ptr<Figure> playEffect(Node* parent, Point point, int z, std::span<const keyframes::Part> parts,
                       const keyframes::State& state, const Callback& hook = {}, GivenParts given = {},
                       KeyframePlayer::Names names = {});
Ptr<Figure> playEffect(Node*, Point, int, std::span<const keyframes::Part>, const keyframes::State&&,
                       const Callback& = {}, GivenParts = {}, KeyframePlayer::Names = {}) = delete;

}
