/*
 * Turns a boss id into the matching figure and moves such a figure from one state to the next. A
 * change of state stops and resets the figure, then lets the subclass play its movement through a
 * virtual method. The base versions for waiting, going back and shot are empty, so a subclass
 * without its own stays as the reset left it.
 */
#include "game/anim/boss/BossAnimationCluster.h"

#include "game/anim/boss/BossAnimation01.h"
#include "game/anim/boss/BossAnimation02.h"
#include "game/anim/boss/BossAnimation03.h"
#include "game/anim/boss/BossAnimation04.h"
#include "game/anim/boss/BossAnimation05.h"
#include "game/anim/boss/BossAnimation06.h"
#include "game/anim/boss/RaidBossAnimation01.h"
#include "game/anim/boss/RaidBossAnimation02.h"
#include "game/anim/boss/RaidBossAnimation03.h"

namespace kirzo {

namespace {

Ptr<BossAnimationCluster> make(int id) {
    switch (id) {
    case 1: return BossAnimation01::create();
    case 2: return BossAnimation02::create();
    case 3: return BossAnimation03::create();
    case 4: return BossAnimation04::create();
    case 5: return BossAnimation05::create();
    case 6: return BossAnimation06::create();
    case 7: return BossAnimation01::createMetal();
    case 8: return BossAnimation05::createFinalOgre();
    }
    // A raid boss also gets the id itself: 105 becomes RaidBossAnimation02::create(105).
    if (id >= 101 && id <= 103) return RaidBossAnimation01::create(id);
    if (id >= 104 && id <= 106) return RaidBossAnimation02::create(id);
    if (id >= 107 && id <= 110) return RaidBossAnimation03::create(id);
    return nullptr;
}

}

Ptr<BossAnimationCluster> BossAnimationCluster::create(int bossId, const Callback& damageFinished) {
    Ptr<BossAnimationCluster> boss = make(bossId);
    if (boss) boss->setFunc(damageFinished);
    return boss;
}

void BossAnimationCluster::setAnimation(ENEMY_ANIME_STATE state) {
    // A repeated request leaves the running movement alone, so a loop does not jump back to its
    // beginning.
    if (state == this->state) return;
    // Stop and reset come before the switch, or they would undo what the new state has just shown.
    stopAction();
    resetAnimation();
    switch (state) {
    case ENEMY_ANIME_STATE::attack: setAttackAnimation(); break;
    case ENEMY_ANIME_STATE::damage: setDamageAnimation(); break;
    case ENEMY_ANIME_STATE::wait: setWaitAnimation(); break;
    case ENEMY_ANIME_STATE::back: setBackAnimation(); break;
    case ENEMY_ANIME_STATE::shot: setShotAnimation(); break;
    case ENEMY_ANIME_STATE::none: break;
    }
    // Stored last, so a setAnimation call made inside one of the methods above would have its
    // state overwritten here.
    this->state = state;
}

}
