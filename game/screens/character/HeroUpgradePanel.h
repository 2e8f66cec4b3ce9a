#pragma once

#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

struct AttackStep;
struct HeroLook;

// The attack of an owned hero: its power, his weapon, a gauge of its levels and the price of the next one.
class HeroUpgradePanel : public Node {
public:
    HeroUpgradePanel(Node* effects, const Callback& upgrade);
    void show(const HeroLook& hero, const AttackStep& step);

private:
    void addPrice(const Callback& upgrade);
    void addGauge();
    void playEffects(const HeroLook& hero, const AttackStep& step);

    Node* const effects;
    Ptr<Node> nextStep = Node::create(), hint;
    std::vector<Sprite*> pips;    // from the bottom up
    Sprite *weapon, *evolutionSign;
    ZTMenuItemSprite* upgradeButton;
    ZTNumberLayer *power, *price;
};

}
