#pragma once

#include "game/ui/ZTNumberLayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class PlayerController;

// The party's power. The number shown approaches the real one step by step.
class KirzoPowerCounter : public ZTSpriteCluster {
public:
    static Ptr<KirzoPowerCounter> create(PlayerController* party) { return make<KirzoPowerCounter>(party); }
    explicit KirzoPowerCounter(PlayerController* party) : party(party) {}
    bool init() override;

    void updateCount();            // once a frame
    void setAddKirzoPowerEff();    // when a companion joins

private:
    PlayerController* party;
    Ptr<ZTNumberLayer> number;
    WeakPtr<Node> burst;    // of the last companion
};

}
