// A run: its start, its result, the roulette after a bonus stage, the review, the end of the menu tutorial.
#include "backend/Handlers.h"
#include "backend/WorldWar.h"
#include "rules/Buddies.h"
#include "rules/Quests.h"
#include "rules/RunRewards.h"

#include <algorithm>

namespace backend {

namespace {

// Follows a run from the ticket to its rewards. start takes the payment and stores a Run in the
// player; finish takes it out again and uses it to decide what was prepaid, whether a raid boss
// was met and whose team was hired. Some choices can be set beforehand in ledger.next and then
// replace the random ones. A bonus stage leaves its gold in rouletteGold, which the roulette may
// change once. The order inside finish matters: charges first, then the new day, then gains and
// quests, and totals last.
constexpr int metalBossPercent = 5;
// Raids come on every third run from level 5 on, and the bosses stop growing at level 3.
constexpr int raidFromLevel = 5, raidEvery = 3, raidLevels = 3;
constexpr int raidGrowth = 4;    // each level multiplies the hit points by this
constexpr int finalRaidBoss = 101;
// A treasure becomes due after one run in three on average, while the event comes after exactly
// every tenth run.
constexpr int runsPerTreasure = 3, eventEvery = 10;
constexpr int menuTutorialLevel = 3, gachaGiftLevel = 5;
constexpr int playEvent = 3;    // condition type of events
constexpr int reviewGold = 1000;
// The index is the player's choice as review clamps it, so the order of the entries must stay.
constexpr int64_t reviewAgain[] = {365 * daySeconds, 0, daySeconds};    // after no, yes (never), later

// --- Start ---------------------------------------------------------------------------------------

struct StartItem {
    // Two fields of the request: an item is taken only if both are set.
    const char *on, *take;
    Goods goods;
    // The member of Run that notes the purchase. start fills it, and chargeOffers reads the same
    // member through its own table.
    int Run::*taken;
};
constexpr StartItem startItems[] = {
    {"bonus", "bonusItem", Goods::lastRun, &Run::lastRun},
    {"startDash", "startDashItem", Goods::startDash, &Run::startDash},
    {"kawarimi", "kawarimiItem", Goods::leaderChange, &Run::leaderChange},
    {"multiGold", "multiGoldItem", Goods::goldRush, &Run::goldRush},
};

// Others see the party and the hero that the player last started with.
void rememberTeam(Player& player, Ledger& ledger, const Asked& asked) {
    // The position in this list is the buddy's place in the party, so gaps must be kept.
    const std::vector<int> numbers = asked.listWithGaps("selectedBuddy");
    player.team.clear();
    // Goes up to partyPlaces at most. A number that the player doesn't own leaves its place empty,
    // and the places after it don't move up.
    for (int place = 0; place < std::min(partyPlaces, int(numbers.size())); ++place) {
        const int no = numbers[place];
        if (const Buddy* b = ledger.buddy(no))
            player.team.push_back({place, b->attr, b->rank, b->level, b->type});
        else if (ledger.ownedMetal(getSubBuddyKeyByNo(no)) > 0)
            player.team.push_back(
                {place, metalAttr(no), 4, getBuddyMaxLevel(metalAttr(no), 4, metalType(no)), metalType(no)});
    }
    // If the hero isn't owned, the leader from an earlier run stays.
    if (const Hero* hero = ledger.hero(asked.number("charakind"))) {
        player.leader = *hero;
        player.leader.selectedtype = asked.flag("ct");
    }
}

const Json::Value& raidBoss(const Player& player) {
    const Json::Value& bosses = campaigns()["raid"]["bosses"];
    // The remainder keeps the index valid even if the list has become shorter than the stored
    // number. The list mustn't be empty.
    return bosses[player.raidBoss % bosses.size()];
}

int raidMaxHp(const Player& player) {
    int hp = campaigns()["raid"]["first"]["maxHp"].asInt();
    // Level 1 has the listed hit points, and each further level multiplies once. From 1000 that
    // gives 4000 at level 2 and 16000 at level 3.
    for (int level = 1; level < player.raidLevel; ++level) hp *= raidGrowth;
    return hp;
}

Json::Value raidInfo(const Player& player) {
    const Json::Value& boss = raidBoss(player);
    // A copy, because the lines below overwrite fields that must stay as they are in the campaign
    // data.
    Json::Value info = campaigns()["raid"]["first"];
    for (const char* key : {"raidBossId", "attr", "weakBuddyType"}) info[key] = boss[key];
    info["lv"] = player.raidLevel;
    info["no"] = player.raidBoss + 1;
    info["maxHp"] = raidMaxHp(player);
    // Stored hit points of 0 mean that this boss hasn't been hurt yet, so he starts with all of
    // them.
    info["lastHp"] = player.raidHp > 0 ? player.raidHp : raidMaxHp(player);
    return info;
}

// The course of a bonus stage. Coins cover every other row. Between them, items and weak enemies are drawn,
// a cage may come, and one row has a boss. Not every party gets that far.
void putBonusCourse(Ledger& ledger, Json::Value& reply) {
    // The rows run from 3000 to 9000. A boss takes the length of three steps, so there are 23 rows
    // where steps alone would make 25.
    constexpr int from = 3000, to = 9000, step = 250, bossLength = 750;    // metres
    constexpr int coins = 21, items[] = {7, 29, 30}, enemies[] = {13, 41, 43, 45, 50, 52, 53};
    constexpr int shares[] = {100, 100, 35, 35, 30}, bombPercent = 5, cagePercent = 20, cageLevel = 2;
    constexpr int bossType = 2, bosses = 3, enemyNumbers = 3;
    const auto draw = [&ledger](const auto& list) { return list[ledger.random(int(std::size(list)))]; };
    // Always odd, so the boss never falls on a row of coins. Even number 17 starts at 7250, well
    // before the end, so each course has its boss.
    const int bossNo = 3 + 2 * ledger.random(8);    // 3, 5 ... 17
    for (int no = 0, metres = from; metres <= to; ++no) {
        const bool isCoinRow = no % 2 == 0, isBoss = no == bossNo;
        const int enemyNo = 1 + ledger.random(isBoss ? bosses : enemyNumbers);
        Json::Value& row =
            reply["bonusstageappearlist"].append(object({{"no", no},
                                                         {"bordermeter", metres},
                                                         {"bomprovab", bombPercent},
                                                         {"cageprovab", isCoinRow ? 0 : cagePercent},
                                                         {"cageno", cageLevel}}));
        for (int i = 1; i <= 5; ++i) {
            row["enemytype" + std::to_string(i)] = isBoss ? bossType : 0;
            row["enemyno" + std::to_string(i)] = enemyNo;
            row["probability" + std::to_string(i)] = shares[i - 1];
        }
        for (const char* key : {"meteoprovab", "anomalyprovab", "meteorushprovab"}) row[key] = 0;

        // Each row here belongs to the row with the same number in the list above.
        reply["bonusstageformationlist"].append(
            object({{"stageno", no},
                    {"formationid", isCoinRow || isBoss ? 0 : draw(enemies)},
                    {"goldformationid", isCoinRow ? coins : draw(items)},
                    {"objectFormationid", 0}}));
        metres += isBoss ? bossLength : step;
    }
}

// Takes the payment, checks what was asked for, and stores the run for finish. The bonus stage is
// only checked here and used up when the result comes in.
Json::Value start(Ledger& ledger, const Asked& asked) {
    Player& player = ledger.player;
    const bool byGem = asked.flag("isGemSushi");
    if (!ledger.pay(byGem ? Goods::gems : Goods::ticket, 1)) throw Refusal("errorCode", 1);

    Run run;
    // finish compares this with its own day to see whether the hire still belongs to today.
    run.day = ledger.day;
    run.hired = asked.text("rentalfriendsno");
    if (!run.hired.empty()) {
        const Person* owner = ledger.person(run.hired);
        // The team must be up for hire and not hired yet today. finish sets that mark, not this
        // function.
        if (!owner || !owner->lends || owner->hiredToday) throw Refusal("errorCode", 1);
    }
    run.bonusStage = asked.number("stageId");
    if (run.bonusStage > 0 && player.bonusStages[run.bonusStage] < 1) throw Refusal("errorCode", 1);
    for (const StartItem& item : startItems)
        run.*item.taken = asked.flag(item.on) && asked.flag(item.take) && ledger.pay(item.goods, 1);
    // runs counts finished runs, so 1 is added for this one: with 2 behind him, the player starts
    // his third and meets a boss.
    const bool raidDue = player.level >= raidFromLevel && (player.runs + 1) % raidEvery == 0;
    // A value set beforehand wins over the rule, but a bonus stage never has a raid.
    run.raid = run.bonusStage <= 0 && ledger.next.raid.value_or(raidDue);
    // Replaces a run that was never finished, so there is one open run at most.
    player.run = run;
    rememberTeam(player, ledger, asked);

    Json::Value reply = object({{"ticketCnt", player.tickets},
                                {"ticketRecoverTime", ledger.ticketSeconds()},
                                {"afterCoin", ledger.count(Goods::gold)},
                                {"afterGem", ledger.count(Goods::gems)},
                                {"goldTicketCnt", runsUntilGolden(player.runs + 1)},    // after this run
                                {"isgemsushi", int(byGem)},
                                {"metalBossRate", ledger.next.metalBossRate.value_or(metalBossPercent)}});
    // Without a value set beforehand, pearls come on every other run only, while the quest for
    // them is open.
    const bool arePearlsWanted =
        player.runs % 2 == 0 && isQuestOpen(ledger, QuestConditionType::collectionItem1);
    if (arePearlsWanted || ledger.next.collectionColor) {
        // Colours go from 1 to 5 and distances from 300 to 1499. Each can be set beforehand on its
        // own.
        reply["collectionItemColor"] = ledger.next.collectionColor.value_or(1 + ledger.random(5));
        reply["collectionItemDistance"] = ledger.next.collectionDistance.value_or(300 + ledger.random(1200));
    }
    if (run.raid) reply["raidInfo"] = raidInfo(player);
    if (run.bonusStage > 0) putBonusCourse(ledger, reply);
    return reply;
}

// --- Result --------------------------------------------------------------------------------------

// The client raises level and experience by itself and only sends the score with its bonus. There is one
// score without bonus for which the level reached and the bonus paid agree.
void gainExperience(Ledger& ledger, int64_t final) {
    Player& player = ledger.player;
    const int top = topUserLevel();
    // The level that the player would have with this experience. It begins at his present level,
    // so it can't go down.
    const auto levelAt = [&](int64_t exp) {
        int level = player.level;
        while (level < top && exp >= userLevel(level + 1).exp) ++level;
        return level;
    };
    // A hundred points of score make one of experience. The gain is cut at what the top level
    // needs, and a player already above that gains nothing.
    const auto gained = [&](int64_t base) {
        return player.exp + std::min<int64_t>(base / 100, std::max(0, userLevel(top).exp - player.exp));
    };
    final = std::max<int64_t>(0, final);
    for (int level = player.level; level <= top; ++level) {
        // Division rounds down, so this is at or below the score wanted, and the next line moves
        // up to it. At a bonus of 10 percent, 1100 leads to 1000, which gives 1100 exactly.
        int64_t base = final * 100 / (100 + getLevelUpBonus(level));
        while (base + base * getLevelUpBonus(level) / 100 < final) ++base;
        // Rounding leaves some totals out. At 10 percent, 909 makes 999 and 910 makes 1001, so a
        // total of 1000 can't come from that level. A fit must also lead to the very level whose
        // bonus was assumed.
        if (base + base * getLevelUpBonus(level) / 100 != final || levelAt(gained(base)) != level) continue;
        player.exp = int(gained(base));
        // Leaves at the first level that fits, so the experience is added once. raiseLevel comes
        // after it because the level follows from the new value.
        return ledger.raiseLevel();
    }
}

// Offers during a run are paid in gems, but the player's own scrolls are used up first.
struct Offer {
    // The field of the request that says how often the offer was used.
    const char* used;
    int item;                     // the shop item that has its price
    int Run::*taken = nullptr;    // free if the start took one for this run
};
constexpr Offer offers[] = {
    {"continueUseCnt", reviveItem},
    {"kawarimiUseNum", changeItem, &Run::leaderChange},
    {"lastRunUseNum", lastRunItem, &Run::lastRun},
    {"multiGoldUseNum", goldRushItem, &Run::goldRush},
    {"gemDashNum", gemDashItem},
};

std::optional<int> gemPrice(int item) {    // nothing if the shop doesn't have it
    // Searched by id, so the order of the rows doesn't matter here.
    for (const Json::Value& row : masters()["itemInfo"])
        if (row["itemid"] == item) return row["gem"].asInt();
    return std::nullopt;
}

void chargeOffers(Ledger& ledger, const Run& run, const Asked& asked) {
    for (const Offer& offer : offers) {    // once per kind, however often it was used
        // Skips offers that weren't used and those that the start already took payment for.
        if (asked.number(offer.used) <= 0 || (offer.taken && run.*offer.taken)) continue;
        // Only a revival can be paid with a scroll. If there is none, pay fails and the gems are
        // charged as for the other offers. An item without a price costs 0.
        if (offer.item != reviveItem || !ledger.pay(Goods::scroll, 1))
            ledger.add(Goods::gems, -gemPrice(offer.item).value_or(0));
    }
    // A negative count is treated as 0, because subtracting it would add frogs.
    ledger.add(Goods::frog, -std::max(0, asked.number("bomUseCnt")));
    if (asked.flag("sushiDash")) ledger.add(Goods::ticket, -1);
}

void settleRaid(Ledger& ledger, const Asked& asked, Json::Value& reply) {
    Player& player = ledger.player;
    // Like raidInfo, reads 0 as a boss with all his hit points.
    const int before = player.raidHp > 0 ? player.raidHp : raidMaxHp(player);
    // He can lose hit points but not regain them: if he had 400 and 900 are reported, 400 stay.
    player.raidHp = std::clamp(asked.number("lastHp"), 0, before);
    // A boss who survives keeps the rest for the next raid. A beaten one leaves 0, which gives the
    // next boss a full start.
    if (player.raidHp > 0) return;

    // Taken before raidBoss moves on below. The gift, the quest and the names in the answer all
    // belong to the boss just beaten.
    const Json::Value& boss = raidBoss(player);
    const bool lastLevel = player.raidLevel == raidLevels;
    const Gift gift = giftFrom(campaigns()["raid"][lastLevel ? "lastLevelGift" : "gift"]);
    ledger.give(gift);
    ledger.countQuests(QuestConditionType::raidBosses, 1);
    if (lastLevel && boss["raidBossId"] == finalRaidBoss)
        ledger.countQuests(QuestConditionType::finalRaidBoss, 1);
    reply["raidResult"]["presentList"].append(object({{"presentType", goodsRow(gift.goods).kind},
                                                      {"presentNum", gift.num},
                                                      {"buddyAttr", gift.attr},
                                                      {"buddyRank", gift.rank},
                                                      {"buddyType", gift.type},
                                                      {"raidBossNameJp", boss["jp"]},
                                                      {"raidBossNameEn", boss["en"]},
                                                      {"raidBossLv", player.raidLevel}}));

    // Goes to the next boss and, when the list starts over, raises the level up to 3. The answer
    // above has to be filled first, since it reports the level of this fight.
    player.raidBoss = (player.raidBoss + 1) % int(campaigns()["raid"]["bosses"].size());
    if (player.raidBoss == 0) player.raidLevel = std::min(raidLevels, player.raidLevel + 1);
}

// The one that was due, or one that the mascot dropped because none was.
void settleTreasure(Ledger& ledger, const Asked& asked, Json::Value& found) {
    Player& player = ledger.player;
    if (asked.flag("isGetTreasure")) {
        const Json::Value& treasures = campaigns()["treasures"];
        const Gift gift =
            ledger.next.treasure.value_or(giftFrom(treasures[ledger.random(int(treasures.size()))]));
        // A treasure set beforehand is given only once.
        ledger.next.treasure.reset();
        ledger.give(gift);
        found["treasure"]["articleid"] = goodsRow(gift.goods).treasure;
        found["treasure"]["cnt"] = gift.num;
        // A distance of 0 means that none is due. A treasure that wasn't picked up keeps its
        // distance for the next run.
        player.treasureDistance = 0;
    }
    // Checked after the pickup, so the next one can become due in the same call. The distance lies
    // between 500 and 1499.
    if (player.treasureDistance == 0 && ledger.random(runsPerTreasure) == 0)
        player.treasureDistance = 500 + ledger.random(1000);
}

void recordScore(Ledger& ledger, int score) {
    WorldWar& war = ledger.worldWar;
    war.score = std::max(war.score, score);
    // Only a higher score sets the time. Reaching the same score again keeps the earlier one, and
    // the class below works the same way.
    if (score > war.bestScore) {
        war.bestScore = score;
        war.bestScoreTime = ledger.now;
    }
    if (war.classId > war.bestClass) {
        war.bestClass = war.classId;
        war.bestClassTime = ledger.now;
    }
}

// Accepts any result: one without a start counts as a plain run.
Json::Value finish(Ledger& ledger, const Asked& asked) {
    Player& player = ledger.player;
    const Run run = player.run.value_or(Run{});
    // Taken out at once, so the same result sent again has no run behind it and counts as a plain
    // one.
    player.run.reset();
    ++player.runs;
    // Must come before beginDay, which sets both again if a new day has started during the run.
    player.firstLogin = player.stampNew = 0;
    // Negative values become 0, so a result can't take gold away.
    const int score = std::max(0, asked.number("score")), gold = std::max(0, asked.number("acquiredCoin"));

    chargeOffers(ledger, run, asked);    // before a new day brings scrolls that the run didn't have
    Json::Value reply;
    if (const Json::Value events = beginDay(ledger); !events.empty()) reply["clearLoginEventList"] = events;
    Json::Value& found = reply["remunerationMapMap"] = Json::objectValue;
    ledger.add(Goods::gold, gold);
    // The stake for the roulette. A plain run sets it to 0, and a spin that wasn't used is lost.
    player.rouletteGold = run.bonusStage > 0 ? gold : 0;
    if (run.bonusStage > 0) --player.bonusStages[run.bonusStage];
    gainExperience(ledger, score);
    settleTreasure(ledger, asked, found);
    // The raid needs both the note from the start and hit points in the result. Without a report
    // the boss stays as he was.
    if (run.raid && asked.values.isMember("lastHp")) settleRaid(ledger, asked, reply);
    recordScore(ledger, score);
    if (Person* owner = ledger.person(run.hired)) {
        // If the day has changed since the start, the hire belongs to the day before and the team
        // remains free today. The quest counts it either way.
        if (run.day == ledger.day) owner->hiredToday = 1;
        ledger.countQuests(QuestConditionType::hiredTeams, 1);
    }
    // Happens after runs 10, 20, 30 and so on, and brings a bonus stage on top of the gift.
    if (player.runs % eventEvery == 0) {
        const Gift gift = giftFrom(campaigns()["everyTenthRun"]);
        ledger.give(gift);
        ledger.give({"bonusStage", 1});
        reply["clearEventList"].append(eventClear(playEvent, player.runs, gift));
    }
    ledger.countQuests(QuestConditionType::runs, 1);
    ledger.countQuests(QuestConditionType::distance, std::max(0, asked.number("distance")));
    ledger.countQuests(QuestConditionType::score, score);
    countClientQuests(ledger, asked);
    // Needs a buddy as well as the level, and is repeated after each run until endMenuTutorial has
    // set the flag.
    if (!player.menuTutorialDone && player.level >= menuTutorialLevel && !player.buddies.empty())
        found["3"] = 1;
    if (!player.gachaGiftDone && player.level >= gachaGiftLevel) {
        // Keeps the ticket from being given again after the next run, as the level stays high
        // enough.
        player.gachaGiftDone = 1;
        ledger.add(Goods::goldenTicket, 1);
        found["gacha"]["isgetgacha"] = 1;
    }
    // Comes after everything above has been counted and before the totals are read, so rewards
    // from this run are in the answer.
    put(reply, ledger.settleQuests());

    reply["userData"] = resultTotals(ledger);
    reply["messagecnt"] = waitingMessages(ledger);
    reply["reviewRemunerationCoin"] = player.reviewed ? 0 : reviewGold;
    reply["firstLogin"] = player.firstLogin;
    reply["bonusStage"] = bonusStages(ledger);
    put(reply, stampPart(ledger));
    put(reply, withBuddies(ledger, "buddylist"));
    reply["worldRankingData"] = worldRankingData(ledger);
    return reply;
}

// --- After the result ----------------------------------------------------------------------------

Json::Value review(Ledger& ledger, const Asked& asked) {
    Player& player = ledger.player;
    // Forces the choice into 0 to 2, the valid places in reviewAgain.
    const int choice = std::clamp(asked.number("userSelect"), 0, 2);
    // Worked out before the next line sets reviewed. The other way round, nobody would get the
    // gold.
    const int gold = choice == 1 && !player.reviewed ? reviewGold : 0;
    player.reviewed |= choice == 1;
    player.canReviewTime = ledger.now + reviewAgain[choice];
    ledger.add(Goods::gold, gold);

    return object({{"coin", ledger.count(Goods::gold)},
                   {"remunerationCoin", gold},
                   {"canReviewTime", std::to_string(reviewTime(player))}});
}

// Friends greet the player when the tour is over.
Json::Value endMenuTutorial(Ledger& ledger, const Asked&) {
    Player& player = ledger.player;
    // The ticket and the greetings come once. A repeated request only gets the current numbers.
    if (!player.menuTutorialDone) {
        ledger.add(Goods::goldenTicket, 1);
        for (const Json::Value& greeting : campaigns()["afterTheTour"]) {
            Message& message = player.messages.emplace_back();
            // Fills the message from the campaign data. The id and the time are set after it, so
            // they hold whatever the data says.
            read(greeting, message);
            message.id = std::to_string(player.nextMessage++);
            message.sent = ledger.now;
        }
    }
    player.menuTutorialDone = 1;
    Json::Value reply;
    reply["superGoldGachaTicket"] = ledger.count(Goods::goldenTicket);
    reply["messagecnt"] = waitingMessages(ledger);
    return reply;
}

// The wheel turns on the phone. The server pays only what the wheel can have shown: the bonus stage's gold
// times the first pocket, and times the second one if that spin was paid.
Json::Value roulette(Ledger& ledger, const Asked& asked) {
    const int begin = ledger.player.rouletteGold, result = asked.number("resultGold"),
              gems = asked.number("useGem");
    // Becomes true if any pocket, or pair of pockets, explains the reported gold.
    bool shown = false;
    for (const RouletteChance& first : firstWheel) {
        const int once = winAtRoulette(begin, first.times);
        // The player stopped after the first spin, which costs no gems.
        shown = shown || (gems == 0 && result == once);
        // The second spin must be the one that this pocket offers, at its exact price. An item
        // that isn't in the shop has no price, and an empty optional equals no number. The second
        // pocket then multiplies the first win, not the stake.
        if (first.nextSpin == asked.number("itemId") && gems == gemPrice(first.nextSpin))
            for (const RouletteChance& second : secondWheel)
                shown = shown || result == winAtRoulette(once, second.times);
    }
    // The payment is the last condition, so gems are taken only if everything else holds. A stake
    // of 0 means that there is nothing to play for.
    if (shown && begin > 0 && asked.number("beginGold") == begin && ledger.pay(Goods::gems, gems)) {
        // finish has already paid the stake, so only the difference is added: a result of 400 from
        // 200 brings 200 more, and a result below the stake takes gold away.
        ledger.add(Goods::gold, result - begin);
        // Uses up the stake, so the same result can't be paid twice.
        ledger.player.rouletteGold = 0;
    }
    // Also sent if nothing was paid. The phone then gets the unchanged totals.
    Json::Value reply;
    reply["rouletteResult"]["resultCoin"] = ledger.count(Goods::gold);
    reply["rouletteResult"]["resultGem"] = ledger.count(Goods::gems);
    return reply;
}

constexpr Route routes[] = {
    {"start", "", start},
    {"finish", "", finish},
    {"finish", "review", review},
    {"finish", "endMenuTutorial", endMenuTutorial},
    {"rouletteResult", "", roulette},
};

}

// Like the other tables, this one outlives every caller, so the view into it stays valid.
std::span<const Route> runRoutes() { return routes; }

}
