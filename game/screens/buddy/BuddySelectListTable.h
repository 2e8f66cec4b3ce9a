#pragma once

#include "game/screens/buddy/BuddyListData.h"
#include "game/screens/buddy/BuddyTableCell.h"
#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTTableView.h"

#include <functional>
#include <set>

namespace kirzo {

class BuddyDetailDialog;

// Implemented by the screen that shows the grid.
class BuddySelectListTableDelegate {
public:
    virtual ~BuddySelectListTableDelegate() = default;
    virtual int isSelected(int buddyNo) = 0;    // how many of these are taken
    virtual bool canDragged(BuddyTableCell* cell) = 0;
    virtual void dragBuddyCell(BuddyTableCell* cell, Point finger) {}
    virtual bool touchEndSelectedBuddyCell(BuddyTableCell* cell, Point finger) = 0;    // true if accepted
    virtual bool tapBuddyCell(BuddyTableCell* cell) = 0;                               // true: show details
    virtual bool canBuddySell(const UserBuddyData* buddy) = 0;
    virtual void finishSellBuddy(int gold) = 0;
    virtual void pushBuddySellBtn(const UserBuddyData* buddy) {}
    virtual void pushFavoriteBtn(BuddyTableCell* cell) {}    // null if it has moved to another page
    virtual void openBuddyDetailDialog(BuddyDetailDialog* dialog) {}
    virtual void closeBuddyDetailDialog() {}
    virtual void pushBuddyListSortButton() {}
    virtual void closeBuddyListSortDialog() {}
};

// The player's companions, three to a row, on pages side by side. A tap on a cell shows its details, an
// upward drag takes it out, any other move turns the page. The screen forwards its own touches to the grid.
class BuddySelectListTable : public Layer, public TableViewDataSource, public ZTTableViewDelegate {
public:
    enum class EmbeddedScene { buddies, fusion };

    static Ptr<BuddySelectListTable> create(BuddyListData* list, BuddySelectListTableDelegate* delegate,
                                            EmbeddedScene scene) {
        return make<BuddySelectListTable>(list, delegate, scene);
    }
    BuddySelectListTable(BuddyListData* list, BuddySelectListTableDelegate* delegate, EmbeddedScene scene);

    void reroadTable();                                                // back to the first page
    void reloadCells();                                                // stays on the same page
    void reloadEvolutionGouseiMode(const Ptr<UserBuddyData>& base);    // marks what can help it evolve
    void reloadBasicMode();

    // Null if it isn't on a page in view
    BuddyTableCell* findCell(const std::function<bool(const BuddyTableCell&)>& isWanted) const;
    BuddyTableCell* getBuddyTableCell(int buddyNo) const;
    BuddyTableCell* getPushedBuddyOnList(Point finger) const;
    static Ptr<Node> createDragIcon(const UserBuddyData* buddy);

    int getMaxPageNum() const;
    void setEnabled(bool enabled);    // the arrows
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
    void letGo();    // resets the touched cell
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
    std::set<int> newBuddies;    // keep their mark until the player leaves, even once seen

    TouchMode touchMode = TouchMode::undecided;
    Point touchStartPoint;
    WeakPtr<BuddyTableCell> pushedCell;
    WeakPtr<Node> dragIcon;
    bool isPagingLocked = false, isSortLocked = false, tableHasTouch = false;
};

}
