#pragma once

#include "game/Engine.h"

namespace kirzo {

// "You need more gems": to the store, or not. Its owner hides it and shows it again.
class GameNoGemDialog : public Layer {
public:
    static Ptr<GameNoGemDialog> create(const Callback& buy, const Callback& close);
};

}
