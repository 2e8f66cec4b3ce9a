#pragma once

#include "engine/ScrollView.h"

#include <set>

namespace engine {

class TableView;

// A row. It keeps its children when it is used again for another index.
class TableViewCell : public Node {
public:
    static Ptr<TableViewCell> create() { return make<TableViewCell>(); }
    int getIndex() const { return index; }
    virtual void reset() { index = -1; }

private:
    friend class TableView;
    int index = -1;
};

class TableViewDataSource {
public:
    virtual ~TableViewDataSource() = default;
    virtual Size cellSizeForTable(TableView* table) = 0;
    virtual Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) = 0;    // may refill dequeueCell()
    virtual int numberOfCellsInTableView(TableView* table) = 0;
};

class TableViewDelegate : public ScrollViewDelegate {
public:
    virtual void tableCellTouched(TableView* table, TableViewCell* cell) = 0;
};

// A list of equal rows, of which only the visible ones exist. Vertical tables number their cells from the bottom.
class TableView : public ScrollView, public ScrollViewDelegate {
public:
    static Ptr<TableView> create(TableViewDataSource* source, const Size& viewSize);
    bool initWithSource(TableViewDataSource* source, const Size& viewSize);

    void setDataSource(TableViewDataSource* source) { dataSource = source; }
    void setTableDelegate(TableViewDelegate* delegate) { tableDelegate = delegate; }
    void setDirection(Direction direction) override;    // the first load after it shows the top of the list
    void reloadData();                                  // later ones keep the offset within the new length
    void updateCellAtIndex(int index);
    TableViewCell* cellAtIndex(int index) const;    // null when it is not visible
    Ptr<TableViewCell> dequeueCell();               // a free one to refill, or null
    const std::vector<Ptr<TableViewCell>>& visibleCells() const { return used; }

    void scrollViewDidScroll(ScrollView* view) override;
    void onTouchEnded(Touch* touch, TouchEvent* event) override;

protected:
    void didScroll() override;
    void layoutCells();
    int indexAt(Point inContainer) const;    // -1 outside

    TableViewDataSource* dataSource = nullptr;
    TableViewDelegate* tableDelegate = nullptr;
    std::vector<Ptr<TableViewCell>> used, free;
    int cellCount = 0;
    Size cellSize;
    bool showsTopNext = true;
};

}
