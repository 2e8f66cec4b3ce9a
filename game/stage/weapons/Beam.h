#pragma once

#include "game/stage/weapons/Weapon.h"

namespace kirzo {

enum class BEAM_TYPE { thunderBeast = -1, straight, fire, water, leader, block, cosmic };

// A shot. Once fired it flies equally far in each frame, and vanishes at its first hit or past the top edge.
class Beam : public Weapon {
public:
    static Ptr<Beam> create(const std::string& picture, BEAM_TYPE type, int power);
    Beam() { objectType = ObjectType::beam; }

    virtual void goFrom(Point point);    // fires it, once it is in the shot layer
    virtual void exit();
    void update(float dt) override;
    bool hitIfCollided(Object* other) override;
    void hasHit(Object* other) override;

    BEAM_TYPE getType() const { return beamType; }

    float speed = 18;           // points a frame, upward
    bool isPiercing = false;    // hits everything it touches, and flies on
    int poisonLevel = 0;        // for water shots

protected:
    bool init(const std::string& picture, BEAM_TYPE type, int power);    // false if there is no such picture
    using Weapon::init;
    static bool isBlock(const Object* other);
    // A node for the effect that ends the shot, with the effect's middle on that of the shot.
    Node* addEffectNode(Point middle, float scale);

    BEAM_TYPE beamType = BEAM_TYPE::straight;
};

}
