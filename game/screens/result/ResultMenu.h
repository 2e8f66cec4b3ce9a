#pragma once

#include "game/screens/PlainScreen.h"
#include "game/stage/GameResultArgs.h"

namespace kirzo {

// What a run brought.
class ResultMenu : public PlainScreen {
public:
    static Ptr<Scene> scene(const GameResultArgs& result) { return plainScene<ResultMenu>("Result"); }
};

}
