/*
 * Shows a laid out page and turns taps on its links into callbacks. HtmlPage fills the page and
 * lists the links, and onTouchBegan() looks for one under the finger and presses it. Until
 * release() the link has another colour and pressedLink blocks further touches, so every way out
 * of a touch must go through release().
 */
#include "game/ui/ZTParaHtmlLayer.h"

#include "game/ui/Anchors.h"
#include "game/ui/HtmlPage.h"
#include "game/ui/NodeUtil.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr Color3 pressedText{255, 0, 0}, pressedPicture{127, 127, 127};
constexpr float tapRadius = 50;    // a finger that goes farther scrolls

}

Ptr<ZTParaHtmlLayer> ZTParaHtmlLayer::create(const std::string& markup, int lineWidth, const Callback& onLink,
                                             int fontSize) {
    auto layer = make<ZTParaHtmlLayer>();
    auto page = Layer::create();
    layer->addChild(page);
    HtmlPage content(page, lineWidth, fontSize);
    content.layOut(markup);
    // Lifts the page's origin to the layer's upper edge.
    page->setPosition(0, float(content.height()));
    layer->setAnchorIgnored(false);
    layer->setAnchorPoint(lowerLeft);
    layer->setContentSize(float(lineWidth), float(content.height()));
    layer->textWidth = content.width();
    layer->links = content.links;
    layer->onLink = onLink;
    layer->setTouchEnabled(true);
    return layer;
}

void ZTParaHtmlLayer::registerWithTouchDispatcher() {
    TouchDispatcher::shared().add(this, secondPriority, false);
}

bool ZTParaHtmlLayer::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (!TouchDispatcher::shared().canPress(touch, this)) return false;
    const Node* view = this;
    // Climbs to the third ancestor, the scroll view of a table's cell, or to null if the tree ends
    // earlier.
    for (int generation = 0; generation < 3 && view; ++generation) view = view->getParent();
    const Point point = touch->getLocation();
    if (pressedLink || !view || !NodeUtil::getNodeRect(view).contains(point)) return false;
    for (const WeakPtr<Node>& link : links) {
        // Links are held weakly, so one that no longer exists is passed over.
        if (!link || !NodeUtil::getNodeRect(link).contains(point)) continue;
        press(link);
        return true;
    }
    return false;
}

void ZTParaHtmlLayer::onTouchMoved(Touch* touch, TouchEvent* event) {
    const Point way = touch->getLocation() - touch->getStartLocation();
    // A way of 30 across and 40 up is exactly 50 and still a tap. Once released, the link isn't
    // pressed again when the finger comes back.
    if (std::hypot(way.x, way.y) > tapRadius) release();
}

// Releases the link first, as the callback may close the page.
void ZTParaHtmlLayer::onTouchEnded(Touch* touch, TouchEvent* event) {
    // The local pointer holds the link while the callback runs.
    if (Ptr<Node> link = release()) onLink(link);
}

void ZTParaHtmlLayer::onTouchCancelled(Touch* touch, TouchEvent* event) { release(); }

// From now on, the end of a touch isn't reported.
void ZTParaHtmlLayer::onExit() {
    release();
    Layer::onExit();
}

void ZTParaHtmlLayer::press(Node* link) {
    pressedLink = link;
    // Pressing a second link without release() would overwrite the first one's colour, which could
    // then not be restored.
    savedColor = link->tint()->getColor();
    link->tint()->setColor(dynamic_cast<Label*>(link) ? pressedText : pressedPicture);
}

Ptr<Node> ZTParaHtmlLayer::release() {
    // Does nothing and returns null when no link is pressed, so it may be called at any time.
    Ptr<Node> link = pressedLink.get();
    if (link) link->tint()->setColor(savedColor);
    pressedLink = nullptr;
    return link;
}

}
