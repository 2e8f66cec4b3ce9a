/*
 * Puts together a counter that keeps its number within a fixed room, and changes the amount either
 * at once or by counting up to it. Until an owner sets the amount it shows 99999.
 */
#include "game/ui/CurrencyParts.h"

#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr Digits digits{"num_free_01.png", 30, 36, -12, 22};
constexpr float room = 120;       // for the number
constexpr int unknown = 99999;    // until the owner sets the amount

}

CurrencyParts::CurrencyParts(const char* icon, Point iconPlace, Point salePlace, bool sale,
                             const Callback& openStore) {
    addSprite(this, "num_money_bg_01.png", {100, 0});
    addSprite(this, icon, iconPlace);
    number = addNumber(this, unknown, {digits}, {140, 0});
    plus = addButton(this, "btn_s_plus_01.png", {}, openStore, center, 0, 3);
    NodeUtil::expandButton(plus, {224, -6});
    saleMark = addSprite(this, "ico_sale_02.png", salePlace);
    saleMark->setScale(0.8);
    // Two swells with unequal rests make a round of 2 seconds: 2 × (0.2 + 4/15) + 0.5 + 17/30.
    const Action pulse = sequence(scaleTo(0.2, 1.04), scaleTo(4 / 15.0, 0.8));
    saleMark->runAction(forever(sequence(pulse, delay(0.5), pulse, delay(17 / 30.0))));
    setSales(sale);
}

void CurrencyParts::setNum(int64_t amount) {
    number->fitInto(room, int(amount));
    number->setNum(int(amount));
}

void CurrencyParts::countUp(int target) {
    // Fitted to the larger end of the count, so a run from 900 to 1200 has the size for 1200 from
    // its start.
    number->fitInto(room, std::max(target, number->getNum()));
    NodeUtil::countUpZTNumberLayer(number, number->getNum(), target, 1.5);
}

}
