/*
 * Leaves a beast in the stage that arms, wakes, and strikes one enemy or fades away. update() runs
 * its two phases by a timer that awake() sets back to zero. Both a strike in hitIfCollided() and
 * the end of the active time lead to vanish(), which plays the last effect and removes the beast.
 */
#include "game/stage/weapons/RaijuThunder.h"

#include "game/stage/GameStateManager.h"
#include "game/stage/enemies/Enemy.h"
#include "game/stage/party/ThunderBuddy.h"
#include "game/stage/weapons/Thunderbolt.h"

#include <algorithm>

namespace kirzo {

constexpr float armingTime = 1;                     // seconds
// Grades must lie from 1 to 3, as both tables are read at grade - 1.
constexpr float beastSizes[] = {1, 1.2f, 1.5f};     // by shot grade
constexpr float activeTimes[] = {0.5f, 1, 1.5f};    // seconds

Ptr<RaijuThunder> RaijuThunder::create(const ThunderBuddy* owner) {
    if (owner->rank < 6) return nullptr;
    auto beast = make<RaijuThunder>();
    if (!beast->init("bld_frb07a1.png", BEAM_TYPE::thunderBeast, owner->getShotPower())) return nullptr;
    beast->costume = owner->costume;
    beast->trackImage = owner->getShotFile();
    beast->grade = owner->getShotGrade();
    beast->isCollisionOn = false;
    beast->setScale(beastSizes[beast->grade - 1]);
    beast->runAction(forever(animate(0.05, {"bld_frb07a1.png", "bld_frb07a2.png", "bld_frb07a3.png"})));
    beast->scheduleUpdate();
    return beast;
}

void RaijuThunder::update(float dt) {
    // However long a frame takes, it counts as longestStep at most.
    timer += std::min(dt, GameStateManager::longestStep);
    if (isArming && timer >= armingTime) awake();
    else if (!isArming && timer >= activeTimes[grade - 1]) vanish();
}

void RaijuThunder::awake() {
    isArming = false;
    isCollisionOn = true;
    timer = 0;
    const float time = activeTimes[grade - 1];
    // Shrinks and fades for exactly as long as it can strike.
    runAction(group(scaleTo(time, 0), fadeOut(time)));
}

// Hits any enemy above it, however far away.
bool RaijuThunder::hitIfCollided(Object* other) {
    if (!isCollisionOn || !other->isCollisionOn || other->getObjectType() != ObjectType::enemy) return false;
    const auto* enemy = static_cast<Enemy*>(other);
    if (enemy->isDead() || enemy->getEnemyType() == EnemyType::block ||
        enemy->getEnemyType() == EnemyType::killer || enemy->getPositionY() < getPositionY())
        return false;
    // The bolt goes to the parent, so it stays when the beast vanishes.
    getParent()->addChild(
        Thunderbolt::createThunderboltTrack(trackImage, enemy->getPosition(), getPosition()));
    vanish();
    return true;
}

void RaijuThunder::vanish() {
    isCollisionOn = false;
    unscheduleUpdate();
    // Ends the shrinking from awake() before the closing effect begins.
    endAllActions();
    runAction(sequence(group(scaleTo(0.1, 2, 0), fadeTo(0.1, 0)), call(this, &RaijuThunder::exit)));
}

}
