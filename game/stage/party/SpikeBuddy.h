#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

class Beam;
class Enemy;
class NormalBuddyRank6Animation;
class Weapon;

// The katana buddy: straight shots, and at the highest rank a sword that cuts on its own.
class SpikeBuddy : public Buddy {
public:
    static Ptr<SpikeBuddy> create(Point point, int rank, int level, int costume) {
        return make<SpikeBuddy>(point, rank, level, costume);
    }
    SpikeBuddy(Point point, int rank, int level, int costume) : Buddy(SPIKE, point, rank, level, costume) {}
    bool hitIfCollided(Object* other) override;

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    std::string decisionShotFileName() const override;
    bool createShot() override;

private:
    void shootSquall();
    void shootFan();
    void settingShot(const Ptr<Beam>& shot, Point from);    // `from` is relative to the buddy
    void cut(Enemy* enemy);

    NormalBuddyRank6Animation* swordsman = nullptr;
    Weapon* sword = nullptr;    // a part of the figure
    int volley = 0;
};

}
