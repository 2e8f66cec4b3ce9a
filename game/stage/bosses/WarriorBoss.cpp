/*
 * Alternates between side steps and a charge. The two patterns report back through callbacks:
 * arrivalStayPos() stops the side step and starts the body blow, and endAttack() does the reverse.
 */
#include "game/stage/bosses/WarriorBoss.h"

#include "game/stage/bosses/BossTable.h"

namespace kirzo {

bool WarriorBoss::init() {
    initBoss(BOSS_WARRIOR, {280, 260}, bossTable[BOSS_WARRIOR]);
    preAttackSeconds = 1;
    bodyBlow = addPattern<BAPBodyBlow>(BAPBodyBlow::Plan{.returnHeight = stayHeight, .waitSeconds = 0.5},
                                       [this] { endAttack(); });
    sideStep = addPattern<BAPLotterySideStep>(200, BAPLotterySideStep::Plan{{192, 320, 448}},
                                              [this](bool attacks) { arrivalStayPos(attacks); });
    // The side step goes first; the body blow rests until an arrival with an attack due.
    bodyBlow->stop();
    return true;
}

void WarriorBoss::arrivalStayPos(bool attacks) {
    if (!attacks) return setAnimation(ENEMY_ANIME_STATE::wait);
    collectHimself();
    setAnimation(ENEMY_ANIME_STATE::attack);
    sideStep->stop();
    bodyBlow->start();
}

void WarriorBoss::endAttack() {
    setAnimation(ENEMY_ANIME_STATE::wait);
    bodyBlow->stop();
    sideStep->start();
}

}
