#pragma once

#include "game/Engine.h"

#include <array>

namespace kirzo {

// The garden with the machines of the three tabs side by side. It stays when a draw hides the menu.
class GachaBackdrop : public Node {
public:
    static Ptr<GachaBackdrop> create() { return make<GachaBackdrop>(); }
    GachaBackdrop();

    void showTab(int tab);          // the scenery goes along, a little slower
    void updateMachine();           // that of the first tab: free or for gold
    void rattle();                  // the open tab's machine has been paid and is at work
    void setNight(bool isNight);    // so that the lights of a draw can shine

private:
    Node* machineLayer;
    Node* scenery;
    Sprite* night;
    std::array<Sprite*, 3> machines;    // by tab; empty while the picture is on its way
    int tab = 0;
    float sceneryDistance = 0;    // from tab to tab
};

}
