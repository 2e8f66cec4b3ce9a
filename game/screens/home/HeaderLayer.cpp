/*
 * Places the gold and gem displays at the top of the screen and passes amounts, sales flags and
 * button states on to them. The store buttons read the member from at the tap, not when they are
 * built, so a later setFrom still changes what the stores are told.
 */
#include "game/screens/home/HeaderLayer.h"

#include "game/phone/Display.h"
#include "game/server/User.h"
#include "game/ui/Add.h"

namespace kirzo {

HeaderLayer::HeaderLayer(HeadFrom from) : from(from) {
    const User& user = *User::getInstance();
    const float top = float(winHeight);
    const auto gold = GoldParts::create(user.isSalesGold == 1, {this, [this] { openGoldStore(this->from); }});
    const auto gems = GemParts::create(user.isSalesGem == 1, {this, [this] { openGemStore(this->from); }});
    goldParts = add(this, gold, {60, top - 52}, lowerLeft);
    gemParts = add(this, gems, {398, top - 56}, lowerLeft);
}

Ptr<HeaderLayer> HeaderLayer::create(HeadFrom from, bool goldEnabled, bool gemEnabled) {
    auto header = create(from);
    // The constructor has already placed the gold; only its height changes here, and the gems stay
    // where they are.
    header->goldParts->setPositionY(belowTop(50));
    header->setEnabled(goldEnabled, gemEnabled);
    return header;
}

void HeaderLayer::setNum(int gold, int64_t gems) {
    setGoldNum(gold);
    setGemNum(gems);
}

void HeaderLayer::setEnabled(bool gold, bool gems) {
    goldParts->setEnabled(gold);
    gemParts->setEnabled(gems);
}

void HeaderLayer::setSales(bool gold, bool gems) {
    goldParts->setSales(gold);
    gemParts->setSales(gems);
}

void HeaderLayer::setFrom(HeadFrom from) {
    this->from = from;
    // A later call with another origin doesn't enable the button again.
    if (from == HeadFrom::stage) goldParts->setEnabled(false);
}

}
