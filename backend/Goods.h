// What can be owned, won or paid.
#pragma once

#include "backend/Record.h"

#include <span>

namespace backend {

enum class Goods {
    gold,
    gems,
    frog,
    scroll,
    ticket,
    silverCheese,
    goldCheese,
    buddy,
    bonusStage,
    goldRush,
    leaderChange,
    startDash,
    lastRun,
    mascot,
    goldenTicket
};

// A present, written in the data as ["gold", 1000] or ["buddy", 1, attribute, rank, level, type].
struct Gift {
    std::string goods;
    int num = 1, attr = 0, rank = 0, level = 0, type = 0;
    template <class V> void fields(V& v) {
        v("goods", goods), v("num", num), v("attr", attr), v("rank", rank), v("level", level),
            v("type", type);
    }
};

struct GoodsRow {
    const char* name;
    Goods pays;        // what the player gets
    int type, kind;    // this present's number in quests and app links, and elsewhere (-1: none)
    int treasure;      // its number as a run's treasure, 0 = never one
    int amount;        // seasonal presents always bring this much; 0 = as many as the present says
};
std::span<const GoodsRow> goodsRows();
const GoodsRow& goodsRow(const std::string& name);    // throws for an unknown name
const char* itemName(Goods goods);                    // the key in the player's items

}
