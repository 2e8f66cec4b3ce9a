/*
 * Answers what the lottery tabs offer, what a lottery is called and what a draw costs now. It
 * reads the list of lotteries and the player's counts from User at each call and keeps no state.
 * getGacha is the common lookup: a lottery missing from the list gives an empty entry, so callers
 * need no null check.
 */
#include "game/screens/gacha/GachaKinds.h"

#include "game/phone/LanguageManager.h"
#include "game/phone/Texts.h"
#include "game/server/User.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int paidInGems = 2;

}

int getGachaIdFromSelectNo(int tab) {
    const User& user = *User::getInstance();
    if (tab == 0) {
        const bool isFree = user.getFreeGachaCnt() > 0 && user.menuTutorialStep != MenuTour::draw;
        return isFree ? freeLottery : goldLottery;
    }
    if (tab == 1) return superiorGoldLottery;
    // Select needs time left while retry has none. If both are over the result is retry, whose
    // spent restsec makes hasThirdTab false.
    return getGacha(selectLottery).restsec > 0 && getGacha(retryLottery).restsec <= 0 ? selectLottery
                                                                                      : retryLottery;
}

bool hasThirdTab() { return getGacha(getGachaIdFromSelectNo(gachaTabs - 1)).restsec > 0; }

const GachaMaster& getGacha(int kind) {
    // Static because a reference to it is returned.
    static const GachaMaster none;
    const auto& all = User::getInstance()->getGachaInfo();
    const auto gacha = std::ranges::find(all, kind, &GachaMaster::gachaid);
    return gacha == all.end() ? none : *gacha;
}

std::string getGachaName(int kind) {
    switch (kind) {
    case retryLottery: return t00380;
    case freeLottery: return t00425;
    case goldLottery: return t00424;
    case superiorGoldLottery: return t00423;
    case selectLottery: return t00481;
    default: return {};
    }
}

std::string getGachaSentence(int kind) {
    const GachaMaster& gacha = getGacha(kind);
    return LanguageManager::getLanguage() == LanguageCode::japanese ? gacha.jp : gacha.en;
}

DrawPrice getDrawPrice(int kind, bool isFive) {
    const GachaMaster& gacha = getGacha(kind);
    DrawPrice price;
    price.isInGems = gacha.paytype == paidInGems;
    price.isSale = (isFive ? gacha.issale5 : gacha.issale) == 1;
    price.regularValue = isFive ? gacha.value2 : gacha.value;
    // A regular value of 300 on sale for 200 gives value 200 and keeps regularValue 300.
    price.value = !price.isSale ? price.regularValue : isFive ? gacha.salevalue2 : gacha.salevalue;
    price.usesTicket = !isFive && kind == superiorGoldLottery && User::getInstance()->supergoldgachacnt > 0;
    price.isFree = price.usesTicket || (!isFive && kind == freeLottery);
    // Comes last, so it overrides a sale price too.
    if (price.isFree) price.value = 0;
    return price;
}

}
