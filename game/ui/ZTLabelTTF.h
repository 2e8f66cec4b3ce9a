#pragma once

#include "game/Engine.h"

namespace kirzo {

inline constexpr const char* gameFont = "DroidSans";
inline constexpr int lineGap = 8;

// The text label of all screens, with a line for each "\n"; empty lines are left out. Line spacing is fixed.
class ZTLabelTTF : public Label {
public:
    // Without a box it is as large as its text, with centred lines. A box gets twice the given height.
    static Ptr<ZTLabelTTF> create(const std::string& text, float fontSize);
    static Ptr<ZTLabelTTF> create(const std::string& text, float fontSize, const Size& box,
                                  Align align = Align::center,
                                  VerticalAlign verticalAlign = VerticalAlign::top);
    bool initWithString(const std::string& text, const std::string& font, float fontSize, const Size& box,
                        Align align, VerticalAlign verticalAlign) override;

    void setString(const std::string& text) override;
    std::string getString() const override { return fullText; }
    void cutString(float width);    // "A long na…"
    void fitInto(float width);      // shrinks a wider text

    using Label::setPosition;
    void setPosition(const Point& position) override;    // places it a fifth of the font size higher
    using Label::setAnchorPoint;
    void setAnchorPoint(const Point& anchor) override;
    void setColor(const Color3& color) override;
    void setOpacity(uint8_t opacity) override;

private:
    void addLine(const std::string& text, int number);
    void setChildPosition();

    std::string fullText;
};

std::vector<std::string> splitLines(const std::string& text);    // without the empty ones

}
