/*
 * Turns a text with simple tags into labels, pictures and rules below each other on a page. layOut
 * splits the source into text and tags; text is cut into pieces that fit the line, while tags move
 * the pen or change the stack of styles. The pen is x and y: x grows along the line, y falls below
 * 0 from the top of the page. Labels go into a group node, which is shifted as a whole when a
 * centred line ends.
 */
#include "game/ui/HtmlPage.h"

#include "game/phone/BoxedValues.h"
#include "game/phone/JavaBridge.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"

#include <algorithm>
#include <cstdlib>

namespace kirzo {

namespace {

constexpr int imageMargin = 20, ruleHeight = 10;
constexpr int smallestFont = 8, largestFont = 100;    // limits for the sizes in a notice
constexpr long largestNumber = 4000;                  // points
constexpr size_t longestLetter = 4;                   // in bytes
constexpr const char* blanks = " \t\r\n";

// Changes ASCII letters only, so the bytes of longer UTF-8 characters stay as they are.
std::string upper(std::string text) {
    for (char& c : text) {
        if (c >= 'a' && c <= 'z') c = char(c - 'a' + 'A');
    }
    return text;
}

// In UTF-8, bytes of the form 10xxxxxx continue a character, so a cut in front of one would split
// it.
bool isInsideLetter(const std::string& text, size_t at) {
    return at < text.size() && (text[at] & 0xC0) == 0x80;
}

// Cuts off what can't fit on a line, so that a long text isn't measured whole for every line.
std::string leadingPart(const std::string& text, size_t at, size_t length) {
    size_t end = std::min(at + length, text.size());
    while (end > at && isInsideLetter(text, end)) --end;
    return text.substr(at, end - at);
}

// The length of the first character, in bytes.
size_t characterLength(const std::string& text) {
    size_t length = 1;
    while (length < text.size() && (text[length] & 0xC0) == 0x80) ++length;
    return length;
}

}

// ---- Tags

HtmlTag::HtmlTag(const std::string& text) {
    // After the name come attributes in a loop, with or without quotes and with blanks allowed
    // around "=". From `FONT SIZE = "20" BOLD` come the name FONT, SIZE with 20 and BOLD with an
    // empty value.
    size_t at = std::min(text.find_first_of(blanks), text.size());
    name = upper(text.substr(0, at));
    if (name.size() > 1 && name.back() == '/') name.pop_back();    // <br/>
    while ((at = text.find_first_not_of(blanks, at)) != std::string::npos) {
        const size_t end = std::min(text.find_first_of(std::string("=") + blanks, at), text.size());
        const std::string key = upper(text.substr(at, end - at));
        at = text.find_first_not_of(blanks, end);
        if (at == std::string::npos || text[at] != '=') {
            // Creates an empty entry, so `has` finds an attribute that has no value.
            attributes[key];
            continue;
        }
        at = std::min(text.find_first_not_of(blanks, at + 1), text.size());
        const bool quoted = text[at] == '"';
        const size_t close =
            std::min(quoted ? text.find('"', at + 1) : text.find_first_of(blanks, at), text.size());
        attributes[key] = text.substr(at + quoted, close - at - quoted);
        at = std::min(close + quoted, text.size());
    }
}

std::string HtmlTag::text(const std::string& attribute) const {
    return has(attribute) ? attributes.at(attribute) : "";
}

int HtmlTag::number(const std::string& attribute, int missing) const {
    const std::string value = text(attribute);
    // Starts at the first digit and so skips a sign or other characters: "-12px" gives 12. The
    // result lies between 0 and largestNumber, also when strtol overflows.
    const size_t digits = value.find_first_of("0123456789");
    if (digits == std::string::npos) return missing;
    return int(std::min(std::strtol(value.c_str() + digits, nullptr, 10), largestNumber));
}

Color3 HtmlTag::color(Color3 missing) const {
    const std::string value = text("COLOR");
    const size_t digits = value.find_first_of("0123456789abcdefABCDEF");
    if (digits == std::string::npos) return missing;
    // "#FF8000" is read from its first F, which gives 255, 128 and 0.
    const unsigned long rgb = std::strtoul(value.c_str() + digits, nullptr, 16);
    return {uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)};
}

// ---- Layout

HtmlPage::HtmlPage(Node* page, int lineWidth, int fontSize) : page(page), lineWidth(lineWidth) {
    // This base style is never removed, so styles.back() is valid throughout. It must be there
    // before endGroup, and since it isn't centred, that call makes the first group without
    // touching `line`, which has no value yet.
    styles.push_back({"", fontSize, darkText, false, nullptr});
    endGroup();
}

void HtmlPage::layOut(const std::string& source) {
    const std::string markup = validText(source);
    for (size_t at = 0; at < markup.size();) {
        const size_t tag = std::min(markup.find('<', at), markup.size());
        addText(markup.substr(at, tag - at));
        if (tag == markup.size()) break;
        // A tag without ">" runs to the end of the text.
        const size_t end = std::min(markup.find('>', tag), markup.size());
        addTag(HtmlTag(markup.substr(tag + 1, end - tag - 1)));
        at = end + 1;
    }
    // A CENTER that is still open has its last line centred here, as no further line will end it.
    if (styles.back().centered) endGroup();
}

// A line that has text but hasn't ended is added with the base font size. With y at -60 and a base
// size of 24 the height is 84 plus lineGap.
int HtmlPage::height() const { return x > 0 ? styles.front().size + lineGap - y : -y; }

