#pragma once

#include "game/screens/buddy/BuddyListData.h"
#include "game/screens/buddy/BuddyTableCell.h"
#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTTableView.h"

#include <functional>
#include <set>

namespace kirzo {

class BuddyDetailDialog;

// Who has the grid on his screen.
class BuddySelectListTableDelegate {
public:
    virtual ~BuddySelectListTableDelegate() = default;
    virtual int isSelected(int buddyNo) = 0;    // how many pieces of a cell are taken
    virtual bool canDragged(BuddyTableCell* cell) = 0;
    virtual void dragBuddyCell(BuddyTableCell* cell, Point finger) {}
    // True: he has taken the drop, or the cell may show its details.
    virtual bool touchEndSelectedBuddyCell(BuddyTableCell* cell, Point finger) = 0;
    virtual bool tapBuddyCell(BuddyTableCell* cell) = 0;
    virtual bool canBuddySell(const UserBuddyData* buddy) = 0;
    virtual void finishSellBuddy(int gold) = 0;
    virtual void pushBuddySellBtn(const UserBuddyData* buddy) {}
    virtual void pushFavoriteBtn(BuddyTableCell* cell) {}    // null: it stands on another page now
    virtual void openBuddyDetailDialog(BuddyDetailDialog* dialog) {}
    virtual void closeBuddyDetailDialog() {}
    virtual void pushBuddyListSortButton() {}
    virtual void closeBuddyListSortDialog() {}
};

// The player's companions on pages side by side, three in a row. A cell can be tapped for its details and, upward,
// dragged out; other moves turn the page. The screen passes its own touches on.
class BuddySelectListTable : public Layer, public TableViewDataSource, public ZTTableViewDelegate {
public:
    enum class EmbeddedScene { buddies, fusion };

    static Ptr<BuddySelectListTable> create(BuddyListData* list, BuddySelectListTableDelegate* delegate,
                                            EmbeddedScene scene) {
        return make<BuddySelectListTable>(list, delegate, scene);
    }
    BuddySelectListTable(BuddyListData* list, BuddySelectListTableDelegate* delegate, EmbeddedScene scene);

    void reroadTable();                                                // from its first page
    void reloadCells();                                                // the same page, everything on it anew
    void reloadEvolutionGouseiMode(const Ptr<UserBuddyData>& base);    // marks who helps it to evolve
    void reloadBasicMode();

    // Null when it is not on a page that exists
    BuddyTableCell* findCell(const std::function<bool(const BuddyTableCell&)>& isWanted) const;
    BuddyTableCell* getBuddyTableCell(int buddyNo) const;
    BuddyTableCell* getPushedBuddyOnList(Point finger) const;
    static Ptr<Node> createDragIcon(const UserBuddyData* buddy);

    int getMaxPageNum() const;        // how many pages there are
    void setEnabled(bool enabled);    // off: the pages stay
    void setSortLock(bool lock);
    void setPagingLock(bool lock) { isPagingLocked = lock; }

    bool onTouchBegan(Touch* touch, TouchEvent* event) override;    // true: on a cell
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;

    Size cellSizeForTable(TableView*) override;
    int numberOfCellsInTableView(TableView*) override { return getMaxPageNum(); }
    Ptr<TableViewCell> tableCellAtIndex(TableView*, int page) override;
    void onPagingEnded(ZTTableView* table, int page) override;

private:
    enum class TouchMode { undecided, dragging, paging };

    void addBoard();
    void addArrows();
    void createSortBtn();
    void pushSortBtn();
    void pushedSortChange(Integer* pattern);
    void pushScrollBtn(int pages);
    void initPagingDotto();
    int countEntries() const;
    Ptr<BuddyTableCell> createCell(int entry);
    void reportShownBuddies();

    void checkTouchMode(Touch* touch, TouchEvent* event);
    void beginDrag(Point finger);
    void letGo();    // the cell looks as before
    void endTableTouch(Touch* touch, TouchEvent* event);

    void showBuddyDetail(BuddyTableCell* cell);
    void sellBuddy(UserBuddyData* buddy);
    void finishSellBuddyCallBack(Dictionary* reply);
    void pushedFavoriteBtn(UserBuddyData* buddy);

    const Ptr<BuddyListData> listData;
    WeakInterface<BuddySelectListTableDelegate> delegate;
    const EmbeddedScene embeddedScene;
    Ptr<UserBuddyData> evolutionBase;    // null: the plain list

    Ptr<ZTTableView> tableView;
    ZTMenuItemSprite *leftArrow = nullptr, *rightArrow = nullptr;
    WeakPtr<ZTMenuItemSprite> sortButton;
    Ptr<Node> dots = Node::create();
    int currentPage = 0;
    std::set<int> newBuddies;    // marked so until the player leaves, also when he has seen them

    TouchMode touchMode = TouchMode::undecided;
    Point touchStartPoint;
    WeakPtr<BuddyTableCell> pushedCell;
    WeakPtr<Node> dragIcon;
    bool isPagingLocked = false, isSortLocked = false, tableHasTouch = false;
};

}
