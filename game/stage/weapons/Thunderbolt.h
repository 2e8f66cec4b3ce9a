#pragma once

#include "game/stage/CourseShape.h"
#include "game/stage/weapons/Weapon.h"

namespace kirzo {

class ThunderBuddy;

// The thunder buddy's weapon, his child node. The enemy groups choose the targets, deal the damage and have
// it draw the strikes.
class Thunderbolt : public Weapon {
public:
    static Ptr<Thunderbolt> create(ThunderBuddy* owner, int power, int costume, int strikesPerVolley);

    float getAttackRange() const { return 0.66f * courseHeight; }    // the highest y of a target
    int getStrikesPerVolley() const { return strikesPerVolley; }
    void resetAttack() { strikesLeft = strikesPerVolley; }
    void hitToTarget(Point point);    // draws one strike, if there are any left

    // Lightning that fades and disappears.
    static Ptr<ZTSpriteCluster> createThunderboltTrack(const std::string& picture, Point target, Point from);

private:
    void afterThunderFadeOut();

    WeakPtr<ThunderBuddy> owner;
    int strikesPerVolley = 1, strikesLeft = 1;
    bool isVolleyStart = true;
};

}
