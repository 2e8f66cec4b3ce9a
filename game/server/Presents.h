#pragma once

#include "game/Engine.h"

namespace kirzo {

// Goods that the game gives away. Quests number them by type, everything else by kind.
struct Present {
    int type, kind;                                    // 0 to 30 and 1 to 30; -1: never there
    std::string name, questSentence, eventSentence;    // in the player's language
};

}
