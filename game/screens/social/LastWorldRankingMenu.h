#pragma once

#include "game/server/user/UserWorldRanking.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// How the last period of the world war ended for the player's group, what he won, and whether he rose a class. Shown
// until it is closed once.
class LastWorldRankingMenu : public ZTRootLayer, public TableViewDataSource {
public:
    static Ptr<Scene> scene();
    LastWorldRankingMenu();
    void onEnterTransitionDidFinish() override;

    Size cellSizeForTable(TableView* table) override;
    int numberOfCellsInTableView(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;

private:
    void showPresents();
    void showRankUpDialog();
    void pushClose();

    const std::vector<WorldRankingData> rows;    // the list may still run when the player's own are dropped
};

}
