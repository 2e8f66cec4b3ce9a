/*
 * Brings paged content to rest on page borders, or draws a bar that follows unpaged content.
 * Scroll events and a timer both lead to snapWhenSlow, which hands slow content to scrollPage;
 * that starts the move and, shortly after its planned end, pageReached. tellPage then clears
 * isOnAdjust and informs the delegate. No snap starts while isOnAdjust is set, so a new touch
 * clears it too. Offsets fall as the page number rises: with pages of 320 points, page 2 lies at
 * -640.
 */
#include "game/ui/ZTTableView.h"

#include <algorithm>
#include <cmath>

namespace kirzo {

namespace {

constexpr float watchSeconds = 0.2f;
constexpr float snapSeconds = 0.15f;
constexpr float restSeconds = 0.1f;    // after a snap, before the page is reported
constexpr float slowStep = 10;         // points a frame: slower content goes to the nearest page
constexpr float slowestThrow = 50;     // points a frame, without inertia
constexpr float frameSeconds = 1 / 60.f;
constexpr double barFadeSeconds = 0.3;
constexpr float barMiddleHeight = 2;                       // of its picture, which is stretched
constexpr int barTop = 1, barMiddle = 2, barBottom = 3;    // tags

}

Ptr<ZTTableView> ZTTableView::create(TableViewDataSource* source, const Size& viewSize, bool paging) {
    auto table = make<ZTTableView>(paging);
    return table->initWithSource(source, viewSize) ? table : nullptr;
}

ZTTableView::ZTTableView(bool paging) : isPaging(paging) {
    // Scroll events alone can't show that the content has stopped, so a timer compares its offsets
    // as well.
    if (paging) schedule(Callback(this, &ZTTableView::watchPages), watchSeconds);
}

void ZTTableView::scrollViewDidScroll(ScrollView* view) {
    TableView::scrollViewDidScroll(view);
    if (isPaging) snapWhenSlow();
    else if (scrollBar) showScrollBar();    // created by the first touch
}

bool ZTTableView::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (!TableView::onTouchBegan(touch, event)) return false;
    isTouching = true;
    isOnAdjust = false;
    if (!isPaging) showScrollBar();
    return true;
}

void ZTTableView::onTouchEnded(Touch* touch, TouchEvent* event) {
    // Cleared before the base class acts, because snapWhenSlow and pageReached do nothing while it
    // is set.
    isTouching = false;
    Ptr<ZTTableView> keep(this);    // a tapped row may close the screen
    TableView::onTouchEnded(touch, event);
    // snapWhenSlow leaves content without inertia alone, so its snap starts here. scrollPage works
    // out its own duration then.
    if (noInertia) scrollPage(0, snapSeconds);
}

void ZTTableView::onExit() {
    isTouching = false;
    // The bar is a child of the table's parent, so it wouldn't leave together with the table.
    if (scrollBar) scrollBar->removeFromParent();
    TableView::onExit();
}

// ---- Pages

void ZTTableView::scrollPage(int pages, float duration) {
    // pageBorderNear divides by this length.
    if (pageLength() <= 0) return;
    const float lastStep = noInertia ? along(getScrollDistance()) : 0;
    const int from = int(along(getContentOffset()));
    // With pages of 320 points and an offset of -500, the nearest border is -640, and one page
    // further is -960.
    const int wanted = pageBorderNear(from, lastStep) - pages * pageLength();
    const int to =
        std::min(std::max(wanted, int(along(minContainerOffset()))), int(along(maxContainerOffset())));
    if (noInertia) {
        // Replaces the duration passed in. 220 points after a last step of 20 go at 50 a frame:
        // 4.4 frames, or about 0.07 seconds.
        const float speed = std::max(std::abs(lastStep), slowestThrow);
        duration = std::abs(from - to) / speed * frameSeconds;
    }
    // Set before the move, whose scroll events could otherwise start snaps of their own.
    isOnAdjust = true;
    lastCheckOffset = {-1, -1};    // it has yet to move, so it doesn't rest here
    setContentOffsetInDuration(isHorizontal() ? Point{float(to), 0} : Point{0, float(to)}, duration);
    endAction(arrival);    // of the last turn, or it would end this one
    arrival = runAction(sequence(delay(duration + restSeconds), call(this, &ZTTableView::pageReached)));
}

