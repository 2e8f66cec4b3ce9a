#pragma once

#include "game/Engine.h"

namespace kirzo {

// Rewards outside the quests, told by their kind: what they are called, how they look, how a dialog words them.
class Event {
public:
    enum ConditionType { dailyLogin = 1, invitations = 2, plays = 3 };

    static std::string createDialogMessage(int conditionType, int clearCount, int presentKind,
                                           int presentCount);
    static std::string getPresentItemName(int presentKind);    // empty for an unknown kind
    // A companion's picture needs its attribute, rank and type.
    static std::string getPresentImageFileName(int presentKind, int attr = 0, int rank = 0, int type = 0);

    // A dialog for each event; every one of them calls back when it is closed. Returns how many there are.
    static int showClearedEvents(const Array* events, const Callback& onClose = {});

    // Takes the totals out of the reply and shows a dialog for each event.
    static void createGetItemDialogForEventResult(const Array* events, const Dictionary* reply,
                                                  const Array* buddyList);
};

// The bosses by the number that daily quests give them; 0 is any of them.
class DailyQuest {
public:
    static std::string getBossName(int index);
    // A sample of each text
    static std::string getProgressInfoString();
    static std::string getQuestDetailString();
};

}
