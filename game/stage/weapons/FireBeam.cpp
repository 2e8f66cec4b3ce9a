/*
 * Flies a fire shot up until it hits something or gets high enough, and then turns the shot itself
 * into the blast. hasHit() just notes the hit, and the next update() widens the hit radius, sends
 * off the splinters and starts the effect. update() counts the time for which the blast hits,
 * while the end of the effect calls exit().
 */
#include "game/stage/weapons/FireBeam.h"

#include "game/phone/SoundManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/weapons/SlantingBeam.h"

#include <cmath>
#include <numbers>

namespace kirzo {

constexpr float blastRadius = 160;
constexpr float splinterAngles[] = {45, 90, 135, 225, 270, 315};    // degrees, clockwise from straight up

Ptr<FireBeam> FireBeam::create(const std::string& picture, int power, int rank, int costume) {
    auto beam = make<FireBeam>();
    beam->hasSplinters = rank == 4;
    beam->costume = costume;
    return beam->init(picture, BEAM_TYPE::fire, power) ? beam : nullptr;
}

// The first target is hit at once; the explosion follows in the next frame.
void FireBeam::hasHit(Object* other) {
    // The blast sets isPiercing, so its own hits don't set off another explosion.
    if (!isPiercing) isHitPending = true;
}

void FireBeam::update(float dt) {
    if (std::exchange(isHitPending, false)) setExplosionAnimation();
    if (isExploding) {
        explosionTime += dt;
        // At 60 frames a second, 0.08 seconds are over in the fifth update, as 5/60 is 0.083.
        if (explosionTime <= explosionDuration) return;
        isCollisionOn = false;
        unscheduleUpdate();
    } else if (getPositionY() >= explodeHeight) setExplosionAnimation();
    else setPositionY(getPositionY() + speed);
}

void FireBeam::setExplosionAnimation() {
    beginExplosion();
    setOpacity(0);
    setRotation(0);
    const Callback end(this, &FireBeam::exit);
    if (isLargeExplosion) EffectFactory::createExplosion2Animation(addEffectNode({40, 40}, 0.75f), end);
    else if (costume == BEACH)
        EffectFactory::createExplosionFireFlowerAnimation(addEffectNode({0, 0}, 1), end);
    else EffectFactory::createExplosionAnimation(addEffectNode({50, 60}, 1), end);
}

void FireBeam::beginExplosion() {
    endAllActions();
    launchSplinter();
    isExploding = isPiercing = true;
    hitRadius = blastRadius;
    playSoundEffect(g_SEName_ene_death);
}

void FireBeam::launchSplinter() {
    if (!hasSplinters) return;
    for (float angle : splinterAngles) {
        const float radians = angle * std::numbers::pi_v<float> / 180;
        // At 45 degrees and a speed of 18, the length of 25.5 gives 18 sideways and 18 up, as fast
        // upward as the shot.
        const float length = speed * std::numbers::sqrt2_v<float>;
        // The six splinters share the power of one shot.
        auto splinter = SlantingBeam::create(splinterImage, power / 6,
                                             {std::sin(radians) * length, std::cos(radians) * length});
        if (!splinter) return;
        splinter->attribute = attribute;
        splinter->costume = costume;
        if (splinterSpin) splinter->runAction(forever(rotateBy(1 / 60.0, splinterSpin)));
        if (splintersFaceFlight) splinter->setRotation(angle);
        getParent()->addChild(splinter);
        splinter->goFrom(getPosition());
    }
}

}
