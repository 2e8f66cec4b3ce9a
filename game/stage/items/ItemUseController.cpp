/*
 * Plays the animation of a used skill while the game is paused, then lets the skill take effect.
 * setItemAnimation starts one skill at a time and queues others in pendingSkills, from which
 * update takes the next when nothing is busy. The name plate keeps the time: its action ends in
 * endUseEffect, which clears currentSkill and, except for the raygun, resumes the game and calls
 * takeEffect. cansel breaks off in between, without the effect, and leaves the queue as it is.
 */
#include "game/stage/items/ItemUseController.h"

#include "game/anim/PlayerAnimationCluster.h"
#include "game/phone/SoundManager.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/effects/Notices.h"
#include "game/stage/hud/GameHaveRollInfo.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/Add.h"

namespace kirzo {

namespace {

constexpr Point namePlace{320, 430};
constexpr int flashDepth = -10, infoDepth = -20;
constexpr float abilityDelay = 0.9f;    // seconds after the animation begins; the name appears later

PlayerController& party() { return *gameObjectManager->playerController; }

bool isDash(SKILL_NAME skill) { return skill == SKILL_NAME::startDash || skill == SKILL_NAME::abilityDash; }

// The light around the leader: how each picture begins, and what it does.
struct Ray {
    const char* picture;
    float scale, rotation;
    Action show;
};

// Opacity comes first here, but second in fadeTo. The light rises to it during the first time and
// dies away during the second.
Action glow(uint8_t opacity, double in, double out) { return sequence(fadeTo(in, opacity), fadeTo(out, 0)); }

// The longest of these, the third, ends after 0.07 + 1.17 = 1.24 seconds, before endUseEffect
// takes the whole layer away at 1.35 or later.
std::vector<Ray> rays() {
    return {
        {"eff_jjj01.png", 1.4f, -60,
         group(scaleTo(0.7, 2), sequence(rotateBy(0.7, 60), rotateBy(0.3, 20)), glow(255, 0.7, 0.3))},
        {"eff_jjj02.png", 1.6f, 29.9f,
         group(sequence(scaleTo(0.7, 3), scaleTo(0.3, 2)),
               sequence(rotateBy(0.7, -29.9f), rotateBy(0.3, -10)), glow(255, 0.7, 0.3))},
        {"eff_jjj03.png", 0.7f, 0, sequence(delay(0.07), group(scaleTo(1.17, 6), glow(255, 0, 1.17)))},
        {"eff_jjj03.png", 1.2f, 0,
         sequence(delay(0.3), setOpacityTo(73),
                  group(sequence(scaleTo(0.33, 2.6f), scaleTo(0.53, 4.6f)), glow(255, 0.33, 0.53)))},
        {"eff_jjj03.png", 6, 0,
         sequence(delay(0.4), group(sequence(scaleTo(0.33, 4), scaleTo(0.27, 1)), glow(191, 0.33, 0.27)))},
        {"eff_jjj04.png", 1, 0,
         group(sequence(scaleTo(0.3, 2), delay(0.33), scaleTo(0.47, 0.6f)),
               sequence(delay(0.63), glow(76, 0.47, 0)))}};
}

}

ItemUseController::ItemUseController() {
    noChildStatus = true;
    scheduleUpdate();
}

// ---- Whose turn it is

// A raygun that is still appearing keeps the others waiting, too.
bool ItemUseController::isBusy() const { return isHeld || isUsing() || party().isRaygunAppearing(); }

void ItemUseController::setItemAnimation(SKILL_NAME skill) {
    // When update calls, it has just found nothing busy, so a skill taken from the queue isn't put
    // back.
    if (isBusy()) return pendingSkills.push_back(skill);
    if (skill == SKILL_NAME::rentalInfo) return EffectFactory::createRentalInfoEffect(this, infoDepth);
    // Leaves before currentSkill is set and the game is paused, so a clone that can't be used has
    // nothing to undo.
    if (skill == SKILL_NAME::clone && (party().isClone() || party().isLeaderDead())) return;
    if (skill == SKILL_NAME::changeLeader) party().changeAnimation();
    currentSkill = skill;
    playSoundEffect(g_SEName_shot_raygun);
    gameObjectManager->pause_UseItem();
    showName();
    showFlash();
}

// A dash waits until the party has stopped warping.
void ItemUseController::update(float dt) {
    if (pendingSkills.empty() || isBusy()) return;
    const SKILL_NAME next = pendingSkills.front();
    // A waiting dash also holds up the skills queued behind it.
    if (isDash(next) && party().isWarp()) return;
    // Taken out first, since setItemAnimation may refuse the skill, which must not block the queue
    // then.
    pendingSkills.pop_front();
    setItemAnimation(next);
}

void ItemUseController::cansel() {
    if (!isUsing()) return;
    unscheduleAllButUpdate();
    // The plate goes together with its action, so endUseEffect won't run for this skill; that is
    // why the pause has to be ended here.
    removeAllChildren();
    currentSkill = SKILL_NAME::none;
    gameObjectManager->resume();
}

// ---- The animation

void ItemUseController::showName() {
    auto plate = Figure::create();
    plate->initWithPicture(format("j_name0%d.png", int(currentSkill)));
    plate->setPosition(namePlace);
    plate->setOpacity(0);
    addChild(plate);
    announce(plate, Notice::itemName);

    // Adds up to 1.35 seconds, in which the plate rises by 40. Multi gold reaches the party after
    // 0.5 of them and holds the pause for 0.3 more, 1.65 in all.
    Action show = sequence(delay(0.25), group(fadeTo(0.25, 255), moveBy(0.25, {0, 20})),
                           moveBy(0.75, {0, 20}), fadeTo(0.1, 0));
    if (currentSkill == SKILL_NAME::multiGold)
        show = sequence(
            group(show, sequence(delay(0.5), call(&party(), &PlayerController::stickingToMultiGold))),
            delay(0.3));
    plate->runAction(sequence(show, call(this, &ItemUseController::endUseEffect), removeSelf()));

    if (currentSkill != SKILL_NAME::abilityDash) return;
    EffectFactory::createHienWing(this, party().getLeaderPosition(), 0);
    // The ability comes at 0.9 seconds and endUseEffect at 1.35, so the leader is on his way
    // before startPlayerAbiltyDash is called.
    scheduleOnce({this, &ItemUseController::useLeaderAbility}, abilityDelay);
}

// The leader takes off while everything else is still paused.
void ItemUseController::useLeaderAbility() {
    party().getLeader()->useAbility();
    party().getLeader()->getAnimation()->resume();
}

void ItemUseController::showFlash() {
    flashLayer = add(this, ZTSpriteCluster::create(), party().getLeaderPosition(), center, flashDepth);
    for (const Ray& ray : rays()) {
        Sprite* sprite = addSprite(flashLayer, ray.picture, {0, 0});
        sprite->setScale(ray.scale);
        sprite->setRotation(ray.rotation);
        sprite->setOpacity(0);
        sprite->runAction(ray.show);
    }
}

// Ends the pause that the animation began. The raygun does this itself, once it has appeared.
void ItemUseController::endUseEffect() {
    // Kept in a copy, because takeEffect needs the skill after currentSkill has been cleared.
    const SKILL_NAME skill = currentSkill;
    currentSkill = SKILL_NAME::none;
    flashLayer->removeFromParent();
    if (skill == SKILL_NAME::raygun) return party().raygunStart();
    gameObjectManager->resume();
    takeEffect(skill);
}

void ItemUseController::takeEffect(SKILL_NAME skill) {
    GameObjectManager& hub = *gameObjectManager;
    if (isDash(skill)) playSoundEffect(g_SEName_warp);
    switch (skill) {
    case SKILL_NAME::clone: return party().callClone();
    case SKILL_NAME::startDash: return party().startThousandWarp();
    case SKILL_NAME::undressing: return party().reviveTakeOff();
    case SKILL_NAME::revive: return hub.useRerive();
    case SKILL_NAME::lastRun: return party().deadWalkStart();
    case SKILL_NAME::changeLeader:
        hub.useChangePlayer();
        return hub.haveRollInfo->hadFinishedUseRoll(int(skill));
    case SKILL_NAME::abilityDash: return party().startPlayerAbiltyDash();
    // Multi gold ends up here with nothing left to do, since the action in showName has already
    // handed it to the party.
    default: return;
    }
}

}
