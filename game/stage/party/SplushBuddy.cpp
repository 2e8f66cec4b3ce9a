/*
 * Makes one poisoning shot per createShot call up to rank 5, while rank 6 starts a timer that
 * sends out rays one by one. volleyStep carries the progress of that volley from one timer call to
 * the next. Single shots and rays alike end in settingShot, which skips null.
 */
#include "game/stage/party/SplushBuddy.h"

#include "game/anim/buddy/SplushBuddyAnimation.h"
#include "game/stage/weapons/LanceBeam.h"
#include "game/stage/weapons/ReboundBeam.h"

namespace kirzo {

namespace {

// Rank 6: rays fanned out one after the other, from a ring around the buddy
constexpr float volleyInterval = 0.1f;    // seconds
constexpr Point ring[] = {{-70, -15}, {-65, 20}, {-50, 55}, {-15, 65}, {50, 55}, {65, 20}, {70, -15}};
constexpr int middle = 3;    // two rays leave here

}

Ptr<BuddyAnimationCluster> SplushBuddy::createAnimation() {
    return SplushBuddyAnimation::create(rank, costume);
}

std::string SplushBuddy::decisionShotFileName() const {
    if (rank == 6) return "bld_frc06_1.png";
    return format("bld%s_frc0%d%s.png", shotCostume(), rank, gradeLetter());
}

bool SplushBuddy::createShot() {
    const int poison = rank < 3 ? 2 : 4;
    if (rank == 6) schedule({this, &SplushBuddy::shootRays}, volleyInterval);
    else if (rank == 5) settingShot(LanceBeam::create(shotFile, getShotPower(), poison), muzzle);
    else settingShot(WaterBeam::create(shotFile, getShotPower(), poison, rank == 4), muzzle);
    return true;
}

void SplushBuddy::shootRays() {
    if (isShooting()) {
        auto shootRay = [this](const std::string& picture, Point from) {
            settingShot(
                ReboundBeam::create(picture, getShotPower(), 4, 15.0f * volleyStep - 45, getShotGrade()),
                from);
        };
        shootRay(format("bld_frc06_%d.png", randomInt(3) + 1), ring[volleyStep]);
        // The second middle ray mirrors the first, which makes eight rays in all.
        if (volleyStep == middle) shootRay(shotFile, {15, 65});
        if (++volleyStep < int(std::size(ring))) return;
    }
    // Reached after the last ray or when shooting stops midway, so the next volley starts again at
    // the first place.
    volleyStep = 0;
    unschedule({this, &SplushBuddy::shootRays});
}

void SplushBuddy::settingShot(const Ptr<WaterBeam>& shot, Point from) {
    if (!shot) return;
    if (rank == 4) shot->setScale(1.6f);
    if (costume == FANTASY) shot->runAction(forever(rotateBy(0.05, 80)));
    shot->costume = costume;
    launch(shot, getPosition() + from);
}

}
