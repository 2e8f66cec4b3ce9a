#pragma once

#include "game/server/QuestInfo.h"
#include "rules/Quests.h"

namespace kirzo {

// The quests. The game only counts what happens in a run; the server decides what is cleared.
class QuestManager {
public:
    static void setQuestCondition(const Array* rows);    // "questInfoList"; replaces all of them
    static const std::vector<Ptr<QuestInfo>>& getQuestInfoArray();
    static bool isNewQuestExists();

    // Counts are kept until addRequestParameter() adds them to a request.
    static void addCount(QuestConditionType type, int n);
    static void addRequestParameter(Dictionary* parameters);
    static void sendToServer();
    static void restoreSentCounts();    // at a new log-in: they may not have arrived

    // Takes the quest part of any reply, which may be null, and shows a dialog for each reward; each one
    // calls back when it is closed. Returns how many there are.
    static int onReceiveQuestResponse(const Dictionary* reply, const Callback& onClose = {});
};

}
