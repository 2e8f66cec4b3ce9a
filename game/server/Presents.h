#pragma once

#include "game/Engine.h"

namespace kirzo {

// Goods that the game gives away. Quests number them by type; everything else (events, rankings, stamps,
// invitations, raids) by kind.
struct Present {
    int type, kind;                 // -1: never given that way
    const char* const* name;        // a text, in the player's language
    const char* const* sentence;    // what a dialog says about it; null: "You received (name) x 3!"
    const char* picture;            // empty: the companion's own
};

constexpr int gemPresent = 1, mascotPresent = 13;    // types; the mascot's dialog shows no count

const Present* findPresentOfType(int type);    // as quests show it; null for an unknown one
const Present* findPresentOfKind(int kind);

std::string describePresent(const Present& present, int count);
std::string getPresentPicture(const Present& present, int buddyAttr, int buddyRank, int buddyType);

}
