#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

enum class ObjectType { plain, beam, raygun, leader, buddy, enemy, item, cage, otherWeapon };

// Whatever can touch another in a stage, as a circle. hitIfCollided() lets the asked object react to the other;
// the caller then lets the other react, too. So each side reacts once, by the other's type.
class Object : public ZTSpriteCluster {
public:
    static Ptr<Object> create() { return make<Object>(); }

    ObjectType getObjectType() const { return objectType; }
    Point getHitPosition() const { return getPosition() + hitOffset; }
    bool checkHitObjectRadius(const Object* other) const;
    virtual bool hitIfCollided(Object* other);
    virtual void hasHit(Object* other);
    void draw() override;

    bool isCollisionOn = true;    // else it touches nobody
    bool isActive = true;         // still in play; owners drop those who are not
    Point hitOffset;              // the circle's centre, from the position
    float hitRadius = 1;

protected:
    virtual void hitToBeam(Object* beam) {}
    virtual void hitToEnemy(Object* enemy) {}
    virtual void hitToItem(Object* item) {}

    ObjectType objectType = ObjectType::plain;
};

}
