#pragma once

#include "game/stage/weapons/WaterBeam.h"

namespace kirzo {

// A straight piece of a ray, as long as it is told. Its position is its head.
class OrochiBeam : public WaterBeam {
public:
    static Ptr<OrochiBeam> create(const std::string& picture, int power, int poisonLevel, Point velocity);
    void update(float dt) override;
    bool hitIfCollided(Object* other) override;
    void exit() override;    // it stays until its ray goes

    void setVelocity(Point velocity);    // points a frame; turns it
    Point getVelocity() const { return velocity; }
    void setLength(float length);
    float getLength() const { return length; }
    Point calcLineEndPos() const;    // its tail

private:
    Point velocity;
    float length = 0;
};

}
