/*
 * Shows a hero's price by switching between two plates that are both built up front. show() fills
 * in the numbers and makes at most one plate visible, so it can be called again for the next hero
 * without building anything.
 */
#include "game/screens/character/HeroPrice.h"

#include "game/server/User.h"
#include "game/ui/Add.h"

namespace kirzo {

HeroPrice::HeroPrice() {
    addChild(twoPrices);
    addSprite(twoPrices, "chara_price_bg_02.png", {320, 546});
    addSprite(twoPrices, "ico_gem_03.png", {396, 544});
    addSprite(twoPrices, "ico_coin_03.png", {154, 546});
    gems = addNumber(twoPrices, 0, {shopDigits}, {546, 544});
    gold = addNumber(twoPrices, 0, {shopDigits}, {306, 544});

    addChild(onePrice);
    addSprite(onePrice, "chara_price_bg_01.png", {324, 546});
    gemIcon = addSprite(onePrice, "ico_gem_03.png", {278, 544});
    goldIcon = addSprite(onePrice, "ico_coin_03.png", {276, 546});
    number = addNumber(onePrice, 0, {shopDigits}, {428, 544});
}

void HeroPrice::show(const CharaInfo& price) {
    const PayType type = PayType(price.paytype);
    const bool inGold = type == PayType::gold, inGems = type == PayType::gems;
    // A price type other than the three leaves both plates hidden.
    onePrice->setVisible(inGold || inGems);
    twoPrices->setVisible(type == PayType::either);
    goldIcon->setVisible(inGold);
    gemIcon->setVisible(inGems);
    // The gem price is also set for the other types, but then this plate is hidden.
    number->setNum(inGold ? price.coin : price.gem);
    gold->setNum(price.coin);
    gems->setNum(price.gem);
}

}
