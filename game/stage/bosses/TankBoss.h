#pragma once

#include "game/stage/bosses/Boss.h"

namespace kirzo {

// Drives to and fro, fires his two guns in turn, and rams the party.
class TankBoss : public Boss {
public:
    bool init() override;

private:
    void arrivalStayPos(bool attacks);
    void beginBodyBlow();
    void endAttack();
    void shotBullet();
    void endShotState();

    BAPBodyBlow* bodyBlow = nullptr;
    BAPLotterySideStep* sideStep = nullptr;
    BAPShot* shots = nullptr;
    float gunX = -100;             // of the next shot, from his middle
    bool isBlowPending = false;    // it waits for a shot to end
};

}
