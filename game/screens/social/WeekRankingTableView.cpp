/*
 * Decides which cell stands at each index of this week's ranking. From the top come the players
 * with a score, the row for hiring if canRental() allows it, the friends without a score, one
 * button and, in a short list, blank cells. numberOfCellsInTableView() and tableCellAtIndex() must
 * agree on these parts, so a new kind of row has to be added to both. The button opens the
 * invitations, or links an account if there is none yet.
 */
#include "game/screens/social/WeekRankingTableView.h"

#include "game/phone/SoundManager.h"
#include "game/screens/social/FriendRankingCell.h"
#include "game/screens/social/InvitationMenu.h"
#include "game/screens/social/MineRankingCell.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/ui/Add.h"
#include "game/ui/ZTInnerTableMenu.h"

namespace kirzo {

namespace {

constexpr int fewestCells = 4;

}

WeekRankingTableView::WeekRankingTableView(const Ptr<RankingRows>& rows)
    : RankingTableView(rows, "tile_rank_bg_week_01.png") {
    // The base class has stored the rows by now, and this class's overrides are in force.
    addTable();
}

int WeekRankingTableView::numberOfCellsInTableView(TableView*) {
    const int friends = int(rows->rankingDataList.size() + rows->noScoreRankings.size());
    const int master = canRental(), buttons = 1;
    // One player and no hiring make 1 + 0 + 1 = 2 cells, so two blank ones are added.
    return std::max(friends + master + buttons, fewestCells);
}

Ptr<TableViewCell> WeekRankingTableView::tableCellAtIndex(TableView* table, int index) {
    const auto &ranked = rows->rankingDataList, &others = rows->noScoreRankings;
    // With three ranked, hiring and two others there are seven cells: index 6 is the best player,
    // 3 the hiring row, 2 and 1 the others, and 0 the button.
    const int fromTop = numberOfCellsInTableView(table) - 1 - index;
    int rest = fromTop - int(ranked.size());
    if (rest < 0) {
        const Ptr<RankingCellData>& row = ranked[fromTop];
        if (row->isMine) return MineRankingCell::create(row);
        return FriendRankingCell::create(row);
    }
    // The decrement happens only if hiring is allowed. It takes the hiring row out of the count,
    // so that rest can index the others from 0.
    if (canRental() && rest-- == 0) return MasterRentalCell::create(fromTop);
    // The friends without a score are listed from the last to the first.
    if (rest < int(others.size())) return FriendRankingCell::create(others[others.size() - 1 - rest]);
    return rest == int(others.size()) ? createButtonCell() : TableViewCell::create();
}

Ptr<TableViewCell> WeekRankingTableView::createButtonCell() {
    auto cell = TableViewCell::create();
    const bool isLinked = KirzoGKBUtil::isAccountAuthorized();
    // Only the link is wrapped with the sound, because pushInvite() plays it itself.
    const Callback invite(this, &WeekRankingTableView::pushInvite),
        link = withButtonSound({this, &KirzoGKBUtil::requestMappingToAccount});
    addButton<ZTInnerTableMenu>(cell, isLinked ? "btn_list_invitation_m_01.png" : "btn_login_01.png",
                                {152, 114}, isLinked ? invite : link, upperLeft);
    return cell;
}

void WeekRankingTableView::pushInvite() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(InvitationMenu::scene());
}

}
