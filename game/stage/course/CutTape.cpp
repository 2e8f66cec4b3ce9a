/*
 * Takes a tape through its life, one step a frame: wait for the previous tape, show the notice,
 * bring down the belt, and award the bonus when the belt reaches the leader's height. The flags
 * isTapeDown and isCut mark the stages and only ever go from false to true. Subclasses decide when
 * the belt is due, how it moves and what the notice says.
 */
#include "game/stage/course/CutTape.h"

#include "game/phone/SoundManager.h"
#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/StageSounds.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/effects/Notices.h"
#include "game/stage/enemies/EnemyController.h"
#include "game/stage/party/LeaderHome.h"
#include "game/stage/party/Player.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/Add.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr Point noticePlace{320, 740};
constexpr float leastNoticeSeconds = 1;    // nobody could read it in less

constexpr float starY = 11;
constexpr float innerShare = 0.32f, outerShare = 1.1f;    // of the star's width
constexpr int missBonus = 1000, rimBonus = 1500, perfectBonus = 3000, warpBonus = 1000;

constexpr float restSeconds = 3;    // from the cut until the tape is removed

Action frames(const char* pattern, int count) {
    std::vector<std::string> names;
    // File numbers start at 1. At 30 pictures a second, 28 of them last a little under a second.
    for (int i = 1; i <= count; ++i) names.push_back(format(pattern, i));
    return animate(1 / 30.0, std::move(names));
}

}

CutTape::CutTape(CutTape* previous) : previous(previous), isReverse(randomInt(2)) {}

bool CutTape::init() {
    scheduleUpdate();
    setPosition(noticePlace);
    return true;
}

void CutTape::update(float dt) {
    // The pointer is weak: if the previous tape has already been removed, it is empty and this one
    // goes ahead.
    if (previous && !previous->isTapeDown) return;
    if (!isTapeDown) return checkDown();
    if (isCut) return;
    if (getPositionY() <= leaderHome.y) return checkBonus();
    setPositionY(calcMoveYValue(dt));
    moveLuckZone(dt);
}

// Notices stay hidden while a boss is there.
void CutTape::checkDown() {
    // Skipped when the belt is due within a second; the tape then comes down without a notice.
    if (!notice && !isDown(leastNoticeSeconds)) {
        notice = add(this, Figure::create(), {});
        notice->presence = 0;    // starts hidden: another notice may hold its place
        createNotice();
    }
    setVisible(!gameObjectManager->enemyController->isBossMode());
    if (!isDown(0)) return;
    if (notice) notice->removeFromParent();
    isTapeDown = true;
    setVisible(true);
    // Moves from the notice's place to the left edge at the top of the course, so that x positions
    // inside the tape are course positions from here on.
    setPosition(0, courseHeight);
    createBelt();
}

void CutTape::createBelt() {
    belt = add(this, Figure::create(), {});
    announce(add(belt, Figure::create(), {}), Notice::tape);    // holds the place; the belt is never hidden
    addSprite(belt, "game_record_line_04.png", {courseWidth / 2, starY})->setScaleX(160);
    luckZone = addSprite(this, "ico_distance_star_01.png", {laneX[randomInt(laneCount)], starY});
    Sprite* sparkle = addSprite(luckZone, "eff_distance_star_0001.png", {26, 26}, center, -10);
    sparkle->setBlend(additiveBlend);
    sparkle->runAction(forever(frames("eff_distance_star_00%02d.png", 28)));
}

// It crosses the whole screen while the tape comes down.
void CutTape::moveLuckZone(float dt) {
    // The bracket is the time the tape needs from the top down to the leader. If that is 2
    // seconds, the star covers half the course width each second.
    const float speed = courseWidth / ((courseHeight - leaderHome.y) / gameObjectManager->getScrollSpeed());
    float x = luckZone->getPositionX() + (isReverse ? -speed : speed) * dt;
    // A star that leaves on one side comes back 10 points inside the other.
    if (x < 0) x = courseWidth - 10;
    if (x > courseWidth) x = 10;
    luckZone->setPositionX(x);
}

void CutTape::checkBonus() {
    // Set first, so that update() stops here from the next frame on and the bonus is given once.
    isCut = true;
    const int bonus = calcHitBonus();
    const bool isWarp = gameObjectManager->playerController->isWarp();
    // Warping adds 1000 to whichever bonus was earned: a perfect hit then brings 4000, a miss
    // 2000.
    gameObjectManager->addBonusScore(bonus + (isWarp ? warpBonus : 0), isWarp);
    if (bonus != missBonus) {
        EffectFactory::createLuckZoneBonus(bonus == perfectBonus, gameObjectManager->noticeLayer, 0);
        playSoundEffect(g_SEName_get_buddy);
    } else {
        endNotice(Notice::praise);    // left over from the last tape
    }
    createTapeCutAnimation(bonus == perfectBonus);
    playSoundEffect(g_SEName_shot_raygun);
    // The tape stays for 3 seconds after the cut, as the flash is its child and would vanish with
    // it.
    runAction(sequence(delay(restSeconds), removeSelf()));
}

int CutTape::calcHitBonus() const {
    const Player* leader = gameObjectManager->playerController->getLeader();
    const Point way = Point{luckZone->getPositionX(), getPositionY()} - leader->getPosition();
    // Measured from the edge of the leader's hit circle, so it is negative when the star's middle
    // lies inside. With a star 100 wide, less than 32 is perfect, less than 110 hits the rim, and
    // anything from 110 on is a miss.
    const float distance = std::trunc(std::hypot(way.x, way.y)) - leader->hitRadius;
    const float starWidth = luckZone->getContentSize().width;
    if (distance < innerShare * starWidth) return perfectBonus;
    return distance < outerShare * starWidth ? rimBonus : missBonus;
}

void CutTape::createTapeCutAnimation(bool perfect) {
    luckZone->removeFromParent();
    belt->removeFromParent();
    Sprite* flash = addSprite(this, "eff_turn_point_0001.png", {courseWidth / 2, getPositionY() - 234});
    flash->setScale(perfect ? 6 : 2);
    flash->runAction(sequence(frames("eff_turn_point_00%02d.png", 29), removeSelf()));
}

}
