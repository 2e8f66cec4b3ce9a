#pragma once

#include "engine/Layer.h"

namespace engine {

// A rectangle that fades from one colour to another, downwards unless a direction is given.
class GradientLayer : public Tinted<Layer> {
public:
    static Ptr<GradientLayer> create(const Color4& start, const Color4& end, Point direction = {0, -1});
    static Ptr<GradientLayer> create(const Color4& start, const Color4& end, const Size& size,
                                     Point direction = {0, -1});
    void setColors(const Color4& start, const Color4& end);
    void setDirection(Point direction) { this->direction = direction; }
    void draw() override;

private:
    Color4 cornerColor(float x, float y) const;

    Color4 start, end;
    Point direction{0, -1};
};

}
