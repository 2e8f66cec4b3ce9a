/*
 * Blocks touches from the start with an invisible layer, and adds the spinner at once or, if the
 * delay is above 0, after it.
 */
#include "game/ui/LoadingOverlay.h"

#include "game/phone/Display.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

LoadingOverlay::LoadingOverlay(float secondsToSpinner) {
    addChild(NodeUtil::createTouchBlockLayer(0));
    if (secondsToSpinner > 0)
        runAction(sequence(delay(secondsToSpinner), call(this, &LoadingOverlay::showSpinner)));
    else showSpinner();
}

void LoadingOverlay::showSpinner() {
    addSpinner(this, {float(320 + displayHorizontalMargin), float(winHeight / 2)});
}

void addSpinner(Node* parent, Point place) {
    addSprite(parent, "ico_now_loading_bg_s_01.png", place);
    // The two turns make 351.2 + 8.8 = 360 degrees in 1.33 seconds, so each round starts at the
    // same angle.
    addSprite(parent, "ico_now_loading_s_01.png", place)
        ->runAction(forever(sequence(rotateBy(1.3, 351.2f), rotateBy(0.03, 8.8f))));
}

}
