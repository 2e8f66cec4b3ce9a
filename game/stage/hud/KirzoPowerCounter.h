#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class PlayerController;

// The party's power. It follows the real one step by step.
class KirzoPowerCounter : public ZTSpriteCluster {
public:
    static Ptr<KirzoPowerCounter> create(PlayerController* party) { return make<KirzoPowerCounter>(); }
    void start() {}
    void updateCount() {}            // once a frame
    void setAddKirzoPowerEff() {}    // the power has risen
};

}
