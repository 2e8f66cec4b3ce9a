// Pieces that several replies share. They only read the ledger: a reply is written last, after everything
// that the request changes.
#pragma once

#include "backend/DataFiles.h"
#include "backend/Ledger.h"

namespace backend {

Json::Value object(std::initializer_list<std::pair<const char*, Json::Value>> keys);
void put(Json::Value& reply, const Json::Value& part);    // adds the part's keys

Json::Value totals(const Ledger& ledger);          // "userData"
Json::Value resultTotals(const Ledger& ledger);    // after a run: the same counts, some with other names
Json::Value loginTotals(const Ledger& ledger);     // "userdata"
Json::Value buddyList(const Ledger& ledger);
Json::Value subBuddyList(const Ledger& ledger);
Json::Value ownedHeroes(const Ledger& ledger);
Json::Value withBuddies(const Ledger& ledger, const char* listKey);    // all buddies and the metal ones

Json::Value teamOf(const std::vector<TeamPlace>& party, const Hero& hero);
Json::Value teamOf(const Person& person);

bool isQuestOpen(const Ledger& ledger, QuestConditionType first);    // a quest with this first condition
Json::Value questInfoList(const Ledger& ledger);
void addQuestReward(const Ledger& ledger, Goods changed, Json::Value& reward);    // "questRemuneration"

int waitingMessages(const Ledger& ledger);
int runsUntilGolden(int runs);    // runs: played so far; 0: the next run is golden
Json::Value eventClear(int conditionType, int count, const Gift& gift);
Json::Value bonusStages(const Ledger& ledger);
int64_t reviewTime(const Player& player);       // when to ask for a review next; after a "yes" never
int64_t stampEnd(const Ledger& ledger);         // the midnight after the sheet's last day
Json::Value stampPart(const Ledger& ledger);    // "loginStampMaster" and "userloginstamp"
Json::Value freeDrawInfo(const Ledger& ledger);
Json::Value gachaPart(const Ledger& ledger);    // the lottery's tables and undecided draws
Json::Value invitationEvent(const Ledger& ledger);
Json::Value gemPacks(const Ledger& ledger);

std::string dateText(const Ledger& ledger, int64_t time);    // "2014/06/04"; "" for times up to 0
Gift giftFrom(const Json::Value& data);

}
