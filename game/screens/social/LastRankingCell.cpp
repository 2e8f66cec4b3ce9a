/*
 * Builds one row of a finished ranking for both the friend and the world screens, from plain
 * values and a picture that the caller supplies.
 */
#include "game/screens/social/LastRankingCell.h"

#include "game/screens/social/PeopleRows.h"
#include "game/ui/Add.h"
#include "game/ui/TextColors.h"

namespace kirzo {

Ptr<TableViewCell> createLastRankingCell(const LastRankingRow& row, const Ptr<Sprite>& face) {
    auto cell = TableViewCell::create();
    add(cell.get(), face, {180, 64}, center, behindPlate);
    addSprite(cell, row.isMine ? "list_rank_bg_s_02.png" : "list_rank_bg_s_01.png", {266, 64});
    // The picture's file number is the place in two digits, so place 2 loads ico_deco_02.png.
    // Places after medals are drawn as digits.
    if (row.place <= medals) addSprite(cell, format("ico_deco_%02d.png", row.place), {83, 61});
    else addNumber(cell, row.place, {.digits = rankDigits, .align = NumAlign::center}, {80, 61});
    addTextBox(cell, row.name, 24, {360, 20}, Align::left, {241, 98}, upperLeft, softText)
        ->cutString(nameWidth);
    addNumber(cell, row.score, {.digits = shopDigits, .align = NumAlign::left}, {254, 42});
    return cell;
}

}
