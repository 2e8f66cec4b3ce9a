/*
 * Builds the pieces of a tutorial page, attaching each to the given parent and returning its node.
 * A speech sheet is stacked from the bottom up: lower edge, paper if it has a height, upper edge.
 * The arrow and the texts then go on top, with the texts placed downwards from the upper edge.
 */
#include "game/ui/Tutorial.h"

#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTBlackoutLayer.h"

namespace kirzo {

namespace {

constexpr float sheetMiddle = 319, edgeHeight = 23, topHeight = 47;
constexpr float textSize = 30, titleSize = 26;
constexpr float lineDrop = 33;    // from the sheet's edge to its first line, and from a title to the text

// For each SpeechLook: a part of its pictures' names, and the colour of its titles.
constexpr const char* names[] = {"tutorial", "new_system"};
// Indexed by the number of the SpeechLook, like `names`, so both must keep the enum's order.
constexpr Color3 titleColors[] = {{90, 175, 64}, {255, 120, 0}};

std::string pictureOf(const Speech& speech, const char* pattern) {
    return format(pattern, names[int(speech.look)]);
}

}

Node* addTutorialVeil(Node* parent, int z) {
    return add(parent, NodeUtil::createTouchBlockLayer(0), {}, lowerLeft, z);
}

ZTBlackoutLayer* addSpotlight(Node* parent, int width, float scale, Point place) {
    return add(parent, ZTBlackoutLayer::create(width, scale), place, lowerLeft);
}

Action beckonDown() {
    // 6 frames down, 8 back and 16 at rest make one second at 30 frames a second. Both moves have
    // the same length, so the hand doesn't drift.
    return forever(sequence(moveBy(6 / 30.0, {0, -20}), moveBy(8 / 30.0, {0, 20}), delay(16 / 30.0)));
}

Action beckonLeft() {
    return forever(sequence(moveBy(6 / 30.0, {-20, 0}), moveBy(8 / 30.0, {20, 0}), delay(15 / 30.0)));
}

Sprite* addHand(Node* parent, const std::string& picture, Point place, const Action& beckon) {
    Sprite* hand = addSprite(parent, picture, place);
    if (beckon) hand->runAction(beckon);
    return hand;
}

Node* addSpeech(Node* parent, const Speech& speech, const std::string& text, const std::string& title) {
    Node* sheet = add(parent, Node::create(), {});
    // With bottom 325 and height 38, the paper begins at 348 and the upper edge at 386.
    const float paper = speech.bottom + edgeHeight, top = paper + speech.height;
    addSprite(sheet, pictureOf(speech, "%s_info_bg_03.png"), {sheetMiddle, speech.bottom});
    // Without a height, `top` equals `paper` and the two edges meet directly.
    if (speech.height > 0) {
        // The three tiles join without overlap: 22 to 38, 38 to 600 and 600 to 616, which centres
        // them on `sheetMiddle`.
        addTile(sheet, pictureOf(speech, "tile_%s_info_bg_02_03.png"), {600, paper}, {16, speech.height});
        addTile(sheet, pictureOf(speech, "tile_%s_info_bg_02_02.png"), {38, paper}, {562, speech.height});
        addTile(sheet, pictureOf(speech, "tile_%s_info_bg_02_01.png"), {22, paper}, {16, speech.height});
    }
    addSprite(sheet, pictureOf(speech, "%s_info_bg_01.png"), {sheetMiddle, top + topHeight / 2});
    Sprite* arrow = addSprite(sheet, pictureOf(speech, "%s_info_bg_arrow_01.png"), speech.arrow);
    arrow->setScale(speech.arrowScale.x, speech.arrowScale.y);

    const bool isNews = speech.look == SpeechLook::newFeature;
    const std::string heading = title.empty() && isNews ? t00402 : title;
    // For a `top` of 386, the first line is at 400; a title takes that place and moves the text to
    // 367.
    float lineTop = top + topHeight - lineDrop;
    if (!heading.empty()) {
        addLabel(sheet, heading, titleSize, {320, lineTop}, upperCenter, titleColors[int(speech.look)]);
        lineTop -= lineDrop;
    }
    // A `textTop` other than 0 places the text regardless of the title.
    addLabel(sheet, text, textSize, {320, speech.textTop ? speech.textTop : lineTop}, upperCenter, darkText);
    return sheet;
}

}
