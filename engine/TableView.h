#pragma once

#include "engine/ScrollView.h"
#include "engine/TableViewCell.h"

namespace engine {

class TableView;

class TableViewDataSource {
public:
    virtual ~TableViewDataSource() = default;
    virtual Size cellSizeForTable(TableView* table) = 0;
    // A new cell, or one that the source has kept.
    virtual Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) = 0;
    virtual int numberOfCellsInTableView(TableView* table) = 0;
};

class TableViewDelegate : public ScrollViewDelegate {
public:
    virtual void tableCellTouched(TableView* table, TableViewCell* cell) = 0;
};

// A list of equal rows; only the visible ones exist. Vertical tables number their cells from the bottom.
class TableView : public ScrollView, public ScrollViewDelegate {
public:
    static Ptr<TableView> create(TableViewDataSource* source, const Size& viewSize);
    bool initWithSource(TableViewDataSource* source, const Size& viewSize);
    TableView();

    // The next load shows the top of the list, as does the first one with rows.
    void setDirection(Direction direction) override;
    void reloadData();                              // otherwise keeps the offset, within the new length
    TableViewCell* cellAtIndex(int index) const;    // null when it is not visible
    const std::vector<Ptr<TableViewCell>>& visibleCells() const { return used; }

    void scrollViewDidScroll(ScrollView* view) override;    // lays out the cells for the new offset
    void onTouchEnded(Touch* touch, TouchEvent* event) override;

protected:
    void didScroll() override;

private:
    void layoutCells();
    void placeCell(int index);
    void dropCell(TableViewCell* cell);
    int indexAt(Point inContainer) const;    // -1 outside
    bool isHorizontal() const { return direction == Direction::horizontal; }
    float cellLength() const { return isHorizontal() ? cellSize.width : cellSize.height; }

    WeakInterface<TableViewDataSource> dataSource;
    std::vector<Ptr<TableViewCell>> used, dropped;
    int cellCount = 0;
    Size cellSize;
    bool showsTopNext = true;
};

}
