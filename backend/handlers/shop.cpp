// Heroes and their shots, gold and scroll packs, app links.
#include "backend/Handlers.h"
#include "rules/Heroes.h"
#include "rules/Limits.h"
#include "rules/Quests.h"
#include "rules/ShopItems.h"

#include <algorithm>

namespace backend {

namespace {

// From this level the first hero and the mascot can evolve in buyShot, where level 15 of type 0
// leads to level 1 of type 1.
constexpr int topShotLevel = 15;

// The quest for each gold pack, by purchaseid from 1 on. The other packs have none.
constexpr QuestConditionType packQuests[] = {QuestConditionType::goldPack1, QuestConditionType::goldPack2,
                                             QuestConditionType::goldPack3, QuestConditionType::goldPack4};

// Gives the first row whose key holds the value, as a pointer into the table itself, or null if
// there is none. A row without the key reads as null, which equals no number, so the search passes
// over it.
const Json::Value* findRow(const Json::Value& rows, const char* key, int value) {
    for (const Json::Value& row : rows)
        if (row[key] == value) return &row;
    return nullptr;
}

// Call it after the payment: the coin and gem counts are read from the ledger at this moment, and
// the reply should show what is left.
Json::Value heroBought(const Ledger& ledger, const Hero& hero) {
    return object({{"kind", hero.kind},
                   {"level", hero.level},
                   {"type", hero.type},
                   {"coin", ledger.count(Goods::gold)},
                   {"gem", ledger.count(Goods::gems)}});
}

Json::Value heroTables(Ledger&, const Asked&) {
    return object({{"shotMaster", masters()["shotMaster"]}, {"charaMaster", masters()["charaMaster"]}});
}

// The checks run from left to right, so the row is known to exist before its unlocklevel is read.
// Payment is the last condition before the hero is added, so an unknown, owned or still locked
// hero is refused before any price is asked.
Json::Value buyHero(Ledger& ledger, const Asked& asked) {
    // Counting starts at 1, so gems are 2 and either is 3. Any other number in the row is charged
    // in gold.
    enum PayType { inGold = 1, inGems, either };
    const int kind = asked.number("kind");
    const Json::Value* row = findRow(masters()["charaMaster"], "kind", kind);
    if (!row || ledger.hero(kind) || ledger.player.level < (*row)["unlocklevel"].asInt()) throw Refusal();
    const int payType = (*row)["paytype"].asInt();
    // The player's isgem counts if the row allows both currencies; otherwise the row decides
    // alone. The same choice then picks the column of the price, so currency and price can't come
    // apart.
    const bool gems = payType == inGems || (payType == either && asked.flag("isgem"));
    if (!ledger.pay(gems ? Goods::gems : Goods::gold, (*row)[gems ? "gem" : "coin"].asInt())) throw Refusal();
    ledger.player.heroes.push_back({kind, 1, 0, 0});
    Json::Value reply;
    reply["result"] = heroBought(ledger, ledger.player.heroes.back());
    return reply;
}

// Pass the hero as it will be after the purchase: the row for level 5 holds the price of going
// from 4 to 5.
int shotPrice(const Hero& hero) {    // -1: there is no such shot
    for (const Shot& shot : shots())
        if (shot.kind == hero.kind && shot.type == hero.type && shot.level == hero.level) return shot.gold;
    return -1;
}

// The next level of a hero's shot. At the top the first hero and the mascot evolve and start again, stronger.
Json::Value buyShot(Ledger& ledger, const Asked& asked) {
    Hero* hero = ledger.hero(asked.number("kind"));
    if (!hero) throw Refusal();
    // The new state is built in a copy and written back after the payment, so a refusal leaves the
    // hero as it was.
    Hero after = *hero;
    const bool evolves =
        hero->level == topShotLevel && hero->type == 0 && (hero->kind == RORADI || hero->kind == MOKKA);
    // With type 0 at level 15, these two become type 1 at level 1. A hero that doesn't evolve goes
    // from 15 to 16, and is refused if the shots have no such row.
    if (evolves) {
        after.type = after.selectedtype = 1;
        after.level = 1;
    } else ++after.level;
    const int price = shotPrice(after);
    // The test for -1 has to come before the payment, or a missing shot would be charged as a
    // negative price.
    if (price < 0 || !ledger.pay(Goods::gold, price)) throw Refusal();
    *hero = after;
    Json::Value reply;
    reply["result"] = heroBought(ledger, after);
    reply["result"]["isevolution"] = int(evolves);
    return reply;
}

Json::Value gemBalance(Ledger& ledger, const Asked&) {
    return object({{"totalpt", ledger.count(Goods::gems)},
                   {"freemiumpt", ledger.player.gems.free},
                   {"chargept", ledger.player.gems.paid}});
}

// The request chooses a pack by its amount, while the price comes from the table.
Json::Value buyScrolls(Ledger& ledger, const Asked& asked) {
    const Json::Value* pack = nullptr;
    // The loop runs to the end, so if two rows match, the later one counts.
    for (const Json::Value& row : masters()["itemInfo"])
        if (row["itemid"] == reviveItem && row["amount"] == asked.number("amount")) pack = &row;
    // False without a pack, too, so the next condition can use the pointer once it has passed this
    // one. A purchase that lands exactly on maxScrolls is allowed.
    const bool room = pack && ledger.count(Goods::scroll) + (*pack)["amount"].asInt() <= maxScrolls;
    if (asked.text("itemid") != "CONTINUE" || !room || !ledger.pay(Goods::gems, (*pack)["gem"].asInt()))
        throw Refusal("result", "error");
    ledger.add(Goods::scroll, (*pack)["amount"].asInt());
    return object({{"result", "success"}, {"num", ledger.count(Goods::scroll)}});
}

Json::Value goldBalance(Ledger& ledger, const Asked&) {
    return object({{"freecoin", ledger.player.gold.free}, {"paidcoin", ledger.player.gold.paid}});
}

Json::Value buyGold(Ledger& ledger, const Asked& asked) {
    const int id = asked.number("pid");
    const Json::Value* pack = findRow(masters()["purchasecoinmast"], "purchaseid", id);
    if (!pack) throw Refusal("errorCode", 1);
    // A sale amount above zero replaces the normal one: coinvalue 1000 with salesCoin 1500 gives
    // 1500, with salesCoin 0 it gives 1000.
    const int sale = (*pack)["salesCoin"].asInt(), amount = sale > 0 ? sale : (*pack)["coinvalue"].asInt();
    // Taking the amount from the limit, instead of adding it to the balance, keeps a large balance
    // from overflowing the sum.
    const bool room = ledger.count(Goods::gold) <= maxGold - amount;
    if (!room || !ledger.pay(Goods::gems, (*pack)["gemcost"].asInt())) throw Refusal("errorCode", 1);
    ledger.player.gold.paid += amount;
    // Ids start at 1 and the array at 0: pid 1 counts for goldPack1, pid 4 for goldPack4, and pid
    // 5 for no quest.
    if (id >= 1 && id <= int(std::size(packQuests))) ledger.countQuests(packQuests[id - 1], 1);
    // Settle after counting, so that this purchase is included, and before the balances are read,
    // so that they show what settling changed.
    Json::Value reply = ledger.settleQuests();
    put(reply, goldBalance(ledger, asked));
    reply["gem"] = ledger.count(Goods::gems);
    reply["pid"] = id;
    reply["purchasecoinmast"] = masters()["purchasecoinmast"];
    reply["isSalesGold"] = 0;
    return reply;
}

Json::Value gemsBought(Ledger& ledger, const Asked&) {    // the purchase itself has credited them
    return object({{"purchaseInfo", gemPacks(ledger)}, {"isSalesGem", ledger.salesGem}});
}

// Both handlers below find their link here, so an unknown id is refused before either looks at the
// player.
const Json::Value& appLink(const Asked& asked) {
    const Json::Value* link = findRow(campaigns()["appLinks"], "id", asked.number("id"));
    if (!link) throw Refusal("errorCode", 1);
    return *link;
}

Json::Value askAppLink(Ledger& ledger, const Asked& asked) {
    const Json::Value& link = appLink(asked);
    return object({{"app", link["app"]},
                   {"appLinkId", link["id"]},
                   {"clear", 1},
                   {"achieve", int(std::ranges::count(ledger.player.appLinks, link["id"].asInt()))}});
}

Json::Value openApp(Ledger& ledger, const Asked& asked) {
    const Json::Value& link = appLink(asked);
    std::vector<int>& taken = ledger.player.appLinks;
    if (std::ranges::count(taken, link["id"].asInt())) throw Refusal("errorCode", 1);
    // This entry is what makes the check above refuse a second gift for the same link, and what
    // askAppLink reports as achieve.
    taken.push_back(link["id"].asInt());
    const Gift gift = giftFrom(link["gift"]);
    ledger.give(gift);
    // Starts as an empty object, so the reply holds an object even if nothing is put into it.
    Json::Value reward(Json::objectValue);
    addQuestReward(ledger, goodsRow(gift.goods).pays, reward);
    return object({{"app", link["app"]},
                   {"presentType", goodsRow(gift.goods).type},
                   {"presentNum", gift.num},
                   {"questRemuneration", reward}});
}

constexpr Route routes[] = {
    {"chara", "list", heroTables},        {"chara", "", buyHero},
    {"chara", "buyshot", buyShot},        {"shop", "balance", gemBalance},
    {"shop", "buyItemByGem", buyScrolls}, {"buycoin", "", buyGold},
    {"buycoin", "balance", goldBalance},  {"gemnotice", "", gemsBought},
    {"appLink", "", askAppLink},          {"appLink", "openApp", openApp},
};

}

// The span points to a constant array that lives as long as the program, so callers may keep it.
std::span<const Route> shopRoutes() { return routes; }

}