void HtmlPage::addText(const std::string& text) {
    const Style style = styles.back();
    for (size_t at = 0; at < text.size();) {
        // Four bytes for each point of width are enough as long as no character is narrower than a
        // point.
        const std::string piece = fittingPart(leadingPart(text, at, size_t(lineWidth) * longestLetter));
        if (!piece.empty()) {
            auto label = ZTLabelTTF::create(piece, float(style.size));
            label->setColor(style.color);
            add(line, label, {float(x), float(y)}, upperLeft);
            addLink(label);
            x += int(androidGetStringWidth(piece, style.size));
            widest = std::max(widest, x);
        }
        at += piece.size();
        // Leaves the line open, so text after the next tag goes on beside this one.
        if (at == text.size()) return;
        // An empty piece means the next word needs a fresh line. With x back at 0 fittingPart
        // returns at least one character, so the loop always gets ahead.
        startLine(style.size + lineGap);
        if (text[at] == ' ') ++at;
    }
}

// What fits into the rest of the line without breaking a word, unless the word is longer than a whole line.
std::string HtmlPage::fittingPart(const std::string& text) const {
    // If "hello world" is cut after "hello wo", the cut lies between two letters and the part
    // shrinks to "hello"; addText then skips the blank. A word without a blank before it moves to
    // the next line, or is cut if it already starts at 0. Characters beyond ASCII don't count as
    // letters here, so a line may break between them.
    std::string part = androidGetCutString(text, gameFont, styles.back().size, lineWidth - x);
    auto isLetter = [&](size_t at) { return (text[at] & 0x80) == 0 && text[at] != ' '; };
    if (part.size() < text.size() && !part.empty() && isLetter(part.size() - 1) && isLetter(part.size())) {
        const size_t blank = part.rfind(' ');
        if (blank != std::string::npos) part.resize(blank);
        else if (x > 0) part.clear();
    }
    return part.empty() && x == 0 ? text.substr(0, characterLength(text)) : part;
}

void HtmlPage::addTag(const HtmlTag& tag) {
    const int size = styles.back().size;
    if (tag.name == "BR") startLine(size + lineGap);
    else if (tag.name == "HR") addRule(tag);
    else if (tag.name == "IMG") addImage(tag);
    else if (tag.name[0] == '/') closeStyle(tag.name.substr(1));
    else openStyle(tag);
}

void HtmlPage::openStyle(const HtmlTag& tag) {
    // Starts from a copy, so nested tags inherit size, colour, centring and link. Tags that match
    // no case below leave the stack alone.
    Style style = styles.back();
    style.tag = tag.name;
    if (tag.name == "FONT") {
        style.size = std::clamp(tag.number("SIZE", style.size), smallestFont, largestFont);
        style.color = tag.color(style.color);
    } else if (tag.name == "CENTER") {
        // Ends the group before the new style is pushed, so that what came before the tag isn't
        // centred.
        endGroup();
        style.centered = true;
    } else if (tag.name == "A") {
        style.link = Dictionary::create();
        style.link->set("href", tag.text("HREF"));
        style.link->set("isTargetBlank", Ptr<Ref>(BooleanValue::create(tag.text("TARGET") == "_BLANK")));
    } else if (tag.name == "APP") {
        style.link = Dictionary::create();
        style.link->set("appLinkId", tag.text("ID"));
    } else if (tag.name != "B") {
        return;
    }
    styles.push_back(style);
}

void HtmlPage::closeStyle(const std::string& tag) {
    // Looks for the innermost style of that tag and leaves out the base at 0. Styles opened inside
    // it stay, with the values they copied; a closing tag without an opening one does nothing.
    for (size_t i = styles.size() - 1; i > 0; --i) {
        if (styles[i].tag != tag) continue;
        if (tag == "CENTER") endGroup();
        styles.erase(styles.begin() + i);
        return;
    }
}

void HtmlPage::addRule(const HtmlTag& tag) {
    const int size = styles.back().size, width = tag.number("WIDTH", lineWidth),
              height = tag.number("HEIGHT", ruleHeight);
    const Color3 color = tag.color(black);
    // The rule takes up two font sizes and has its middle at one and a half. At size 20 and height
    // 10 it reaches from y - 25 to y - 35, and the next line starts at y - 40.
    add(page, ColorLayer::create({color.r, color.g, color.b, 255}, float(width), float(height)),
        {float((lineWidth - width) / 2), float(y - size - size / 2 - height / 2)}, lowerLeft);
    startLine(2 * size);
}

void HtmlPage::addImage(const HtmlTag& tag) {
    const int width = tag.number("WIDTH", lineWidth), height = tag.number("HEIGHT", ruleHeight);
    const bool centered = styles.back().centered;
    y -= tag.number("TOPMARGIN", imageMargin);
    auto sprite = Sprite::create();
    // Goes on the page and not into the group, because it is centred by its own anchor and must
    // not be shifted again.
    add(page, sprite, {centered ? lineWidth / 2.0f : float(x), float(y)}, centered ? upperCenter : upperLeft);
    NodeUtil::setImageFromURL(sprite, tag.text("SRC"), float(width), float(height), false);
    addLink(sprite);
    startLine(height + tag.number("BOTTOMMARGIN", imageMargin));
}

void HtmlPage::addLink(Node* node) {
    if (!styles.back().link) return;
    // A link that wraps becomes several labels, and each is given the same dictionary.
    node->setUserObject(styles.back().link);
    links.push_back(node);
}

void HtmlPage::startLine(int height) {
    // Has to come before x is reset, since x is the width of the line that endGroup centres.
    endGroup();
    x = 0;
    y -= height;
}

void HtmlPage::endGroup() {
    // In a line width of 600, text 200 wide moves to 200.
    if (styles.back().centered) line->setPositionX(float((lineWidth - x) / 2));
    auto next = Node::create();
    page->addChild(next);
    line = next;
}

}
