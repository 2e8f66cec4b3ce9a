#pragma once

#include "game/screens/store/HeadFrom.h"
#include "game/ui/CurrencyParts.h"

namespace kirzo {

// The bar on top of the menu screens: gold and gems, each with a "+" that opens its store. Its owner tells it how much
// there is, at first and whenever a reply changes it.
class HeaderLayer : public Layer {
public:
    static Ptr<HeaderLayer> create(HeadFrom from) { return make<HeaderLayer>(from); }
    // As the stores have it: a "+" may be disabled.
    static Ptr<HeaderLayer> create(HeadFrom from, bool goldEnabled, bool gemEnabled);
    explicit HeaderLayer(HeadFrom from);

    void setNum(int gold, int64_t gems);
    void setGoldNum(int gold) { goldParts->setNum(gold); }
    void setGemNum(int64_t gems) { gemParts->setNum(gems); }
    void countUpGold(int gold) { goldParts->countUp(gold); }    // from what shows now
    void countUpGem(int gems) { gemParts->countUp(gems); }
    void setEnabled(bool gold, bool gems);    // the "+"
    void setSales(bool gold, bool gems);

    void setFrom(HeadFrom from);    // the screen to which the stores lead back
    HeadFrom getFrom() const { return from; }

private:
    HeadFrom from;
    GoldParts* goldParts;
    GemParts* gemParts;
};

}
