#pragma once

#include "game/screens/social/RankingRows.h"

namespace kirzo {

// A ranking on the home screen: the background and, if there are rows, a table on it. Cells are never reused,
// because hardly any two are alike.
class RankingTableView : public Layer, public TableViewDataSource {
public:
    Size cellSizeForTable(TableView* table) override { return {580, 144}; }

protected:
    RankingTableView(const Ptr<RankingRows>& rows, const char* ground);
    void addTable();    // call it once everything that its rows need is there

    const Ptr<RankingRows> rows;
};

}
