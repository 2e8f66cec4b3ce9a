#pragma once

#include "game/screens/social/RankingTableView.h"

namespace kirzo {

// The player's group in the world war, with lines below those who move up and above those who move down.
class WorldWarRankingTableView : public RankingTableView {
public:
    static Ptr<WorldWarRankingTableView> create(const Ptr<RankingRows>& rows) {
        return make<WorldWarRankingTableView>(rows);
    }
    explicit WorldWarRankingTableView(const Ptr<RankingRows>& rows);

    int numberOfCellsInTableView(TableView* table) override { return std::max(int(cells.size()), 1); }
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;

private:
    void arrangeCells();
    Ptr<TableViewCell> createNotEntryCell();

    std::vector<int> cells;    // from the bottom: a row of the group or one of the lines
};

}
