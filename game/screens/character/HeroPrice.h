#pragma once

#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

struct CharaInfo;

// The plate with what a hero costs: gold, gems, or the player's choice of them.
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
