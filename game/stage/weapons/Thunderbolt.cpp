/*
 * Draws the lightning of a volley and keeps count of its strikes. hitToTarget() uses up one
 * strike, adds a fading track to the owner's shot layer and tells the owner; resetAttack() refills
 * the count. The owner is held weakly, so it is checked before each use.
 */
#include "game/stage/weapons/Thunderbolt.h"

#include "game/stage/party/ThunderBuddy.h"

#include <cmath>
#include <numbers>

namespace kirzo {

constexpr float fadeTime = 0.6f;    // seconds

Ptr<Thunderbolt> Thunderbolt::create(ThunderBuddy* owner, int power, int costume, int strikesPerVolley) {
    auto bolt = make<Thunderbolt>();
    bolt->init(power);
    bolt->attribute = THUNDER;
    bolt->costume = costume;
    bolt->owner = owner;
    bolt->strikesPerVolley = bolt->strikesLeft = strikesPerVolley;
    return bolt;
}

void Thunderbolt::hitToTarget(Point point) {
    if (strikesLeft < 1 || !owner || !owner->getShotLayer()) return;
    --strikesLeft;
    auto track = createThunderboltTrack(owner->getShotFile(), point, owner->getPosition());
    if (owner->rank == 4 && randomInt(2)) track->setScaleX(-1);
    owner->getShotLayer()->addChild(track);
    // Only the first strike of a volley sets the timer, so the owner's animation ends once,
    // fadeTime after that strike, however many follow.
    if (isVolleyStart) scheduleOnce({this, &Thunderbolt::afterThunderFadeOut}, fadeTime);
    isVolleyStart = false;
    owner->sccessHitThunder(point);
}

void Thunderbolt::afterThunderFadeOut() {
    isVolleyStart = true;
    if (owner) owner->endThunderboltAnimation();
}

Ptr<ZTSpriteCluster> Thunderbolt::createThunderboltTrack(const std::string& picture, Point target,
                                                         Point from) {
    auto track = ZTSpriteCluster::create(picture);
    const Point way = target - from;
    track->setPosition(from + Point{0, 20});
    // The anchor at the middle of the lower edge keeps the track's foot in place while it is
    // turned and stretched.
    track->setAnchorPoint(0.5, 0);
    track->setBlend(additiveBlend);
    // Passing x before y measures the angle clockwise from straight up: a way of {100, 100} gives
    // 45 degrees. Its length is about 141, so a picture 282 high is scaled to half.
    track->setRotation(std::atan2(way.x, way.y) * 180 / std::numbers::pi_v<float>);
    if (track->hasPicture()) track->setScaleY(std::hypot(way.x, way.y) / track->getContentSize().height);
    track->runAction(sequence(fadeOut(fadeTime), removeSelf()));
    return track;
}

}
