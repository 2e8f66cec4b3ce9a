#pragma once

#include "game/Engine.h"

namespace kirzo {

// The player's level and how far it is to the next one, as it was when the bar was made.
class UserLevelInfoLayer : public Layer {
public:
    static Ptr<UserLevelInfoLayer> create() { return make<UserLevelInfoLayer>(); }
    bool init() override;
};

}
