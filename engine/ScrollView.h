#pragma once

#include "engine/Layer.h"
#include "engine/WeakInterface.h"

namespace engine {

class ScrollView;

class ScrollViewDelegate {
public:
    virtual ~ScrollViewDelegate() = default;
    virtual void scrollViewDidScroll(ScrollView* view) {}
};

// A window onto a larger container. The offset is the container's position: 0 shows its lower left corner,
// and it is negative further right or up. A finger drags or flings the content, which springs back when it
// goes too far.
class ScrollView : public Layer {
public:
    enum class Direction { horizontal, vertical, both };

    static Ptr<ScrollView> create(const Size& viewSize, const Ptr<Node>& container = nullptr);
    bool initWithViewSize(const Size& viewSize, const Ptr<Node>& container = nullptr);
    ScrollView();

    Node* getContainer() const { return container; }
    void setContainer(const Ptr<Node>& container);
    Size getViewSize() const { return viewSize; }
    using Layer::setContentSize;
    void setContentSize(const Size& size) override;    // the container's size
    virtual void setDirection(Direction direction) { this->direction = direction; }
    Direction getDirection() const { return direction; }
    void setDelegate(ScrollViewDelegate* delegate) { this->delegate = delegate; }

    // Code may set any offset; only dragging is limited and springs back.
    void setContentOffset(Point offset);
    void setContentOffsetInDuration(Point offset, float seconds);    // at an even pace, reported every frame
    Point getContentOffset() const { return container->getPosition(); }
    Point minContainerOffset() const;    // view size - content size
    Point maxContainerOffset() const { return {}; }
    void stopScrolling();

    Point getScrollDistance() const { return scrollDistance; }    // by finger or coasting, in the last 1/60 s
    bool isDragging() const { return dragging; }                  // a finger is down on the content

    void visit() override;
    void onEnter() override;
    void onExit() override;
    void registerWithTouchDispatcher() override;    // priority 0, not swallowing
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;    // `touch` is null if it was cancelled
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;

protected:
    virtual void didScroll();    // called whenever the offset changes
    Point withinLimits(Point offset) const;
    void moveContainer(Point offset);
    void halt();    // ends an animated move and the coasting
    Rect viewRectInWorld() const;

    Ptr<Node> container;
    Size viewSize;
    Direction direction = Direction::both;
    WeakInterface<ScrollViewDelegate> delegate;
    Point scrollDistance;
    bool dragging = false, touchMoved = false;

private:
    void everyFrame();
    void report();
    void coast();
    void springBack();

    ActionHandle animation = noAction;
    Point reported;    // the offset last reported
    double lastMoveTime = 0;
    Point earlierDistance;    // how far the finger moved in the frame before the last
    int finger = 0;
    bool byFinger = false;    // a finger, not code, last moved the content
    bool coasting = false;
};

}
