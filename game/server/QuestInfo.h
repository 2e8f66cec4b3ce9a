#pragma once

#include "game/Engine.h"

namespace kirzo {

// What a quest counts. The server counts further ones by itself.
enum class QuestConditionType {
    collectionItem1 = 12,    // to 16: an item of colour 1 to 5 was collected
    collectionItem5 = 16,
    boss5 = 17,
    boss6 = 18,
    anyBoss = 24,
    boss1 = 25,    // to 28: boss 1 to 4
    boss4 = 28,
    metalBoss = 29,
    distance = 30,    // keeps the last value in place of a sum
    finalRaidBoss = 36,
    finalOgre = 42
};

class QuestCondition : public Ref {
public:
    int type = 0;    // a QuestConditionType or one of the server's
    int clearNum = 0, achievementCount = 0;
};

class QuestPresent : public Ref {
public:
    int presentType = 0;    // of the quests' numbering, see Presents.h
    int presentNum = 0;
    int buddyAttr = 0, buddyRank = 0, buddyLevel = 0, buddyType = 0;
    int bonusStage = 0;
};

class QuestInfo : public Ref {
public:
    int id = 0;
    std::string nameJp, nameEn;
    int startDate = -1, endDate = -1;    // seconds since 1970; -1: open
    bool dispFlag = false;               // it is listed; others are gifts
    int clearCount = 0;
    bool newFlag = false;
    std::vector<Ptr<QuestCondition>> conditions;
    std::vector<Ptr<QuestPresent>> presents;
};

}
