#pragma once

#include "game/screens/store/StoreRow.h"
#include "game/ui/ZTTableView.h"

#include <functional>

namespace kirzo {

// What a store sells, with the first offer at the top.
class StoreTable : public Node, public TableViewDataSource {
public:
    // `buy` gets the offer's index.
    StoreTable(const Size& size, const std::function<void(int offer)>& buy, bool isOverStage = false);
    void show(const std::vector<StoreOffer>& offers);

    Size cellSizeForTable(TableView*) override { return storeRowSize; }
    int numberOfCellsInTableView(TableView*) override { return int(offers.size()); }
    Ptr<TableViewCell> tableCellAtIndex(TableView*, int index) override;

private:
    std::vector<StoreOffer> offers;
    std::function<void(int offer)> buy;
    bool isOverStage;
    Ptr<ZTTableView> table;
};

}
