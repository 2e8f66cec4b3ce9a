#pragma once

#include "engine/Sprite.h"
#include "engine/TextLayout.h"

namespace engine {

// A text, white and tinted by its colour. The text is set into its picture when it is first drawn or measured.
class Label : public Sprite {
public:
    static Ptr<Label> create(const std::string& text, const std::string& font, float size);
    static Ptr<Label> create(const std::string& text, const std::string& font, float size, const Size& box,
                             Align align, VerticalAlign verticalAlign = VerticalAlign::top);

    virtual bool initWithString(const std::string& text, const std::string& font, float size, const Size& box,
                                Align align, VerticalAlign verticalAlign);    // ends with setString
    virtual void setString(const std::string& text);
    virtual std::string getString() const { return text; }
    void setWraps(bool wraps);
    const TextStyle& getStyle() const { return style; }
    void setFontSize(float size);
    void setDimensions(const Size& box);

    void draw() override;

protected:
    std::string text;
    TextStyle style;

private:
    void render();

    Point offset;    // of the picture in the content box
    bool renderDirty = false;
    float renderedScale = 0;
};

}
