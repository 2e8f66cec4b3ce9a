#pragma once

#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// A counter of gems or gold with a "+" that leads to the store, and a mark that pulses during a sale. A tap
// anywhere on the counter works like one on the "+".
class CurrencyParts : public Node {
public:
    void setNum(int64_t amount);
    void countUp(int target);    // from the number it shows now
    void setSales(bool sale) { saleMark->setVisible(sale); }
    void setEnabled(bool enabled) { plus->setEnabled(enabled); }

protected:
    CurrencyParts(const char* icon, Point iconPlace, Point salePlace, bool sale, const Callback& openStore);

private:
    ZTNumberLayer* number;
    ZTMenuItemSprite* plus;
    Sprite* saleMark;
};

class GemParts : public CurrencyParts {
public:
    static Ptr<GemParts> create(bool sale, const Callback& openStore = {}) {
        return make<GemParts>(sale, openStore);
    }
    GemParts(bool sale, const Callback& openStore)
        : CurrencyParts("ico_gem_01.png", {0, 0}, {211.6f, 23}, sale, openStore) {}
};

class GoldParts : public CurrencyParts {
public:
    static Ptr<GoldParts> create(bool sale, const Callback& openStore = {}) {
        return make<GoldParts>(sale, openStore);
    }
    GoldParts(bool sale, const Callback& openStore)
        : CurrencyParts("ico_coin_01.png", {0, -2}, {209.6f, 19}, sale, openStore) {}
};

}
