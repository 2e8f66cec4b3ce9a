#pragma once

#include "game/stage/enemies/Enemy.h"

namespace kirzo {

// A burning rock: slides toward the leader under a warning sign, then falls on his lane. Only cosmic shots,
// the raygun and an invincible leader break it.
class Killer : public Enemy {
public:
    static Ptr<Killer> create(Point point);    // on the leader's lane, at the top of the screen
    void update(float dt) override;
    void removeFromParentAndCleanup(bool cleanup) override;

    void hitToBeam(Beam* beam) override;
    void hitToBuddy(const Cannon* buddy) override {}
    bool death(bool withEffect) override;
    bool isFalling() const { return falling; }

protected:
    void move(float dt) override;
    void deathEffect() override;

private:
    void init(Point point);
    void slide(float dt);
    void goFall();
    void playSE_alert();
    void noticeClean();

    bool falling = false, isShot = false;
    float warningTime = 0, targetX = 0;
    WeakPtr<ZTSpriteCluster> warningSign;
};

}
