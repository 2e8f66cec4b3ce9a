#pragma once

#include "game/stage/bosses/BossBullet.h"

namespace kirzo {

class ThunderBuddy;

// How much damage the party does to a raid boss and his bullets.
struct RaidBossAttr {
    int bonusCostume = 0, bonusPercent = 0;    // companions in this costume do more
    int specialAttribute = -1;                 // companions with this attribute do half as much
    bool isWeakness = false;                   // they do twice as much instead
    int calcRaidDamage(float power, int costume, int attribute) const;
    int calcRaidDamage(const Weapon* weapon) const;
    int calcRaidDamage(const ThunderBuddy* buddy) const;
};

// A raid boss's bullet, which takes damage by the same rules as he does.
class RaidBossBullet : public BossBullet {
public:
    static Ptr<RaidBossBullet> create(const Profile& profile, const RaidBossAttr& attr);
    int calcDamageForThunderBuddy(const ThunderBuddy* buddy) const { return attr.calcRaidDamage(buddy); }

protected:
    int calcDamageForWeapon(const Weapon* weapon) const override { return attr.calcRaidDamage(weapon); }
    RaidBossAttr attr;
};

// Flies in an arc.
class ArcRaidBossBullet : public RaidBossBullet {
public:
    static Ptr<ArcRaidBossBullet> create(const Profile& profile, const RaidBossAttr& attr);
    void setBezelPos(Point start, Point end, bool fromRight);
};

// Invisible; fires one bullet after another: a fan of falling ones (SectorBossBullet), or arcs (ArcBullet).
class BulletSpawner : public Node {
public:
    void goFrom(Point origin, float interval, bool clockwise);

protected:
    BulletSpawner(const BossBullet::Profile& profile, const RaidBossAttr& attr, ZTSpriteCluster* layer,
                  float step, float range)
        : profile(profile), attr(attr), layer(layer), step(step), range(range) {}
    virtual Ptr<RaidBossBullet> createShot() = 0;

    const BossBullet::Profile profile;
    const RaidBossAttr attr;
    const WeakPtr<ZTSpriteCluster> layer;
    Point origin;
    float angle = 180;
    bool clockwise = true;

private:
    void spawn();

    const float step, range;    // degrees
};

class SectorBossBullet : public BulletSpawner {
public:
    static Ptr<SectorBossBullet> create(const BossBullet::Profile& profile, const RaidBossAttr& attr,
                                        ZTSpriteCluster* layer) {
        return make<SectorBossBullet>(profile, attr, layer);
    }
    SectorBossBullet(const BossBullet::Profile& profile, const RaidBossAttr& attr, ZTSpriteCluster* layer)
        : BulletSpawner(profile, attr, layer, 15, 100) {}

private:
    Ptr<RaidBossBullet> createShot() override;
};

class ArcBullet : public BulletSpawner {
public:
    static Ptr<ArcBullet> create(const BossBullet::Profile& profile, const RaidBossAttr& attr,
                                 ZTSpriteCluster* layer) {
        return make<ArcBullet>(profile, attr, layer);
    }
    ArcBullet(const BossBullet::Profile& profile, const RaidBossAttr& attr, ZTSpriteCluster* layer)
        : BulletSpawner(profile, attr, layer, 10, 10) {}

private:
    Ptr<RaidBossBullet> createShot() override;
};

}
