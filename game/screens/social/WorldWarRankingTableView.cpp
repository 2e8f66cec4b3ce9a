/*
 * Shows the ranking of the player's world war group as a table whose cells are either rows of the
 * group or border lines. The constructor fills `cells` once, and tableCellAtIndex() translates
 * each table index through it. While the world ranking is closed, a logo takes the table's place.
 */
#include "game/screens/social/WorldWarRankingTableView.h"

#include "game/phone/Display.h"
#include "game/screens/social/FriendRankingCell.h"
#include "game/screens/social/MineRankingCell.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

namespace {

// Both are negative, so they can't be confused with a row, which counts from 0.
constexpr int risingLine = -1, fallingLine = -2;    // in `cells`, in place of a row

Ptr<TableViewCell> createLine(const char* picture) {
    auto cell = TableViewCell::create();
    addSprite(cell, picture, {85, 128}, {0.1518, 0.889});
    return cell;
}

}

WorldWarRankingTableView::WorldWarRankingTableView(const Ptr<RankingRows>& rows)
    : RankingTableView(rows, "tile_rank_bg_worldwar_01.png") {
    if (!User::getInstance()->isOpenWorldRanking) {
        addSprite(this, "logo_non_worldwar_01.png", {56, belowTop(396)}, lowerLeft);
        return;
    }
    arrangeCells();
    addTable();
}

// A small group may have fewer players than places that move up or down. A border of 0 means none: nobody
// moves up from the highest class, or down from the lowest.
void WorldWarRankingTableView::arrangeCells() {
    const WorldRankingInfo& period = *User::getInstance()->getWorldRankingInfo();
    const int players = int(rows->worldRankingList.size());
    for (int row = 0; row < players; ++row) cells.push_back(row);
    if (players < 2) return;
    const int up = period.upRank, down = period.downRank;
    // With 10 players, an upRank of 3 and a downRank of 8, the cells become 0 1 2, falling line, 3
    // to 6, rising line, 7 8 9. Places 1 to 3 are above the upper line and places 8 to 10 below
    // the lower one. If upRank exceeds the group, the line goes to the very bottom; a downRank
    // beyond the group gives no line.
    if (up > 0) cells.insert(cells.end() - std::min(up, players), risingLine);
    if (down > 0 && down <= players) cells.insert(cells.begin() + players + 1 - down, fallingLine);
}

Ptr<TableViewCell> WorldWarRankingTableView::tableCellAtIndex(TableView*, int index) {
    // The table reports at least one cell, so index 0 is asked for even when the group is empty.
    // This must come before any access to `cells`.
    if (cells.empty()) return createNotEntryCell();
    if (cells[index] == risingLine) return createLine("bg_rank_range_01.png");
    if (cells[index] == fallingLine) return createLine("bg_rank_outside_01.png");
    const WorldRankingData& row = rows->worldRankingList[cells[index]];
    // The player's own row is tested first, so it gets its own kind of cell whatever isFriend()
    // says.
    if (RankingCellData::isMineRanking(row.sno)) return MineRankingCell::create(row, rows);
    if (rows->isFriend(row.sno)) return FriendRankingCell::create(row, rows);
    return OtherRankingCell::create(row, rows);
}

Ptr<TableViewCell> WorldWarRankingTableView::createNotEntryCell() {
    const User* user = User::getInstance();
    const UserCharaData hero = user->getRunner();
    WorldRankingData row;
    row.sno = user->memberNo;
    row.name = user->getNickname();
    row.leaderId = hero.kind;
    row.leaderType = hero.type;
    return MineRankingCell::create(row, rows);
}

}
