#pragma once

#include "game/Engine.h"

namespace kirzo {

// A row of a ranking that is over.
struct LastRankingRow {
    int place = 0, score = 0;
    std::string name;
    bool isMine = false;
};

inline constexpr Size lastRankingCellSize{532, 128};

Ptr<TableViewCell> createLastRankingCell(const LastRankingRow& row, const Ptr<Sprite>& face);

}
