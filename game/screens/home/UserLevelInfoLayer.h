#pragma once

#include "game/Engine.h"

namespace kirzo {

// The player's level and the progress to the next one, as they were when the bar was created.
class UserLevelInfoLayer : public Layer {
public:
    static Ptr<UserLevelInfoLayer> create() { return make<UserLevelInfoLayer>(); }
    bool init() override;
};

}
