#pragma once

#include "game/stage/weapons/Weapon.h"

namespace kirzo {

enum class BEAM_TYPE { thunderBeast = -1, straight, fire, water, leader, block, cosmic };

// A shot. Once it has set out it flies by itself, as far in every frame, and goes at its first hit or past the upper
// edge.
class Beam : public Weapon {
public:
    static Ptr<Beam> create(const std::string& picture, BEAM_TYPE type, int power);
    Beam() { objectType = ObjectType::beam; }

    virtual void goFrom(Point point);    // sets out, once it lies in the shot layer
    virtual void exit();
    void update(float dt) override;
    bool hitIfCollided(Object* other) override;
    void hasHit(Object* other) override;

    BEAM_TYPE getType() const { return beamType; }

    float speed = 18;           // points a frame, upward
    bool isPiercing = false;    // strikes all whom it touches, and flies on
    int poisonLevel = 0;        // of water shots

protected:
    bool init(const std::string& picture, BEAM_TYPE type, int power);    // false without such a picture
    using Weapon::init;
    static bool isBlock(const Object* other);
    // For the effect with which the shot ends: puts the effect's middle into that of the shot.
    Node* addEffectNode(Point middle, float scale);

    BEAM_TYPE beamType = BEAM_TYPE::straight;
};

}
