#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Hits in a row, shown from ten on.
class GameComboCounter : public ZTSpriteCluster {
public:
    static Ptr<GameComboCounter> create() { return make<GameComboCounter>(); }
    void addCombo(int hits) {}
    void resetCombo() {}
    int getMaxCombo() const { return 0; }    // of the run
};

}
