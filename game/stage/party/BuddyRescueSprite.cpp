/*
 * Flies a cheering picture from the opened cage to the middle of the screen and on to the hidden
 * companion, whom it then frees. The flight has two phases, switched by isFalling, and moves by a
 * share of the remaining way in each update, so it slows down as it arrives. Stars are left along
 * the way on a timer of their own. If the companion goes away first, the picture removes itself.
 */
#include "game/stage/party/BuddyRescueSprite.h"

#include "game/server/BuddyMaster.h"
#include "game/stage/CourseShape.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/effects/EffectFactory.h"
#include "game/stage/hud/KirzoPowerCounter.h"
#include "game/ui/Add.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr Point centre = {courseWidth / 2, 0.68f * courseHeight};
constexpr float waitSeconds = 0.5f, starSeconds = 0.15f;
constexpr float largest = 1.2f, smallest = 0.75f, sizeStep = 0.05f;
// createStarEffect uses the attribute as an index here, so it has to be 0 to 3.
constexpr Color3 starColours[] = {{0, 255, 0}, {255, 255, 0}, {255, 0, 0}, {255, 0, 255}};    // by attribute

// Tests a square, not a circle: both axes have to be within reach.
bool isWithin(Point way, float reach) { return std::abs(way.x) < reach && std::abs(way.y) < reach; }

}

Ptr<BuddyRescueSprite> BuddyRescueSprite::create(Buddy* buddy, Point point) {
    auto picture = make<BuddyRescueSprite>(buddy);
    // Picture names count attributes from one: attribute 0 at rank 2 is bd01_banzai2.png.
    if (!picture->initWithPicture(format("bd0%d_banzai%d.png", buddy->attribute + 1, buddy->rank)))
        return nullptr;
    picture->setPosition(point);
    picture->setScale(0.5f);
    picture->lastStar = point;
    Sprite* badge = addSprite(picture, format("bd_rare%d.png", buddy->rank),
                              {picture->getContentSize().width / 2, 70}, {0.5, 1});
    addSprite(badge, getBuddyLogoFilename(BuddyLogoFileType::stage, buddy->attribute + 1, buddy->rank, PLAIN),
              {badge->getContentSize().width / 2, 5}, {0.5, 0});
    picture->scheduleUpdate();
    return picture;
}

void BuddyRescueSprite::update(float dt) {
    if (!buddy || !buddy->getParent()) return removeFromParent();
    starTime += dt;
    if (starTime > starSeconds) leaveStars();
    if (isFalling) fall(dt);
    else goCenter();
}

void BuddyRescueSprite::goCenter() {
    // A tenth of the way per update. The step is below 1 on both axes when less than 10 is left,
    // and that counts as arrived.
    const Point step = (centre - getPosition()) * 0.1f;
    if (isWithin(step, 1)) {
        isFalling = true;
        size = largest;
        return;
    }
    setPosition(getPosition() + step);
    if (size < largest) setScale(size += sizeStep);
}

void BuddyRescueSprite::fall(float dt) {
    if (waitTime < waitSeconds) {
        waitTime += dt;
        return;
    }
    // Measured anew each time, because the companion keeps moving with the party.
    const Point way = buddy->getPosition() - getPosition();
    if (isWithin(way, buddy->hitRadius)) {
        // Freed before the counter is told, because calcBuddyPower leaves out caged members.
        buddy->setIncudation(false);
        if (gameObjectManager) gameObjectManager->kirzoPowerCounter->setAddKirzoPowerEff();
        return removeFromParent();
    }
    setPosition(getPosition() + way * 0.2f);
    if (size > smallest) setScale(size -= sizeStep);
}

void BuddyRescueSprite::leaveStars() {
    starTime = 0;
    // After a long vertical move, stars fill the gap: from 400 down to 300 they appear around 350
    // and 400. Otherwise they are spread over the picture.
    const float fallen = lastStar.y - getPositionY();
    if (std::abs(fallen) > 30) {
        createStarEffect(getPosition() + Point{0, fallen / 2}, {20, 20});
        createStarEffect(getPosition() + Point{0, fallen}, {20, 20});
    } else {
        createStarEffect(getPosition(), getContentSize());
    }
    lastStar = getPosition();
}

void BuddyRescueSprite::createStarEffect(Point point, Size area) {
    EffectFactory::createStar(getParent(), point + EffectFactory::getRandomInterval(area), getZOrder() - 1,
                              starColours[buddy->attribute]);
}

}
