#pragma once

#include "game/server/user/UserGacha.h"

namespace kirzo {

// The lotteries, with their numbers on the server.
enum GachaKind {
    retryLottery = 5,
    freeLottery = 6,
    goldLottery = 7,
    superiorGoldLottery = 8,
    selectLottery = 9
};

constexpr int gachaTabs = 3;
int getGachaIdFromSelectNo(int tab);    // which lottery a tab offers now
bool hasThirdTab();                     // only while its lottery runs

const GachaMaster& getGacha(int kind);    // has no id if the server doesn't offer it
std::string getGachaName(int kind);
std::string getGachaSentence(int kind);

// What a draw costs now.
struct DrawPrice {
    bool isInGems = false, isSale = false, isFree = false;
    bool usesTicket = false;
    int value = 0, regularValue = 0;
};
DrawPrice getDrawPrice(int kind, bool isFive);

}
