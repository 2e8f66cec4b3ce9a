/*
 * Shows the banners of one lottery as pages of a horizontal table, with User's banner list as the
 * data and a cache of sprites beside it. showKind must fill the cache before it reloads the table,
 * because the cells index the cache directly. Arrows and a repeating timer turn the pages, and
 * each scroll updates the arrows. The layer takes touches itself and opens the link of the page
 * that is nearest.
 */
#include "game/screens/gacha/GachaBanners.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/gacha/GachaKinds.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

#include <cmath>

namespace kirzo {

namespace {

constexpr int touchPriority = -1;    // ahead of the table, which would scroll
constexpr Size bannerSize{484, 260}, pictureSize{472, 256};
constexpr float scrollTime = 0.15f;
constexpr double bannerTime = 5;

// Lotteries count from 1 but their lists from 0, so lottery 1 reads list 0.
const std::vector<GachaBannerInfo>& bannersOf(int kind) {
    return User::getInstance()->getGachaBannerInfo(kind - 1);
}

Ptr<Sprite> fetchPicture(const std::string& url) {
    auto picture = Sprite::create();
    NodeUtil::setImageFromURL(picture, url, pictureSize.width, pictureSize.height, false);
    return picture;
}

}

GachaBanners::GachaBanners() {
    const float bottom = lift();
    addSprite(this, "gc_banner_bg_03.png", {320, bottom + 602});
    addSprite(this, "gc_banner_bg_02.png", {320, bottom + 726})->setScaleY(57);
    addSprite(this, "gc_banner_bg_01.png", {320, bottom + 850});

    bannerTable = ZTTableView::create(this, bannerSize, true);
    bannerTable->setDirection(ScrollView::Direction::horizontal);
    bannerTable->setDelegate(this);
    bannerTable->setPosition(78, bottom + 592);
    addChild(bannerTable);

    rightArrow = addButton(this, "btn_scroll_right_s_01.png", {600, bottom + 724},
                           {this, &GachaBanners::bannerScrollRight});
    leftArrow = addButton(this, "btn_scroll_left_s_01.png", {40, bottom + 724},
                          {this, &GachaBanners::bannerScrollLeft});
    eventMark = addSprite(this, "ico_event_02.png", {523, bottom + 620}, center, 1);
    eventMark->runAction(pulse());

    setTouchEnabled(true);
    // The timer runs on its own: turning a page with an arrow doesn't restart the five seconds.
    runAction(forever(sequence(delay(bannerTime), call(this, &GachaBanners::updateBanner))));
}

void GachaBanners::showKind(int kind) {
    eventMark->setVisible(getGacha(kind).newflg == 1);
    // Compared before the member is overwritten. A repeated call for the same lottery keeps the
    // table and slides back to the first page; a new one reloads it and jumps there.
    const bool isNew = this->kind != kind;
    this->kind = kind;
    if (isNew) {
        // All at once, or a picture would pop up on a page that has already slid in.
        auto& pages = pictures[kind];
        // Starts behind the pictures already cached, so coming back to a lottery fetches nothing
        // again.
        for (size_t page = pages.size(); page < bannersOf(kind).size(); ++page)
            pages.push_back(fetchPicture(bannersOf(kind)[page].imageUrl));
        bannerTable->reloadData();
    }
    bannerTable->scrollPage(-int(UserGacha::gachaKinds), isNew ? 0 : scrollTime);
    updateArrows();
}

// ---- Pages

void GachaBanners::scrollViewDidScroll(ScrollView* table) { updateArrows(); }

int GachaBanners::getPage() const {
    // The offset becomes negative as the pages move left. At -700, 700 / 484 = 1.45 gives page 1;
    // at -730, 1.51 gives page 2.
    return int(std::round(-bannerTable->getContentOffset().x / bannerSize.width));
}

void GachaBanners::updateArrows() {
    // An empty list makes last -1, which hides the right arrow; the left one needs a page above 0.
    const int page = getPage(), last = numberOfCellsInTableView(nullptr) - 1;
    rightArrow->setVisible(last >= 0 && (page == 0 || page < last));
    leftArrow->setVisible(page > 0);
}

void GachaBanners::bannerScrollLeft() {
    if (getPage() > 0) bannerTable->scrollPage(-1, scrollTime);
}

void GachaBanners::bannerScrollRight() {
    if (getPage() + 1 < numberOfCellsInTableView(nullptr)) bannerTable->scrollPage(1, scrollTime);
}

void GachaBanners::updateBanner() {
    const int count = numberOfCellsInTableView(nullptr);
    // Goes on by one page, or from the last back to the first. With three pages, the last asks for
    // -3, although two steps are enough. A single page stays still.
    if (count > 1) bannerTable->scrollPage(getPage() + 1 < count ? 1 : -count, scrollTime);
}

// ---- The pictures

Size GachaBanners::cellSizeForTable(TableView* table) { return bannerSize; }

int GachaBanners::numberOfCellsInTableView(TableView* table) { return int(bannersOf(kind).size()); }

Ptr<TableViewCell> GachaBanners::tableCellAtIndex(TableView* table, int index) {
    const std::string& url = bannersOf(kind)[index].imageUrl;
    // A reference, so that a picture fetched again below also replaces the one in the cache.
    Ptr<Sprite>& picture = pictures[kind][index];
    // A sprite that shows something while the texture cache has nothing under its address holds a
    // substitute. One that is still loading has no picture yet and is left alone.
    const bool showsError = picture->hasPicture() && !TextureCache::shared().find(url);
    if (showsError) picture = fetchPicture(url);    // the network may be back
    auto cell = TableViewCell::create();
    add(cell, picture, {242, 134});
    return cell;
}

// ---- Touches

void GachaBanners::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, touchPriority, true); }

bool GachaBanners::onTouchBegan(Touch* touch, TouchEvent* event) {
    // The position decides just whether a page opens. The touch is claimed in either case.
    if (NodeUtil::getNodeRect(bannerTable).contains(touch->getLocation()) &&
        TouchDispatcher::shared().canPress(touch, this))
        pushBanner();
    return true;
}

void GachaBanners::pushBanner() {
    const auto& banners = bannersOf(kind);
    const int page = getPage();
    // Also covers an empty list, where page 0 is already past the end.
    if (page >= int(banners.size())) return;
    playSoundEffect(buttonSound);
    const std::string& link = banners[page].linkUrl;
    // A link of one character counts as none: the sound plays, but nothing opens.
    if (link.size() > 1) KirzoGKBUtil::showWebView(link);
}

}
