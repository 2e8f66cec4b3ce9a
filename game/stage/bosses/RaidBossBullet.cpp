/*
 * Works out the damage the party does to a raid boss and his bullets, and fires those bullets in
 * series. A spawner is a node on a timer: each tick takes one shot from the subclass, adds it to
 * the layer and turns the angle by one step. Once the angle has left its range around 180 degrees,
 * the spawner removes itself.
 */
#include "game/stage/bosses/RaidBossBullet.h"

#include "game/stage/party/ThunderBuddy.h"
#include "game/stage/weapons/Weapon.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <numbers>

namespace kirzo {

int RaidBossAttr::calcRaidDamage(float power, int costume, int attribute) const {
    double damage = power;
    // With a power of 100 and a bonus of 50 percent the damage is 150; the special attribute then
    // makes it 250 as a weakness and 75 otherwise.
    if (costume == bonusCostume) damage += damage * bonusPercent / 100;
    // A weakness doubles the power, but not the costume's bonus.
    if (attribute == specialAttribute) damage = isWeakness ? damage + power : damage / 2;
    // Clamped while still a double, since converting a value beyond the int range is undefined.
    // Negative damage becomes 0 and fractions are cut off.
    return int(std::clamp(damage, 0.0, double(INT_MAX)));
}
int RaidBossAttr::calcRaidDamage(const Weapon* weapon) const {
    return calcRaidDamage(float(weapon->power), weapon->costume, weapon->attribute);
}
int RaidBossAttr::calcRaidDamage(const ThunderBuddy* buddy) const {
    return calcRaidDamage(float(buddy->getShotPower()), buddy->costume, buddy->attribute);
}

Ptr<RaidBossBullet> RaidBossBullet::create(const Profile& profile, const RaidBossAttr& attr) {
    auto bullet = make<RaidBossBullet>();
    bullet->initBullet(profile);
    bullet->attr = attr;
    return bullet;
}

Ptr<ArcRaidBossBullet> ArcRaidBossBullet::create(const Profile& profile, const RaidBossAttr& attr) {
    auto bullet = make<ArcRaidBossBullet>();
    bullet->initBullet(profile);
    bullet->attr = attr;
    return bullet;
}

void ArcRaidBossBullet::setBezelPos(Point start, Point end, bool fromRight) {
    // The control point lies 300 points out to the side, which bows the path before it turns
    // towards the end.
    const Point control = start + Point{fromRight ? -300.0f : 300.0f, 200};
    setPosition(start);
    runAction(sequence(bezierTo(2, start, control, end), removeSelf()));
    scheduleUpdate();
}

void BulletSpawner::goFrom(Point origin, float interval, bool clockwise) {
    this->origin = origin;
    this->clockwise = clockwise;
    schedule({this, &BulletSpawner::spawn}, interval);
}

void BulletSpawner::spawn() {
    // Keeps the spawner alive until this method returns, as removeFromParent() may drop the last
    // other reference.
    const Ptr<BulletSpawner> self(this);
    if (!layer) return removeFromParent();
    const auto bullet = createShot();
    bullet->getBodySprite()->setBlend(additiveBlend);
    layer->addChild(bullet);
    angle += clockwise ? step : -step;
    // Tested after the shot, so the first one goes out at 180 degrees. With a step of 15 and a
    // range of 100 there are seven shots, 0 to 90 degrees off; with 10 and 10 there are two.
    if (std::abs(angle - 180) > range) removeFromParent();
}

Ptr<RaidBossBullet> SectorBossBullet::createShot() {
    constexpr double radius = 300;
    const double turn = angle * std::numbers::pi / 180;
    auto bullet = RaidBossBullet::create(profile, attr);
    // Angles count clockwise from straight up: 180 degrees starts the shot 300 points below the
    // origin, 270 degrees 300 points to its left.
    bullet->goFrom(origin + Point{float(radius * std::sin(turn)), float(radius * std::cos(turn))});
    return bullet;
}

Ptr<RaidBossBullet> ArcBullet::createShot() {
    const Point start = origin + Point{clockwise ? -100.0f : 100.0f, 170};
    auto bullet = ArcRaidBossBullet::create(profile, attr);
    bullet->setBezelPos(start, {start.x + 15 * (randomInt(20) - 10), -100}, clockwise);
    return bullet;
}

}
