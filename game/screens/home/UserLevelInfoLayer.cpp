/*
 * Reads User once, in init, to draw the level, and gives the gauge and its still empty label to
 * NodeUtil together with the percentage, so that both are set from the same value.
 */
#include "game/screens/home/UserLevelInfoLayer.h"

#include "game/phone/Display.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

bool UserLevelInfoLayer::init() {
    const User& user = *User::getInstance();
    const float top = float(winHeight);
    addSprite(this, "exp_bg_01.png", {320, top - 61});
    Sprite* gauge = addSprite(this, "exp_pb_01.png", {181, top - 88}, upperLeft);
    Label* percent = addLabel(this, "", 20, {322, top - 84}, upperCenter);
    addNumber(this, user.level, {.digits = shopDigits, .align = NumAlign::center}, {320, top - 58});
    NodeUtil::setExpGauge(gauge, percent, user.getExpGaugePercent());
    return true;
}

}
