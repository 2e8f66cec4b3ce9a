#pragma once

#include "game/Engine.h"

namespace kirzo {

// Rewards outside the quests, by kind: their names, their pictures and what a dialog says about them.
class Event {
public:
    enum ConditionType { dailyLogin = 1, invitations = 2, plays = 3 };

    static std::string createDialogMessage(int conditionType, int clearCount, int presentKind,
                                           int presentCount);
    static std::string getPresentItemName(int presentKind);    // empty for an unknown kind
    // A companion's picture needs its attribute, rank and type.
    static std::string getPresentImageFileName(int presentKind, int attr = 0, int rank = 0, int type = 0);

    // Shows a dialog for each event; each one calls back when it is closed. Returns how many there are.
    static int showClearedEvents(const Array* events, const Callback& onClose = {});

    // Takes the totals from the reply and shows a dialog for each event.
    static void createGetItemDialogForEventResult(const Array* events, const Dictionary* reply,
                                                  const Array* buddyList);
};

// Texts for daily quests. They number the bosses from 1; 0 is any boss.
class DailyQuest {
public:
    static std::string getBossName(int index);
    // Samples of the other texts
    static std::string getProgressInfoString();
    static std::string getQuestDetailString();
};

}
