/*
 * Creates the nodes for a draw's price once, with zeros as placeholders, and refills them in
 * show() for each price. Until show() has run, the numbers read 0 and the sale parts are visible.
 */
#include "game/screens/gacha/GachaPrice.h"

#include "game/screens/gacha/GachaMarks.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

// 204 of 255 is 80 percent. It is set on the icon and the number, while the line that crosses them
// out keeps its own opacity.
constexpr uint8_t regularOpacity = 204;

}

GachaPrice::GachaPrice() {
    // Holds the icon, the number and the line, so that show() hides the three with one call.
    regularPrice = add(this, Node::create(), {0, 0});
    regularIcon = addSprite(regularPrice, "ico_gem_05.png", {134, 296});
    regularNumber = addNumber(regularPrice, 0, {smallPriceDigits}, {241, 294});
    regularIcon->setOpacity(regularOpacity);
    regularNumber->setOpacity(regularOpacity);
    addSprite(regularPrice, "correction_line_06.png", {199, 296});

    icon = addSprite(this, "ico_gem_03.png", {96, 272});
    number = addNumber(this, 0, {levelDigits}, {240, 267});
    saleMark = addSprite(this, "ico_sale_02.png", {276, 354});
    saleMark->runAction(pulse());
}

// The regular value is filled in even without a sale; its parent's visibility decides whether it
// shows.
void GachaPrice::show(const DrawPrice& price) {
    regularPrice->setVisible(price.isSale);
    saleMark->setVisible(price.isSale);
    regularIcon->setPicture(price.isInGems ? "ico_gem_05.png" : "ico_coin_05.png");
    icon->setPicture(price.isInGems ? "ico_gem_03.png" : "ico_coin_03.png");
    regularNumber->setNum(price.regularValue);
    number->setNum(price.value);
}

}
