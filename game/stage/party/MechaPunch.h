#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class Enemy;
class MechaBuddy;

// A rocket fist: flies to its target on a stretching arm, stays there for a moment and comes back.
class MechaPunch : public ZTSpriteCluster {
public:
    static Ptr<MechaPunch> create(MechaBuddy* owner, bool isLeft) { return make<MechaPunch>(owner, isLeft); }
    MechaPunch(MechaBuddy* owner, bool isLeft);
    ~MechaPunch() override { releaseTarget(); }

    void update(float dt) override;    // called by its owner
    bool startAttack(Enemy* enemy);    // false while it is out
    void stopAttack();
    void rest();    // ends the attack at once and hides the fist
    bool isOut() const { return state != State::idle; }

private:
    void releaseTarget();
    void fly();
    void strike(const Ptr<Enemy>& enemy);
    void settingStart();
    void aim();
    Point getBase() const;

    enum class State { idle, flying, holding, returning } state = State::idle;
    MechaBuddy* const owner;    // its parent
    ZTSpriteCluster *arm, *fist;
    WeakPtr<Enemy> target;
    Point targetPoint, offset;    // from the shoulder
    float length = 0;             // as a fraction of the way to the target
    float holdTime = 0;
};

}
