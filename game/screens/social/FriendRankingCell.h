#pragma once

#include "game/screens/social/RankingTableCell.h"

namespace kirzo {

// A friend's row. In this week's ranking, the player can send them a heart and hire their team.
class FriendRankingCell : public RankingTableCell {
public:
    static Ptr<FriendRankingCell> create(const Ptr<RankingCellData>& row) {
        return make<FriendRankingCell>(row);
    }
    static Ptr<FriendRankingCell> create(const WorldRankingData& row, const Ptr<RankingRows>& rows) {
        return make<FriendRankingCell>(row, rows);
    }
    explicit FriendRankingCell(const Ptr<RankingCellData>& row);
    FriendRankingCell(const WorldRankingData& row, const Ptr<RankingRows>& rows);

    static bool equalRentalFriendSno(const std::string& memberNo);    // their team is hired for the next run

protected:
    FriendRankingCell();
    void addRentalButton(const Ptr<RankingCellData>& row);

private:
    void pushRentalBtn();

    Ptr<RankingCellData> row;    // null without a hire button
};

// The row of anybody else in the player's group of the world war.
class OtherRankingCell : public RankingTableCell {
public:
    static Ptr<OtherRankingCell> create(const WorldRankingData& row, const Ptr<RankingRows>& rows) {
        return make<OtherRankingCell>(row, rows);
    }
    OtherRankingCell(const WorldRankingData& row, const Ptr<RankingRows>& rows);
};

// The Master, whose team anybody can hire.
class MasterRentalCell : public FriendRankingCell {
public:
    static Ptr<MasterRentalCell> create(int rowIndex) { return make<MasterRentalCell>(rowIndex); }
    explicit MasterRentalCell(int rowIndex);
};

}
