#pragma once

#include "game/Engine.h"

namespace kirzo {

// A break: go on, sound, how fast the hero follows the finger.
class GamePauseDialog : public Layer {
public:
    static Ptr<GamePauseDialog> create() { return make<GamePauseDialog>(); }
};

}
