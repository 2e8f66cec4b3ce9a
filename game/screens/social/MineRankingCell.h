#pragma once

#include "game/screens/social/RankingTableCell.h"

namespace kirzo {

// The player's own row. Its button decides whether friends can hire the team, or others can look at it.
class MineRankingCell : public RankingTableCell {
public:
    static Ptr<MineRankingCell> create(const Ptr<RankingCellData>& row) { return make<MineRankingCell>(row); }
    static Ptr<MineRankingCell> create(const WorldRankingData& row, const Ptr<RankingRows>& rows) {
        return make<MineRankingCell>(row, rows);
    }
    explicit MineRankingCell(const Ptr<RankingCellData>& row);
    MineRankingCell(const WorldRankingData& row, const Ptr<RankingRows>& rows);

private:
    void pushRentalConfigBtn();
    void settingMineRentalOpen() { setRentalOpen(true); }
    void settingMineRentalClose() { setRentalOpen(false); }
    void setRentalOpen(bool open);

    void pushPublicConfigBtn();
    void sendPublicConfig();
    void recvsendProfileConfigSuccess(Dictionary* reply);

    Sprite* closedLogo = nullptr;    // shown while nobody can hire the team
};

}
