#pragma once

#include "game/Engine.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class ZTTableView;

class ZTTableViewDelegate {
public:
    virtual ~ZTTableViewDelegate() = default;
    virtual void onPagingEnded(ZTTableView* table, int page) = 0;    // at rest on another page; the first is 0
};

// The table of the menus. With paging it comes to rest on whole pages, each as large as the view; without, a thin bar at
// its right edge shows the place while it scrolls.
class ZTTableView : public TableView {
public:
    static Ptr<ZTTableView> create(TableViewDataSource* source, const Size& viewSize, bool paging = false);
    explicit ZTTableView(bool paging = false);

    void setZTTableViewDelegate(ZTTableViewDelegate* delegate) { pagingDelegate = delegate; }
    void setNoInertia(bool noInertia) { this->noInertia = noInertia; }    // snaps the way the finger went last
    void scrollPage(int pages, float duration);    // to the nearest page and on by so many; page buttons pass 1 or -1

    void scrollViewDidScroll(ScrollView* view) override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onExit() override;

private:
    bool isHorizontal() const { return getDirection() == Direction::horizontal; }
    float along(Point point) const { return isHorizontal() ? point.x : point.y; }
    int pageLength() const { return int(isHorizontal() ? getViewSize().width : getViewSize().height); }
    int nearestPageOffset(int offset) const;
    void snapWhenSlow();
    void checkPagingEnded();
    void resetIsOnAdjust();

    void beginScrollBar();
    void makeScrollBar();
    void moveScrollBar();
    void checkScrollEnded();

    bool isPaging, noInertia = false, isTouching = false;
    bool isOnAdjust = false;    // on its way to a page
    Point lastCheckOffset{-1, -1}, lastPagedOffset{-1, -1}, lastScrollOffset{-1, -1};
    ZTTableViewDelegate* pagingDelegate = nullptr;
    WeakPtr<ZTSpriteCluster> scrollBar;    // beside the table, above its rows
    float scrollBarLength = 0;
};

}
