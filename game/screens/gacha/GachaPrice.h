#pragma once

#include "game/Engine.h"
#include "game/screens/gacha/GachaKinds.h"

namespace kirzo {

class ZTNumberLayer;

// The price on a draw's button. During a sale, the regular price is above it, crossed out.
class GachaPrice : public Node {
public:
    static Ptr<GachaPrice> create() { return make<GachaPrice>(); }
    GachaPrice();
    void show(const DrawPrice& price);

private:
    Node* regularPrice;
    Sprite *regularIcon, *icon, *saleMark;
    ZTNumberLayer *regularNumber, *number;
};

}
