/*
 * Fires shots on an otherwise empty stage and checks how often they strike, how they move and when
 * they vanish. Some tests count the strikes on one enemy through countHits; the others call fire,
 * play frames and then read positions or the screen's children. Positions are points on a screen
 * of 640 by 960, with y growing upwards.
 */
#include "game/stage/enemies/Enemy.h"
#include "game/stage/weapons/BlockBeam.h"
#include "game/stage/weapons/FireBeam.h"
#include "game/stage/weapons/InfernoBeam.h"
#include "game/stage/weapons/LanceBeam.h"
#include "game/stage/weapons/MilkyWayBeam.h"
#include "game/stage/weapons/PlayerBeam.h"
#include "game/stage/weapons/ReboundBeam.h"
#include "game/stage/weapons/ShootingStarBeam.h"
#include "game/stage/weapons/SlantingBeam.h"
#include "game/stage/weapons/SolFireBeam.h"
#include "game/stage/weapons/SquallBeam.h"
#include "tests/stage/Stage.h"

#include <algorithm>
#include <cmath>

using namespace kirzo;

namespace {

// Shots on an empty screen, with one enemy that stands still and survives everything.
class Range : public Stage {
public:
    // The screen's child list holds the shot from here on, so the raw pointer is good only while
    // the shot is on the screen, unless the caller keeps a Ptr.
    template <class Shot> Shot* fire(const Ptr<Shot>& shot, Point from) {
        if (!shot) return nullptr;
        screen()->addChild(shot);
        shot->goFrom(from);
        return shot;
    }

    // Plays frames as in a run: two hit checks, then the shot moves. Counts how often it strikes.
    int countHits(const Ptr<Beam>& shot, Point from, Point target, double seconds = 2) {
        auto enemy = make<Enemy>();
        enemy->init(target, 1000, 1, 0);
        enemy->isCollisionOn = true;
        fire(shot, from);
        int hits = 0;
        // 120 checks a second are two for each frame of 1/60 s: 3 seconds make 360 checks and 180
        // frames.
        for (int check = 0; check < int(seconds * 120); ++check) {
            if (shot->isActive && shot->hitIfCollided(enemy)) ++hits;
            if (check % 2) step();
        }
        return hits;
    }
};

}

TEST(Weapons, HitAnEnemyTheRightNumberOfTimes) {
    Range range;
    const struct {
        const char* name;
        Ptr<Beam> shot;
        int fewest, most;
    } cases[] = {
        {"straight", Beam::create("bld_frd01.png", BEAM_TYPE::straight, 1), 1, 1},
        {"leader", PlayerBeam::create("bld_a01.png", 1, 1, 0), 1, 1},
        {"water", WaterBeam::create("bld_frc01.png", 1, 2, false), 1, 1},
        {"piercing water", WaterBeam::create("bld_frc04.png", 1, 2, true), 1, 1},
        {"lance", LanceBeam::create("bld_frc05a.png", 1, 4), 1, 1},
        {"shooting star", ShootingStarBeam::create("bld_frf05_1.png", 1), 1, 1},
        {"block", BlockBeam::create(1), 1, 1},
        {"ray", ReboundBeam::create("bld_frc06_1.png", 1, 4, 0, 1), 1, 1},
        {"fire", FireBeam::create("bld_fra01.png", 1, 1, PLAIN), 10, 10},
        {"fire ball", SolFireBeam::create("bld_fra06.png", 4, 6, 1), 2, 4},
        {"milky way", MilkyWayBeam::create("bld_frf06_1.png", 1), 5, 8},
    };
    // All cases share one stage, so a shot that stayed behind would still be on the screen in the
    // next case. The table's Ptr keeps each shot alive after it has left, so its state can still
    // be read.
    for (const auto& [name, shot, fewest, most] : cases) {
        ASSERT_TRUE(shot) << name;
        const int hits = range.countHits(shot, {320, 250}, {320, 600}, 3);
        EXPECT_GE(hits, fewest) << name;
        EXPECT_LE(hits, most) << name;
        EXPECT_FALSE(shot->isActive) << name << " is still there";
        EXPECT_EQ(shot->getParent(), nullptr) << name;
    }
}

