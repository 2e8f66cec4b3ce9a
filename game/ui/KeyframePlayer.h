#pragma once

#include "game/ui/Figure.h"
#include "game/ui/Keyframes.h"

#include <span>
#include <string_view>

namespace kirzo {

// Makes the parts of one figure and plays its states. Rows for parts that the figure doesn't have are
// skipped. Tables are remembered by their address, so they must last as long as the program.
class KeyframePlayer {
public:
    explicit KeyframePlayer(Node& figure) : figure(figure) {}

    // Values for the {names} in picture files. A missing picture is logged and leaves its part empty.
    using Names = std::initializer_list<std::pair<std::string_view, std::string>>;
    void build(std::span<const keyframes::Part> table, Names names = {}, unsigned looks = 0);
    // Adds a part that the figure has made itself; a later build() places it as the table says.
    void give(const char* name, const Ptr<Node>& node);

    // Plays on top of a state that is already running: its parts go on, except those that the new one moves.
    // The callback is called wherever the state has a call.
    void play(const keyframes::State& state, const Callback& callback = {});
    void play(const keyframes::State&&, const Callback& = {}) = delete;    // a temporary wouldn't last
    void pose(const keyframes::State& state) const;    // only the starting pose; running tracks go on

    Node* part(std::string_view name) const;    // null if it wasn't made
    template <class T> T* part(std::string_view name) const { return dynamic_cast<T*>(part(name)); }

    // All states that any figure has played so far, in the order they were first played. For tests and tools.
    static const std::vector<const keyframes::State*>& playedStates();

private:
    Node& figure;
    std::vector<std::pair<std::string_view, Ptr<Node>>> parts;
};

// Plays a state once, on a figure of its own, which is removed when the state says so:
//
//     {"figure", keep, keep, keep, keep, "then d12 call remove"},
//
// Call and removal are in one row, because a removal ends the calls that other parts have yet to make.
// `given` has parts that only the caller can make, such as a number. Every row needs its part: tests stop if
// one is missing.
using GivenParts = std::initializer_list<std::pair<const char*, Ptr<Node>>>;
Ptr<Figure> playEffect(Node* parent, Point point, int z, std::span<const keyframes::Part> parts,
                       const keyframes::State& state, const Callback& callback = {}, GivenParts given = {},
                       KeyframePlayer::Names names = {});
Ptr<Figure> playEffect(Node*, Point, int, std::span<const keyframes::Part>, const keyframes::State&&,
                       const Callback& = {}, GivenParts = {}, KeyframePlayer::Names = {}) = delete;

}
