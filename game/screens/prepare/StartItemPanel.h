#pragma once

#include "game/Engine.h"

namespace kirzo {

// The tray of the items that go with the next run, and how many of each are left. Empty when the player has none.
class StartItemPanel : public Node {
public:
    static Ptr<StartItemPanel> create() { return make<StartItemPanel>(); }
    StartItemPanel();
    std::vector<Node*> items;    // logos and numbers
};

}
