#pragma once

#include "engine/Sprite.h"
#include "engine/TextLayout.h"

namespace engine {

// A text, drawn in white and tinted. Its size is known at once; its picture is made when it is first drawn.
class Label : public Sprite {
public:
    static Ptr<Label> create(const std::string& text, const std::string& font, float size);
    static Ptr<Label> create(const std::string& text, const std::string& font, float size, const Size& box,
                             Align align, VerticalAlign verticalAlign = VerticalAlign::top);

    virtual bool initWithString(const std::string& text, const std::string& font, float size, const Size& box,
                                Align align, VerticalAlign verticalAlign);    // calls setString at the end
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

    float renderedScale = 0;    // the picture's pixels per point; 0: the text has changed
};

}