TEST(Weapons, FlyAtTheSameSpeedOnASlowPhone) {
    Range range;
    const Beam* shot = range.fire(Beam::create("bld_frd01.png", BEAM_TYPE::straight, 1), {320, 250});
    // One frame of 1/30 s must carry the shot as far as two ordinary frames, hence two steps of
    // speed from y 250.
    range.hang(1 / 30.0);
    EXPECT_EQ(shot->getPositionY(), 250 + 2 * shot->speed);
}

TEST(Weapons, SplintersHitNothingInTheirFirstMoment) {
    Range range;
    // The first enemy stands 20 points above the start, the second 300 points, which the splinter
    // reaches after its first moment.
    EXPECT_EQ(range.countHits(SlantingBeam::create("bld_fra04b.png", 1, {0, 18}), {320, 300}, {320, 320}), 0);
    EXPECT_EQ(range.countHits(SlantingBeam::create("bld_fra04b.png", 1, {0, 18}), {320, 300}, {320, 600}), 1);
}

TEST(Weapons, AFourStarFireShotBurstsIntoSixSplinters) {
    Range range;
    range.fire(FireBeam::create("bld_fra04.png", 600, 4, PLAIN), {320, 700});
    range.step(0.2);
    int splinters = 0;
    for (const Ptr<Node>& child : range.screen()->getChildren()) {
        auto* splinter = dynamic_cast<SlantingBeam*>(child.get());
        if (!splinter) continue;
        ++splinters;
        EXPECT_EQ(splinter->power, 100);
        EXPECT_GT(std::abs(splinter->getPositionX() - 320), 10) << "one flies straight up or down";
    }
    EXPECT_EQ(splinters, 6);
}

TEST(Weapons, ASquallShotSlidesAsideWaitsAndFliesOn) {
    Range range;
    SquallBeam* shot = range.fire(SquallBeam::create("bld_frd05a.png", 1, 1, true), {320, 300});
    shot->setSideSlipBy({192, 50});
    // The slip ends at x 320 + 192 = 512. After 0.35 s the shot is there, still at y 300; by 0.65
    // s it has moved on upwards at the same x.
    range.step(0.35);
    EXPECT_EQ(shot->getPosition(), (Point{512, 300}));
    range.step(0.3);
    EXPECT_EQ(shot->getPositionX(), 512);
    EXPECT_GT(shot->getPositionY(), 350);
}

TEST(Weapons, AnInfernoShotCurvesOutAndComesBack) {
    Range range;
    InfernoBeam* shot = range.fire(InfernoBeam::create("bld_fra05a.png", 1, true, 100), {200, 230});
    float leftmost = 200;
    // The condition also samples x before each frame, so by the time the shot passes y 750,
    // leftmost holds the far point of the curve, about 75 points left of the start.
    range.stepUntil([&] {
        leftmost = std::min(leftmost, shot->getPositionX());
        return shot->getPositionY() > 750;
    });
    EXPECT_NEAR(leftmost, 125, 2);
    EXPECT_NEAR(shot->getPositionX(), 200, 25);
}

TEST(Weapons, RaysBounceOffTheSides) {
    Range range;
    // From the middle to the right edge at (640, 550), and back towards (480, 710)
    EXPECT_EQ(range.countHits(ReboundBeam::create("bld_frc06_1.png", 1, 4, 45, 3), {320, 230}, {480, 710}),
              1);
    // The ray starts to the right and passes (480, 390). This enemy stands at the mirrored point
    // on the left, where the ray must not strike.
    EXPECT_EQ(range.countHits(ReboundBeam::create("bld_frc06_1.png", 1, 4, 45, 3), {320, 230}, {160, 390}),
              0);
}
