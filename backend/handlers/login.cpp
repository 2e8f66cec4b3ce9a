// Log-in and what the home screen asks for: the day's stamp, overnight rewards, notices, quests.
#include "backend/Cipher.h"
#include "backend/Handlers.h"
#include "backend/WorldWar.h"
#include "rules/Quests.h"

#include <algorithm>

namespace backend {

namespace {

// Starts the player's day and builds the large answer that the home screen works from. login first
// calls beginDay, which changes the player at most once per day, then fixes the sales, pays what
// is waiting and only then collects tables and totals, so that the answer shows the state after
// all payments. beginDay and countClientQuests are visible outside because the end of a run needs
// them, too. The smaller requests read the buddies, fetch the notice or settle quests.
constexpr int supplyDays = 5;    // log-in days from one present to the next
// With Monday as 0, the lottery sale is on Tuesday and the fusion sale on Thursday. The gem sale
// begins on Saturday and includes Sunday.
constexpr int lotterySaleDay = 1, fusionSaleDay = 3, firstGemSaleDay = 5;    // 0 is Monday
// For each hire: three hires overnight bring 900 gold.
constexpr int hireGold = 300;
constexpr int stageTutorialLevel = 3;
constexpr int loginEvent = 1;    // condition type

void stampToday(Ledger& ledger) {
    Player& player = ledger.player;
    const Json::Value& stamps = campaigns()["stamps"];
    // Starts the next round of stamps when all gifts were given or the time is over. The reset
    // also keeps the index below inside the list, which therefore needs at least one gift.
    if (player.stamps >= int(stamps["gifts"].size()) || ledger.now >= stampEnd(ledger)) {
        ++player.stampCampaign;
        player.stamps = 0;
        player.stampStart = ledger.now;
    }
    // The count before the increase is the index, so the first stamp brings gift 0. Afterwards the
    // count equals the number of stamps collected.
    ledger.give(giftFrom(stamps["gifts"][player.stamps++]));
    player.stampNew = 1;
}

Json::Value userData(const Ledger& ledger) {
    const Player& player = ledger.player;
    Json::Value user = loginTotals(ledger);
    user["sno"] = player.sno;
    user["level"] = player.level;
    user["exp"] = player.exp;
    user["tutorialFlg"] = int(player.level >= stageTutorialLevel);
    user["menuTutorialFlg"] = player.menuTutorialDone;
    // This flag is the other way round than the two above: it is 1 while the tutorial is still to
    // come.
    user["compositTutorialFlg"] = int(!player.fusionTutorialDone);
    user["dispNewGachaFlag"] = 1;
    user["canReviewTime"] = std::to_string(reviewTime(player));
    return user;
}

Json::Value rankingPresents() {
    Json::Value list(Json::arrayValue);
    const Json::Value& gifts = campaigns()["friendRankingGifts"];
    for (Json::ArrayIndex i = 0; i < gifts.size(); ++i) {
        const Gift gift = giftFrom(gifts[i]);
        // Ranks start at 1, while the gifts are listed from 0.
        list.append(
            object({{"rank", int(i) + 1}, {"presentType", goodsRow(gift.goods).kind}, {"num", gift.num}}));
    }
    return list;
}

// Reads the sale flags in the ledger, so login must set them before this call.
void putTables(const Ledger& ledger, Json::Value& reply) {
    for (const char* key : {"shotMaster", "userLevelMaster", "charaMaster", "itemInfo", "purchasecoinmast"})
        reply[key] = masters()[key];
    for (const char* key : {"messageList", "urlMast", "notify"}) reply[key] = campaigns()[key];
    reply["purchaseInfo"] = gemPacks(ledger);
    reply["isSalesGem"] = ledger.salesGem;
    reply["isSalesGold"] = 0;
    reply["isSalesComposition"] = ledger.salesFusion;
    reply["gachainfo"] = gachaPart(ledger);
    // Moves the member out of gachainfo to the top level of the answer. A missing one leaves null
    // there.
    reply["gachainfo"].removeMember("selectgachainfo", &reply["selectgachainfo"]);
    reply["freegachainfo"] = reply["gachainfo"]["freegachainfo"];
    reply["rankingPresentList"] = rankingPresents();
}

// The text depends on the festival and on the language. As login compares the whole text with the
// one last told, a change in either brings the notice again.
std::string newsFor(const Ledger& ledger, const Asked& asked) {
    const bool isFestivalOn = isQuestOpen(ledger, QuestConditionType::collectionItem1);
    return campaigns()[isFestivalOn ? "notice" : "noticeAfterTheFestival"][asked.flag("isjp") ? "jp" : "en"]
        .asString();
}

Json::Value notice(Ledger& ledger, const Asked& asked) {
    // Remembers what was told, which keeps login from repeating it the next time.
    ledger.player.newsTold = newsFor(ledger, asked);
    return object({{"notice", ledger.player.newsTold}});
}

Json::Value login(Ledger& ledger, const Asked& asked) {
    Player& player = ledger.player;
    // Each log-in gets a new code, which replaces the one before.
    player.authcode = randomHex(8);
    player.japanese = asked.flag("isjp");
    // Has to come first: it raises loginDays, which the sales depend on, and may add the hires
    // that are paid below.
    const Json::Value events = beginDay(ledger);
    // Set only at log-in, so that an open store sells at the price that it shows.
    const bool areSalesOn = player.loginDays > 1;
    // There are no sales on the first log-in day, when loginDays is 1.
    ledger.salesGem = areSalesOn && ledger.weekday() >= firstGemSaleDay;
    ledger.salesFusion = areSalesOn && ledger.weekday() == fusionSaleDay;
    ledger.salesLottery = areSalesOn && ledger.weekday() == lotterySaleDay;

    Json::Value reply;
    if (player.hires > 0) {
        reply["rentalrem"]["cnt"] = player.hires;
        reply["rentalrem"]["gaingold"] = player.hires * hireGold;
        ledger.add(Goods::gold, player.hires * hireGold);
        // Cleared together with the payment, so the next log-in doesn't pay the same hires again.
        player.hires = 0;
    }
    if (const Json::Value results = tellResults(ledger); !results.isNull())
        reply["lastWeekWorldRankingData"] = results;
    // Comes after beginDay has counted the log-in and before userData, so the totals contain the
    // rewards.
    put(reply, ledger.settleQuests());

    reply["authcode"] = player.authcode;
    reply["goldTicketCnt"] = runsUntilGolden(player.runs);
    reply["firstLogin"] = player.firstLogin;
    reply["messagecnt"] = waitingMessages(ledger);
    reply["isIosNotice"] = 0;
    reply["userdata"] = userData(ledger);
    reply["charaList"] = ownedHeroes(ledger);
    putTables(ledger, reply);
    put(reply, stampPart(ledger));
    reply["bonusStage"] = bonusStages(ledger);
    if (!events.empty()) reply["clearSupplyEventList"] = events;
    if (player.loginDays > 1 && ledger.now < player.invitationEnd)
        reply["invitationEventData"] = invitationEvent(ledger);
    reply["myRentalOpen"] = player.lends;
    // Sends the notice unasked, but only to players who have finished a run and haven't been told
    // the present text.
    if (player.runs > 0 && player.newsTold != newsFor(ledger, asked)) put(reply, notice(ledger, asked));
    reply["isOpenWorldRanking"] = ledger.worldWar.open;
    reply["worldRankingData"] = worldRankingData(ledger);
    return reply;
}

Json::Value buddies(Ledger& ledger, const Asked&) {
    Json::Value reply;
    reply["buddylist"] = Json::arrayValue;
    for (const Buddy& b : ledger.player.buddies) {
        // Each buddy is a list without keys, so the order of the values below is what the phone
        // goes by and mustn't change.
        Json::Value& row = reply["buddylist"].append(Json::Value());
        for (const int value : {b.no, b.attr, b.rank, b.level, b.exp, b.shown, b.type}) row.append(value);
    }
    reply["subBuddyList"] = subBuddyList(ledger);
    return reply;
}

// This also pays the quests for buying gems: the phone's shop sells them, and its answer has no place for a
// reward.
Json::Value quests(Ledger& ledger, const Asked&) { return ledger.settleQuests(); }

Json::Value clearNew(Ledger& ledger, const Asked& asked) {
    // Ids that the player doesn't have are passed over; find doesn't create an entry for them.
    for (const int id : asked.list("questId"))
        if (const auto quest = ledger.player.quests.find(id); quest != ledger.player.quests.end())
            quest->second.seen = 1;
    return Json::objectValue;
}

Json::Value addCounts(Ledger& ledger, const Asked& asked) {
    countClientQuests(ledger, asked);
    return ledger.settleQuests();
}

constexpr Route loginTable[] = {
    {"index", "", login}, {"index", "buddy", buddies}, {"index", "notice", notice}};
constexpr Route questTable[] = {
    {"quest", "", quests}, {"quest", "clearNew", clearNew}, {"quest", "add", addCounts}};

}

// Does what happens once a day and returns the presents to announce. It's also called at the end
// of a run, so a run that goes past midnight starts the new day. Further calls on the same day
// return an empty list.
Json::Value beginDay(Ledger& ledger) {
    Player& player = ledger.player;
    Json::Value events(Json::arrayValue);
    if (player.loginDay == ledger.today()) return events;
    // If the stamps start in the future, the clock was wrong then or is wrong now. It was wrong then if the
    // last log-in was before today.
    if (player.loginDay < ledger.today()) player.stampStart = std::min(player.stampStart, ledger.now);
    // Set before anything is given, and from here on the check above turns away further calls
    // today.
    player.loginDay = ledger.today();
    player.firstLogin = 1;
    ++player.loginDays;
    if (player.lends && !player.team.empty())
        player.hires += ledger.random(4);    // friends hired the team overnight
    ledger.countQuests(QuestConditionType::logins, 1);
    stampToday(ledger);
    // Gives the present and notes it for the answer in one step, so that nothing is given without
    // being announced.
    const auto present = [&](const Json::Value& data) {
        const Gift gift = giftFrom(data);
        ledger.give(gift);
        events.append(eventClear(loginEvent, player.loginDays, gift));
    };
    // Comes on log-in days 5, 10, 15 and so on. Days without a log-in don't count, and missing one
    // doesn't start the count again.
    if (player.loginDays % supplyDays == 0) present(campaigns()["everyFifthLoginDay"]);
    const std::string date = dateText(ledger, ledger.dayStart(player.loginDay));
    // Cuts off everything up to the first slash. A date written as year/month/day so becomes
    // month/day, and the same gift comes every year. Without a slash, find returns npos, adding 1
    // gives 0 and the whole text remains.
    const std::string monthAndDay = date.substr(date.find('/') + 1);
    if (const Json::Value& gift = campaigns()["seasonalGifts"][monthAndDay]; !gift.isNull()) present(gift);
    return events;
}

void countClientQuests(Ledger& ledger, const Asked& asked) {
    // The two lists belong together by position, so a gap has to keep its place in both. Entries
    // beyond the shorter list are ignored.
    const std::vector<int> types = asked.listWithGaps("type"), counts = asked.listWithGaps("achievement");
    for (size_t i = 0; i < std::min(types.size(), counts.size()); ++i)
        if (const QuestConditionType type{types[i]}; isCountedByGame(type) && counts[i] > 0)
            ledger.countQuests(type, counts[i]);
}

// Two tables instead of one, as the log-in and the quest requests are handed out separately.
std::span<const Route> loginRoutes() { return loginTable; }
std::span<const Route> questRoutes() { return questTable; }

}
