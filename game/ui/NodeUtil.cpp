/*
 * Small helpers that screens call one by one, for touches, nodes, counters and pictures. Two of
 * them go on working after they return: a count runs as an action on its number layer, and a
 * picture from a URL may arrive later. Picture requests share a flag and a waiting list: until
 * setFinishingPreparationForBinaryLoad() is called, those that need a download are only queued.
 */
#include "game/ui/NodeUtil.h"

#include "game/phone/Display.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"

#include <algorithm>
#include <cmath>

namespace kirzo {

namespace {

constexpr int countUpSteps = 30;

class TouchBlockLayer : public Layer {
public:
    explicit TouchBlockLayer(int priority) : priority(priority) { setTouchEnabled(true); }
    // Registered as swallowing, and onTouchBegan() claims each touch, so nothing with a later
    // priority gets it.
    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, priority, true); }
    bool onTouchBegan(Touch* touch, TouchEvent* event) override { return true; }

private:
    int priority;
};

// Lives as long as its action on the layer.
class CountUpManager : public Ref {
public:
    CountUpManager(ZTNumberLayer* layer, int from, int to) : layer(layer), from(from), to(to) {}

    void start(float seconds) {
        const Callback step(this, &CountUpManager::countUp);
        // The Ptr in call() lets the action own this manager. The manager holds only a handle and
        // a weak pointer in return, so the two don't keep each other alive.
        action =
            layer->runAction(forever(sequence(delay(seconds / countUpSteps), call(step, Ptr<Ref>(this)))));
    }

private:
    // Every step changes the number, even if it is too small for 30 steps.
    void countUp() {
        ++step;
        // From 0 to 100, step 1 gives 3 and step 30 exactly 100. From 0 to 5, step 1 gives 0,
        // which is already shown, so it becomes 1; the count then goes up by one each step and
        // ends after five. The product is taken in 64 bits, because the difference of two ints
        // times 30 can overflow an int.
        int64_t next = from + int64_t(step) * (int64_t(to) - from) / countUpSteps;
        const int64_t shown = layer->getNum();
        if (from < to && shown >= next) next = shown + 1;
        if (from > to && shown <= next) next = shown - 1;
        // If the layer already shows a number beyond the target, the lines above would lead
        // further away; this brings it to the target, and the count ends.
        next = std::clamp<int64_t>(next, std::min(from, to), std::max(from, to));
        layer->setNum(int(next));
        // Has to stay last, since ending the action can release the last reference to this
        // manager.
        if (next == to) layer->endAction(action);
    }

    WeakPtr<ZTNumberLayer> layer;
    int from, to, step = 0;
    ActionHandle action = noAction;
};

// A picture on its way into a sprite, which it keeps alive until then.
class UrlPicture : public Ref {
public:
    UrlPicture(const Ptr<Sprite>& sprite, const std::string& url, const Size& box, bool isProfile)
        : sprite(sprite), url(url), box(box), isProfile(isProfile) {}

    // The downloadPicture pointer starts as null, so it must be set before the first download.
    void download() {
        NodeUtil::downloadPicture(url, {this, &UrlPicture::onImageGetComplete},
                                  {this, &UrlPicture::onImageGetError});
    }
    void show(Texture* texture) {
        sprite->setFrame(SpriteFrame::whole(texture));
        fitIntoBox();
    }
    void showPlaceholder() {
        sprite->setPicture(isProfile ? "list_rank_ico_profile_non_01.png" : "ico_error_01.png");
        fitIntoBox();
    }

private:
    void onImageGetComplete(Texture* texture) {
        if (texture) show(texture);
        else showPlaceholder();
    }
    void onImageGetError() { showPlaceholder(); }

