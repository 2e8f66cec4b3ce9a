#pragma once

#include "game/Engine.h"

namespace kirzo {

// "You need more gems": leads to the store or closes. Its owner removes it.
class GameNoGemDialog : public Layer {
public:
    static Ptr<GameNoGemDialog> create(const Callback& buy, const Callback& close);
};

}
