#pragma once

#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

struct CharaInfo;

// The plate with a hero's price in gold, in gems, or in either of them.
class HeroPrice : public Node {
public:
    HeroPrice();
    void show(const CharaInfo& price);

private:
    Ptr<Node> onePrice = Node::create(), twoPrices = Node::create();
    Sprite *gemIcon, *goldIcon;
    ZTNumberLayer *number, *gems, *gold;
};

}
