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

// A window on a larger container. The offset is the container's position: 0 at the start, negative further on.
// The finger drags and throws the content; beyond its ends it springs back.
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
    void setContentSize(const Size& size) override;    // of the container
    virtual void setDirection(Direction direction) { this->direction = direction; }
    Direction getDirection() const { return direction; }
    virtual void setDelegate(ScrollViewDelegate* delegate) { this->delegate = delegate; }
    ScrollViewDelegate* getDelegate() const { return delegate.get(); }

    // Code may set any offset; only dragging is held to the limits and springs back.
    virtual void setContentOffset(Point offset, bool animated = false);
    void setContentOffsetInDuration(Point offset, float seconds);    // a linear move, reported in every frame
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
    void onTouchEnded(Touch* touch, TouchEvent* event) override;    // without a touch when it was cancelled
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;

protected:
    virtual void didScroll();    // at every change of the offset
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
    Point reported;    // the offset that the last report was about
    double lastMoveTime = 0;
    Point earlierDistance;    // what the finger moved in the frame before the last one
    int finger = 0;
    bool byFinger = false;    // the finger, not code, has placed the content
    bool coasting = false;
};

}