// From exactly halfway, it goes back towards the start. Without inertia, the finger's last step decides.
int ZTTableView::pageBorderNear(int offset, float lastStep) const {
    // The remainder keeps the offset's sign, so the first border is the one towards 0: -500 gives
    // -180 and -320. As 180 is more than half of 320, the border becomes -640. Without inertia, a
    // last step of 5 turns that into -320, while -5 keeps it.
    const int length = pageLength(), over = offset % length;
    int border = offset - over;
    if (-over > length / 2) border -= length;
    if (!noInertia) return border;
    if (lastStep >= 0 && border < offset) return border + length;
    if (lastStep < 0 && border > offset) return border - length;
    return border;
}

void ZTTableView::watchPages() {
    if (!pagingDelegate.get() || isTouching) return;
    // The same offset at two ticks in a row counts as rest.
    if (getContentOffset() == lastCheckOffset) tellPage();
    lastCheckOffset = getContentOffset();
    snapWhenSlow();
}

void ZTTableView::snapWhenSlow() {
    if (!pagingDelegate.get() || isTouching || isOnAdjust || noInertia || pageLength() <= 0) return;
    if (int(along(getContentOffset())) % pageLength() == 0) return;
    const Point step = getScrollDistance();
    if (std::abs(step.x) < slowStep && std::abs(step.y) < slowStep) scrollPage(0, snapSeconds);
}

// A touch doesn't end the arrival action, so this can run while a finger holds the content.
void ZTTableView::pageReached() {
    if (!isTouching) tellPage();
}

void ZTTableView::tellPage() {
    const Point offset = getContentOffset();
    if (pageLength() <= 0 || int(along(offset)) % pageLength() != 0) return;
    // Cleared even if the page was already reported, or no later snap could start.
    isOnAdjust = false;
    if (offset == lastPagedOffset) return;
    lastPagedOffset = offset;
    if (auto call = pagingDelegate.hold())
        call->onPagingEnded(this, -int(std::round(along(offset))) / pageLength());
}

// ---- Scroll bar

void ZTTableView::makeScrollBar() {
    auto bar = ZTSpriteCluster::create();
    bar->addChild(ZTSpriteCluster::create("scrollbar_01.png"), 0, barTop);
    bar->addChild(ZTSpriteCluster::create("scrollbar_02.png"), 0, barMiddle);
    bar->addChild(ZTSpriteCluster::create("scrollbar_03.png"), 0, barBottom);
    // As a sibling of the rows' table it doesn't scroll with them, but it needs a position in the
    // parent's coordinates.
    getParent()->addChild(bar, getZOrder());
    scrollBar = bar;
}

// Its length shows how much of the content is in view.
void ZTTableView::showScrollBar() {
    if (!getParent()) return;
    if (!scrollBar) makeScrollBar();
    Node *top = scrollBar->getChildByTag(barTop), *bottom = scrollBar->getChildByTag(barBottom);
    const float view = getViewSize().height, content = getContainer()->getContentSize().height;
    const float caps = top->getContentSize().height + bottom->getContentSize().height;
    // A view of 400 over content of 1600 gives a bar of 100. It is never shorter than its two
    // ends, so the middle can't become negative.
    const float length = content > 0 ? std::max(view / content * view, caps) : view;
    scrollBar->setVisible(length < view);
    if (length >= view) return;

    const float middle = length - caps;
    scrollBar->getChildByTag(barMiddle)->setScaleY(middle / barMiddleHeight);
    top->setPositionY((middle + top->getContentSize().height) / 2);
    bottom->setPositionY(-(middle + bottom->getContentSize().height) / 2);
    // 0 at the bottom of the content, 1 at its top. The content is taller than the view here, so
    // the divisor is positive; the clamp holds the bar in place when the content is pulled past
    // its ends.
    const float fromBottom = std::clamp(-getContentOffset().y / (content - view), 0.0f, 1.0f);
    scrollBar->setPosition(getPositionX() + getViewSize().width - top->getContentSize().width / 2,
                           getPositionY() + length / 2 + (view - length) * fromBottom);

    // A fade may still be running from the last rest.
    scrollBar->stopAction();
    scrollBar->setOpacity(255);
    lastScrollOffset = {-1, -1};
    schedule(Callback(this, &ZTTableView::hideScrollBarAtRest), watchSeconds);
}

// Needs two ticks with the same height and no drag. The timer then ends until showScrollBar starts
// it again.
void ZTTableView::hideScrollBarAtRest() {
    const bool rests = getContentOffset().y == lastScrollOffset.y && !isDragging();
    lastScrollOffset = getContentOffset();
    if (!rests) return;
    unschedule(Callback(this, &ZTTableView::hideScrollBarAtRest));
    if (scrollBar) scrollBar->runAction(fadeOut(barFadeSeconds));
}

}