    // Photos fill the box. Other pictures are never enlarged, and smaller ones are centred in it.
    void fitIntoBox() {
        const Size size = sprite->getContentSize();
        // An empty picture would make the divisions below divide by zero.
        if (size.width <= 0 || size.height <= 0) return;
        float x = box.width / size.width, y = box.height / size.height;
        // Each axis has its own factor, so proportions can change. A picture of 200 x 50 in a box
        // of 100 x 100 gets 0.5 and 1, and is shown as 100 x 50.
        if (!isProfile) x = std::min(x, 1.0f), y = std::min(y, 1.0f);
        sprite->setScale(x, y);
        if (isProfile) return;
        // Half of the free room, away from the edge that the anchor is on. With 50 points free, an
        // anchor of 0 moves the picture by 25 and an anchor of 1 by -25; at 0.5 it is centred
        // already.
        auto shift = [](float anchor, float room) {
            return anchor < 0.5f ? room / 2 : anchor > 0.5f ? -room / 2 : 0;
        };
        const Point anchor = sprite->getAnchorPoint();
        sprite->setPosition(sprite->getPosition() + Point{shift(anchor.x, box.width - size.width * x),
                                                          shift(anchor.y, box.height - size.height * y)});
    }

    Ptr<Sprite> sprite;
    std::string url;
    Size box;
    bool isProfile;
};

// The phone still has the pictures that the texture cache has dropped. Null before the first download.
Ptr<Texture> findDownloaded(const std::string& url) {
    // What is found on the phone is put into the cache below, so the next request can end here. A
    // failure isn't remembered, so the phone is asked again next time.
    if (Texture* known = TextureCache::shared().find(url)) return known;
    const auto load = [url] { return androidLoadProfileImage(url); };
    Ptr<Texture> texture = Texture::createFromData(load(), load);
    if (texture) TextureCache::shared().put(url, texture);
    return texture;
}

// Pictures asked for before the title screen was ready.
bool isFinishingPreparationForBinaryLoad = false;
// Made on first use and never destroyed, so the order in which statics end at exit doesn't matter.
std::vector<Ptr<UrlPicture>>& waitingPictures() {
    static auto* pictures = new std::vector<Ptr<UrlPicture>>;
    return *pictures;
}

}

Ptr<SpriteFrame> NodeUtil::getSpriteFrameInstance(const std::string& name, const Rect& rect) {
    const Ptr<SpriteFrame> whole = findPicture(name);
    if (!whole) return nullptr;
    const Rect &part = whole->part, &page = whole->page;
    // `part` is the area of the picture that is on the texture page, in points, and `page` is its
    // place there. With part {10, 10, 80, 80}, page {200, 300, 160, 160} and rect {20, 0, 50, 50},
    // there are 2 pixels per point; the cut gets part {0, 10, 50, 40} and page {220, 300, 100,
    // 80}.
    const float left = std::max(rect.x, part.x), right = std::min(rect.maxX(), part.maxX());
    const float top = std::max(rect.y, part.y), bottom = std::min(rect.maxY(), part.maxY());
    const float pixels = page.width / part.width;    // pixels per point
    auto cut = make<SpriteFrame>(*whole);
    cut->size = {rect.width, rect.height};
    cut->part = {left - rect.x, top - rect.y, right - left, bottom - top};
    cut->page = {page.x + (left - part.x) * pixels, page.y + (top - part.y) * pixels,
                 cut->part.width * pixels, cut->part.height * pixels};
    cut->loose = false;
    return cut;
}

// ---- Touches

Ptr<Layer> NodeUtil::createTouchBlockLayer(uint8_t opacity, int priority) {
    auto layer = make<TouchBlockLayer>(priority);
    if (opacity == 0) return layer;
    auto veil = Sprite::create();
    const float margin = float(displayHorizontalMargin);
    // Reaches over the margins on both sides, from -margin to 640 + margin.
    veil->setTextureRect({0, 0, 640 + 2 * margin, float(winHeight)});
    veil->setColor(black);
    veil->setOpacity(opacity);
    add(layer.get(), veil, {-margin, 0}, lowerLeft);
    return layer;
}

Ptr<Menu> NodeUtil::createDisplayAllCoverBtn(bool topPriority, const Callback& callback) {
    Ptr<Menu> menu = topPriority ? Ptr<Menu>(TopPriorityMenu::create()) : Menu::create();
    // Both sprites are empty, so the button can't be seen; its tap area comes only from the size
    // set below.
    auto item = ZTMenuItemSprite::create(Sprite::create(), Sprite::create(), callback);
    item->setContentSize(640, float(winHeight));
    add(menu.get(), item, {0, 0}, lowerLeft);
    return menu;
}

