#pragma once

#include "game/Engine.h"

namespace kirzo {

// Darkens the screen except for one pulsing hole, through which a tutorial shows its subject. The hole is
// `width` wide and 160 * scale high with round ends; position and size of the layer are those of the hole.
// Takes no touches.
class ZTBlackoutLayer : public Layer {
public:
    static Ptr<ZTBlackoutLayer> create(int width, float scale, bool animate = true);
    void initialize(int width, float scale, bool animate);    // changes the hole

    // Two holes at once: both layers get the same pair, and each darkens only its side of the border between
    // them.
    void setBrother(ZTBlackoutLayer* above, ZTBlackoutLayer* below);
    void setRect(const Rect& rect) { clipRect = rect; }    // only this area is darkened

    void visit() override;

private:
    Rect visibleRect() const;
    float holeTop() const;    // its current y in the parent's space

    float holeScale = 1;
    Rect clipRect;
    WeakPtr<ZTBlackoutLayer> brotherAbove, brotherBelow;
    WeakPtr<Sprite> holeCircle;    // as high as the hole
};

}
