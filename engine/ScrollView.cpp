/*
 * Shows a container node through a clipped window and moves it by finger, by coasting or by an
 * animation. Dragging measures a speed for each frame; when the finger lifts, everyFrame() goes on
 * moving the content with it, slowing down, until springBack() returns it to its limits. Offsets
 * set by code skip those limits. Each way of moving ends in report(), which calls didScroll() when
 * the offset differs from the last one reported.
 */
#include "engine/ScrollView.h"

#include "engine/Director.h"
#include "engine/Renderer.h"
#include "engine/TouchDispatcher.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float tremble = 10;              // points that a finger may move and still count as a tap
constexpr float coastingKept = 0.95f;      // share of the speed left after each frame
constexpr float brakingKept = 0.5f;        // the same beyond the ends of the content
constexpr float slowestCoasting = 0.5f;    // points a frame
constexpr float dragBeyondEnds = 0.5f;     // points that the content moves for each point of the finger
constexpr float animationSeconds = 0.15f;
// Lifting a finger that has rested doesn't fling the content. A little speed is kept: it tells pages which
// way to turn.
constexpr double restingSeconds = 0.1;
constexpr float restingKept = 0.01f;

float length(Point way) { return std::hypot(way.x, way.y); }
}

Ptr<ScrollView> ScrollView::create(const Size& viewSize, const Ptr<Node>& container) {
    Ptr<ScrollView> view = make<ScrollView>();
    return view->initWithViewSize(viewSize, container) ? view : nullptr;
}

ScrollView::ScrollView() {
    setAnchorPoint(0, 0);
    setTouchEnabled(true);
    // The other methods use the container without a null test, so there is one from the start.
    setContainer(Node::create());
}

bool ScrollView::initWithViewSize(const Size& viewSize, const Ptr<Node>& container) {
    this->viewSize = viewSize;
    if (container) setContainer(container);
    else setContentSize(viewSize);
    return true;
}

void ScrollView::setContainer(const Ptr<Node>& container) {
    if (this->container) this->container->removeFromParentAndCleanup(true);
    this->container = container;
    if (!container->isAnchorIgnored()) container->setAnchorPoint(0, 0);
    // Setting both together keeps the new container's start from being reported as scrolling.
    container->setPosition(reported = Point{});
    setContentSize(container->getContentSize());
    addChild(container);
}

void ScrollView::setContentSize(const Size& size) {
    Layer::setContentSize(size);
    container->setContentSize(size);
}

Point ScrollView::minContainerOffset() const {
    const Size content = container->getContentSize();
    return {viewSize.width - content.width, viewSize.height - content.height};
}

// Content shorter than the view stays at its start: on the left, and at the top.
Point ScrollView::withinLimits(Point offset) const {
    // For a view 300 high, content of 1000 may lie from -700 to 0. Content of 200 gives a least.y
    // of 100 and is held at 100, its top at the view's top; sideways the same sizes give 0. The
    // min and max also keep clamp()'s lower bound from exceeding its upper one. An axis that
    // doesn't scroll is left as it is.
    const Point least = minContainerOffset();
    if (direction != Direction::vertical) offset.x = std::clamp(offset.x, std::min(least.x, 0.f), 0.f);
    if (direction != Direction::horizontal) offset.y = std::clamp(offset.y, least.y, std::max(least.y, 0.f));
    return offset;
}

// ---- Moved by code

void ScrollView::setContentOffset(Point offset) { setContentOffsetInDuration(offset, 0); }

void ScrollView::setContentOffsetInDuration(Point offset, float seconds) {
    stopScrolling();
    if (seconds > 0) animation = container->runAction(moveTo(seconds, offset));
    else moveContainer(offset);
}

// Unlike halt(), this also forgets the finger: if it is still down and lifts without moving again,
// the content neither coasts nor springs back from where code has put it.
void ScrollView::stopScrolling() {
    halt();
    byFinger = false;
}

void ScrollView::halt() {
    container->endAction(animation);
    coasting = false;
    scrollDistance = earlierDistance = {};
}

void ScrollView::moveContainer(Point offset) {
    container->setPosition(offset);
    report();
}

void ScrollView::report() {
    if (getContentOffset() == reported) return;
    // Stored before the call, so that a delegate that moves the content again is compared with the
    // new offset.
    reported = getContentOffset();
    didScroll();
}

void ScrollView::didScroll() {
    if (auto call = delegate.hold()) call->scrollViewDidScroll(this);
}

void ScrollView::everyFrame() {
    if (coasting) coast();
    report();    // what an action has moved
}

// ---- Moved by the finger

void ScrollView::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, 0, false); }

