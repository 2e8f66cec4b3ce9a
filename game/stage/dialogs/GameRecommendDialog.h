#pragma once

#include "game/Engine.h"

namespace kirzo {

// Offers before the run: more gold, a dash.
class GameRecommendDialog : public Layer {
public:
    static Ptr<GameRecommendDialog> create() { return nullptr; }    // null when there is nothing to offer
    bool isFinished() const { return true; }
};

}
