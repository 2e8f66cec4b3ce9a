/*
 * Creates the raid boss described by the user's raid info, announces him, and writes his remaining
 * hit points back into the same record. RaidBoss::initRaidBoss() reads lastHp from there, so what
 * is saved here is what he starts the next fight with.
 */
#include "game/stage/bosses/RaidBossGroup.h"

#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/bosses/Boss.h"
#include "game/stage/effects/EffectFactory.h"

namespace kirzo {

Ptr<RaidBossGroup> RaidBossGroup::create(float referenceSeconds, float exitDistance) {
    const RaidInfo& raid = *User::getInstance()->getRaidInfo();
    const auto boss = Boss::createRaidBoss(raid);
    if (!boss) return nullptr;
    auto group = make<RaidBossGroup>();
    group->begin(boss, referenceSeconds, exitDistance);
    Node* name = EffectFactory::createNearRaidBossInfo(raid.raidBossId, gameObjectManager->noticeLayer, 0);
    if (raid.raidBossId >= 107) EffectFactory::createRaidBossWeak(raid.attr, name, 0);
    return group;
}

void RaidBossGroup::saveLeftHp() {
    // A dead boss is stored as 0, whatever getHp() says. Without a boss the old value stays.
    if (boss) User::getInstance()->getRaidInfo()->lastHp = boss->isDead() ? 0 : boss->getHp();
}

bool RaidBossGroup::reportMissResult() {
    const bool isMissed = BossGroup::reportMissResult();
    saveLeftHp();
    return isMissed;
}

void RaidBossGroup::finishLeftStage() {
    saveLeftHp();
    BossGroup::finishLeftStage();
}

}
