/*
 * Holds the one table that ties the name of a present to what the player gets for it and to its
 * numbers elsewhere. `goodsRow` goes from a name to its row, and `itemName` from the goods back to
 * a name. The table is a constant of the whole program, so the references, pointers and spans
 * given out stay valid.
 */
#include "backend/Goods.h"

#include <algorithm>

namespace backend {

namespace {

// clang-format off
constexpr GoodsRow goodsTable[] = {
    // name                  what it is           type kind treasure amount
    {"gold",                  Goods::gold,            0,   1,   1,      0},
    {"gems",                  Goods::gems,            1,   2,   0,      0},
    {"frog",                  Goods::frog,            2,   3,   3,      0},
    {"scroll",                Goods::scroll,          3,   4,   4,      0},
    {"ticket",                Goods::ticket,          4,   5,   0,      0},
    {"silverCheese",          Goods::silverCheese,    5,   6,   5,      0},
    {"goldCheese",            Goods::goldCheese,      6,   7,   2,      0},
    {"buddy",                 Goods::buddy,           7,   8,   0,      0},
    {"bonusStage",            Goods::bonusStage,      8,  12,   0,      0},
    {"goldRush",              Goods::goldRush,        9,  13,   0,      0},
    {"leaderChange",          Goods::leaderChange,   10,   9,   0,      0},
    {"startDash",             Goods::startDash,      11,  10,   0,      0},
    {"lastRun",               Goods::lastRun,        12,  11,   0,      0},
    {"mascot",                Goods::mascot,         13,  -1,   0,      0},
    {"goldenTicket",          Goods::goldenTicket,   25,  25,   0,      0},
    {"christmasGold",         Goods::gold,           14,  14,   0,  10000},
    {"christmasSilverCheese", Goods::silverCheese,   15,  15,   0,     10},
    {"christmasGems",         Goods::gems,           16,  16,   0,      5},
    {"christmasGoldCheese",   Goods::goldCheese,     17,  17,   0,     10},
    {"newYearGold",           Goods::gold,           18,  18,   0,  10000},
    {"newYearSilverCheese",   Goods::silverCheese,   19,  19,   0,     10},
    {"newYearGems",           Goods::gems,           20,  20,   0,      5},
    {"newYearSilverCheeses",  Goods::silverCheese,   21,  21,   0,      5},
    {"valentineGold",         Goods::gold,           22,  22,   0,      0},
    {"valentineGems",         Goods::gems,           23,  23,   0,      0},
    {"whiteDayGoldCheese",    Goods::goldCheese,     24,  24,   0,     10},
    {"aprilGoldCheese",       Goods::goldCheese,     26,  26,   0,     10},
    {"mayGoldCheese",         Goods::goldCheese,     27,  27,   0,     10},
    {"juneGoldCheese",        Goods::goldCheese,     28,  28,   0,     10},
    {"summerGoldCheese",      Goods::goldCheese,     29,  29,   0,      5},
    {"fireworkGoldCheese",    Goods::goldCheese,     30,  30,   0,      5},
};
// clang-format on

}

std::span<const GoodsRow> goodsRows() { return goodsTable; }

// Throws rather than returning nothing, so callers can use the row unchecked, and the check of the
// presets can call this just to test a name. Letter case counts.
const GoodsRow& goodsRow(const std::string& name) {
    for (const GoodsRow& row : goodsTable)
        if (name == row.name) return row;
    throw std::invalid_argument("no such goods: " + name);
}

// Several rows can pay the same goods, and the first one found gives the key. For `Goods::gold`
// that is "gold", because it stands above "christmasGold" and "newYearGold"; seasonal rows must
// therefore stay below the plain ones. Each value of `Goods` has a row now, and a new value needs
// one too, since the search result is used without a test for the end.
const char* itemName(Goods goods) { return std::ranges::find(goodsTable, goods, &GoodsRow::pays)->name; }

}
