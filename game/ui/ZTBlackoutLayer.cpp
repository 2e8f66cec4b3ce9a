/*
 * Draws the darkness as four black blocks around the layer's rectangle, plus two pictures that
 * round its left and right ends. initialize() builds them and starts their pulses together, each
 * half beat out and half beat back, so that they stay in contact. visit() limits the drawing to
 * visibleRect(), which for a pair of layers is split at the current top of the lower hole.
 */
#include "game/ui/ZTBlackoutLayer.h"

#include "engine/Renderer.h"
#include "game/phone/Display.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int diameter = 160;    // of the round ends' picture, at scale 1
constexpr uint8_t darkness = 153;
constexpr float swelling = 1.3f;    // how much the hole grows, once a second
constexpr double halfBeat = 0.5;    // seconds

// Four blocks around the hole and two round ends, which leave no gaps while the hole pulses.
void addBlock(Node* layer, Point position, Point anchor, Size size, Action out, Action back) {
    auto block = Sprite::create();
    block->setTextureRect({0, 0, size.width, size.height});
    block->setColor(black);
    block->setOpacity(darkness);
    add(layer, block, position, anchor);
    // Without animation the actions are empty, and the block stays still.
    if (out) block->runAction(forever(sequence(out, back)));
}

// The anchor is the picture's straight inner side, so scaling moves only the round side outwards.
// A negative `scaleX` mirrors it for the right end.
Sprite* addEnd(Node* layer, Point position, float scaleX, float scaleY, bool animate) {
    Sprite* end = addSprite(layer, "blackout_circle_01.png", position, centerRight);
    end->setScale(scaleX, scaleY);
    if (animate) {
        end->runAction(forever(sequence(scaleTo(halfBeat, scaleX * swelling, scaleY * swelling),
                                        scaleTo(halfBeat, scaleX, scaleY))));
    }
    return end;
}

}

Ptr<ZTBlackoutLayer> ZTBlackoutLayer::create(int width, float scale, bool animate) {
    auto layer = make<ZTBlackoutLayer>();
    layer->initialize(width, scale, animate);
    // Set here and not in initialize(), so changing the hole later keeps the area and the
    // brothers.
    layer->setRect({0, 0, 640, float(winHeight)});
    return layer;
}

void ZTBlackoutLayer::initialize(int width, float scale, bool animate) {
    // A second call would otherwise leave the old hole's blocks on the screen.
    removeAllChildren();
    holeScale = scale;
    const int height = int(diameter * scale), middle = height / 2;
    setContentSize(float(width), float(height));
    // At scale 1, `step` and `rise` are both 160 * 0.3 / 2 = 24, just what a round end gains when
    // its radius grows from 80 to 104.
    const float across = float(width), screen = float(winHeight),
                step = diameter * scale * (swelling - 1) / 2,
                rise = float(height) * (swelling - 1) / 2;    // keeps up with the blocks beside the hole
    constexpr float wide = 1920;                              // the hole may be anywhere on the screen
    auto move = [&](float x, float y) { return animate ? moveBy(halfBeat, {x, y}) : Action(); };
    auto widen = [&](float x) {
        return animate ? group(moveBy(halfBeat, {x, 0}), scaleTo(halfBeat, 1, swelling)) : Action();
    };
    auto narrow = [&](float x) {
        return animate ? group(moveBy(halfBeat, {x, 0}), scaleTo(halfBeat, 1, 1)) : Action();
    };

    addBlock(this, {-640, float(height)}, lowerLeft, {wide, screen}, move(0, rise), move(0, -rise));
    addBlock(this, {-640, 0}, upperLeft, {wide, screen}, move(0, -rise), move(0, rise));
    // The side blocks are as high as the hole and stretch about their middle, from 160 to 208 at
    // scale 1. This keeps them touching the upper and lower blocks, which move by 24.
    addBlock(this, {0, float(middle)}, centerRight, {640, float(height)}, widen(-step), narrow(step));
    addBlock(this, {across, float(middle)}, centerLeft, {640, float(height)}, widen(step), narrow(-step));
    const float radius = diameter / 2 * scale;
    addEnd(this, {across - radius, float(middle)}, -scale, scale, animate);
    // Either end would do for measuring the pulse, since both have the same vertical scale at any
    // time.
    holeCircle = addEnd(this, {radius, float(middle)}, scale, scale, animate);
}

void ZTBlackoutLayer::setBrother(ZTBlackoutLayer* above, ZTBlackoutLayer* below) {
    brotherAbove = above;
    brotherBelow = below;
}

float ZTBlackoutLayer::holeTop() const {
    const float now = holeCircle ? holeCircle->getScaleY() : holeScale;
    // The hole grows about its middle, so only half of the growth is added on top: at scale 1 and
    // full swell, (1.3 + 1) / 2 * 160 = 184 above the layer's position.
    return (now + holeScale) / 2 * diameter + getPositionY();
}

// A brother that has left the screen no longer counts.
Rect ZTBlackoutLayer::visibleRect() const {
    Rect rect = clipRect;
    if (!brotherAbove || !brotherBelow || !brotherAbove->isRunning() || !brotherBelow->isRunning())
        return rect;
    const float border = brotherBelow->holeTop();
    // The upper layer starts at the border and the lower one ends there, so no strip is darkened
    // twice. The border is read anew for each drawing, as it moves with the pulse.
    const float bottom = brotherAbove == this ? std::max(rect.y, border) : rect.y;
    const float top = brotherAbove == this ? rect.maxY() : std::min(rect.maxY(), border);
    // A border outside the area would give a negative height; 0 leaves nothing to draw.
    return {rect.x, bottom, rect.width, std::max(top - bottom, 0.0f)};
}

void ZTBlackoutLayer::visit() {
    const Rect visible = visibleRect();
    // The whole area needs no clip, and the blocks may then reach past its 640 units on both
    // sides.
    if (visible == Rect{0, 0, 640, float(winHeight)}) return Layer::visit();
    const Rect onScreen{visible.x + displayHorizontalMargin, visible.y, visible.width, visible.height};
    Renderer::shared().pushClip(Director::shared().toPixels(onScreen));
    Layer::visit();
    Renderer::shared().popClip();
}

}
