#include "game/ui/LoadingOverlay.h"

#include "game/phone/Display.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

LoadingOverlay::LoadingOverlay(float secondsToSpinner) {
    addChild(NodeUtil::createTouchBlockLayer(0));
    if (secondsToSpinner > 0)
        runAction(sequence(delay(secondsToSpinner), call(this, &LoadingOverlay::addSpinner)));
    else addSpinner();
}

void LoadingOverlay::addSpinner() {
    const Point middle{float(320 + displayHorizontalMargin), float(winHeight / 2)};
    addSprite(this, "ico_now_loading_bg_s_01.png", middle);
    addSprite(this, "ico_now_loading_s_01.png", middle)
        ->runAction(forever(sequence(rotateBy(1.3, 351.2f), rotateBy(0.03, 8.8f))));
}

}
