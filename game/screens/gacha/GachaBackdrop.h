#pragma once

#include "game/Engine.h"

#include <array>

namespace kirzo {

// A garden with a machine for each of the three tabs, side by side. It stays when a draw hides the menu.
class GachaBackdrop : public Node {
public:
    static Ptr<GachaBackdrop> create() { return make<GachaBackdrop>(); }
    GachaBackdrop();

    void showTab(int tab);          // the scenery moves along, a little slower
    void updateMachine();           // the first tab's, which is free or costs gold
    void setNight(bool isNight);    // makes the lights of a draw stand out

private:
    Node* machineLayer;
    Node* scenery;
    Sprite* night;
    std::array<Sprite*, 3> machines;    // by tab; empty until the picture has loaded
    float sceneryDistance = 0;          // from tab to tab
};

}
