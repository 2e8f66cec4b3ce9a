#pragma once

#include <string>

namespace kirzo {

// Hints for the player while the game loads.
class TipsManager {
public:
    static TipsManager* getInstance();
    std::string getTips() const;    // one at random, in the player's language
};

}
