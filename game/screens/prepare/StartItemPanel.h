#pragma once

#include "game/Engine.h"

namespace kirzo {

// The tray with the items for the next run, and how many of each are left. Empty if the player has none.
class StartItemPanel : public Node {
public:
    static Ptr<StartItemPanel> create() { return make<StartItemPanel>(); }
    StartItemPanel();
    std::vector<Node*> items;    // logos and numbers
};

}
