#pragma once

#include "game/Engine.h"

namespace kirzo {

// The garden with the machines of the three tabs side by side. It stays when a draw hides the menu.
class GachaBackdrop : public Node {
public:
    static Ptr<GachaBackdrop> create() { return make<GachaBackdrop>(); }
    GachaBackdrop();

    void showTab(int tab);    // the scenery goes along, a little slower
    void updateMachine();     // that of the first tab: free or for gold

private:
    Node* machineLayer;
    Node* scenery;
    Sprite* firstMachine;
    float sceneryDistance = 0;    // from tab to tab
};

}
