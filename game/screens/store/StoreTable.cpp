/*
 * Shows offers as a vertical table and reports a press on a row's button as the index of its
 * offer. StoreTable is the table's data source and builds each row on request from its own list.
 */
#include "game/screens/store/StoreTable.h"

#include "game/ui/PriorityMenu.h"

namespace kirzo {

namespace {

class TableOverStage : public ZTTableView {
public:
    void registerWithTouchDispatcher() override { TouchDispatcher::shared().add(this, topPriority, true); }
    // With top priority, the table can't rely on layers above it to take the touch first, so it
    // declines touches itself while covered.
    bool onTouchBegan(Touch* touch, TouchEvent* event) override {
        return !isCovered(this) && ZTTableView::onTouchBegan(touch, event);
    }
};

}

StoreTable::StoreTable(const Size& size, const std::function<void(int offer)>& buy, bool isOverStage)
    : buy(buy), isOverStage(isOverStage) {
    table = isOverStage ? Ptr<ZTTableView>(make<TableOverStage>()) : make<ZTTableView>();
    table->initWithSource(this, size);
    table->setDirection(ScrollView::Direction::vertical);
    addChild(table);
}

void StoreTable::show(const std::vector<StoreOffer>& offers) {
    // The list must be replaced before the reload, which takes the number and contents of the rows
    // from it.
    this->offers = offers;
    table->reloadData();
}

// The lowest row is number 0.
Ptr<TableViewCell> StoreTable::tableCellAtIndex(TableView*, int index) {
    // With 5 offers, row 4 at the top shows offer 0 and row 0 shows offer 4.
    const int offer = int(offers.size()) - 1 - index;
    return createStoreRow(offers[offer], {this, [this, offer] { buy(offer); }}, isOverStage);
}

}
