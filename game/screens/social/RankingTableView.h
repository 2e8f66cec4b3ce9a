#pragma once

#include "game/screens/social/RankingRows.h"

namespace kirzo {

// A ranking on the home screen: its ground and, if it has rows, the table on it. Cells are never used again, because
// hardly two are alike.
class RankingTableView : public Layer, public TableViewDataSource {
public:
    Size cellSizeForTable(TableView* table) override { return {580, 144}; }

protected:
    RankingTableView(const Ptr<RankingRows>& rows, const char* ground);
    void addTable();    // when everything that its rows need is there

    const Ptr<RankingRows> rows;
};

}
