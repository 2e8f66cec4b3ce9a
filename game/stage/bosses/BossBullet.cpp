/*
 * Builds and moves the bullets that bosses throw. A create() sets up hit points, score, speed and
 * picture while the bullet still lies far outside the course; goFrom() then starts endless
 * movement actions and schedules update(), which takes the bullet out of its parent once it is no
 * longer active. Since actions alone move a bullet, ending or replacing them is how it halts or
 * changes course.
 */
#include "game/stage/bosses/BossBullet.h"

#include "game/stage/GameObjectManager.h"
#include "game/ui/Anchors.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr Point outOfSight{0, -1000};
// Must be wide enough to catch a thrown bullet that covers a fifth of its way between two checks.
constexpr float targetRadius = 64;

}

// --- straight

Ptr<BossBullet> BossBullet::create(const Profile& profile) {
    auto bullet = make<BossBullet>();
    bullet->initBullet(profile);
    return bullet;
}

void BossBullet::initBullet(const Profile& profile) {
    Enemy::init(outOfSight, profile.hp, 0, profile.score);
    speed = profile.speed;
    auto picture = ZTSpriteCluster::create(profile.picture);
    picture->setAnchorPoint(center);
    body->addChild(picture);
    sprite = picture.get();
    hitRadius = picture->getContentSize().width / 2;
}

void BossBullet::goFrom(Point point) {
    setPosition(point);
    runAction(forever(moveBy(0.1, {0, -speed})));
    scheduleUpdate();
}

void BossBullet::update(float dt) {
    Enemy::update(dt);
    if (!isActive) removeFromParent();
}

bool BossBullet::damage(int points) {
    if (!Enemy::damage(points)) return false;
    if (gameObjectManager) gameObjectManager->addScore(getScore(), getPosition());
    return true;
}

// It bursts where it was hit.
bool BossBullet::death(bool withEffect) {
    if (!Enemy::death(withEffect)) return false;
    // Without its actions the burst stays in place. update() has to go on running, because it is
    // what removes the bullet afterwards.
    endAllActions();
    unscheduleAllButUpdate();
    return true;
}

// --- animated

Ptr<AnimeBossBullet> AnimeBossBullet::create(const Profile& profile, const Frames& frames) {
    auto bullet = make<AnimeBossBullet>();
    bullet->initBullet(profile);
    bullet->frames = frames;
    // The picture is a strip of frames, so the radius that initBullet() took from its full width
    // is replaced by half a frame.
    bullet->hitRadius = frames.size.width / 2;
    bullet->changeAnimation();
    return bullet;
}

// Shows the current frame, then picks the next. With four frames this gives 0 1 2 3 0 1, or with
// pingPong 0 1 2 3 3 2 1 0 0 1.
void AnimeBossBullet::changeAnimation() {
    sprite->setTextureRect({frameIndex * frames.size.width, 0, frames.size.width, frames.size.height});
    const int next = frameIndex + step;
    if (next >= 0 && next < frames.count) frameIndex = next;
    else if (frames.pingPong) step = -step;    // the picture at each end stays twice as long
    else frameIndex = 0;
}

void AnimeBossBullet::goFrom(Point point, float weave) {
    setPosition(point);
    // speed is for a tenth of a second and each leg lasts a second, hence the 10: speed 13 falls
    // 130 points per leg. The two weaves cancel out.
    runAction(forever(sequence(moveBy(1, {weave, -10 * speed}), moveBy(1, {-weave, -10 * speed}))));
    schedule({this, &AnimeBossBullet::changeAnimation}, frames.seconds);
    scheduleUpdate();
}

// --- thrown

Ptr<BurnBossBullet> BurnBossBullet::create(const Profile& profile) {
    auto bullet = make<BurnBossBullet>();
    bullet->initBullet(profile);
    return bullet;
}

void BurnBossBullet::goFrom(Point target) {
    this->target = target;
    effects->setScale(0.3);
    // The step is fixed at launch as a tenth of the way, so the target is reached after about half
    // a second. The action itself would carry on past it; checkArrivalTargetPos() ends it.
    runAction(forever(group(moveBy(0.05, (target - getPosition()) * 0.1f), rotateBy(0.05, -15))));
    schedule({this, &BurnBossBullet::checkArrivalTargetPos}, 0.1);
    scheduleUpdate();
}

void BurnBossBullet::checkArrivalTargetPos() {
    const Point way = target - getPosition();
    if (std::hypot(way.x, way.y) >= targetRadius) return;
    unschedule({this, &BurnBossBullet::checkArrivalTargetPos});
    // The throw must end before the fall starts, or both movements would add up.
    endAllActions();
    runAction(forever(group(moveBy(0.1, {0, -speed}), rotateBy(0.1, -90))));
}

}
