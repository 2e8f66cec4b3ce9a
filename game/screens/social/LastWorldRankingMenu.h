#pragma once

#include "game/server/user/UserWorldRanking.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// How the last period of the world war ended for the player's group, the rewards, and whether the player
// moved up a class. Shown until the player has closed it once.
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

    const std::vector<WorldRankingData> rows;    // a copy, because the list outlives the data in User
};

}