// ---- Nodes

Rect NodeUtil::getNodeRect(const Node* node) {
    auto* view = dynamic_cast<const ScrollView*>(node);
    const Size size = view ? view->getViewSize() : node->getContentSize();
    // Two opposite corners are enough for a node that is upright or turned by right angles. min
    // and abs put them in order if it is mirrored.
    const Point a = node->convertToWorldSpace({0, 0}),
                b = node->convertToWorldSpace({size.width, size.height});
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

void NodeUtil::stopParticleSystem(Particles* particles, float stopDelay, float removeDelay) {
    // The second delay counts from the stop: with 2 and 3, the node is removed after 5 seconds, so
    // particles already in the air have 3 seconds to end.
    particles->runAction(sequence(delay(stopDelay), call(particles, &Particles::stopSystem),
                                  delay(removeDelay), removeSelf()));
}

void NodeUtil::setTextureRectForSelectStatus(Sprite* sprite, SelectStatus status) {
    if (!sprite) return;
    // The sprite must already show a single column, as its present size is taken for the cell.
    // With cells of 100 x 40, `disabled` begins at x = 300.
    const Size cell = sprite->getContentSize();
    sprite->setTextureRect({int(status) * cell.width, 0, cell.width, cell.height});
}

void NodeUtil::countUpZTNumberLayer(ZTNumberLayer* layer, int from, int to, float seconds) {
    layer->endAllActions();    // an earlier count would still end at its own number
    // The action keeps the manager alive. If both numbers are equal, the layer isn't set and keeps
    // what it shows.
    if (from != to) make<CountUpManager>(layer, from, to)->start(seconds);
}

void NodeUtil::setExpGauge(Sprite* gauge, Label* label, int percent, int fullWidth) {
    const Size size = gauge->getContentSize();
    // The content size is only the last resort, since this method itself changes it with the
    // gauge.
    if (fullWidth == 0) fullWidth = int(gauge->getFrame() ? gauge->getFrame()->size.width : size.width);
    // In whole points: 33 percent of 204 gives 67. Only the bar is held to 0 to 100; the label
    // shows the percentage as it was passed.
    gauge->setTextureRect({0, 0, float(std::clamp(percent, 0, 100) * fullWidth / 100), size.height});
    label->setString(format(t00011, percent));
}

void NodeUtil::expandGemButton(ZTMenuItemSprite* item) { expandButton(item, {622, belowTop(62)}); }

void NodeUtil::expandButton(ZTMenuItemSprite* item, Point right) {
    constexpr float width = 232, height = 76;
    item->setAnchorPoint(centerRight);
    item->setPosition(right);
    item->setContentSize(width, height);
    for (Node* image : {item->getNormalImage(), item->getSelectedImage(), item->getDisabledImage()}) {
        if (!image) continue;
        // The area grows to the left while the pictures stay at its right end: with `right` at x =
        // 622, it begins at 390.
        image->setAnchorPoint(lowerRight);
        image->setPosition(width, 0);
    }
}

// ---- Pictures from the net

void NodeUtil::setImageFromURL(const Ptr<Sprite>& sprite, const std::string& url, float width, float height,
                               bool isProfile) {
    sprite->setContentSize(width, height);
    auto picture = make<UrlPicture>(sprite, url, Size{width, height}, isProfile);
    if (const Ptr<Texture> kept = findDownloaded(url)) return picture->show(kept);
    // Only photos get a placeholder at once. Other pictures are moved by fitIntoBox() from where
    // they stand, so showing two in turn would move the sprite twice.
    if (isProfile) picture->showPlaceholder();
    if (url.empty()) return;    // there is no photo
    if (isFinishingPreparationForBinaryLoad) picture->download();
    else waitingPictures().push_back(picture);
}

void NodeUtil::setFinishingPreparationForBinaryLoad() {
    isFinishingPreparationForBinaryLoad = true;
    // The flag is already set and the list emptied before the loop, so a request made meanwhile
    // downloads directly, and a second call finds nothing to repeat.
    for (const Ptr<UrlPicture>& picture : std::exchange(waitingPictures(), {})) picture->download();
}

}
