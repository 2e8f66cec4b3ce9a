#pragma once

#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

// A node that takes touches and the back key. Made by create() it is as large as the design screen, by its
// constructor alone 0 x 0.
class Layer : public Node, public TouchHandler {
public:
    static Ptr<Layer> create() { return make<Layer>(); }
    Layer();
    ~Layer() override;
    bool init() override;
    void onEnter() override;
    void onExit() override;

    virtual void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return touchEnabled; }
    virtual void registerWithTouchDispatcher();    // priority 0, swallowing
    Node* touchNode() override { return this; }

    // One layer gets the back key: of the visible ones that asked for it, the one added last.
    void setKeypadEnabled(bool enabled);
    virtual void keyBackClicked() {}

private:
    bool touchEnabled = false, keypadEnabled = false;
};

// A rectangle of one colour.
class ColorLayer : public Tinted<Layer> {
public:
    static Ptr<ColorLayer> create(const Color4& color);    // as large as the design screen
    static Ptr<ColorLayer> create(const Color4& color, float width, float height);
    void draw() override;
};

// A rectangle between two colours, the start colour on top unless a direction is given.
class GradientLayer : public Tinted<Layer> {
public:
    static Ptr<GradientLayer> create(const Color4& start, const Color4& end, Point direction = {0, -1});
    static Ptr<GradientLayer> create(const Color4& start, const Color4& end, const Size& size, Point direction = {0, -1});
    void setColors(const Color4& start, const Color4& end);
    void setDirection(Point direction) { this->direction = direction; }
    void draw() override;

private:
    Color4 start, end;
    Point direction{0, -1};
};

}
