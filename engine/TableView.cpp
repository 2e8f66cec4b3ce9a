/*
 * Keeps cells only for the rows in view. reloadData asks the source for the row count and size,
 * drops all cells, sets the content size and the offset, and lays out again; until its first call
 * the table has no rows. Scrolling reaches layoutCells through didScroll, which drops the rows
 * that have left the view and asks the source for those that have entered. Dropped cells are held
 * until the end of a layout, and a tap is turned back into a row by its place in the container.
 */
#include "engine/TableView.h"

#include <algorithm>
#include <cmath>

namespace engine {

Ptr<TableView> TableView::create(TableViewDataSource* source, const Size& viewSize) {
    Ptr<TableView> table = make<TableView>();
    return table->initWithSource(source, viewSize) ? table : nullptr;
}

TableView::TableView() { direction = Direction::vertical; }

bool TableView::initWithSource(TableViewDataSource* source, const Size& viewSize) {
    dataSource = source;
    return initWithViewSize(viewSize);
}

void TableView::setDirection(Direction direction) {
    ScrollView::setDirection(direction);
    showsTopNext = true;
}

void TableView::reloadData() {
    auto source = dataSource.hold();
    const int before = cellCount;
    cellCount = source ? source->numberOfCellsInTableView(this) : 0;
    cellSize = source ? source->cellSizeForTable(this) : Size{};
    while (!used.empty()) dropCell(used.back());

    if (isHorizontal()) setContentSize({cellSize.width * cellCount, cellSize.height});
    else setContentSize({cellSize.width, cellSize.height * cellCount});
    const Point top = isHorizontal() ? Point{} : Point{0, minContainerOffset().y};
    // An empty load sets the flag again, so the first load with rows starts at the top. For
    // vertical tables that is the lowest offset, as row 0 is at the bottom.
    const bool showsTop = std::exchange(showsTopNext, cellCount == 0);
    const Point offset = showsTop ? top : withinLimits(getContentOffset());
    if (cellCount < before) halt();    // it may be scrolling to rows that are gone
    moveContainer(offset);
    layoutCells();
}

TableViewCell* TableView::cellAtIndex(int index) const {
    for (const Ptr<TableViewCell>& cell : used) {
        if (cell->index == index) return cell;
    }
    return nullptr;
}

void TableView::didScroll() {
    scrollViewDidScroll(this);
    ScrollView::didScroll();
}

void TableView::scrollViewDidScroll(ScrollView* view) { layoutCells(); }

void TableView::onTouchEnded(Touch* touch, TouchEvent* event) {
    // Read before the base class handles the end of the touch, which may change these flags.
    const bool tapped = touch && dragging && !touchMoved;
    ScrollView::onTouchEnded(touch, event);
    if (!tapped) return;
    // Holds the cell during the call, as the delegate may reload the table.
    Ptr<TableViewCell> cell = cellAtIndex(indexAt(container->convertToNodeSpace(touch->getLocation())));
    if (!cell) return;
    const auto call = delegate.hold();
    if (auto* rows = dynamic_cast<TableViewDelegate*>(call.side)) rows->tableCellTouched(this, cell);
}

void TableView::layoutCells() {
    int first = 0, end = 0;
    if (cellCount > 0 && cellLength() > 0) {
        const float start = isHorizontal() ? -getContentOffset().x : -getContentOffset().y;
        const float seen = isHorizontal() ? viewSize.width : viewSize.height;
        // Rows of 50 in a view of 200 at offset -120: start is 120, so first is floor(2.4) = 2 and
        // end is ceil(6.4) = 7, giving rows 2 to 6. Clamping covers offsets beyond either end of
        // the list.
        first = int(std::clamp(std::floor(start / cellLength()), 0.f, float(cellCount)));
        end = int(std::clamp(std::ceil((start + seen) / cellLength()), 0.f, float(cellCount)));
    }
    // A copy, because dropCell erases from used during the loop.
    const std::vector<Ptr<TableViewCell>> before = used;
    for (const Ptr<TableViewCell>& cell : before) {
        if (cell->index < first || cell->index >= end) dropCell(cell);
    }
    for (int index = first; index < end; ++index) {
        if (!cellAtIndex(index)) placeCell(index);
    }
    const auto gone = std::exchange(dropped, {});    // last of all, as their destructors may scroll
}

void TableView::placeCell(int index) {
    auto source = dataSource.hold();
    Ptr<TableViewCell> cell = source ? source->tableCellAtIndex(this, index) : nullptr;
    if (!cell) return;
    std::erase(used, cell);    // the source may return one that it has kept itself
    used.push_back(cell);
    cell->index = index;
    cell->setPosition(isHorizontal() ? Point{index * cellSize.width, 0} : Point{0, index * cellSize.height});
    if (cell->getParent() != container) container->addChild(cell);
}

void TableView::dropCell(TableViewCell* cell) {
    // Taken before the erase, which might otherwise release the last reference to the cell.
    Ptr<TableViewCell> held(cell);
    std::erase(used, held);
    dropped.push_back(held);
    held->index = -1;
    held->removeFromParentAndCleanup(true);
}

int TableView::indexAt(Point inContainer) const {
    if (cellLength() <= 0) return -1;
    // Rounding down before the conversion keeps places just below zero outside: -10 with rows of
    // 50 gives -1, where a plain int would give row 0.
    const float index = std::floor((isHorizontal() ? inContainer.x : inContainer.y) / cellLength());
    return index >= 0 && index < cellCount ? int(index) : -1;
}

}
