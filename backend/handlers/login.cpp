// Log-in and what the home screen asks for: the day's stamp, rewards of the night, notices, quests.
#include "backend/Cipher.h"
#include "backend/Handlers.h"

#include <algorithm>

namespace backend {

namespace {

constexpr int DAYS_OF_SUPPLY = 5;    // every so many log-in days bring a present
constexpr int HIRE_GOLD = 300;
constexpr int FUSION_TUTORIAL_LEVEL = 5, STAGE_TUTORIAL_LEVEL = 3;
constexpr int LOGIN_EVENT = 1;    // condition types
constexpr int QUEST_LOGINS = 0;
constexpr int CLIENT_QUESTS[] = {12, 13, 14, 15, 16, 17, 18,
                                 24, 25, 26, 27, 28, 29, 42};    // the rest is counted here

void stampToday(Ledger& ledger) {
    Player& player = ledger.player;
    const Json::Value& stamps = campaigns()["stamps"];
    const bool over = ledger.now >= player.stampStart + stamps["days"].asInt() * DAY;
    if (player.stamps >= int(stamps["gifts"].size()) || over) {
        ++player.stampCampaign;
        player.stamps = 0;
        player.stampStart = ledger.now;
    }
    ledger.give(giftFrom(stamps["gifts"][player.stamps++]));
    player.stampNew = 1;
}

// The first log-in of a day. Returns the events that it clears.
Json::Value newDay(Ledger& ledger) {
    Player& player = ledger.player;
    player.loginDay = ledger.today();
    player.firstLogin = 1;
    ++player.loginDays;
    if (player.lends) player.hires += ledger.random(4);    // friends went out with the team overnight
    ledger.countQuests(QUEST_LOGINS, 1);
    stampToday(ledger);

    Json::Value events(Json::arrayValue);
    if (player.loginDays % DAYS_OF_SUPPLY == 0) {
        const Gift gift = giftFrom(campaigns()["everyFifthLoginDay"]);
        ledger.give(gift);
        events.append(eventClear(LOGIN_EVENT, player.loginDays, gift));
    }
    return events;
}

Json::Value userData(const Ledger& ledger) {
    const Player& player = ledger.player;
    Json::Value user = loginTotals(ledger);
    user["sno"] = player.sno;
    user["level"] = player.level;
    user["exp"] = player.exp;
    user["tutorialFlg"] = int(player.level >= STAGE_TUTORIAL_LEVEL);
    user["menuTutorialFlg"] = player.menuTutorialDone;
    user["compositTutorialFlg"] =
        int(player.level >= FUSION_TUTORIAL_LEVEL && !player.buddies.empty() && !player.fusionTutorialDone);
    user["dispNewGachaFlag"] = 1;
    user["canReviewTime"] = std::to_string(player.canReviewTime);
    return user;
}

Json::Value rankingPresents() {
    Json::Value list(Json::arrayValue);
    const Json::Value& gifts = campaigns()["friendRankingGifts"];
    for (Json::ArrayIndex i = 0; i < gifts.size(); ++i) {
        const Gift gift = giftFrom(gifts[i]);
        list.append(
            object({{"rank", int(i) + 1}, {"presentType", goodsRow(gift.goods).kind}, {"num", gift.num}}));
    }
    return list;
}

void putTables(const Ledger& ledger, Json::Value& reply) {
    for (const char* key : {"shotMaster", "userLevelMaster", "charaMaster", "itemInfo"})
        reply[key] = masters()[key];
    for (const char* key : {"messageList", "urlMast", "notify"}) reply[key] = campaigns()[key];
    reply["purchaseInfo"] = gemPacks(ledger);
    reply["purchasecoinmast"] = goldPacks(ledger);
    reply["isSalesGem"] = ledger.salesGem;
    reply["isSalesGold"] = ledger.salesGold;
    reply["isSalesComposition"] = ledger.salesFusion;
    reply["gachainfo"] = gachaPart(ledger);
    reply["gachainfo"].removeMember("selectgachainfo", &reply["selectgachainfo"]);
    reply["freegachainfo"] = reply["gachainfo"]["freegachainfo"];
    reply["rankingPresentList"] = rankingPresents();
}

Json::Value notice(Ledger& ledger, const Asked& asked) {
    Json::Value reply;
    reply["notice"] = campaigns()["notice"][asked.flag("isjp") ? "jp" : "en"];
    return reply;
}

Json::Value login(Ledger& ledger, const Asked& asked) {
    Player& player = ledger.player;
    player.authcode = randomHex(8);
    player.japanese = asked.flag("isjp");
    player.stampNew = 0;
    const Json::Value events =
        player.loginDay == ledger.today() ? Json::Value(Json::arrayValue) : newDay(ledger);

    Json::Value reply;
    if (player.hires > 0) {
        reply["rentalrem"]["cnt"] = player.hires;
        reply["rentalrem"]["gaingold"] = player.hires * HIRE_GOLD;
        ledger.add(Goods::Gold, player.hires * HIRE_GOLD);
        player.hires = 0;
    }
    if (!ledger.worldWar.ended.isNull()) reply["lastWeekWorldRankingData"] = ledger.worldWar.ended;
    ledger.worldWar.ended = Json::Value();
    put(reply, ledger.settleQuests());

    reply["authcode"] = player.authcode;
    reply["goldTicketCnt"] = player.golden;
    reply["firstLogin"] = player.firstLogin;
    reply["messagecnt"] = waitingMessages(ledger);
    reply["isIosNotice"] = 0;
    reply["userdata"] = userData(ledger);
    reply["charaList"] = ownedHeroes(ledger);
    putTables(ledger, reply);
    put(reply, stampPart(ledger));
    reply["bonusStage"] = bonusStages(ledger);
    if (!events.empty()) reply["clearSupplyEventList"] = events;
    if (ledger.now < player.invitationEnd) reply["invitationEventData"] = invitationEvent(ledger);
    reply["myRentalOpen"] = player.lends;
    put(reply, notice(ledger, asked));
    reply["isOpenWorldRanking"] = ledger.worldWar.open;
    reply["worldRankingData"] = worldRankingData(ledger);
    return reply;
}

Json::Value buddies(Ledger& ledger, const Asked&) {
    Json::Value reply;
    reply["buddylist"] = Json::arrayValue;
    for (const Buddy& b : ledger.player.buddies) {
        Json::Value& row = reply["buddylist"].append(Json::Value());
        for (const int value : {b.no, b.attr, b.rank, b.level, b.exp, b.shown, b.type}) row.append(value);
    }
    reply["subBuddyList"] = subBuddyList(ledger);
    return reply;
}

Json::Value quests(Ledger& ledger, const Asked&) {
    Json::Value reply;
    reply["questInfoList"] = questInfoList(ledger);
    return reply;
}

Json::Value clearNew(Ledger& ledger, const Asked& asked) {
    for (const int id : asked.list("questId"))
        if (const auto quest = ledger.player.quests.find(id); quest != ledger.player.quests.end())
            quest->second.seen = 1;
    return Json::objectValue;
}

Json::Value addCounts(Ledger& ledger, const Asked& asked) {
    countClientQuests(ledger, asked);
    return ledger.settleQuests();
}

constexpr Route LOGIN[] = {{"index", "", login}, {"index", "buddy", buddies}, {"index", "notice", notice}};
constexpr Route QUEST[] = {
    {"quest", "", quests}, {"quest", "clearNew", clearNew}, {"quest", "add", addCounts}};

}

void countClientQuests(Ledger& ledger, const Asked& asked) {
    const std::vector<int> types = asked.listWithGaps("type"), counts = asked.listWithGaps("achievement");
    for (size_t i = 0; i < std::min(types.size(), counts.size()); ++i)
        if (std::ranges::count(CLIENT_QUESTS, types[i]) && counts[i] > 0)
            ledger.countQuests(types[i], counts[i]);
}

std::span<const Route> loginRoutes() { return LOGIN; }
std::span<const Route> questRoutes() { return QUEST; }

}
