#pragma once

#include "game/stage/bosses/Boss.h"

namespace kirzo {

// Steps aside, throws burning drums, and stops to fire a hail of them. He leaves upwards. The final ogre
// appears where he fell, and doesn't heal during a run. Phantom and raid bosses behave like him.
class OgreBoss : public Boss {
public:
    static Ptr<OgreBoss> create();
    static Ptr<OgreBoss> createFinalOgre();

protected:
    struct Plan {
        float exitDelay, pauseAfterAttack;    // seconds
        int bulletHitPoints = 0, bulletScore = 0;
        float shotSpeed, attackShotSpeed;
        BAPFrontAttack::Plan attack = {};
        float sideSpeed = 200;
        BAPLotterySideStep::Plan side = {{320, 400, 240}};
        float shotInterval = 0.5;    // 0: no shots between attacks
    };
    void live(const Plan& plan);

    virtual void appearanceProduction();    // for bosses who fade in
    virtual void createNormalShot();
    virtual void createAdvanceShot();    // one shot of his attack
    virtual void endFrontAttack();
    virtual void afterFrontAttack();
    virtual void arrivalStayPos(bool attacks);
    void beginFrontAttack();
    bool doExit() override;
    void goExit() override;
    void exitMove(float dt) override;
    bool isOutRun() const override;

    Plan plan{};
    BAPFrontAttack* frontAttack = nullptr;
    BAPLotterySideStep* sideStep = nullptr;
    BAPShot* shots = nullptr;
    int bulletZ = 100;    // each bullet of an attack is drawn behind the one before

private:
    void shotBullet();
    void endShotState();

    bool isAttackPending = false;    // it waits for a shot to end
};

}
