#include "game/stage/bosses/RaidBossGroup.h"

namespace kirzo {

Ptr<BossGroup> BossGroup::create(int type, float referenceTime, float exitDistance) { return nullptr; }
Ptr<RaidBossGroup> RaidBossGroup::create(float referenceTime, float exitDistance) { return nullptr; }

bool BossGroup::isStaged() const { return false; }
bool BossGroup::isDead() const { return true; }
bool BossGroup::hasLeftStage() const { return true; }
bool BossGroup::canExit(float distance) const { return false; }
void BossGroup::exit() {}
void BossGroup::removeBullets() {}
bool BossGroup::reportMissResult() { return false; }

}