bool ScrollView::onTouchBegan(Touch* touch, TouchEvent* event) {
    if (dragging && touch->getId() != finger) return false;
    if (!viewRectInWorld().contains(touch->getLocation())) return false;
    // Leaves `byFinger` set, so content caught while it springs back does so again after the
    // finger lifts.
    halt();
    finger = touch->getId();
    dragging = true;
    touchMoved = false;
    return true;
}

void ScrollView::onTouchMoved(Touch* touch, TouchEvent* event) {
    if (!dragging) return;
    const Point way = touch->getLocation() - touch->getStartLocation();
    // A finger that has moved by (6, 7), about 9.2 points, still counts as a tap. Once past the
    // limit, small moves count too.
    if (!touchMoved && length(way) < tremble) return;
    touchMoved = byFinger = true;
    const double now = Director::shared().getTime(), last = std::exchange(lastMoveTime, now);
    if (last != now) {    // a new frame; moves within the same one add up
        earlierDistance = now - last > restingSeconds ? Point{} : scrollDistance;
        scrollDistance = {};
    }

    // Both points are converted, so the step is right in a view that is scaled or rotated.
    Point step = convertToNodeSpace(touch->getLocation()) - convertToNodeSpace(touch->getPreviousLocation());
    if (direction == Direction::vertical) step.x = 0;
    if (direction == Direction::horizontal) step.y = 0;
    // Each axis is tested on its own. From x = -4, a step of 10 would reach 6, beyond the end at
    // 0, so the whole step is halved and x becomes 1.
    const Point from = getContentOffset(), to = from + step, held = withinLimits(to);
    if (to.x != held.x) step.x *= dragBeyondEnds;
    if (to.y != held.y) step.y *= dragBeyondEnds;
    // A speed rather than a distance, so that a long frame doesn't look like a fast finger.
    scrollDistance = scrollDistance + step * float(1 / Director::shared().getFrameLength());
    // Comes last, so that a delegate that stops the scrolling also clears the speed just measured.
    moveContainer(from + step);
}

void ScrollView::onTouchEnded(Touch* touch, TouchEvent* event) {
    if (!dragging) return;
    dragging = touchMoved = false;
    const double sinceMove = Director::shared().getTime() - lastMoveTime;
    // After a rest, a speed of 20 becomes 0.2: coast() moves the content that little once, then
    // calls springBack().
    if (!touch) scrollDistance = {};
    else if (sinceMove > restingSeconds) scrollDistance = scrollDistance * restingKept;
    else if (sinceMove == 0 && length(earlierDistance) > length(scrollDistance))
        scrollDistance = earlierDistance;    // the finger lifted early in this frame, so it hardly moved
    // Set even when the speed is zero, as after a cancelled touch, because coast() is what leads
    // to springBack().
    coasting = byFinger;
}

void ScrollView::onTouchCancelled(Touch* touch, TouchEvent* event) { onTouchEnded(nullptr, event); }

void ScrollView::coast() {
    const Point from = getContentOffset();
    const Point next = from + scrollDistance;
    moveContainer(next);
    if (!coasting) return;    // didScroll() has stopped it
    // Within the limits, a speed of 20 takes 72 frames to fall below 0.5; beyond them, 6.
    scrollDistance = scrollDistance * (next == withinLimits(next) ? coastingKept : brakingKept);
    if (std::max(std::abs(scrollDistance.x), std::abs(scrollDistance.y)) < slowestCoasting) springBack();
}

void ScrollView::springBack() {
    halt();
    const Point rest = withinLimits(getContentOffset());
    if (rest != getContentOffset()) animation = container->runAction(moveTo(animationSeconds, rest));
}

// ---- On the screen

void ScrollView::onEnter() {
    Layer::onEnter();
    schedule(Callback(this, &ScrollView::everyFrame));
}

void ScrollView::onExit() {
    // If `dragging` stayed true, onTouchBegan() would refuse other fingers after the view returns.
    // The qualified call bypasses overrides.
    ScrollView::onTouchEnded(nullptr, nullptr);
    Layer::onExit();
}

Rect ScrollView::viewRectInWorld() const {
    const Transform world = toWorld();
    // Two opposite corners; after a negative scale they change sides, which min and abs put right.
    const Point a = world.apply({0, 0}), b = world.apply({viewSize.width, viewSize.height});
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

void ScrollView::visit() {
    // Returns before pushClip(), as each push needs its pop.
    if (!isVisible()) return;
    Renderer::shared().pushClip(Director::shared().toPixels(viewRectInWorld()));
    Layer::visit();
    Renderer::shared().popClip();
}

}
