#pragma once

#include "game/stage/bosses/Boss.h"

namespace kirzo {

// Charges down and climbs back. The metal one drops gold when he is hit.
class DharmaBoss : public Boss {
public:
    static Ptr<DharmaBoss> create();
    static Ptr<DharmaBoss> createMetalBoss();

protected:
    bool damage(int points) override;

private:
    void build(int type, const EnemyProfData& profile);
    void createMetalDamageHandouts();

    bool isMetal = false;
    int handoutDamage = 0;    // since the last draw
};

}
