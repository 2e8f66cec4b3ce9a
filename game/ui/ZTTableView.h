#pragma once

#include "game/Engine.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

class ZTTableView;

class ZTTableViewDelegate {
public:
    virtual ~ZTTableViewDelegate() = default;
    virtual void onPagingEnded(ZTTableView* table, int page) = 0;    // it rests on a new page; the first is 0
};

// The table of the menus. With paging it comes to rest on whole pages, each as large as the view; without, a
// thin bar at its right edge shows the position while it scrolls.
class ZTTableView : public TableView {
public:
    static Ptr<ZTTableView> create(TableViewDataSource* source, const Size& viewSize, bool paging = false);
    explicit ZTTableView(bool paging = false);

    void setZTTableViewDelegate(ZTTableViewDelegate* delegate) { pagingDelegate = delegate; }
    // Snaps in the finger's last direction, without coasting.
    void setNoInertia(bool noInertia) { this->noInertia = noInertia; }
    // To the nearest page and then this many further; page buttons pass 1 or -1.
    void scrollPage(int pages, float duration);

    void scrollViewDidScroll(ScrollView* view) override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onExit() override;

private:
    bool isHorizontal() const { return getDirection() == Direction::horizontal; }
    float along(Point point) const { return isHorizontal() ? point.x : point.y; }
    int pageLength() const { return int(isHorizontal() ? getViewSize().width : getViewSize().height); }
    int pageBorderNear(int offset, float lastStep) const;
    void watchPages();
    void snapWhenSlow();
    void pageReached();
    void tellPage();

    void showScrollBar();
    void makeScrollBar();
    void hideScrollBarAtRest();

    bool isPaging, noInertia = false, isTouching = false;
    bool isOnAdjust = false;    // on its way to a page
    ActionHandle arrival = noAction;
    Point lastCheckOffset{-1, -1}, lastPagedOffset{-1, -1}, lastScrollOffset{-1, -1};
    WeakInterface<ZTTableViewDelegate> pagingDelegate;
    WeakPtr<ZTSpriteCluster> scrollBar;    // beside the table, above its rows
};

}
