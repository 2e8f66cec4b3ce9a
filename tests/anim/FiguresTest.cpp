// The factories, changes of state, and the few figures with special behaviour.
#include "game/anim/EnemyAnimation01.h"
#include "game/anim/PlayerAnimationCluster.h"
#include "game/anim/boss/BossAnimation04.h"
#include "game/anim/boss/BossAnimationCluster.h"
#include "game/anim/buddy/CosmoBuddyAnimation.h"
#include "game/anim/buddy/FireBuddyAnimation.h"
#include "game/anim/buddy/MechaBuddyAnimation.h"
#include "game/anim/buddy/NormalBuddyBeachAnimation.h"
#include "game/anim/buddy/SplushBuddyAnimation.h"
#include "game/anim/buddy/ThunderBuddyAnimation.h"
#include "game/ui/RunningScreen.h"
#include "tests/engine/RunningScene.h"

#include <gmock/gmock.h>

using namespace kirzo;

namespace {

// Cuts the class name where "Animation" begins: NormalBuddyRank6Animation becomes
// "NormalBuddyRank6". A name without that word stays whole, and null gives "none".
std::string nameOf(const Node* figure) {
    if (!figure) return "none";
    const std::string name = className(figure);
    return name.substr(0, name.find("Animation"));
}

class Figures : public RunningScene {
protected:
    // There are no pictures here, so the log would be full of warnings.
    Figures() {
        setLogOutput([](const std::string&) {});
    }
    // The log function is shared by the whole program, so the silence must end with the test.
    ~Figures() override { setLogOutput({}); }

    // Puts the figure into the running scene, so that step moves it on, and hands back the same
    // pointer with its exact type.
    template <class Figure> Ptr<Figure> enter(const Ptr<Figure>& figure) {
        scene->addChild(figure);
        return figure;
    }
    // Turns seconds into frames at 60 per second, rounded to the nearest: 0.13 seconds are 7.8 and
    // thus 8 frames, where cutting off would give 7.
    void run(double seconds) { step(int(seconds * 60 + 0.5)); }
};

// One call of a factory and what it should give: the figure's shortened class name and its state
// before anyone calls setAnimation.
struct Casting {
    Ptr<BuddyAnimationCluster> (*create)(int rank, int type);
    int rank, type;
    const char* figure;
    BUDDY_ANIME_STATE state;
};

}

TEST_F(Figures, CastingABuddyPicksTheFigureForItsStarsAndCostume) {
    using enum BUDDY_ANIME_STATE;
    const auto katana = NormalBuddyAnimation::create, thunder = ThunderBuddyAnimation::create,
               fire = FireBuddyAnimation::create, water = SplushBuddyAnimation::create;
    // The rows include the edges. A costume that a rank doesn't have can lead to a plainer figure,
    // as rank 5 with -1 does, or to none, as rank 4 with NEWYEAR does for the katana. Ranks such
    // as -1, 0 and 7 give no figure.
    const Casting castings[] = {
        {katana, 2, METAL, "NormalBuddyLower", shot},
        {katana, 3, FANTASY, "NormalBuddyRank3", shot},
        {katana, 4, SWEETS, "NormalBuddyRank3", shot},
        {katana, 4, SUPERMETAL, "NormalBuddyRank4", shot},
        {katana, 4, NEWYEAR, "none", none},
        {katana, 5, NEWYEAR, "NormalBuddyNewYear", shot},
        {katana, 5, SWAT, "SWATCommon", shot},
        {katana, 5, BEACH, "NormalBuddyBeach", none},
        {katana, 5, -1, "NormalBuddyRank6", none},
        {katana, 7, PLAIN, "none", none},
        {thunder, 3, BEACH, "ThunderBuddyLower", run},
        {thunder, 4, SWEETS, "ThunderBuddyLower", run},
        {thunder, 4, METAL, "ThunderBuddyLank4", run},
        {thunder, 4, NEWYEAR, "ThunderBuddyNewYear", run},
        {thunder, 5, VALENTINE, "CostumeThunderBuddy", none},
        {thunder, 5, SWEETS, "ThunderBuddyRank6", run},
        {thunder, 0, PLAIN, "none", none},
        {fire, 4, VALENTINE, "FireBuddyLower", run},
        {fire, 5, BEACH, "FireBuddyBeach", run},
        {fire, 5, VALENTINE, "FireBuddyValentine", run},
        {fire, 5, METAL, "FireBuddyRare5", run},
        {fire, 6, FANTASY, "FireBuddyRare6", run},
        {fire, 7, PLAIN, "none", none},
        {water, 1, SWAT, "SplushBuddy", none},
        {water, 4, FANTASY, "SplushBuddyWearMant", none},
        {water, 5, VALENTINE, "SplushBuddyRank5", none},
        {water, 5, FANTASY, "SplushBuddyFantasy", none},
        {water, 6, NEWYEAR, "SplushBuddyRank6", none},
        {water, -1, PLAIN, "none", none},
    };
    for (const Casting& casting : castings) {
        auto buddy = casting.create(casting.rank, casting.type);
        EXPECT_EQ(nameOf(buddy), casting.figure) << casting.rank << ", " << casting.type;
        // Without a figure there is no state to compare; the "none" in such a row is just a
        // filler.
        if (!buddy) continue;
        EXPECT_EQ(buddy->getState(), casting.state) << casting.figure;
    }
}

