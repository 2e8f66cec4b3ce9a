#pragma once

#include "game/screens/PlainScreen.h"
#include "game/screens/result/GameResultArgs.h"

namespace kirzo {

// What a run brought.
class ResultMenu : public ZTRootLayer {
public:
    ResultMenu() : ZTRootLayer(true, "KT_kirzobgm002.m4a") {}
    static Ptr<Scene> scene(const GameResultArgs& result) { return plainScene<ResultMenu>("Result"); }
};

}
