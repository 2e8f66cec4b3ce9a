#pragma once

#include "game/stage/items/CarryObject.h"

namespace kirzo {

enum class ItemKind {
    smallCoin,
    middleCoin,
    largeCoin,
    smallExp,    // fever points
    middleExp,
    largeExp,
    clone,
    small = 11,      // the power-up that enlarges the party
    special = 13,    // treasure
};

enum class ITEM_STATE {
    hop,         // jumps out where it was dropped
    falling,     // down the screen, because it can't land
    onGround,    // carried by the course
    drawn,       // to the leader, once picked up
    toGauge,     // to its counter
};

// An item to pick up. It hops out, lands, is drawn to the leader when a member touches it, and takes effect.
class ItemBase : public CarryObject {
public:
    ItemBase();
    void update(float dt) override;
    void pause() override;    // lets a hop finish first
    void resume() override;
    void hasHit(Object* other) override;

    ItemKind getKind() const { return kind; }
    ITEM_STATE getState() const { return state; }
    void setState(ITEM_STATE state);
    void setHopWidth(float width) { hop.width = width; }       // to the side
    void setHopHeiht(float height) { hop.height = height; }    // upward, at first
    void setHopSpeed(float speed) { hop.speed = speed; }       // multiplies both
    float getHopSpeed() const { return hop.speed; }
    void setCanLanding(bool can);
    void setDivision();    // it will split into two

    virtual void catchItem() {}       // it has reached the leader
    virtual void arrivalGuage() {}    // it has reached its counter

protected:
    virtual Ptr<ItemBase> copy() const { return nullptr; }    // null: it can't split
    static bool isPicker(const Object* other);                // a member of the party, or the raygun
    void flyToGauge(Point target, float time, float reach);

    ItemKind kind = ItemKind::special;
    int value = 0;

private:
    void fall(float dt);
    bool approach(Point target, float reach, float time, float dt);    // true once it is there
    void division();

    struct Hop {
        float width, height = 2, speed = 5;
    };
    struct Flight {
        Point target;
        float time, reach;    // the shorter the time, the faster
    };

    ITEM_STATE state = ITEM_STATE::hop;
    Hop hop;
    Flight flight;
    bool canLand = true, isHeld = false;
    enum class Division { none, marked, done } divisionState = Division::none;
    float divisionTimer = 0;
};

}
