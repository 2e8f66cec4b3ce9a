/*
 * Plays the stage's visual effects under a parent node, steps the time and checks that they finish
 * and clean up. Effects with a callback are held to their exact length in frames, the others to an
 * upper limit of three seconds. In both cases the parent's number of children tells whether
 * anything was left behind. The last test draws random offsets for sparkles and checks their
 * range.
 */
#include "game/stage/effects/EffectFactory.h"

#include "game/ui/ZTSpriteCluster.h"
#include "tests/support/Game.h"

using namespace kirzo;

namespace {

// Somewhere for an effect to play, and a count of its callbacks. It is a Ref so that a Callback
// can point to it.
struct Bed : Ref {
    Ptr<ZTSpriteCluster> parent = ZTSpriteCluster::create();
    int calls = 0;
    void end() { ++calls; }
    // Needs a running scene, so game.show() has to come before a Bed is made.
    Bed() { Director::shared().getRunningScene()->addChild(parent); }
};

}

TEST(Effects, ExplosionsAndSlashesCallBackOnceInTheirLastFrame) {
    using Effect = void (*)(Node*, const Callback&);
    const struct {
        Effect effect;
        int frames;    // at 30 a second
    } effects[] = {
        {EffectFactory::createExplosionAnimation, 12},
        {EffectFactory::createExplosion2Animation, 19},
        {EffectFactory::createExplosionFireFlowerAnimation, 20},
        {EffectFactory::createSlashEffectAnimation_Normal, 10},
        {EffectFactory::createSlashEffectAnimation_Kunoichi, 14},
        {EffectFactory::createSlashEffectAnimation_Musasabi, 10},
        {EffectFactory::createSlashEffectAnimation_Revive, 11},
        {EffectFactory::createSlashEffectAnimation_Assult, 9},
        {EffectFactory::createSlashEffectAnimation_Mokka, 9},
    };
    Game game;
    game.show(Scene::create());
    for (const auto& row : effects) {
        // A fresh one for each effect, so the calls start at 0 and no sprites are left from the
        // one before.
        const Ptr<Bed> bed = make<Bed>();
        row.effect(bed->parent, {bed.get(), &Bed::end});
        // Stops one frame short of the end: an effect of 12 frames has played 11 and may not have
        // called yet.
        game.step((row.frames - 1) / 30.0);
        EXPECT_EQ(bed->calls, 0) << row.frames;
        // Two frames lead just past the end, which leaves room for rounding in the time.
        game.step(2 / 30.0);
        EXPECT_EQ(bed->calls, 1) << row.frames;
        // Half a second more would reveal an animation that repeats and calls again.
        game.step(0.5);
        EXPECT_EQ(bed->calls, 1) << row.frames;
        EXPECT_EQ(bed->parent->getChildrenCount(), 0) << row.frames;
    }
}

TEST(Effects, AreGoneAfterThreeSeconds) {
    Game game;
    game.show(Scene::create());
    const Ptr<Bed> bed = make<Bed>();
    Node* parent = bed->parent;
    const Point here{320, 480};
    EffectFactory::createPoison(parent, here, 0);
    EffectFactory::createShock(parent, here, 0);
    EffectFactory::createMultiGold(parent, here, 0);
    EffectFactory::createStar(parent, here, 0, {255, 0, 0});
    EffectFactory::createShine(parent, here, 0);
    EffectFactory::createBuddyBonus(parent, here, 0);
    EffectFactory::createDeadWalkSakura(parent, here, 0);
    EffectFactory::createHienWing(parent, here, 0);
    EffectFactory::createFallBlockTargetAnim(here, parent, 0);
    EffectFactory::createSpeedUpInfo(parent, 0);
    EffectFactory::createNearBossInfo(3, parent, 0);
    EffectFactory::createNearRaidBossInfo(107, parent, 0);
    EffectFactory::createRaidBossWeak(2, parent, 0);
    EffectFactory::createAddScore(120, parent, here, 0);
    EffectFactory::createAddBonusScore(3000, true, parent, 0);
    EffectFactory::createAddBonusScore(4000, true, parent, 0);    // replaces it
    EffectFactory::createLuckZoneBonus(false, parent, 0);
    // Seventeen calls leave 16 children, because the second bonus score takes the place of the
    // first.
    EXPECT_EQ(parent->getChildrenCount(), 16);
    game.step(3);
    EXPECT_EQ(parent->getChildrenCount(), 0);
}

TEST(Effects, SparklesScatterWithinTheirArea) {
    Game game;
    bool isLeft = false, isRight = false;
    for (int i = 0; i < 200; ++i) {
        const Point way = EffectFactory::getRandomInterval({80, 80});
        // A side of 80 reaches from -39 to 38, so the offsets stay within 40 of the centre in both
        // directions.
        EXPECT_TRUE(way.x >= -39 && way.x <= 38 && way.y >= -39 && way.y <= 38);
        isLeft |= way.x < 0;
        isRight |= way.x > 0;
    }
    // If both sides are equally likely, 200 draws practically can't all miss one of them, so a
    // failure means that the offsets lean to one side.
    EXPECT_TRUE(isLeft && isRight);
    // Sides of 1 and 0 leave no room to scatter, so the result has to be the centre itself.
    EXPECT_EQ(EffectFactory::getRandomInterval({1, 0}), Point());
}