// The values lie next to the valid ones: heroes have the numbers 0 to 4 and 100, with evolutions 0
// and 1, and bosses 1 to 8 and 101 to 110.
TEST_F(Figures, NoFigureIsMadeForAnUnknownHeroOrBoss) {
    EXPECT_EQ(PlayerAnimationCluster::create(5, 0), nullptr);
    EXPECT_EQ(PlayerAnimationCluster::create(0, 2), nullptr);
    EXPECT_EQ(CosmoBuddyAnimation::create(4), nullptr);
    for (int id : {0, 9, 100, 111}) EXPECT_EQ(BossAnimationCluster::create(id, {}), nullptr) << id;
}

TEST_F(Figures, AHeroChangesPoseWithoutInterruptingTheAura) {
    using enum PLAYER_ANIME_STATE;
    auto hero = enter(PlayerAnimationCluster::create(0, 1));
    EXPECT_EQ(hero->getState(), none);
    hero->setAnimation(run);
    // Inside this function the plain name means the state, which hides the fixture's method.
    this->run(0.13);
    // The aura has grown for eight frames by now. This size is what shows later whether it went on
    // or began again.
    const float size = hero->getPart("aura1")->getScale();
    EXPECT_GT(size, 1);
    hero->setAnimation(flying);
    EXPECT_TRUE(hero->getPart("wing")->isVisible());
    EXPECT_FALSE(hero->getPart("lower")->isVisible());
    EXPECT_EQ(hero->getPart("aura")->getPosition(), Point(0, 40));
    step();
    // One frame after the change of pose the aura is larger still. Had it started again, it would
    // be back near its first size.
    EXPECT_GT(hero->getPart("aura1")->getScale(), size);
    hero->setAnimation(shot);
    EXPECT_EQ(hero->getState(), shot);
    EXPECT_TRUE(hero->getPart("lower")->isVisible());
    EXPECT_FALSE(hero->getPart("wing")->isVisible());
    EXPECT_EQ(hero->getPart("aura")->getPosition(), Point());
    // This hides the body, but the figure goes on reporting its last real state.
    hero->setAnimation(none);
    EXPECT_EQ(hero->getState(), shot);
    EXPECT_FALSE(hero->getPart("body")->isVisible());
}

TEST_F(Figures, AnEnemyKeepsRunningAfterBeingHit) {
    using enum ENEMY_ANIME_STATE;
    auto enemy = enter(EnemyAnimation01::create(3));
    // Lets the foot leave its first position, so that a restart would be noticed below.
    run(0.1);
    const Point foot = enemy->getPart("foot1")->getPosition();
    enemy->setAnimation(attack);
    EXPECT_EQ(enemy->getPart("foot1")->getPosition(), foot) << "the same state doesn't start again";
    enemy->setAnimation(damage);
    EXPECT_TRUE(enemy->getPart("damageEye")->isVisible());
    // These 18 frames are enough for the damage to end by itself and lead back to the attack,
    // without another call.
    run(0.3);
    EXPECT_EQ(enemy->getState(), attack);
    EXPECT_FALSE(enemy->getPart("damageEye")->isVisible());
}

TEST_F(Figures, ABossReportsTheEndOfItsDamageAnimationOnce) {
    using enum ENEMY_ANIME_STATE;
    for (int id : {1, 2, 3, 4, 5, 6, 7, 8, 101, 104, 107}) {
        int calls = 0;
        BossAnimationCluster* boss = nullptr;
        // The factory wants the callback before there is a boss, so the lambda refers to the
        // variable, which is filled in later. It has to be set before the damage animation can
        // end.
        const Callback finished(scene, [&] {
            ++calls;
            boss->setAnimation(back);
        });
        boss = enter(BossAnimationCluster::create(id, finished)).get();
        EXPECT_EQ(boss->getState(), wait);
        boss->setAnimation(damage);
        run(0.2);
        // A second hit while the first is still being shown must not lead to a second report.
        boss->setAnimation(damage);
        run(3);
        EXPECT_EQ(calls, 1) << id;
        EXPECT_EQ(boss->getState(), back) << id;
        boss->setAnimation(damage);
        run(0.1);
        // Damage that is broken off after 0.1 seconds never reports its end, not even three
        // seconds later, so the count stays at 1.
        boss->setAnimation(none);
        run(3);
        EXPECT_EQ(calls, 1) << id;
    }
}

