/*
 * Keeps a crackling ball in place until its timer reaches lifeTime, then replaces it with sparks.
 * The ball itself has collision off; the damage is left to the SlantingBeam sparks that burst()
 * creates. Ball and sparks share the same animation, costume and base scale.
 */
#include "game/stage/weapons/ThunderBall.h"

#include "game/stage/GameStateManager.h"
#include "game/stage/party/ThunderBuddy.h"
#include "game/stage/weapons/SlantingBeam.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float lifeTime = 1;                      // seconds
constexpr float sparkSizes[] = {0.8f, 1.2f, 2};    // by shot grade; the ball is twice as large

// In points a frame and in degrees
constexpr struct {
    Point velocity;
    float rotation;
} sparks[] = {
    {{0, 18}, 0},
    {{4.43f, 18}, 20},
    {{-8.69f, 18}, -10},
};

}

Ptr<ThunderBall> ThunderBall::create(const ThunderBuddy* owner) {
    if (owner->rank < 5) return nullptr;
    auto ball = make<ThunderBall>();
    ball->power = owner->getShotPower();
    ball->costume = owner->costume;
    // The grade must be 1 to 3, as it indexes the table. Grade 2 gives sparks of 1.2 and a ball of
    // 2.4.
    ball->sparkScale = sparkSizes[owner->getShotGrade() - 1];
    ball->isCollisionOn = false;
    ball->setScale(ball->sparkScale * 2);
    ball->runAction(ball->crackling());
    ball->scheduleUpdate();
    return ball;
}

Action ThunderBall::crackling() const {
    const std::string look = costume == VALENTINE || costume == BEACH ? format("_%02d", costume) : "";
    std::vector<std::string> pictures;
    for (int i = 1; i <= 3; ++i) pictures.push_back(format("bld%s_frb06a%d.png", look, i));
    return forever(animate(0.05, pictures));
}

void ThunderBall::update(float dt) {
    if (timer >= lifeTime) burst();
    // A long frame counts for no more than longestStep, so a stall can't use up the ball's time at
    // once.
    timer += std::min(dt, GameStateManager::longestStep);
}

void ThunderBall::burst() {
    for (const auto& [velocity, rotation] : sparks) {
        // The power is divided in whole numbers: 100 gives each spark 33.
        auto spark = SlantingBeam::create("", power / 3, velocity);
        spark->attribute = THUNDER;
        spark->costume = costume;
        spark->runAction(crackling());
        spark->setRotation(rotation);
        spark->setScale(sparkScale);
        // The hit circle has to follow the picture's scale: a radius of 32 becomes 25.6 at grade 1
        // and 64 at grade 3.
        spark->hitRadius *= sparkScale;
        // The sparks join the ball's parent, not the ball, so they outlast it and can start from
        // its position unchanged.
        getParent()->addChild(spark);
        spark->goFrom(getPosition());
    }
    // The timer stays past its limit, so further updates during the fade would burst again. The
    // old actions must end before the fade is started, or they would take it with them.
    unscheduleUpdate();
    endAllActions();
    runAction(sequence(group(scaleBy(0.15, 2), fadeOut(0.15)), removeSelf()));
}

}
