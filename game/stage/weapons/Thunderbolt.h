#pragma once

#include "game/stage/CourseShape.h"
#include "game/stage/weapons/Weapon.h"

namespace kirzo {

class ThunderBuddy;

// The thunder buddy's weapon, a child of his. Whoever chooses the targets deals its damage and has it draw the strikes.
class Thunderbolt : public Weapon {
public:
    static Ptr<Thunderbolt> create(ThunderBuddy* owner, int power, int costume, int strikesPerVolley);

    float getAttackRange() const { return 0.66f * courseHeight; }    // the highest y of a target
    int getStrikesPerVolley() const { return strikesPerVolley; }
    void resetAttack() { strikesLeft = strikesPerVolley; }
    void hitToTarget(Point point);    // draws one strike, as long as there are some left

    // Lightning that fades away and goes.
    static Ptr<ZTSpriteCluster> createThunderboltTrack(const std::string& picture, Point target, Point from);

private:
    void afterThunderFadeOut();

    WeakPtr<ThunderBuddy> owner;
    int strikesPerVolley = 1, strikesLeft = 1;
    bool isVolleyStart = true;
};

}
