#pragma once

#include "game/stage/CourseShape.h"
#include "game/stage/party/Buddy.h"

namespace kirzo {

class Enemy;
class MechaPunch;

// The mecha buddy: its fists fly at blocks and enemies, left and right in turn.
class MechaBuddy : public Buddy {
public:
    static Ptr<MechaBuddy> create(Point point, int rank, int level);    // null below rank 5
    MechaBuddy(Point point, int rank, int level) : Buddy(MECHA, point, rank, level) {}
    bool init() override;
    void start() override;
    void update(float dt) override;
    void stopShot() override;
    bool death() override;

    float getReach() const { return 0.66f * courseHeight; }    // how far above it a target may be
    void startAttack(Enemy* enemy);                            // called when a search finds a target

    // Called by its fists
    void arrivePunch(Enemy* enemy);
    void endAttack();

protected:
    Ptr<BuddyAnimationCluster> createAnimation() override;
    bool createShot() override;
    void beginSupport(const SupportEfficacy& support) override;
    void endSupport(const SupportEfficacy& support) override;

private:
    void settingCrashEff(Point point);

    enum Fist { left, right, secondLeft, secondRight, fists };
    MechaPunch* punches[fists] = {};
    bool isLeft = true, launched = false;    // the next fist's side; whether this search launched one
    int ratePercent = 0;                     // supports make it quicker, not stronger
};

}
