#pragma once

#include "engine/Sprite.h"
#include "engine/TextLayout.h"

namespace engine {

// A text, white and tinted by its colour. Its size is known at once, its picture made when first drawn.
class Label : public Sprite {
public:
    static Ptr<Label> create(const std::string& text, const std::string& font, float size);
    static Ptr<Label> create(const std::string& text, const std::string& font, float size, const Size& box,
                             Align align, VerticalAlign verticalAlign = VerticalAlign::top);

    virtual bool initWithString(const std::string& text, const std::string& font, float size, const Size& box,
                                Align align, VerticalAlign verticalAlign);    // ends with setString
    virtual void setString(const std::string& text);
    virtual std::string getString() const { return text; }
    const TextStyle& getStyle() const { return style; }

    void draw() override;

protected:
    std::string text;
    TextStyle style;

private:
    void layOut();
    void render(float pixelsPerPoint);
    Transform toWholePixels() const;

    float renderedScale = 0;    // pixels a point of the picture; 0: the text has changed since
};

}
