/*
 * Draws a rectangle of a picture, or of plain colour, as one quad. Setters only store the frame,
 * rectangle and flip and mark the quad dirty; the next draw() has updateQuad work out the edges in
 * points and the texture corners, which are then kept until something changes. Trimming is hidden
 * here: the rectangle refers to the untrimmed picture, while the quad covers only what is stored
 * of it. The node's transform, colour and opacity are applied at each draw, so changing them costs
 * no new quad.
 */
#include "engine/Sprite.h"

#include "engine/Log.h"
#include "engine/Renderer.h"

#include <algorithm>
#include <utility>

namespace engine {

namespace {

Rect wholeOf(const SpriteFrame& frame) { return {0, 0, frame.size.width, frame.size.height}; }

// The overlap of two rectangles. If they don't meet, width or height comes out negative, and
// draw() then skips the quad.
Rect common(const Rect& a, const Rect& b) {
    float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.maxX(), b.maxX()) - x, std::min(a.maxY(), b.maxY()) - y};
}

// The texture's density, which is higher for pictures that effects enlarge.
float pixelsPerPoint(const SpriteFrame& frame) { return frame.page.width / frame.part.width; }

// Texture coordinates of a place in the frame's stored part, where x and y go from 0 to 1, downwards.
Point inTexture(const SpriteFrame& frame, float x, float y) {
    const Rect& page = frame.page;
    return {(page.x + x * page.width) / frame.texture->getPixelsWide(),
            (page.y + y * page.height) / frame.texture->getPixelsHigh()};
}

// The order is lower left, lower right, upper left, upper right, the same as that of the vertices
// in draw().
void placeCorners(Point (&corners)[4], const SpriteFrame& frame, Point upperLeft, Point lowerRight) {
    corners[0] = inTexture(frame, upperLeft.x, lowerRight.y);
    corners[1] = inTexture(frame, lowerRight.x, lowerRight.y);
    corners[2] = inTexture(frame, upperLeft.x, upperLeft.y);
    corners[3] = inTexture(frame, lowerRight.x, upperLeft.y);
}
}

Sprite::Sprite() { setAnchorPoint(0.5f, 0.5f); }

Ptr<Sprite> Sprite::create(const std::string& picture) {
    auto sprite = make<Sprite>();
    return sprite->initWithPicture(picture) ? sprite : nullptr;
}

Ptr<Sprite> Sprite::create(const std::string& picture, const Rect& rect) {
    auto sprite = make<Sprite>();
    return sprite->initWithPicture(picture, rect) ? sprite : nullptr;
}

Ptr<Sprite> Sprite::create(const Ptr<Texture>& texture) { return create(SpriteFrame::whole(texture)); }

Ptr<Sprite> Sprite::create(const Ptr<Texture>& texture, const Rect& rect) {
    auto sprite = create(texture);
    // Has to follow the creation, because setting the frame resets the rectangle to the whole
    // picture.
    if (sprite) sprite->setTextureRect(rect);
    return sprite;
}

Ptr<Sprite> Sprite::create(const Ptr<SpriteFrame>& frame) {
    if (!frame) return nullptr;
    auto sprite = make<Sprite>();
    sprite->setFrame(frame);
    return sprite;
}

Ptr<Sprite> Sprite::createOrEmpty(const std::string& picture) {
    auto sprite = make<Sprite>();
    if (!sprite->initWithPicture(picture)) log("No picture " + picture);
    return sprite;
}

bool Sprite::initWithPicture(const std::string& picture) { return setPicture(picture); }

bool Sprite::initWithPicture(const std::string& picture, const Rect& rect) {
    if (!setPicture(picture)) return false;
    setTextureRect(rect);
    return true;
}

void Sprite::setFrame(const Ptr<SpriteFrame>& frame) {
    this->frame = frame;
    // Without a frame the rectangle and the content size become empty, so nothing is drawn until a
    // new rectangle is set.
    setTextureRect(frame ? wholeOf(*frame) : Rect());
}

bool Sprite::setPicture(const std::string& picture) {
    auto found = findPicture(picture);
    if (found) setFrame(found);
    return bool(found);
}

void Sprite::setTextureRect(const Rect& rect) {
    this->rect = rect;
    quadDirty = true;
    setContentSize({rect.width, rect.height});
}

void Sprite::setFlipY(bool flipped) {
    flipY = flipped;
    quadDirty = true;
}

