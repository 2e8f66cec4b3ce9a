// Fusion: buddies and cheese strengthen a buddy, equal ones let it evolve. Selling is here, too.
#include "backend/Handlers.h"
#include "rules/BuddyStats.h"
#include "rules/Limits.h"

#include <algorithm>
#include <set>

namespace backend {

namespace {

constexpr int noGold = 1, notAllowed = 2, onlyEvolves = 3, otherError = 4;    // "errorid"
// Indexed by rank - 1, so it covers ranks 1 to 6; a higher rank would need another entry.
constexpr int gainByRank[] = {20, 60, 150, 500, 2000, 5000};
constexpr int goldCheeseGain = 1000, silverCheeseGain = 200, metalGain = 5000, superMetalGain = 10000;

// What planFusion has checked and worked out, shared by the preview and the real fusion. The base
// is a copy, so it still shows the state before fusion after the ledger has changed. gains runs
// parallel to materials.
struct Plan {
    Buddy base;
    std::vector<int> materials;    // numbers and metal keys
    std::vector<int> gains;        // experience from each material, before luck
    int goldCheese = 0, silverCheese = 0;
    bool evolves = false;
    int originalCost = 0, cost = 0;
};

// The number must have passed planFusion's check, as the buddy is used without a test. A material
// of rank 3 with 300 experience gives 150 + 150 = 300, or 450 if it shares the base's attr. Metals
// give a fixed amount, whatever their attr.
int gainOf(Ledger& ledger, const Buddy& base, int no) {
    if (getSubBuddyKeyByNo(no)) return metalType(no) == METAL ? metalGain : superMetalGain;
    const Buddy& material = *ledger.buddy(no);
    const int gain = gainByRank[material.rank - 1] + material.exp / 2;
    return material.attr == base.attr ? gain * 3 / 2 : gain;
}

// Everything that is known before the luck is drawn. Refuses what isn't allowed.
Plan planFusion(Ledger& ledger, const Asked& asked) {
    const Buddy* base = ledger.buddy(asked.number("left"));
    if (!base) throw Refusal("errorid", notAllowed);
    Plan plan{*base, asked.list("right"), {}, asked.number("usegoldcnt"), asked.number("usesilvercnt")};

    std::set<int> seen;
    for (const int no : plan.materials) {
        // Metals are held by count, so a key may be repeated: three times needs three owned. A
        // buddy is a single piece, so it must be owned, must not be the base and may appear only
        // once, which insert() tells.
        const bool owned = getSubBuddyKeyByNo(no)
                               ? std::ranges::count(plan.materials, no) <= ledger.ownedMetal(no)
                               : ledger.buddy(no) && no != base->no && seen.insert(no).second;
        if (!owned) throw Refusal("errorid", notAllowed);
    }
    // The lower bound matters: a negative number would pass the other test, and fuse would then
    // add cheese instead of taking it.
    const auto has = [&ledger](Goods goods, int n) { return n >= 0 && n <= ledger.count(goods); };
    if (!has(Goods::goldCheese, plan.goldCheese) || !has(Goods::silverCheese, plan.silverCheese))
        throw Refusal("errorid", otherError);
    const int cheese = plan.goldCheese + plan.silverCheese, all = int(plan.materials.size()) + cheese;
    if (all < 1 || all > maxMaterials) throw Refusal("errorid", otherError);

    // At its highest level a buddy can't gain experience, so evolving is all that is left. That
    // needs a PLAIN buddy below its highest rank.
    if (base->level >= getBuddyMaxLevel(base->attr, base->rank, base->type)) {
        if (base->type != PLAIN || base->rank >= getBuddyMaxRank(base->attr))
            throw Refusal("errorid", notAllowed);
        const auto fits = [&](int no) {
            const Buddy* material = ledger.buddy(no);
            return material && material->attr == base->attr && material->rank == base->rank;
        };
        // Evolving takes exactly the number of materials set for the base's rank, all of its attr
        // and rank, and no cheese. Their levels don't matter.
        if (cheese > 0 || int(plan.materials.size()) != evolutionMaterials[base->rank - 1] ||
            !std::ranges::all_of(plan.materials, fits))
            throw Refusal("errorid", onlyEvolves);
        plan.evolves = true;
    }
    // Evolving gives no experience, but the zeros keep gains as long as materials, since fuse
    // reads both with one index.
    for (const int no : plan.materials) plan.gains.push_back(plan.evolves ? 0 : gainOf(ledger, *base, no));
    // Evolving from rank 3 costs 9000. Otherwise the level before fusion counts: level 12 with
    // four materials and one cheese costs 100 * 12 * 5 = 6000, or 3000 during a sale.
    plan.originalCost = plan.evolves ? 1000 * base->rank * base->rank : 100 * base->level * all;
    plan.cost = ledger.salesFusion ? plan.originalCost / 2 : plan.originalCost;
    return plan;
}

// The base after fusion. `gain` is capped at what the base can use.
Buddy fused(const Plan& plan, int& gain) {
    Buddy after = plan.base;
    if (plan.evolves) {
        // An evolved buddy starts over at level 1 without experience, one rank higher.
        gain = after.exp = 0;
        after.level = 1;
        ++after.rank;
        return after;
    }
    const int cap = getBuddyMaxLevel(after.attr, after.rank, after.type);
    const auto start = [&after](int level) { return buddyExpAt(after.attr, after.rank, after.type, level); };
    // If the highest level starts at 9000 and the base has 8500, a gain of 1200 becomes 500. The
    // caller's variable is lowered as well, so the reply shows what was really added. The loop
    // below can then climb several levels at once.
    gain = std::min(gain, std::max(0, start(cap) - after.exp));
    after.exp += gain;
    while (after.level < cap && after.exp >= start(after.level + 1)) ++after.level;
    return after;
}

// Mixes two states: attr, rank, type and level are those after fusion, but the experience is from
// before, with the gain beside it.
Json::Value describe(const Plan& plan, const Buddy& after, int gain) {
    return object({{"compositiontype", int(plan.evolves)},
                   {"changebuddyno", plan.base.no},
                   {"deletebuddyno", 0},
                   {"attr", after.attr},
                   {"rank", after.rank},
                   {"type", after.type},
                   {"level", after.level},
                   {"exp", plan.evolves ? 0 : plan.base.exp},    // where the gauge starts
                   {"gainexp", gain},
                   {"needcost", plan.cost}});
}

// Cheese isn't subject to luck: two gold and three silver always give 2600.
int cheeseGain(const Plan& plan) {
    return plan.evolves ? 0 : plan.goldCheese * goldCheeseGain + plan.silverCheese * silverCheeseGain;
}

// Takes nothing and draws no luck. Each material counts once, as with a success of 1, so the real
// fusion may bring more.
Json::Value anticipate(Ledger& ledger, const Asked& asked) {
    const Plan plan = planFusion(ledger, asked);
    int gain = cheeseGain(plan);
    for (const int one : plan.gains) gain += one;
    const Buddy after = fused(plan, gain);
    Json::Value reply = describe(plan, after, gain);
    reply["originalCost"] = plan.originalCost;
    reply["isSale"] = ledger.salesFusion;
    return reply;
}

// 1, 2 or 3: the material counts once, one and a half times, or twice.
int drawSuccess(Ledger& ledger) {
    // Successes set in advance are used up in order, one for each material, before chance decides
    // again.
    std::vector<int>& forced = ledger.next.fusion;
    if (!forced.empty()) {
        const int success = forced.front();
        forced.erase(forced.begin());
        return success;
    }
    const int lot = ledger.percent();
    return lot < 80 ? 1 : lot < 95 ? 2 : 3;
}

Json::Value fuse(Ledger& ledger, const Asked& asked) {
    const Plan plan = planFusion(ledger, asked);
    // Comes after all of the plan's checks and before anything is removed, so a refusal costs no
    // materials or cheese.
    if (!ledger.pay(Goods::gold, plan.cost)) throw Refusal("errorid", noGold);
    Json::Value successes(Json::arrayValue), used(Json::arrayValue);
    int gain = cheeseGain(plan);
    for (size_t i = 0; i < plan.materials.size(); ++i) {
        const int success = plan.evolves ? 1 : drawSuccess(ledger);
        // Multiplied before it is halved: a gain of 75 becomes 75, 112 or 150. Halving 1 + success
        // first would turn a success of 2 into a plain 1.
        gain += plan.gains[i] * (1 + success) / 2;
        successes.append(success);
        used.append(Json::Value())["no"] = plan.materials[i];
        ledger.removeBuddy(plan.materials[i]);
    }
    ledger.add(Goods::goldCheese, -plan.goldCheese);
    ledger.add(Goods::silverCheese, -plan.silverCheese);
    // Needs the full sum, and must run before describe(), because it caps gain.
    const Buddy after = fused(plan, gain);
    *ledger.buddy(plan.base.no) = after;

    Json::Value reply;
    Json::Value& result = reply["result"] = describe(plan, after, gain);
    result["prelevel"] = plan.base.level;
    // Evolving sets the level back to 1 and is never reported as a level gained.
    result["islevelup"] = int(!plan.evolves && after.level > plan.base.level);
    result["afterGoldMaterialCnt"] = ledger.count(Goods::goldCheese);
    result["afterSilverMaterialCnt"] = ledger.count(Goods::silverCheese);
    result["rightsList"] = used;
    result["successtype"] = successes;
    put(reply, withBuddies(ledger, "buddylist"));
    return reply;
}

Json::Value sell(Ledger& ledger, const Asked& asked) {
    const int no = asked.number("sellBuddyNo");
    const int metal = getSubBuddyKeyByNo(no);
    const Buddy* owned = ledger.buddy(no);
    if (metal ? ledger.ownedMetal(metal) < 1 : !owned) throw Refusal("result", 1);
    const int type = metal ? metalType(metal) : owned->type;
    // Metals have no rank or level of their own here: they sell at the price of rank 4 at its
    // highest level. The row is found before the removal, after which owned must not be used.
    const StaticBuddyData& row =
        metal ? getStaticBuddyData(metalAttr(metal), 4, getBuddyMaxLevel(metalAttr(metal), 4, type), type)
              : getStaticBuddyData(owned->attr, owned->rank, owned->level, type);
    ledger.removeBuddy(no);
    ledger.add(Goods::gold, row.salePrice);

    return object({{"result", 0},
                   {"sellBuddyId", no},
                   {"afterCoin", ledger.count(Goods::gold)},
                   {"subBuddyList", subBuddyList(ledger)}});
}

// Numbers that the player doesn't own are skipped without a refusal.
Json::Value setShown(Ledger& ledger, const Asked& asked) {
    for (const int no : asked.list("shownBuddy"))
        if (Buddy* shown = ledger.buddy(no)) shown->shown = 1;
    return Json::objectValue;
}

// Sets the mark to 1 whatever it was before, so asking again changes nothing.
Json::Value resetTutorial(Ledger& ledger, const Asked&) {
    ledger.player.fusionTutorialDone = 1;
    return Json::objectValue;
}

constexpr Route routes[] = {
    {"composition", "", fuse},
    {"composition", "anticipation", anticipate},
    {"composition", "sellBuddy", sell},
    {"composition", "setShown", setShown},
    {"composition", "resetTutorial", resetTutorial},
};

}

std::span<const Route> fusionRoutes() { return routes; }

}
