/*
 * Sets up a plain weapon node: the picture comes first, because init() takes half its width as the
 * hit radius, 30 for a width of 60.
 */
#include "game/stage/weapons/Weapon.h"

namespace kirzo {

Ptr<Weapon> Weapon::create(const std::string& picture, int power, int attribute, int costume) {
    auto weapon = make<Weapon>();
    weapon->initWithPicture(picture);
    weapon->init(power);
    weapon->attribute = attribute;
    weapon->costume = costume;
    return weapon;
}

void Weapon::init(int power) {
    this->power = power;
    setAnchorPoint(0.5, 0.5);
    hitRadius = getContentSize().width / 2;
}

}