void Sprite::updateQuad() {
    quadDirty = quad.isCutOut = false;
    Rect shown = rect;
    Point upperLeft, lowerRight;              // as fractions of the stored part
    Point innerUpperLeft, innerLowerRight;    // the same without the cut edges
    if (hasPicture()) {
        const Rect& part = frame->part;
        // A text may stick out of its box, so a whole picture shows everything that is stored.
        if (rect == wholeOf(*frame)) shown = part;
        else if (!frame->loose) shown = common(rect, part);
        // A loose picture isn't clipped, so fractions may pass 1 and the texture repeats: a
        // rectangle 200 wide on a picture 100 wide ends at 2.
        upperLeft = {(shown.x - part.x) / part.width, (shown.y - part.y) / part.height};
        lowerRight = {(shown.maxX() - part.x) / part.width, (shown.maxY() - part.y) / part.height};
        // Half a texture pixel in points, then as a fraction of the part. With 60 points stored in
        // 120 pixels the density is 2, the factor 0.25 and half.x 0.25 / 60, which is half of
        // 1/120. Only edges inside the part are moved; its outer edges and tiled ones stay.
        const float factor = 0.5f / pixelsPerPoint(*frame);
        const Point half{factor / part.width, factor / part.height};
        innerUpperLeft = {upperLeft.x > 0 ? upperLeft.x + half.x : upperLeft.x,
                          upperLeft.y > 0 ? upperLeft.y + half.y : upperLeft.y};
        innerLowerRight = {lowerRight.x < 1 ? lowerRight.x - half.x : lowerRight.x,
                           lowerRight.y < 1 ? lowerRight.y - half.y : lowerRight.y};
        quad.isCutOut = innerUpperLeft != upperLeft || innerLowerRight != lowerRight;
    }

    // Texture places count downwards and node places upwards. If a picture of 100 x 80 keeps the
    // part {10, 5, 60, 50}, the quad has left 10, right 70, bottom 80 - 55 = 25 and top 80 - 5 =
    // 75.
    quad.left = shown.x - rect.x;
    quad.right = shown.maxX() - rect.x;
    quad.bottom = rect.maxY() - shown.maxY();
    quad.top = rect.maxY() - shown.y;
    if (flipY) {
        // Mirrors the edges within the whole rectangle, so that trimmed margins change sides too:
        // in a height of 80, bottom 25 and top 75 become 5 and 55. Swapping the texture's y values
        // then turns the picture itself over.
        quad.bottom = rect.height - std::exchange(quad.top, rect.height - quad.bottom);
        std::swap(upperLeft.y, lowerRight.y);
        std::swap(innerUpperLeft.y, innerLowerRight.y);
    }
    if (!hasPicture()) return;
    placeCorners(quad.corners, *frame, upperLeft, lowerRight);
    if (quad.isCutOut) placeCorners(quad.inner, *frame, innerUpperLeft, innerLowerRight);
}

// Needs a frame. draw() therefore tests isCutOut first, which is set only when there is a picture.
bool Sprite::isEnlarged(const Transform& t) const {
    const float scale = Renderer::shared().pixelsPerPoint() / pixelsPerPoint(*frame);
    // Compares squared lengths of the two transformed axes, which saves the roots and also works
    // for rotated sprites. The margin keeps rounding errors at actual size from counting as
    // enlargement: a scale of 1.004 gives 1.008 and is ignored.
    return std::max(t.a * t.a + t.b * t.b, t.c * t.c + t.d * t.d) * scale * scale > 1.01f;
}

void Sprite::draw() {
    if (quadDirty) updateQuad();
    if (tintOpacity == 0 || quad.right <= quad.left || quad.top <= quad.bottom) return;

    auto& renderer = Renderer::shared();
    const Transform& t = renderer.transform();
    const Color4 paint = premultiplied(tintColor, tintOpacity);
    const Point corner = t.apply({quad.left, quad.bottom});
    const float width = quad.right - quad.left, height = quad.top - quad.bottom;
    // The quad's two edges after the transform. Adding them to one transformed corner gives the
    // other three, also when rotated or skewed.
    const Point right{t.a * width, t.b * width}, up{t.c * height, t.d * height};
    const Point* uv = quad.isCutOut && isEnlarged(t) ? quad.inner : quad.corners;
    Vertex* vertex = renderer.addQuad(getTexture(), blend, shader);
    vertex[0] = {corner.x, corner.y, paint, uv[0].x, uv[0].y};
    vertex[1] = {corner.x + right.x, corner.y + right.y, paint, uv[1].x, uv[1].y};
    vertex[2] = {corner.x + up.x, corner.y + up.y, paint, uv[2].x, uv[2].y};
    vertex[3] = {corner.x + right.x + up.x, corner.y + right.y + up.y, paint, uv[3].x, uv[3].y};
}

}
