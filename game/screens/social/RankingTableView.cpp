/*
 * Lays a tiled ground and, on request, a table over the same rectangle, which is 510 lower than
 * the screen.
 */
#include "game/screens/social/RankingTableView.h"

#include "game/phone/Display.h"
#include "game/ui/Add.h"
#include "game/ui/Page.h"

namespace kirzo {

namespace {

constexpr Point place{40, 242};

Size tableSize() { return {560, float(winHeight - 510)}; }

}

RankingTableView::RankingTableView(const Ptr<RankingRows>& rows, const char* ground) : rows(rows) {
    addTile(this, ground, place, tableSize());
}

// Kept out of the constructor because a table asks its data source for cells, and a derived
// class's overrides are not in force while its base is being constructed.
void RankingTableView::addTable() { addList(this, this, place, tableSize()); }

}
