// The party's warps: the fever, the start dash and the leader's own dash.
#include "game/phone/SoundManager.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectWarp.h"
#include "game/stage/effects/Notices.h"
#include "game/stage/hud/GameHaveRollInfo.h"
#include "game/stage/items/ItemUseController.h"
#include "game/stage/party/PlayerController.h"
#include "game/stage/party/RegularBuddyCluster.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float feverWarp = 300, abilityDash = 2000;    // metres
constexpr int bonusPerLevel = 100;
constexpr int feverSpeedRate = 3, dashSpeedRate = 6;
// In a fever warp of 300 metres the shots return after 240.
constexpr float shotsFrom = 0.8f;    // the part of a warp after which the party shoots again

}

void PlayerController::addExp(int points) {
    // Points gained during a warp would be lost anyway, since its end sets exp to 0.
    if (isWarp()) return;
    exp += points;
    playSoundEffect(g_SEName_up_fevergauge);
    gameObjectManager->startIncrementFvGAnime();
}

void PlayerController::prepareFeverWarp() {
    warpDistance = feverWarp;
    warpSpeedRate = feverSpeedRate;
}

void PlayerController::warpStart() {
    if (isWarping || leaderDead) return;
    settingWarp(true);
    setWarpAnimation();
}

void PlayerController::settingWarp(bool on) {
    isWarping = on;
    leader->setWarp(on);
    for (BuddyCluster* party : parties()) party->setWarp(on);
    if (on) {
        // warpCheck() measures the way from here, so the distance travelled before the warp
        // doesn't count.
        warpStartDistance = gameObjectManager->getDistance();
        stopShot();
        gameObjectManager->startWarp();
        playSoundEffect(g_SEName_warp);
    } else {
        gameObjectManager->resetWarp();
        // This holds for dashes too: a gauge that was partly filled before one is empty after it.
        exp = 0;
        startShot();
    }
}

void PlayerController::setWarpAnimation() {
    // An effect left from an earlier fever is started again. startDash() puts its own in place
    // first, so none is created here for a dash.
    if (!warpEffect) setWarpEffect(NormalEffectWarp::create());
    warpEffect->start(rescueParty->getBuddyNo(), getLeaderPosition());
}

void PlayerController::setWarpEffect(const Ptr<EffectWarpBase>& effect) {
    if (warpEffect) warpEffect->removeFromParent();
    warpEffectLayer->addChild(effect);
    warpEffect = effect;
}

void PlayerController::startThousandWarp() {
    isThousandWarp = true;
    startDash(float(gameObjectManager->calcStartDashDistance()), true);
}

// If a start dash follows, that one brings the bonus.
void PlayerController::startPlayerAbiltyDash() {
    isAbilityDash = true;
    startDash(abilityDash, gameObjectManager->calcStartDashDistance() == 0);
}

void PlayerController::startDash(float distance, bool hasBonus) {
    warpSpeedRate = dashSpeedRate;
    // At level 12 the bonus is 1200 metres, which makes the leader's own dash 3200 long.
    warpBonusDistance = hasBonus ? User::getInstance()->level * bonusPerLevel : 0;
    warpDistance = distance + warpBonusDistance;
    // Moves the end of a friend's team by the whole dash, bonus included, so that it doesn't use
    // up their distance.
    rentalEndDistance += warpDistance;
    settingWarp(true);
    setWarpEffect(ThousandEffectWarp::create());
    setWarpAnimation();
}

void PlayerController::warpCheck() {
    if (!isWarping) {
        if (exp < getMaxExp()) return;
        // An earlier dash leaves its own length and speed behind, so they are put back before each
        // fever.
        prepareFeverWarp();
        return warpStart();
    }
    if (warpEffect) warpEffect->setPositionX(leader->getPositionX());
    const float travelled = gameObjectManager->getDistance() - warpStartDistance;
    if (isLongDash()) showWarpBonus(int(warpDistance - travelled));
    // Tested before the shots, because warpEnd() starts those itself.
    if (travelled >= warpDistance) return warpEnd();
    // isShooting also records that the last part has begun, so the lines below run once per warp.
    if (isShooting || travelled < shotsFrom * warpDistance) return;
    startShot();
    if (isAbilityDash) leader->invincibleFlash(true);
}

// The last metres of a dash are a bonus for the player's level.
void PlayerController::showWarpBonus(int metresLeft) {
    if (!warpBonusInfo) {
        // The sign waits until just the bonus is left. At level 12 it appears with 1200 metres to
        // go and counts down from there.
        if (warpBonusDistance < 1 || metresLeft > warpBonusDistance) return;
        auto info = Figure::create();
        gameObjectManager->addNoticeLayerChild(info, 0);
        addSprite(info, "spjr_lvb.png", {320, 365});
        addNumber(info, User::getInstance()->level, {distanceDigits}, {321, 391});
        warpBonusNumber = addNumber(info, warpBonusDistance, {distanceDigits}, {399, 339});
        info->setOpacity(0);
        info->runAction(fadeTo(0.5, 255));
        announce(info, Notice::levelBonus);
        warpBonusInfo = info;
    }
    // A frame can overshoot the end: 3203 metres of 3200 would show -3. The number belongs to the
    // sign, so it is used just while warpBonusInfo is set.
    warpBonusNumber->setNum(std::max(0, metresLeft));
}

void PlayerController::warpEnd() {
    // Lets the callers end a warp without asking whether one is on, and keeps exp and the shots
    // untouched if there is none.
    if (!isWarping) return;
    settingWarp(false);
    if (warpEffect) warpEffect->end();
    // The flags for the kind of dash are still needed in these lines, so they are cleared after
    // them.
    if (isThousandWarp) gameObjectManager->haveRollInfo->hadFinishedUseRoll(int(SKILL_NAME::startDash));
    if (isAbilityDash) leader->invincibleFlash(false);
    if (isLongDash()) warpEffect = nullptr;    // the next warp is a normal one
    isThousandWarp = isAbilityDash = false;
    if (!warpBonusInfo) return;
    warpBonusInfo->runAction(sequence(fadeTo(0.5, 0), removeSelf()));
    // The sign fades out and removes itself. The pointer is dropped now, so that the next dash
    // builds a new one.
    warpBonusInfo = nullptr;
}

}
