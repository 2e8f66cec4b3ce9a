/*
 * Checks when the circles of two objects overlap, and that a hit calls the handler for the other
 * object's type, on the checking side only.
 */
#include "game/stage/Object.h"

#include <gtest/gtest.h>

using namespace kirzo;

namespace {

// Records the handlers in the order in which they are called.
class Target : public Object {
public:
    explicit Target(ObjectType type) { objectType = type; }
    std::string met;

protected:
    void hitToBeam(Object*) override { met += "beam "; }
    void hitToEnemy(Object*) override { met += "enemy "; }
    void hitToItem(Object*) override { met += "item "; }
};

Ptr<Target> put(ObjectType type, float x, float radius = 25) {
    auto target = make<Target>(type);
    target->setPosition(x, 0);
    target->hitRadius = radius;
    return target;
}

}

TEST(Hits, ObjectsHitEachOtherWhenTheirCirclesOverlap) {
    auto leader = put(ObjectType::leader, 0);
    // Both radii are 25, so the centres must be closer than 50; exactly 50 is no hit. Further
    // down, the offset turns 60 into 40.
    for (auto [x, touches] : {std::pair{49.9f, true}, {50.f, false}, {-49.f, true}, {50.5f, false}}) {
        auto enemy = put(ObjectType::enemy, x);
        EXPECT_EQ(leader->checkHitObjectRadius(enemy), touches) << x;
    }
    auto enemy = put(ObjectType::enemy, 60);
    enemy->hitOffset = {-20, 0};
    EXPECT_TRUE(leader->checkHitObjectRadius(enemy));
    enemy->isCollisionOn = false;
    EXPECT_FALSE(leader->checkHitObjectRadius(enemy));
    EXPECT_FALSE(enemy->checkHitObjectRadius(leader));
}

TEST(Hits, CheckingAnObjectForHitsDoesntAffectTheOthers) {
    auto leader = put(ObjectType::leader, 0);
    for (auto type : {ObjectType::enemy, ObjectType::plain, ObjectType::item, ObjectType::beam}) {
        auto other = put(type, 10);
        EXPECT_TRUE(leader->hitIfCollided(other));
        EXPECT_EQ(other->met, "");
    }
    auto far = put(ObjectType::enemy, 300);
    EXPECT_FALSE(leader->hitIfCollided(far));
    leader->hasHit(nullptr);
    // Four objects overlapped, but the plain one calls none of these handlers, and the distant one
    // and null leave no trace either.
    EXPECT_EQ(leader->met, "enemy item beam ");
}
