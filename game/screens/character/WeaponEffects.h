#pragma once

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

// What a hero's attack panel does when it shows an attack. Each effect goes by itself.
void playGaugeUp(Node* layer, const std::vector<Sprite*>& pips);    // light on each of them
void playWeaponGradeUp(Node* layer, const std::string& weapon);     // a better weapon drops into its place

// MAX, in place of a price.
class MaxSign : public Node {
public:
    MaxSign();
    void shine();

private:
    KeyframePlayer player{*this};
};

}
