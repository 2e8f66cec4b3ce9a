/*
 * Builds the JSON parts that replies to the game are put together from, out of a ledger and the
 * campaign and master data. Most functions go through a list of the player's or the campaign's
 * entries and write a row for each, with the key names that the game expects. Item counts take
 * these names from one table, in which a column stands for a kind of reply. Gifts pass through
 * giftFrom() and goodsRow(), which turn the data's entry into the numbers to send. Shared tables
 * are copied before a reply changes them.
 */
#include "backend/Replies.h"

#include "rules/Heroes.h"

#include <algorithm>
#include <ctime>
#include <limits>

namespace backend {

namespace {

// Each kind of reply has its own name for the same thing.
struct ItemNames {
    Goods goods;
    const char *login, *total, *result, *quest;
};
// counts() and addQuestReward() both go through these rows, so goods without a row appear in
// neither. One item can have up to three names: frog is bomItemCnt at login and bom in the other
// columns.
constexpr ItemNames itemNames[] = {
    {Goods::gold, "coin", "coin", "coin", "gold"},
    {Goods::gems, "gem", "gem", "gem", "gem"},
    {Goods::ticket, "ticketCnt", "ticket", "ticket", "ticketCnt"},
    {Goods::frog, "bomItemCnt", "bom", "bom", "bom"},
    {Goods::scroll, "continueItemCnt", "continue", "continue", "continue"},
    {Goods::leaderChange, "kawarimiItemCnt", "kawarimiItemCnt", "kawarimi", "kawarimi"},
    {Goods::goldRush, "multiGoldItemCnt", "multiGoldItemCnt", "multiGold", "multiGold"},
    {Goods::lastRun, "hiryuItemCnt", "hiryuItemCnt", "hiryu", "lastSpurt"},
    {Goods::startDash, "startDashItemCnt", "startDashItemCnt", "startDash", "startDash"},
    {Goods::goldCheese, "goldMaterialCnt", "goldMaterialCnt", "goldMaterialCnt", "goldCheese"},
    {Goods::silverCheese, "silverMaterialCnt", "silverMaterialCnt", "silverMaterialCnt", "silverCheese"},
    {Goods::goldenTicket, "supergoldgachacnt", "supergoldgachacnt", "superGoldGachaTicket",
     "superGoldGachaTicket"},
};

// The pointer to member picks the column. With login the tickets go out as ticketCnt, with total
// as ticket, and the number is the same.
Json::Value counts(const Ledger& ledger, const char* ItemNames::*key) {
    Json::Value all;
    for (const ItemNames& item : itemNames) all[item.*key] = ledger.count(item.goods);
    all["isTreasureAppear"] = int(ledger.player.treasureDistance > 0);
    all["treasureAppearDistance"] = ledger.player.treasureDistance;
    return all;
}

// Adds the zone's offset first and then converts as if the sum were UTC, so the machine's own time
// zone plays no part. The offset is asked for the given time and not for now, as the two can
// differ. gmtime_r() writes to the caller's variable, so threads don't share a buffer.
std::tm localDate(const Ledger& ledger, int64_t time) {
    const std::time_t local = std::time_t(time + ledger.zoneAt(time));
    std::tm date{};
    gmtime_r(&local, &date);
    return date;
}

Json::Value heroRow(const Hero& hero) {
    return object({{"kind", hero.kind}, {"type", hero.type}, {"level", hero.level}});
}

Json::Value drawnList(const OpenDraw& draw, bool rounds) {
    // Starts as an array, so that a draw without buddies gives an empty list and not null.
    Json::Value list(Json::arrayValue);
    for (const Drawn& drawn : draw.buddies) {
        // append() returns a reference to the stored row, so the round added below ends up in the
        // list.
        Json::Value& row = list.append(object({{"attr", drawn.attr},
                                               {"rank", drawn.rank},
                                               {"level", drawn.level},
                                               {"type", drawn.type},
                                               {"retry", drawn.retry},
                                               {"slotno", drawn.slot}}));
        if (rounds) row["round"] = drawn.round;
    }
    return list;
}

}

Json::Value object(std::initializer_list<std::pair<const char*, Json::Value>> keys) {
    // An empty list of keys gives an empty object, not null. If a key comes twice, the last value
    // stays.
    Json::Value value(Json::objectValue);
    for (const auto& [key, inner] : keys) value[key] = inner;
    return value;
}

// Works on the top level only: a key that both have is replaced with its whole value, not merged.
void put(Json::Value& reply, const Json::Value& part) {
    for (const std::string& key : part.getMemberNames()) reply[key] = part[key];
}

Gift giftFrom(const Json::Value& data) {
    Gift gift;
    read(data, gift);
    return gift;
}

std::string dateText(const Ledger& ledger, int64_t time) {
    if (time <= 0) return "";
    const std::tm date = localDate(ledger, time);
    // A date such as 2014/06/04 takes 10 characters and the closing null, 11 bytes in all.
    char text[16];
    std::strftime(text, sizeof text, "%Y/%m/%d", &date);
    return text;
}

Json::Value totals(const Ledger& ledger) { return counts(ledger, &ItemNames::total); }
Json::Value resultTotals(const Ledger& ledger) { return counts(ledger, &ItemNames::result); }
// The ticket count alone doesn't tell the game when the next one comes, so the time goes with it.
Json::Value loginTotals(const Ledger& ledger) {
    Json::Value all = counts(ledger, &ItemNames::login);
    all["ticketRecoverTime"] = ledger.ticketSeconds();
    return all;
}

Json::Value buddyList(const Ledger& ledger) {
    Json::Value list(Json::arrayValue);
    for (const Buddy& buddy : ledger.player.buddies) {
        // The type goes out as skillid here, while drawnList() calls it type.
        list.append(object({{"no", buddy.no},
                            {"attr", buddy.attr},
                            {"rank", buddy.rank},
                            {"level", buddy.level},
                            {"exp", buddy.exp},
                            {"dispflg", buddy.shown},
                            {"skillid", buddy.type}}));
    }
    return list;
}

// Rows are pairs without names: key 7 with count 3 becomes [7, 3]. The appended null turns into an
// array with the first append().
Json::Value subBuddyList(const Ledger& ledger) {
    Json::Value list(Json::arrayValue);
    for (const auto& [key, count] : ledger.player.metal) {
        Json::Value& row = list.append(Json::Value());
        row.append(key);
        row.append(count);
    }
    return list;
}

// The caller names the list of all buddies; the metal ones go under the same key for every caller.
Json::Value withBuddies(const Ledger& ledger, const char* listKey) {
    Json::Value part;
    part[listKey] = buddyList(ledger);
    part["subBuddyList"] = subBuddyList(ledger);
    return part;
}

Json::Value ownedHeroes(const Ledger& ledger) {
    Json::Value list(Json::arrayValue);
    for (const Hero& hero : ledger.player.heroes) list.append(heroRow(hero));
    return list;
}

// The party lies one level deeper than the hero, under friendBuddies. The missing levels are
// created by the assignment.
Json::Value teamOf(const std::vector<TeamPlace>& party, const Hero& hero) {
    Json::Value team;
    team["friendBuddies"]["buddiesList"] = write(party);
    team["friendChara"] = write(hero);
    return team;
}
Json::Value teamOf(const Person& person) { return teamOf(person.party, person.hero); }

// --- Quests and events ---------------------------------------------------------------------------

bool isQuestOpen(const Ledger& ledger, QuestConditionType first) {
    // The first quest with a matching first condition decides, and later ones aren't looked at. A
    // quest that the player has no record of is open; one with a record is open until it is paid.
    // Without a match the answer is false.
    for (const Json::Value& quest : campaigns()["quests"]) {
        // Needs at least one condition in every quest that the loop reaches.
        if (conditionsOf(quest)[0].type != first) continue;
        const auto own = ledger.player.quests.find(quest["id"].asInt());
        return own == ledger.player.quests.end() || !own->second.paid;
    }
    return false;
}

Json::Value questInfoList(const Ledger& ledger) {
    Json::Value list(Json::arrayValue);
    for (const Json::Value& quest : campaigns()["quests"]) {
        const auto found = ledger.player.quests.find(quest["id"].asInt());
        // A quest without a record gets the values of a new Quest, so the row below needs no
        // second case.
        const Quest own = found == ledger.player.quests.end() ? Quest{} : found->second;
        // Progress on a daily quest counts only on the day it was made. If yesterday's record says
        // 3 of 5, today's row shows 0, although the record itself is left alone here.
        const bool current = !own.done.empty() && (!quest["daily"].asBool() || own.day == ledger.today());

        Json::Value& row = list.append(Json::Value());
        for (const char* key : {"id", "nameJp", "nameEn"}) row[key] = quest[key];
        row["dispFlag"] = 1;
        row["newFlag"] = int(quest["new"].asBool() && !own.seen);
        row["clearCount"] = own.clears;
        // The next midnight in seconds, sent as text. Quests that aren't daily don't get this key.
        if (quest["daily"].asBool()) row["endDate"] = std::to_string(ledger.now + ledger.secondsToMidnight());
        for (const Condition& condition : conditionsOf(quest)) {
            // The index of this condition, taken before the append below makes the list longer: 0
            // for the first, as a missing list has size 0. The player's done list must be in the
            // same order as the conditions.
            const size_t i = row["type"].size();
            row["type"].append(int(condition.type));
            row["clearNum"].append(condition.count);
            row["achievementCount"].append(current ? own.done[i] : 0);
        }
        // The lists run in parallel: entry n of each belongs to gift n. So every gift must append
        // to all of them, even where a value means nothing for its goods, as with the -1 for the
        // attr of a gift that isn't a buddy.
        for (const Json::Value& data : quest["gifts"]) {
            const Gift gift = giftFrom(data);
            const GoodsRow& goods = goodsRow(gift.goods);
            const bool buddy = goods.pays == Goods::buddy;
            row["presentType"].append(goods.type);
            row["presentNum"].append(gift.num);
            row["presentBuddyAttr"].append(buddy ? gift.attr : -1);
            row["presentBuddyRank"].append(gift.rank);
            row["presentBuddyLevel"].append(gift.level);
            row["presentBuddyType"].append(gift.type);
            row["presentBonusStage"].append(goods.pays == Goods::bonusStage ? 1 : 0);
        }
    }
    return list;
}

// Adds the new state of what the reward changed, not the amount that was given. For gems, a player
// who had 10 and got 5 is sent 15.
void addQuestReward(const Ledger& ledger, Goods changed, Json::Value& reward) {
    for (const ItemNames& item : itemNames)
        if (item.goods == changed) reward[item.quest] = ledger.count(changed);
    if (changed == Goods::ticket) reward["ticketRecoverTime"] = ledger.ticketSeconds();
    if (changed == Goods::buddy) reward["buddyList"] = buddyList(ledger);
    if (changed == Goods::bonusStage) reward["bonusStage"] = bonusStages(ledger);
    // The inner call ends at once, since gems match none of the special cases.
    if (changed == Goods::mascot) {
        addQuestReward(ledger, Goods::gems, reward);    // a player who already has the mascot gets gems
        for (const Hero& hero : ledger.player.heroes)
            if (hero.kind == MOKKA) reward["addCharaList"].append(heroRow(hero));
    }
}

// A message whose time lies ahead is in the ledger already but doesn't count until now reaches it.
int waitingMessages(const Ledger& ledger) {
    return int(std::ranges::count_if(ledger.player.messages,
                                     [&](const Message& m) { return m.sent <= ledger.now; }));
}

// Counts only runs with a result. So does the special stage on every tenth run: the two never coincide.
// The one that a new player gets for 17 runs is golden.
int runsUntilGolden(int runs) {
    constexpr int first = 2, every = 5;
    // Golden runs follow when the remainder by 5 is 2. After 0 runs this gives 7 % 5 = 2, after 2
    // runs 0, after 4 runs 3 and after 17 runs 0. Adding every keeps the left side positive;
    // without it, 4 runs would give -2.
    return (first + every - runs % every) % every;
}

// presentId is the goods' kind, as in the stamp and invitation parts, whereas questInfoList()
// sends their type.
Json::Value eventClear(int conditionType, int count, const Gift& gift) {
    return object({{"conditionType", conditionType},
                   {"clearCnt", count},
                   {"presentId", goodsRow(gift.goods).kind},
                   {"presentCnt", gift.num},
                   {"buddyAttr", gift.attr},
                   {"buddyRank", gift.rank}});
}

Json::Value bonusStages(const Ledger& ledger) {
    Json::Value list(Json::arrayValue);
    for (const Json::Value& stage : campaigns()["bonusStages"]) {
        const auto plays = ledger.player.bonusStages.find(stage["id"].asInt());
        // The row is a copy of the campaign's entry, so the player's count doesn't get into the
        // shared data.
        Json::Value& row = list.append(stage);
        row["num"] = plays == ledger.player.bonusStages.end() ? 0 : plays->second;
    }
    return list;
}

int64_t reviewTime(const Player& player) {
    // The largest possible time never comes, so the game needs no separate flag for it.
    return player.reviewed ? std::numeric_limits<int64_t>::max() : player.canReviewTime;
}

// Doesn't use dayOf(), which counts yesterday as today in case the clock was set back.
int64_t stampEnd(const Ledger& ledger) {
    // If the clock was set back, the stored start can lie ahead; the sheet then counts from now.
    const int64_t start = std::min(ledger.player.stampStart, ledger.now);
    const int64_t last = start + campaigns()["stamps"]["days"].asInt() * daySeconds;
    // Turns the last moment into a local day number and takes the start of the day after it. With
    // 7 days and a start at noon on day 100, last is noon on day 107 and the sheet ends as day 108
    // begins. The offset is the one at that time, not at the start.
    return ledger.dayStart(int((last + ledger.zoneAt(last)) / daySeconds) + 1);
}

Json::Value stampPart(const Ledger& ledger) {
    const Json::Value& stamps = campaigns()["stamps"];
    const Player& player = ledger.player;
    const int64_t end = stampEnd(ledger);
    Json::Value part;
    Json::Value& base = part["loginStampMaster"]["basemast"];
    const auto date = [&](int64_t time, const char* month, const char* day) {
        const std::tm date = localDate(ledger, time);
        // tm_mon counts from 0, so June is 5 there and goes out as 6.
        base[month] = date.tm_mon + 1;
        base[day] = date.tm_mday;
    };
    base["id"] = player.stampCampaign;
    // The same limit as in stampEnd(), so that the dates shown fit the computed end.
    date(std::min(player.stampStart, ledger.now), "startMonth", "startDay");
    // The end is already the first second of the next day. One second earlier is still on the last
    // day: an end at midnight of June 11 shows June 10.
    date(end - 1, "endMonth", "endDay");
    base["restsec"] = int(std::max<int64_t>(0, end - ledger.now));
    // Reads the startMonth written above, so it must come after it. The list is by month from 0:
    // June takes entry 5.
    base["bg_type"] = stamps["bg_type"][base["startMonth"].asInt() - 1];

    for (Json::ArrayIndex i = 0; i < stamps["gifts"].size(); ++i) {
        const Gift gift = giftFrom(stamps["gifts"][i]);
        Json::Value& row = part["loginStampMaster"]["presentmast"].append(Json::Value());
        // Stamps are numbered from 1 and the gifts from 0. The pickup list holds stamp numbers.
        const int no = int(i) + 1;
        row["no"] = no;
        row["presentid"] = goodsRow(gift.goods).kind;
        row["presentcnt"] = gift.num;
        row["buddyattr"] = gift.attr;
        row["buddyrank"] = gift.rank;
        row["buddylevel"] = gift.level;
        row["type"] = gift.type;
        row["pickup"] = int(std::ranges::count(stamps["pickup"], Json::Value(no)));
    }

    // The gift for the latest stamp: 3 stamps take entry 2. Without a stamp it is zero gold, which
    // keeps every key below filled and avoids the index -1.
    const Gift last = player.stamps ? giftFrom(stamps["gifts"][player.stamps - 1]) : Gift{"gold", 0};
    Json::Value& own = part["userloginstamp"];
    own["isClear"] = player.stampNew;
    own["clearCnt"] = player.stamps;
    own["presentId"] = goodsRow(last.goods).kind;
    own["presentCnt"] = last.num;
    own["buddyAttr"] = last.attr;
    own["buddyRank"] = last.rank;
    own["buddyLevel"] = last.level;
    own["buddyType"] = last.type;
    return part;
}

// The gifts aren't a list here: their number is part of the key, so the first one is in
// presentId1, clearCnt1 and so on.
Json::Value invitationEvent(const Ledger& ledger) {
    const Json::Value& campaign = campaigns()["invitations"];
    Json::Value event = object({{"userInvitationCnt", int(ledger.player.invited.size())},
                                {"restTime", int(ledger.player.invitationEnd - ledger.now)}});
    for (Json::ArrayIndex i = 0; i < campaign["gifts"].size(); ++i) {
        const Gift gift = giftFrom(campaign["gifts"][i]);
        const std::string n = std::to_string(i + 1);
        // Milestones and gifts are matched by position. With a milestone of 3, clearFlg is 0 after
        // 2 invitations and 1 from the third on.
        const int needed = campaign["milestones"][i].asInt();
        event["presentId" + n] = goodsRow(gift.goods).kind;
        event["presentCnt" + n] = gift.num;
        event["clearFlg" + n] = int(int(ledger.player.invited.size()) >= needed);
        event["clearCnt" + n] = needed;
        event["buddyAttr" + n] = gift.attr;
        event["buddyRank" + n] = gift.rank;
        event["buddyLevel" + n] = gift.level;
        event["buddyType" + n] = gift.type;
    }
    return event;
}

// --- Shops and lotteries -------------------------------------------------------------------------

Json::Value gemPacks(const Ledger& ledger) {
    // A copy, since the prices without sales must not change the shared master data.
    Json::Value packs = masters()["purchaseInfo"];
    if (!ledger.salesGem)
        for (Json::Value& pack : packs) pack["salesGem"] = pack["salesBonus"] = 0;
    return packs;
}

Json::Value freeDrawInfo(const Ledger& ledger) {
    // Compares days, so the flag falls back to 0 at midnight without a change to the ledger.
    return object({{"istoday", int(ledger.player.freeDrawDay == ledger.today())},
                   {"cnt", ledger.player.freeDraws},
                   {"resttime", ledger.secondsToMidnight()}});
}

Json::Value gachaPart(const Ledger& ledger) {
    Json::Value part;
    // Also a copy; the loop below changes it for this player.
    part["gachaMaster"] = masters()["gachaMaster"];
    for (Json::Value& row : part["gachaMaster"]) {
        if (!ledger.salesLottery) row["issale"] = row["issale5"] = 0;
        if (row["gachaid"] == ledger.thirdTab) {
            const int64_t left = ledger.thirdTabEnd - ledger.now;
            row["restsec"] = int(left);
            // Marks the tab as new during its first day: if it stays for 7 days, the flag is 1
            // while more than 6 are left.
            row["newflg"] = int(left > thirdTabSeconds - daySeconds);
        }
    }
    part["gachaBanner"] = campaigns()["gachaBanner"];
    part["freegachainfo"] = freeDrawInfo(ledger);

    // Takes the place of a draw that isn't open, so the game finds the same keys with an empty
    // list. Whether there is a draw is told by isretry and isselect.
    const OpenDraw none;
    // The tuple holds references into the ledger, so this line copies no draw.
    const auto& [retry, select] = std::tie(ledger.player.retry, ledger.player.select);
    part["retryinfo"]["isretry"] = int(retry.has_value());
    part["retryinfo"]["isfive"] = retry.value_or(none).five;
    part["retryinfo"]["getBuddyList"] = drawnList(retry.value_or(none), false);
    part["selectgachainfo"]["isselect"] = int(select.has_value());
    part["selectgachainfo"]["isfive"] = select.value_or(none).five;
    part["selectgachainfo"]["getBuddyList"] = drawnList(select.value_or(none), true);
    return part;
}

}
