#pragma once

#include "game/ui/Tracks.h"

#include <initializer_list>

// Figures as tables: the parts that a figure is made of, and what each of its states does with them.
//
//     const Part parts[] = {
//         // name     picture           parent     z   anchor
//         {"shadow",  "p_shadow.png",   "figure",  -10, {0.5, 0.5}, {.at = {0, -50}}},
//         {"foot1",   "p01_foot1.png",  "body",      0, {1, 1}},
//     };
//     const State run{.rate = 20, .loop = true, .show = {"body"}, .rows = {
//         // part     position   scale  turn  opacity  tracks
//         {"foot1",   {1, -19},  1,     0,    full,    "move (j1 0,-2 j1 0,2)4; fade j2 76 j6 f"},
//     }};
//
// A part's tracks run in parallel, at most one each of move, go, scale, turn and fade. Steps, in frames:
//
//     t3 v    change evenly over 3 frames        d3         hold for 3 frames
//     j3 v    hold for 3 frames, then take v     ( ... )2   all that, twice
//
// In a move (dx,dy) and a turn (degrees, clockwise), v is added to the current value. In a go (x,y), a scale
// (s or sx,sy) and a fade (0 to 255, or f for 255), v is the new value.
//
// One more track says what else happens to the part: "then d12 add d4 normal d8 call d1 remove" draws it as
// light after 12 frames and normally again after 16, calls back after 24 and removes the part after 25.
// "show" and "hide" switch it on and off. A typo in a track doesn't compile.
//
// A row without tracks only poses its part; tracks of an earlier state keep running on it. Parts pass their
// opacity on to the parts attached to them, which then flash with them, unless noChildStatus is set.
namespace kirzo::keyframes {

constexpr float kept = -1e6;
struct Keep {
    constexpr operator float() const { return kept; }
};
constexpr Keep keep;    // in a pose: leaves this value as it is

struct Pair {
    float x, y;
    constexpr Pair(float both) : x(both), y(both) {}
    constexpr Pair(float x, float y) : x(x), y(y) {}
    constexpr Pair(Keep) : Pair(kept) {}
};

// What a part has from the start; states pose the rest.
struct PartLook {
    Point at = {};
    Pair scale = 1;
    float turn = 0;
    float opacity = keep;               // keep: the parent's
    bool additive = false;              // light: adds to what is behind it
    bool ignoreParentStatus = false;    // as in ZTSpriteCluster
    bool noChildStatus = false;
    bool ignoreParentAction = false;
    unsigned only = 0;    // made only for these looks of the figure, one bit each
};

struct Part {
    const char* name;
    const char* picture;    // {names} in it are filled in; null for a group of other parts
    const char* parent;     // another part, or "figure"
    int z;                  // if equal, the later row is in front
    Point anchor;
    PartLook look = {};
};

// One part in one state: where it begins, and what it does from there.
struct Row {
    const char* part;
    Pair at = keep;
    Pair scale = keep;
    float turn = keep;
    float opacity = keep;
    Tracks tracks = "";
};

struct State {
    float rate = 20;      // frames a second
    bool loop = false;    // each part loops on its own
    std::initializer_list<const char*> show = {}, hide = {};
    std::initializer_list<Row> rows = {};
};

}
