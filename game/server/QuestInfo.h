#pragma once

#include "game/Engine.h"

namespace kirzo {

class QuestCondition : public Ref {
public:
    int type = 0;    // a QuestConditionType
    int clearNum = 0, achievementCount = 0;
};

class QuestPresent : public Ref {
public:
    int presentType = 0;    // a type, see Presents.h
    int presentNum = 0;
    int buddyAttr = 0, buddyRank = 0, buddyLevel = 0, buddyType = 0;
    int bonusStage = 0;
};

class QuestInfo : public Ref {
public:
    int id = 0;
    std::string nameJp, nameEn;
    int startDate = -1, endDate = -1;    // seconds since 1970; -1: no limit
    bool dispFlag = false;               // listed on the quest screen; the others are gifts
    int clearCount = 0;
    bool newFlag = false;
    std::vector<Ptr<QuestCondition>> conditions;
    std::vector<Ptr<QuestPresent>> presents;
};

}
