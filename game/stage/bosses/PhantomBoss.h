#pragma once

#include "game/stage/bosses/OgreBoss.h"

namespace kirzo {

// Fades in from a whirl and sends shadows in a spiral. He can be hit even before his figure has faded in.
// Each one that falls makes the next one in the run stronger.
class PhantomBoss : public OgreBoss {
public:
    static int m_killedCnt;    // in this run

    bool init() override;
    bool hitIfCollided(Object* other) override;
    bool death(bool withEffect) override;

private:
    void createNormalShot() override;
    void createAdvanceShot() override;
    void endFrontAttack() override;
    void goExit() override;
    void exitProduction();
    void shoot(Point from);

    WeakPtr<ZTSpriteCluster> whirl;
    float spiralAngle = 90, spiralRadius = 280;
};

}
