#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class Object;

// One straight section of a ray of light. Its position is its head.
class OrochiBeam : public ZTSpriteCluster {
public:
    static Ptr<OrochiBeam> create(const std::string& picture, Point velocity);

    void setVelocity(Point velocity);    // points a frame; turns it
    Point getVelocity() const { return velocity; }
    void setLength(float length);
    float getLength() const { return length; }
    Point calcLineEndPos() const;    // its tail
    bool touches(const Object* other) const;

private:
    Point velocity;
    float length = 0;
};

}
