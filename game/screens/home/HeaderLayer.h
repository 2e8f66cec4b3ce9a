#pragma once

#include "game/screens/store/HeadFrom.h"
#include "game/ui/CurrencyParts.h"

namespace kirzo {

// The bar at the top of menu screens: gold and gems, each with a "+" that opens its store. The screen sets
// the amounts, at first and whenever a reply changes them.
class HeaderLayer : public Layer {
public:
    static Ptr<HeaderLayer> create(HeadFrom from) { return make<HeaderLayer>(from); }
    // For the stores, where a "+" may be disabled.
    static Ptr<HeaderLayer> create(HeadFrom from, bool goldEnabled, bool gemEnabled);
    explicit HeaderLayer(HeadFrom from);

    void setNum(int gold, int64_t gems);
    void setGoldNum(int gold) { goldParts->setNum(gold); }
    void setGemNum(int64_t gems) { gemParts->setNum(gems); }
    void countUpGold(int gold) { goldParts->countUp(gold); }    // from the number shown now
    void countUpGem(int gems) { gemParts->countUp(gems); }
    void setEnabled(bool gold, bool gems);    // the "+" buttons
    void setSales(bool gold, bool gems);

    void setFrom(HeadFrom from);    // the screen that the stores return to
    HeadFrom getFrom() const { return from; }

private:
    HeadFrom from;
    GoldParts* goldParts;
    GemParts* gemParts;
};

}
