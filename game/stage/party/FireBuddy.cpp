/*
 * Chooses the fire shot by rank and costume and gives it its looks and speed before it is
 * launched. createShot() sends a single shot at once, except at rank 5 without a costume, where it
 * schedules a volley that shootInferno() works through step by step. Both ways end in
 * settingShot().
 */
#include "game/stage/party/FireBuddy.h"

#include "game/anim/buddy/FireBuddyAnimation.h"
#include "game/phone/SoundManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/weapons/InfernoBeam.h"
#include "game/stage/weapons/SolFireBeam.h"

namespace kirzo {

namespace {

constexpr float sunScale = 0.7f;

// Rank 5: four shots one after the other, each curving out to its side
constexpr float infernoInterval = 0.15f;    // seconds
constexpr struct {
    float x;
    bool toLeft;
    int reach;
} inferno[] = {{0, true, 100}, {0, false, 100}, {-50, true, 200}, {50, false, 200}};

}

Ptr<BuddyAnimationCluster> FireBuddy::createAnimation() { return FireBuddyAnimation::create(rank, costume); }

std::string FireBuddy::decisionShotFileName() const {
    if (rank == 6) return "bld_fra06.png";
    return format("bld%s_fra0%d%s.png", shotCostume(), rank, costume ? "" : gradeLetter());
}

bool FireBuddy::createShot() {
    if (rank == 6) settingShot(SolFireBeam::create(shotFile, getShotPower(), rank, getShotGrade()), muzzle);
    else if (rank == 5 && !costume) schedule({this, &FireBuddy::shootInferno}, infernoInterval);
    else settingShot(FireBeam::create(shotFile, getShotPower(), costume ? 4 : rank, costume), muzzle);
    setAnimation(BUDDY_ANIME_STATE::shot);
    return true;
}

void FireBuddy::shootInferno() {
    if (isShooting()) {
        const auto& [x, toLeft, reach] = inferno[volleyStep];
        // Each of the four shots carries a quarter of the power, rounded down: 103 gives 25 each.
        auto shot = InfernoBeam::create(shotFile, getShotPower() / 4, toLeft, reach);
        // Cancels the halving in settingShot(), so these fly at their full speed.
        if (shot) shot->speed *= 2;
        settingShot(shot, muzzle + Point{x, 0});
        if (++volleyStep < int(std::size(inferno))) return;
    }
    // Reached after the last shot, or early when shooting stops or the member dies. The reset lets
    // the next volley begin with the first entry again.
    volleyStep = 0;
    unschedule({this, &FireBuddy::shootInferno});
    if (!isDead()) setAnimation(BUDDY_ANIME_STATE::run);
}

void FireBuddy::settingShot(const Ptr<FireBeam>& shot, Point from) {
    // The fields below are written before launch() makes its own null check.
    if (!shot) return;
    shot->speed *= 0.5f;
    if (costume == NEWYEAR || costume == VALENTINE || costume == BEACH) {
        shot->splinterImage = format("bld_%02d_fra05b.png", costume);
        shot->hasSplinters = true;
        if (costume == BEACH) shot->splintersFaceFlight = true;
        else shot->splinterSpin = 8;
    }
    if (costume == FANTASY) shot->runAction(forever(rotateBy(0.05, -45)));
    if (rank == 6) shot->setScale(sunScale);
    shot->costume = costume;
    launch(shot, getPosition() + from);
    playSoundEffect(g_SEName_shot_bom);
}

}