TEST_F(Figures, TheZenCatStillHasAFaceWhenHisAttackIsInterrupted) {
    using enum ENEMY_ANIME_STATE;
    // The part that has to be seen as the face in each state that can follow the attack.
    const std::pair<ENEMY_ANIME_STATE, const char*> faces[] = {{wait, "p06"}, {back, "p06"}, {damage, "p07"}};
    for (const auto& [state, face] : faces) {
        for (const double seconds : {0.2, 0.6}) {    // he makes a different face in each half
            auto boss = enter(BossAnimationCluster::create(1, Callback()));
            boss->setAnimation(attack);
            run(seconds);
            boss->setAnimation(state);
            run(0.1);
            EXPECT_TRUE(boss->getPart(face)->isVisible());
            // Being visible isn't enough: a face that the attack had faded out would stay
            // transparent if the next state didn't restore its opacity.
            EXPECT_EQ(boss->getPart(face)->tint()->getOpacity(), 255) << int(state) << " after " << seconds;
        }
    }
}

TEST_F(Figures, TheCatTankGoesBackToWaitingAfterShooting) {
    auto tank = enter(BossAnimation04::create());
    tank->setAnimation(ENEMY_ANIME_STATE::attack);
    tank->shotAnimation_L();
    run(0.1);
    // The second shot begins while the first is still under way. The tank has no state during a
    // shot, and only afterwards does it wait again by itself.
    tank->shotAnimation_R();
    EXPECT_EQ(tank->getState(), ENEMY_ANIME_STATE::none);
    run(1);
    EXPECT_EQ(tank->getState(), ENEMY_ANIME_STATE::wait);
    EXPECT_EQ(tank->getPart("g1")->tint()->getOpacity(), 0);
}

// The shot hides a part and the return to running shows it again, all within 30 frames and without
// a further call.
TEST_F(Figures, AFireCompanionGoesBackToRunningAfterAShot) {
    auto fire = enter(FireBuddyAnimation::create(2, PLAIN));
    fire->setAnimation(BUDDY_ANIME_STATE::shot);
    EXPECT_FALSE(fire->getPart("fra")->isVisible());
    run(0.5);
    EXPECT_EQ(fire->getState(), BUDDY_ANIME_STATE::run);
    EXPECT_TRUE(fire->getPart("fra")->isVisible());
}

// Unlike the fire companion, this one remains in the shot state when the shot is over. Whoever
// started it learns of the end through the callback, which is set before the shot.
TEST_F(Figures, TheCosmoBuddyReportsTheEndOfItsShotAndKeepsItsPose) {
    auto cosmo = enter(CosmoBuddyAnimation::create(6));
    int calls = 0;
    cosmo->setEndShotCallfunc(Callback(scene, [&] { ++calls; }));
    cosmo->setAnimation(BUDDY_ANIME_STATE::shot);
    run(2);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(cosmo->getState(), BUDDY_ANIME_STATE::shot);
}

TEST_F(Figures, TheMechaBuddyThrowsItsFistsInTurn) {
    auto mecha = enter(MechaBuddyAnimation::create());
    // Three rounds, because the third shows that the turn comes back to the first fist. Running in
    // between makes the thrown fist opaque again.
    for (const char* thrown : {"fist2", "fist1", "fist2"}) {
        mecha->setAnimation(BUDDY_ANIME_STATE::run);
        EXPECT_EQ(mecha->getPart(thrown)->tint()->getOpacity(), 255);
        mecha->setAnimation(BUDDY_ANIME_STATE::shot);
        EXPECT_EQ(mecha->getPart(thrown)->tint()->getOpacity(), 0) << thrown;
    }
}

TEST_F(Figures, ASwordHitsOnlyDuringPartOfItsSwing) {
    auto katana = enter(make<NormalBuddyRank6Animation>());
    const auto sword = ZTSpriteCluster::create("bd51_ktn1.png");
    // Hands over the sword, which becomes a child of the body, as checked below. It is done before
    // the first state starts.
    katana->initAnimation(sword);
    katana->setAnimation(BUDDY_ANIME_STATE::run);
    std::vector<int> hits;
    // Each round lasts 0.05 seconds, or three frames, so that the 40 rounds make two seconds.
    for (int frame = 0; frame < 40; ++frame) {
        run(0.05);
        if (katana->doSwordAttack()) hits.push_back(frame);
    }
    // The sword hits in 16 to 18 of the 40 rounds. The range leaves room for rounds that fall on
    // the edge of a swing.
    EXPECT_THAT(hits, testing::SizeIs(testing::AllOf(testing::Ge(16), testing::Le(18))));
    EXPECT_EQ(sword->getParent(), katana->getPart("body"));
    EXPECT_FALSE(NormalBuddyBeachAnimation::create()->doSwordAttack());
}

TEST_F(Figures, AThreeStarWaterBuddyKicksUpDustInEveryCostumeExceptFantasy) {
    // Includes numbers that are no costume, such as 77 and -3; they must still give a figure, and
    // one with dust.
    for (int type : {0, 1, 2, 3, 4, 5, 6, 50, 51, 77, -3}) {
        auto water = enter(SplushBuddyAnimation::create(3, type));
        water->setAnimation(BUDDY_ANIME_STATE::run);
        EXPECT_EQ(water->getPart("sya1") == nullptr, type == FANTASY);
    }
    // All eleven are still in the scene and now run together for half a second. Nothing is
    // compared; they only have to get through it.
    run(0.5);
}
