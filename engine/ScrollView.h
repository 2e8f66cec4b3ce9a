#pragma once

#include "engine/Layer.h"

namespace engine {

class ScrollView;

class ScrollViewDelegate {
public:
    virtual ~ScrollViewDelegate() = default;
    virtual void scrollViewDidScroll(ScrollView* view) {}
    virtual void scrollViewDidZoom(ScrollView* view) {}
};

// A window on a larger container. The offset is the container's position: 0 at the start, negative further on.
class ScrollView : public Layer {
public:
    enum class Direction { horizontal, vertical, both };

    static Ptr<ScrollView> create(const Size& viewSize, const Ptr<Node>& container = nullptr);
    bool initWithViewSize(const Size& viewSize, const Ptr<Node>& container = nullptr);

    Node* getContainer() const { return container; }
    void setContainer(const Ptr<Node>& container);
    void setViewSize(const Size& size) { viewSize = size; }
    Size getViewSize() const { return viewSize; }
    void setContentSize(const Size& size) override;    // of the container
    virtual void setDirection(Direction direction) { this->direction = direction; }
    Direction getDirection() const { return direction; }
    void setBounceable(bool bounces) { this->bounces = bounces; }
    void setClipsToBounds(bool clips) { this->clips = clips; }
    virtual void setDelegate(ScrollViewDelegate* delegate) { this->delegate = delegate; }
    ScrollViewDelegate* getDelegate() const { return delegate; }

    // Code may set any offset; only dragging is held to the limits and springs back.
    virtual void setContentOffset(Point offset, bool animated = false);
    void setContentOffsetInDuration(Point offset, float seconds);    // a linear move, reported in every frame
    Point getContentOffset() const;
    Point minContainerOffset() const;    // view size - content size
    Point maxContainerOffset() const { return {}; }
    void stopScrolling();

    // What the last finger or coasting step moved; 0 ends the coasting.
    void setScrollDistance(Point distance) { scrollDistance = distance; }
    Point getScrollDistance() const { return scrollDistance; }
    bool isDragging() const { return dragging; }
    void setDragging(bool dragging) { this->dragging = dragging; }
    bool isTouchMoved() const { return touchMoved; }

    void visit() override;
    void onExit() override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;

protected:
    virtual void didScroll();
    void coast();
    void springBack();
    Rect viewRectInWorld() const;

    Ptr<Node> container;
    Size viewSize;
    Direction direction = Direction::both;
    ScrollViewDelegate* delegate = nullptr;
    Point scrollDistance, touchPoint, reported;
    ActionHandle animation = noAction;
    bool dragging = false, touchMoved = false, bounces = true, clips = true;
};

}
