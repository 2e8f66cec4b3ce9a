#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

enum class ObjectType { plain, beam, raygun, leader, buddy, enemy, item, cage, otherWeapon };

// Anything in a stage that can touch something, treated as a circle. hitIfCollided() makes this object react
// to the other; the caller then lets the other react. Each reacts once, depending on the other's type.
class Object : public ZTSpriteCluster {
public:
    static Ptr<Object> create() { return make<Object>(); }

    ObjectType getObjectType() const { return objectType; }
    Point getHitPosition() const { return getPosition() + hitOffset; }
    bool checkHitObjectRadius(const Object* other) const;
    virtual bool hitIfCollided(Object* other);
    virtual void hasHit(Object* other);
    void draw() override;

    bool isCollisionOn = true;    // false: it touches nothing
    bool isActive = true;         // false: out of play, and its owner removes it
    Point hitOffset;              // from the position to the circle's centre
    float hitRadius = 1;

protected:
    virtual void hitToBeam(Object* beam) {}
    virtual void hitToEnemy(Object* enemy) {}
    virtual void hitToItem(Object* item) {}
    virtual void debugDrawHitRange();

    ObjectType objectType = ObjectType::plain;
};

}
