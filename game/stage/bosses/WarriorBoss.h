#pragma once

#include "game/stage/bosses/Boss.h"

namespace kirzo {

// Steps to one of three places and charges from there.
class WarriorBoss : public Boss {
public:
    bool init() override;

private:
    void arrivalStayPos(bool attacks);
    void endAttack();

    BAPBodyBlow* bodyBlow = nullptr;
    BAPLotterySideStep* sideStep = nullptr;
};

}
