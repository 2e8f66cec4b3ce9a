/*
 * Runs a cycle of charging and shooting around an orb above the member's head. The orb pulses from
 * start() until startShot() begins the charge, whose length follows the shot timer. createShot()
 * then hides the orb and sends off the beam, and the figure's end-of-shot callback begins the next
 * charge. The shot timer has to be set before a charge starts, because the charge reads it only
 * once.
 */
#include "game/stage/party/CosmoBuddy.h"

#include "game/anim/buddy/CosmoBuddyAnimation.h"
#include "game/stage/weapons/MilkyWayBeam.h"
#include "game/stage/weapons/ShootingStarBeam.h"

#include <algorithm>

namespace kirzo {

namespace {

// The shot timer's start, by place, so that several in one party don't all shoot at once
constexpr float firstShotTimer[] = {0.1f, 0, -0.1f, -0.2f, 0.2f};

constexpr float dim = 0.7f;    // the orb at rest

}

Ptr<CosmoBuddy> CosmoBuddy::create(Point point, int rank, int level) {
    return rank < 5 ? nullptr : make<CosmoBuddy>(point, rank, level);
}

bool CosmoBuddy::init() {
    auto orb = ZTSpriteCluster::create(format("bld_frf0%d_4.png", rank));
    orb->setPosition(0, rank == 5 ? 60 : 100);
    addChild(orb, zOrder_BodySprite + 1);
    this->orb = orb;
    return Buddy::init();
}

Ptr<BuddyAnimationCluster> CosmoBuddy::createAnimation() {
    auto figure = CosmoBuddyAnimation::create(rank);
    figure->setEndShotCallfunc({this, &CosmoBuddy::startChargeAnimation});
    return figure;
}

void CosmoBuddy::start() {
    Buddy::start();
    calcStartShotCnt();
    waitChargeAnimation();
}

bool CosmoBuddy::death() {
    orb->setVisible(false);
    return Buddy::death();
}

void CosmoBuddy::setFormationIndex(int index) {
    Buddy::setFormationIndex(index);
    calcStartShotCnt();
}

// A place outside the table, negative ones included, starts at 0. A larger start leaves less time
// to charge: with an interval of one second, place 0 has 0.9 seconds left and place 3 has 1.2.
void CosmoBuddy::calcStartShotCnt() {
    const int place = getFormationIndex();
    shotTimer = place >= 0 && place < int(std::size(firstShotTimer)) ? firstShotTimer[place] : 0;
}

void CosmoBuddy::startShot() {
    Buddy::startShot();
    calcStartShotCnt();
    startChargeAnimation();
}

bool CosmoBuddy::createShot() {
    const std::string picture = format("bld_frf0%d_%d.png", rank, getShotGrade());
    const Point from = getPosition() + Point{0, orb->getPositionY()};
    if (rank == 5) launch(ShootingStarBeam::create(picture, getShotPower()), from);
    else launch(MilkyWayBeam::create(picture, getShotPower()), from);
    setAnimation(BUDDY_ANIME_STATE::shot);
    orb->setVisible(false);
    return true;
}

// ---- The orb above its head

void CosmoBuddy::showOrb() {
    // Ends the endless pulse or an unfinished charge, which would otherwise go on changing the
    // same scale and opacity.
    orb->endAllActions();
    orb->setVisible(true);
    orb->setScale(1);
    orb->setOpacity(uint8_t(dim * getOpacity()));
}

void CosmoBuddy::waitChargeAnimation() {
    showOrb();
    const uint8_t bright = getOpacity(), dimmed = orb->getOpacity();
    orb->runAction(forever(sequence(group(fadeTo(0.7, bright), scaleTo(0.3, 1.2f)),
                                    group(fadeTo(0.7, dimmed), scaleTo(0.3, 1)))));
}

// Swells until just before the shot, and collapses into it.
void CosmoBuddy::startChargeAnimation() {
    setAnimation(BUDDY_ANIME_STATE::run);
    showOrb();
    // Two seconds left give 1.4 of growth and 0.6 of collapse. A timer already past the interval
    // gives zero instead of a negative duration.
    const float time = std::max(0.0f, shotInterval - shotTimer), growth = 0.7f * time;
    orb->runAction(sequence(group(fadeTo(growth, getOpacity()), scaleTo(growth, 1.2f)), scaleTo(0, 1.5f),
                            scaleTo(time - growth, 0)));
}

}
