/*
 * Runs a spinning fireball that deals damage in pulses. update() turns collision on when a pulse
 * is due, and hasHit() turns it off again after a hit. The explosion reuses this pulse clock with
 * full power and a longer period.
 */
#include "game/stage/weapons/SolFireBeam.h"

namespace kirzo {

constexpr double swellTime = 0.8, shrinkTime = 0.2;    // seconds

Ptr<SolFireBeam> SolFireBeam::create(const std::string& picture, int power, int rank, int grade) {
    if (rank < 6) return nullptr;
    auto beam = make<SolFireBeam>();
    // Multiplying first matters in whole numbers: a power of 101 gives 75, while 3 / 4 alone would
    // be 0.
    if (!beam->init(picture, BEAM_TYPE::fire, power * 3 / 4)) return nullptr;
    beam->fullPower = power;
    beam->grade = grade;
    beam->isPiercing = true;
    beam->speed = 12.6f;
    beam->runAction(forever(rotateBy(0.1, 10)));
    return beam;
}

// It hits once per pulse, and only the first target.
void SolFireBeam::update(float dt) {
    isCollisionOn = pulseTime >= pulsePeriod;
    if (isCollisionOn) {
        // The scale changes during the explosion, so the radius is measured anew at each pulse.
        hitRadius = getContentSize().width / 2 * getScaleX();
        pulseTime = 0;
    }
    pulseTime += dt;
    FireBeam::update(dt);
}

void SolFireBeam::setExplosionAnimation() {
    beginExplosion();
    power = fullPower;
    // Setting the clock to a full period makes the next update() a pulse.
    pulsePeriod = pulseTime = 1 / 6.0f;
    explosionDuration = swellTime;
    runAction(sequence(group(scaleBy(swellTime, float(grade) * 1.5f), rotateBy(swellTime, 160)),
                       group(scaleTo(shrinkTime, 0), rotateBy(shrinkTime, 40)),
                       call(this, &SolFireBeam::exit)));
}

}
