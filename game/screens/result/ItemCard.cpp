/*
 * Places a card's parts at fixed heights around `x`, so that cards in one parent differ only by
 * `x`; each background is added before what lies on it.
 */
#include "game/screens/result/ItemCard.h"

#include "game/ui/Add.h"
#include "game/ui/TextColors.h"

namespace kirzo {

void addItemCard(Node* parent, const std::string& name, const std::string& picture, int count, float x,
                 NumAlign align) {
    addSprite(parent, "name_item_bg_01.png", {x + 2, 228});
    addLabel(parent, name, 20, {x + 2, 238}, upperCenter, darkText);
    addSprite(parent, "item_bg_s_01.png", {x, 322});
    addSprite(parent, picture, {x, 322});
    addNumber(
        parent, count,
        {.digits = badgeDigits, .align = align, .badge = "item", .prefix = "sign_plus", .prefixWidth = 28},
        {x + 54, 370});
}

}
