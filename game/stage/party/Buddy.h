#pragma once

#include "game/anim/buddy/BuddyAnimationCluster.h"
#include "game/stage/party/Cannon.h"
#include "rules/Buddies.h"

struct StaticBuddyData;

namespace kirzo {

class UserBuddyData;

// A companion in a run.
class Buddy : public Cannon {
public:
    bool init() override;
    void start() override;
    bool death() override;
    void deadWalk() override;
    int getKirzoPower() const override;
    Ptr<Cannon> createClone() override;

    void setIncudation(bool caged);    // caged: invisible, and doesn't shoot
    bool isCaged() const { return caged; }
    virtual void setFormationIndex(int index) { formationIndex = index; }
    int getFormationIndex() const { return formationIndex; }
    BuddyAnimationCluster* getAnimation() const { return animation; }
    virtual void resetShotTime() { shotTimer = 0; }
    int getShotGrade() const { return level <= 10 ? 1 : level <= 20 ? 2 : 3; }    // the look of its shots

    const int attribute;    // BuddyAttr
    const int rank, level;
    const int costume;    // BuddyCostume

protected:
    Buddy(int attribute, Point point, int rank, int level, int costume = PLAIN);

    virtual Ptr<BuddyAnimationCluster> createAnimation() = 0;
    virtual std::string decisionShotFileName() const { return {}; }
    void setAnimation(BUDDY_ANIME_STATE state);
    BUDDY_ANIME_STATE getAnimationState() const;
    std::string shotCostume() const;    // for the names of its shots' pictures
    const char* gradeLetter() const;    // rank 5 has a picture for each grade
    void setShotRate(float rate);
    Ptr<Cannon> makeClone() override;
    void hitToEnemy(Object* enemy) override;
    void withdrawalDeath(float dt) override;

    static constexpr Point muzzle{0, 20};
    const StaticBuddyData& stats;
    float shotRate = 0;    // shots in six seconds
    BuddyAnimationCluster* animation = nullptr;

private:
    bool caged = false;
    int formationIndex = -1;
};

// An unknown combination gives a plain companion, of rank 4 at most; null if there is none.
Ptr<Buddy> createBuddyEntity(int attr, int rank, int level, int type, Point point);
Ptr<Buddy> createBuddyEntity(const UserBuddyData* buddy, Point point);

}
