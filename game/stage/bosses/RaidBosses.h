#pragma once

#include "game/stage/bosses/OgreBoss.h"
#include "game/stage/bosses/RaidBossBullet.h"

namespace kirzo {

// An event boss. The damage he has taken carries over from run to run. He fades in as he comes down.
class RaidBoss : public OgreBoss {
public:
    explicit RaidBoss(const RaidInfo& raid) : raid(raid) {}
    int calcDamageForThunderBuddy(const ThunderBuddy* buddy) const { return attr.calcRaidDamage(buddy); }

protected:
    void initRaidBoss(const Plan& plan);
    int calcDamageForWeapon(const Weapon* weapon) const override { return attr.calcRaidDamage(weapon); }
    BossBullet::Profile bulletProfile(float speed) const {
        return {bulletPicture, plan.bulletHitPoints, plan.bulletScore, speed};
    }
    void fireRaidBullet(Point from);    // straight down

    const RaidInfo& raid;
    RaidBossAttr attr;
    const char* bulletPicture = "";
};

// 101 to 103: fans of fire, to the left and to the right in turn.
class RaidBoss1_Dragon : public RaidBoss {
public:
    using RaidBoss::RaidBoss;
    bool init() override;
    bool death(bool withEffect) override;

private:
    void createNormalShot() override;
    void createAdvanceShot() override;
    void appearanceProduction() override;

    WeakPtr<ZTSpriteCluster> backGlow;
    bool isClockwise = true;    // the next fan
};

// 104 to 106: two guns in turn, and blocks that fall on chosen lanes.
class RaidBoss2_Robo : public RaidBoss {
public:
    using RaidBoss::RaidBoss;
    bool init() override;

private:
    void createNormalShot() override;
    void createAdvanceShot() override;
    void endFrontAttack() override;
    void attackRandomBlock();
    void attackRaneBlock(int pattern);
    void dropBlock(int lane);

    int level = 1, lastPattern = 0;
    bool isLeftGun = true;    // the next shot
};

// 107 to 110: rushes about, squirts ink or throws himself at the party.
class RaidBoss3_Kraken : public RaidBoss {
public:
    using RaidBoss::RaidBoss;
    bool init() override;
    bool doExit() override;

private:
    void arrivalStayPos(bool attacks) override;
    void createAdvanceShot() override;
    void goExit() override;
    void beginBodyBlow();
    void endAttack();

    BAPBodyBlow* bodyBlow = nullptr;
};

}
