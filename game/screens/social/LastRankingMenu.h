#pragma once

#include "game/phone/RankingInfo.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// Last week's friend ranking, shown once a week at the start: first the player's reward, then the list.
class LastRankingMenu : public ZTRootLayer, public TableViewDataSource {
public:
    static Ptr<Scene> scene();
    LastRankingMenu();

    Size cellSizeForTable(TableView* table) override;
    int numberOfCellsInTableView(TableView* table) override;
    Ptr<TableViewCell> tableCellAtIndex(TableView* table, int index) override;

private:
    void didLoadLastRanking(RankingInfo* info);
    void didConnectRankingPresentSuccess(Dictionary* reply);
    void showPresent(const Dictionary* reply);
    void showTable();    // unless the player has closed the screen
    void pushClose();

    Ptr<RankingInfo> ranking;
};

}
