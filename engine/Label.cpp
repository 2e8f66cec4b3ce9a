/*
 * Shows text as a sprite whose picture is made late. Changing the text measures it and sets a
 * frame that has no texture yet; draw then renders the picture if the text or the screen's scale
 * has changed, which it sees from renderedScale. The style has to be in place before the text,
 * because measuring needs it.
 */
#include "engine/Label.h"

#include "engine/Director.h"
#include "engine/Renderer.h"

#include <cmath>

namespace engine {

Ptr<Label> Label::create(const std::string& text, const std::string& font, float size) {
    return create(text, font, size, {}, Align::center);
}

Ptr<Label> Label::create(const std::string& text, const std::string& font, float size, const Size& box,
                         Align align, VerticalAlign verticalAlign) {
    auto label = make<Label>();
    return label->initWithString(text, font, size, box, align, verticalAlign) ? label : nullptr;
}

bool Label::initWithString(const std::string& text, const std::string& font, float size, const Size& box,
                           Align align, VerticalAlign verticalAlign) {
    style = {font, size, box, align, verticalAlign};
    setString(text);
    return true;
}

void Label::setString(const std::string& text) {
    // Without a frame nothing has been laid out yet, so even an empty first text must go on.
    if (frame && text == this->text) return;
    this->text = text;
    layOut();
}

void Label::layOut() {
    auto box = make<SpriteFrame>();
    box->size = measureText(text, style);
    setFrame(box);
    renderedScale = 0;
}

void Label::render(float pixelsPerPoint) {
    TextPicture drawn = drawText(text, style, pixelsPerPoint);
    frame->part = drawn.place;
    // The size is read before the picture is moved into the texture.
    frame->page = {0, 0, float(drawn.picture.width), float(drawn.picture.height)};
    frame->texture = Texture::createFromPicture(std::move(drawn.picture));
    renderedScale = pixelsPerPoint;
    // The frame was changed in place here, not through setFrame.
    quadDirty = true;
}

void Label::draw() {
    if (text.empty()) return;
    float pixelsPerPoint = Director::shared().getPixelsPerPoint();
    if (renderedScale != pixelsPerPoint) render(pixelsPerPoint);
    if (!hasPicture()) return;
    auto& renderer = Renderer::shared();
    const Transform outer = renderer.enter(toWholePixels());
    Sprite::draw();
    renderer.leave(outer);
}

// A small shift that lines the text up with the screen's pixels; between two pixels its edges would blur.
// Text that is turned or scaled stays where it is.
Transform Label::toWholePixels() const {
    const Transform& t = Renderer::shared().transform();
    if (t.a != 1 || t.b != 0 || t.c != 0 || t.d != 1) return {};
    // The part counts from the top, the node's y from the bottom: height 20 and maxY 13 give 7.
    const Point corner = t.apply({frame->part.x, frame->size.height - frame->part.maxY()});
    const Rect pixel = Director::shared().toPixels({corner.x, corner.y, 0, 0});
    const Point step{std::round(pixel.x) - pixel.x, std::round(pixel.y) - pixel.y};
    // Back from pixels to points: at scale 2, a step of -0.3 pixels becomes -0.15.
    return {1, 0, 0, 1, step.x / renderedScale, step.y / renderedScale};
}

}
