/*
 * Builds one row of a store as a table cell, by placing pictures, labels and numbers at fixed
 * points on a background. Each helper adds one part of the offer to the same row. A regular amount
 * other than 0 switches the row to its sale form, which adds the crossed-out former values and an
 * animated ribbon. Being over a stage changes only the kind of buy button.
 */
#include "game/screens/store/StoreRow.h"

#include "game/ui/Add.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTInnerTableMenu.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

// The SALE ribbon pulses once a second while the pack is on sale.
const Part saleParts[] = {
    {"ribbon", "ico_sale_03.png", "figure", 0, {0.5, 0.5}, {.at = {41, 132}}},
};
// clang-format off
const State sale{.rate = 30, .loop = true, .rows = {
    {"ribbon", keep, 1, keep, keep, "scale t6 1.3 t8 1 d16"},
}};
// clang-format on

constexpr Color3 bonusColor{37, 196, 172}, saleColor{255, 39, 90}, formerColor{177, 164, 138};
constexpr float formerScale = 0.8;
// 204 of 255 is 80 percent, the same share as the scale.
constexpr uint8_t formerOpacity = 204;
constexpr int shortestLine = 2, longestLine = 6;    // in digits

// A store over a running stage has its own veil, which only lets buttons of top priority through.
class MenuOverStage : public ZTInnerTableMenu {
public:
    static Ptr<MenuOverStage> create() { return make<MenuOverStage>(); }
    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, topPriority, true); }
};

void addPrice(Node* row, const StoreOffer& offer) {
    // Zero cents still count as cents: a price of 5 with 0 cents shows two decimals, while -1
    // shows none. The -1 is raised to 0 below, so it never reaches the number layer.
    const bool hasCents = offer.cents >= 0;
    const NumberStyle style{.digits = smallPriceDigits, .decimals = hasCents ? 2 : 0, .pointWidth = 9};
    if (offer.isForMoney) addSprite(row, "ico_upgrade_sign_en.png", {408.4f, 69});
    else addSprite(row, "ico_gem_04.png", {406, 70});
    add(row, ZTNumberLayer::create(offer.price, style, std::max(offer.cents, 0)), {475, 70});
}

void addBonus(Node* row, const StoreOffer& offer) {
    // This comes before the sale check, so a bonus of 0 also hides the regular bonus during a
    // sale.
    if (offer.bonus == 0) return;
    // The sign is always written: 10 with the unit % gives +10%. The unit is passed as an
    // argument, so its percent sign isn't read as part of the pattern.
    const std::string bonus = format("%+d%s", offer.bonus, offer.bonusUnit);
    addSprite(row, "list_bonus_bg_01.png", {270, 38});
    addSprite(row, "logo_shop_bonus_01.png", {209, 40});
    if (offer.regular.amount == 0) {
        addLabel(row, bonus, 20, {297, 51}, upperCenter, bonusColor);
        return;
    }
    addLabel(row, format("%+d%s", offer.regular.bonus, offer.bonusUnit), 18, {244, 50}, upperLeft,
             formerColor);
    addSprite(row, "correction_line_buy_bonus_01.png", {271, 40});
    addLabel(row, bonus, 20, {300, 52}, upperLeft, saleColor);
}

void addFormerAmount(Node* row, const StoreOffer::Regular& regular) {
    Sprite* icon = addSprite(row, regular.icon, {205, 121});
    auto number = addNumber(row, regular.amount, {oldAmountDigits, NumAlign::left}, {224, 121});
    icon->setScale(formerScale);
    icon->setOpacity(formerOpacity);
    number->setScale(formerScale);
    number->setOpacity(formerOpacity);
    // The line is chosen to fit the number's length, within the range of pictures: a one-digit
    // amount gets the line for 2 digits, and an eight-digit one the line for 6.
    const int digits = std::clamp(number->getKeta(regular.amount), shortestLine, longestLine);
    addSprite(row, format("correction_line_buy_0%d.png", digits), {279, 122});
}

void addSaleMark(Node* row) {
    auto mark = Node::create();
    KeyframePlayer player(*mark);
    player.build(saleParts);
    player.play(sale);
    row->addChild(mark);
}

}

Ptr<TableViewCell> createStoreRow(const StoreOffer& offer, const Callback& buy, bool isOverStage) {
    auto cell = TableViewCell::create();
    Node* row = cell;
    addSprite(row, "list_shop_bg_01.png", {266, 82});
    if (isOverStage) addButton<MenuOverStage>(row, "btn_list_buy_01.png", {442, 80}, buy);
    else addButton<ZTInnerTableMenu>(row, "btn_list_buy_01.png", {442, 80}, buy);
    addPrice(row, offer);
    addBonus(row, offer);
    // The anchor is the point of the picture that lands on the position, so 0.55 and 0.45 move it
    // left and up by a twentieth of its size.
    addSprite(row, offer.icon, {186, 82}, offer.isForMoney ? center : coinAnchor);
    addNumber(row, offer.amount, {buyDigits, NumAlign::left}, {217, 82});
    addSprite(row, "item_bg_s_01.png", {94, 84});
    addSprite(row, offer.picture, {94, 84});
    if (offer.regular.amount == 0) return cell;
    addFormerAmount(row, offer.regular);
    addSaleMark(row);
    return cell;
}

}
