#pragma once

#include "game/stage/Object.h"
#include "rules/Buddies.h"

namespace kirzo {

// Something that the party hits with: a beam, a thunderbolt, a sword.
class Weapon : public Object {
public:
    Weapon() { objectType = ObjectType::otherWeapon; }
    static Ptr<Weapon> create(const std::string& picture, int power, int attribute, int costume);

    int power = 0;             // damage, in hit points
    int attribute = NOBODY;    // the element of the buddy who uses it
    int costume = PLAIN;       // of the shooter

protected:
    using Object::init;
    void init(int power);    // call it after loading the picture, which sets the hit circle's size
};

}
