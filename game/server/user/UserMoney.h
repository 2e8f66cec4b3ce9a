#pragma once

#include "game/Engine.h"

namespace kirzo {

// Gold, gems and everything else that is counted. The names match the log-in reply.
class UserMoney {
public:
    int coin = 0;    // gold
    int64_t gem = 0;
    int64_t uncelebratedGem = 0;    // part of `gem`: for new levels that the result screen has yet to show
    int goldMaterialCnt = 0, silverMaterialCnt = 0;    // cheese, for fusions
    int supergoldgachacnt = 0;                         // golden tickets for the lottery

    void addCoin(int n) { coin = clampToInt(int64_t(coin) + n); }
    // May fall below 0: the server has the last word.
    void reduceCoin(int n) { coin = clampToInt(int64_t(coin) - n); }
    bool hasCoin(int n) const { return coin >= n; }
    int64_t getShownGem() const { return gem - uncelebratedGem; }
    bool hasGem(int64_t n) const { return getShownGem() >= n; }

    int bomItemCnt = 0;         // frogs
    int continueItemCnt = 0;    // revive scrolls
    int kawarimiItemCnt = 0;    // relays: another leader takes over
    int hiryuItemCnt = 0;       // last runs
    int startDashItemCnt = 0;
    int multiGoldItemCnt = 0;    // gold rushes

    int get_bom_item_cnt() const { return bomItemCnt; }
    int get_continue_item_cnt() const { return continueItemCnt; }
    int get_kawarimi_item_cnt() const { return kawarimiItemCnt; }
    int get_hiryu_item_cnt() const { return hiryuItemCnt; }
    int get_start_dash_item_cnt() const { return startDashItemCnt; }
    int get_multi_gold_item_cnt() const { return multiGoldItemCnt; }
    void set_bom_item_cnt(int n) { bomItemCnt = n; }
    void set_continue_item_cnt(int n) { continueItemCnt = n; }
    void set_kawarimi_item_cnt(int n) { kawarimiItemCnt = n; }
    void set_hiryu_item_cnt(int n) { hiryuItemCnt = n; }
    void set_start_dash_item_cnt(int n) { startDashItemCnt = n; }
    void set_multi_gold_item_cnt(int n) { multiGoldItemCnt = n; }
};

}
