#pragma once

#include "game/screens/social/RankingTableView.h"

namespace kirzo {

// This week's friends. Below them are the Master, the friends without a score, and a button to invite others.
class WeekRankingTableView : public RankingTableView {
public:
    static Ptr<WeekRankingTableView> create(const Ptr<RankingRows>& rows) {
        return make<WeekRankingTableView>(rows);
    }
    explicit WeekRankingTableView(const Ptr<RankingRows>& rows);

    int numberOfCellsInTableView(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;

private:
    Ptr<TableViewCell> createButtonCell();
    void pushInvite();
};

}
