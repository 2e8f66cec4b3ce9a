/*
 * Draws text of several lines as a tree of labels: the label itself shows the first line and child
 * labels show the rest. setString() keeps the whole text in fullText, splits it, then reuses, adds
 * or removes children. Colour, opacity and anchor are repeated on the children, which are tagged
 * 1, 2, 3 and so on without a gap, because the loops over them stop at the first missing tag.
 */
#include "game/ui/ZTLabelTTF.h"

#include "game/phone/JavaBridge.h"

#include <algorithm>
#include <sstream>

namespace kirzo {

Ptr<ZTLabelTTF> ZTLabelTTF::create(const std::string& text, float fontSize) {
    return create(text, fontSize, {}, Align::center);
}

Ptr<ZTLabelTTF> ZTLabelTTF::create(const std::string& text, float fontSize, const Size& box, Align align,
                                   VerticalAlign verticalAlign) {
    auto label = make<ZTLabelTTF>();
    return label->initWithString(text, gameFont, fontSize, box, align, verticalAlign) ? label : nullptr;
}

bool ZTLabelTTF::initWithString(const std::string& text, const std::string& font, float fontSize,
                                const Size& box, Align align, VerticalAlign verticalAlign) {
    // A zero box stays zero when doubled, so a label without a box still takes its size from the
    // text.
    return Label::initWithString(text, font, fontSize, {box.width, 2 * box.height}, align, verticalAlign);
}

// Blanks before a line break would push the line off centre.
std::vector<std::string> splitLines(const std::string& text) {
    std::vector<std::string> lines;
    std::istringstream stream(text);
    for (std::string line; std::getline(stream, line);) {
        // For a line of blanks find_last_not_of() gives npos, and adding 1 wraps it to 0, so the
        // line becomes empty and is dropped. The last line, unless a break follows it, keeps its
        // trailing blanks.
        if (!stream.eof()) line.resize(line.find_last_not_of(' ') + 1);
        if (!line.empty()) lines.push_back(line);
    }
    return lines;
}

// The first line is the label's own, the others are children with their numbers as tags.
void ZTLabelTTF::setString(const std::string& text) {
    const std::vector<std::string> lines = splitLines(text);
    fullText = text;
    Label::setString(lines.empty() ? "" : lines[0]);

    int number = 1;
    // Going from four lines to two, child 1 gets the new text, number stops at 2, and the loop
    // below removes children 2 and 3.
    for (; number < int(lines.size()); ++number) {
        if (auto* line = getChildByTag<Label>(number)) line->setString(lines[number]);
        else addLine(lines[number], number);
    }
    while (Node* surplus = getChildByTag(number++)) surplus->removeFromParent();
    setChildPosition();
}

void ZTLabelTTF::addLine(const std::string& text, int number) {
    const TextStyle& style = getStyle();
    auto line = Label::create(text, style.font, style.size, style.box, style.align, style.verticalAlign);
    line->setColor(getColor());
    line->setOpacity(getOpacity());
    addChild(line, 0, number);
}

void ZTLabelTTF::cutString(float width) {
    const int size = int(getStyle().size);
    if (int(androidGetStringWidth(fullText, size)) <= width) return;
    // The shortened text replaces fullText, so the original can't be had back from getString(). An
    // empty answer leaves the label as it was.
    const std::string shorter = androidGetOmittedString(fullText, gameFont, size, int(width));
    if (!shorter.empty()) setString(shorter);
}

void ZTLabelTTF::fitInto(float width) {
    // A text 300 wide gets the scale 2/3 for a width of 200; one 100 wide would get 2 and is held
    // at 1. Any earlier scale is overwritten.
    setScale(std::min(1.0f, width / androidGetStringWidth(fullText, int(getStyle().size))));
}

void ZTLabelTTF::setPosition(const Point& position) {
    Label::setPosition(Point{position.x, position.y + getStyle().size / 5});
}

void ZTLabelTTF::setAnchorPoint(const Point& anchor) {
    Label::setAnchorPoint(anchor);
    setChildPosition();
}

void ZTLabelTTF::setColor(const Color3& color) {
    Label::setColor(color);
    for (int number = 1; auto* line = getChildByTag<Label>(number); ++number) line->setColor(color);
}

void ZTLabelTTF::setOpacity(uint8_t opacity) {
    Label::setOpacity(opacity);
    for (int number = 1; auto* line = getChildByTag<Label>(number); ++number) line->setOpacity(opacity);
}

void ZTLabelTTF::setChildPosition() {
    const float x = getAnchorPoint().x;
    const Size size = getContentSize();
    for (int number = 1; auto* line = getChildByTag<Label>(number); ++number) {
        line->setAnchorPoint(x, 1);
        line->setPosition(size.width * x, size.height - (getStyle().size + lineGap) * number);
    }
}

}
