#pragma once

#include "game/Engine.h"

#include <map>

namespace kirzo {

// The name of a tag in capitals, and its attributes.
struct HtmlTag {
    explicit HtmlTag(const std::string& text);    // what is between < and >

    std::string name;    // starts with "/" in a closing tag
    std::map<std::string, std::string> attributes;

    bool has(const std::string& attribute) const { return attributes.count(attribute); }
    std::string text(const std::string& attribute) const;
    int number(const std::string& attribute, int missing) const;
    Color3 color(Color3 missing) const;
};

// Lays out a text with tags, from the top of `page` downwards.
class HtmlPage {
public:
    HtmlPage(Node* page, int lineWidth, int fontSize);
    void layOut(const std::string& source);
    int height() const;
    int width() const { return widest; }    // of the longest line of text
    std::vector<WeakPtr<Node>> links;       // labels and pictures, in the order of the text

private:
    struct Style {
        std::string tag;    // the tag that opened this style
        int size;
        Color3 color;
        bool centered = false;
        Ptr<Dictionary> link;
    };

    void addText(const std::string& text);
    std::string fittingPart(const std::string& text) const;
    void addTag(const HtmlTag& tag);
    void openStyle(const HtmlTag& tag);
    void closeStyle(const std::string& tag);
    void addRule(const HtmlTag& tag);
    void addImage(const HtmlTag& tag);
    void addLink(Node* node);
    void startLine(int height);
    void endGroup();

    Node* page;
    Node* line;    // its children are centred together
    int lineWidth, x = 0, y = 0, widest = 0;
    std::vector<Style> styles;
};

}
