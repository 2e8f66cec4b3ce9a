/*
 * Moves a shot straight up by a fixed step per frame and removes it at its first hit or beyond the
 * top edge. goFrom() starts its updates, and exit() ends it. A subclass that stays on for an
 * effect attaches it with addEffectNode() and lets it call exit() at its end.
 */
#include "game/stage/weapons/Beam.h"

#include "game/stage/CourseShape.h"
#include "game/stage/enemies/Enemy.h"

namespace kirzo {

Ptr<Beam> Beam::create(const std::string& picture, BEAM_TYPE type, int power) {
    auto beam = make<Beam>();
    beam->attribute = SPIKE;
    return beam->init(picture, type, power) ? beam : nullptr;
}

bool Beam::init(const std::string& picture, BEAM_TYPE type, int power) {
    const bool hasPicture = initWithPicture(picture);
    init(power);
    beamType = type;
    return hasPicture;
}

void Beam::goFrom(Point point) {
    setPosition(point);
    scheduleUpdate();
}

void Beam::exit() {
    isActive = isCollisionOn = isPiercing = false;
    removeFromParent();
}

void Beam::update(float dt) {
    if (getPositionY() > courseHeight + getContentSize().height / 2) exit();
    else setPositionY(getPositionY() + speed);
}

// Shots fly over blocks.
bool Beam::hitIfCollided(Object* other) { return !isBlock(other) && Weapon::hitIfCollided(other); }

bool Beam::isBlock(const Object* other) {
    return other->getObjectType() == ObjectType::enemy &&
           static_cast<const Enemy*>(other)->getEnemyType() == EnemyType::block;
}

Node* Beam::addEffectNode(Point middle, float scale) {
    auto node = ZTSpriteCluster::create();
    node->ignoreParentStatus = true;    // the shot itself is hidden
    node->setScale(scale);
    const Size size = getContentSize();
    // For a shot of 40 by 80 and a middle of 50, 60 at scale 1, the node goes to -30, -20, and the
    // effect's middle lands on 20, 40.
    node->setPosition(Point{size.width / 2, size.height / 2} - middle * scale);
    addChild(node);
    return node;
}

void Beam::hasHit(Object* other) {
    if (!isPiercing) exit();
}

}
