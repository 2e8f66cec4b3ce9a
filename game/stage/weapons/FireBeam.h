#pragma once

#include "game/stage/weapons/Beam.h"

namespace kirzo {

// A shot that explodes at its first hit or high up. Its blast hits everything around it in every frame, so a
// longer one does more damage.
class FireBeam : public Beam {
public:
    static Ptr<FireBeam> create(const std::string& picture, int power, int rank, int costume);
    FireBeam() { attribute = FIRE; }
    void update(float dt) override;
    void hasHit(Object* other) override;

    // The splinters of its explosion
    bool hasSplinters = false;
    std::string splinterImage = "bld_fra04b.png";
    float splinterSpin = 0;    // degrees a frame
    bool splintersFaceFlight = false;

protected:
    virtual void setExplosionAnimation();
    void beginExplosion();
    void launchSplinter();

    static constexpr float explodeHeight = 768;
    bool isExploding = false, isLargeExplosion = false;
    float explosionDuration = 0.08f;    // seconds during which the blast hits

private:
    float explosionTime = 0;
    bool isHitPending = false;
};

}
