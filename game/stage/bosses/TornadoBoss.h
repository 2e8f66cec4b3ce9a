#pragma once

#include "game/stage/bosses/Boss.h"

namespace kirzo {

// Sweeps from side to side and throws whirlwinds, which weave.
class TornadoBoss : public Boss {
public:
    bool init() override;

private:
    void shotBullet();
    void endShotState() { isShooting = false; }
    void setDamageAnimation() override;
    bool doExit() override;
};

}
