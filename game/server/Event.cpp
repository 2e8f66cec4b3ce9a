/*
 * Turns the events in a server reply into dialogs that name the condition met and the present
 * earned. The rows are read into ClearedEvent records, and each present is looked up by kind for
 * its name, text and picture. An unknown kind gives empty strings instead of an error. The texts
 * for daily quests at the end stand apart from this.
 */
#include "game/server/Event.h"

#include "game/phone/Texts.h"
#include "game/server/Presents.h"
#include "game/server/ReplyFields.h"
#include "game/server/User.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

struct ClearedEvent {
    int conditionType = 0, clearCnt = 0, presentId = 0, presentCnt = 0, buddyAttr = 0, buddyRank = 0;
};
// Ties each key of a row to the member it fills, so a new value needs a member above and an entry
// here.
const Field<ClearedEvent> eventFields[] = {
    {"conditionType", &ClearedEvent::conditionType, 0},
    {"clearCnt",      &ClearedEvent::clearCnt,      0},
    {"presentId",     &ClearedEvent::presentId,     0},
    {"presentCnt",    &ClearedEvent::presentCnt,    0},
    {"buddyAttr",     &ClearedEvent::buddyAttr,     0},
    {"buddyRank",     &ClearedEvent::buddyRank,     0},
};

// Boss 1 is at index 0, hence the shift in getBossName.
const char* const* const bossNames[] = {&t00348, &t00349, &t00350, &t00351,
                                        &t00352, &t00353, &t00354, &t00570};

// A daily login has no count in its text; an unknown condition gives an empty text.
std::string describeCondition(int conditionType, int clearCount) {
    switch (conditionType) {
    case Event::dailyLogin: return t00204;
    case Event::invitations: return format(t00206, clearCount);
    case Event::plays: return format(t00205, clearCount);
    default: return "";
    }
}

}

std::string Event::createDialogMessage(int conditionType, int clearCount, int presentKind, int presentCount) {
    const Present* present = findPresentOfKind(presentKind);
    // The line breaks stay even if the condition or the present is unknown, so the message always
    // has its three parts.
    return std::string(t00203) + "\n" + describeCondition(conditionType, clearCount) + "\n" +
           (present ? describePresent(*present, presentCount) : "");
}

std::string Event::getPresentItemName(int presentKind) {
    const Present* present = findPresentOfKind(presentKind);
    return present ? *present->name : "";
}

std::string Event::getPresentImageFileName(int presentKind, int attr, int rank, int type) {
    const Present* present = findPresentOfKind(presentKind);
    return present ? getPresentPicture(*present, attr, rank, type) : "";
}

void Event::createGetItemDialogForEventResult(const Array* events, const Dictionary* reply,
                                              const Array* buddyList) {
    // Without events, the totals in the reply aren't taken over either.
    if (!events) return;
    User::getInstance()->setEventResult(reply);
    // The companions are replaced only if a list was given; otherwise the user keeps the present
    // ones.
    if (buddyList) User::getInstance()->setAllBuddyList(buddyList);
    showClearedEvents(events);
}

int Event::showClearedEvents(const Array* events, const Callback& onClose) {
    const std::vector<ClearedEvent> cleared = readRows(events, eventFields);
    // Every dialog gets the same callback, so three events lead to three calls. With no events it
    // is never called, and the caller must go by the returned 0.
    for (const ClearedEvent& event : cleared) {
        auto dialog = ZTDialog::create();
        dialog->message =
            createDialogMessage(event.conditionType, event.clearCnt, event.presentId, event.presentCnt);
        dialog->number = event.presentCnt;
        // No type is passed, so a companion appears with type 0.
        dialog->imageFileName = getPresentImageFileName(event.presentId, event.buddyAttr, event.buddyRank);
        dialog->okSelector = onClose;
        dialog->showOkDialog();
    }
    return int(cleared.size());
}

std::string DailyQuest::getBossName(int index) {
    if (index == 0) return "とにかくボス";
    // Index 3 reads the third entry, t00350. The last valid index is 8; a negative or larger one
    // gives an empty name.
    return index > 0 && index <= int(std::size(bossNames)) ? *bossNames[index - 1] : "";
}

std::string DailyQuest::getProgressInfoString() { return format(t00346, 8, 10); }
std::string DailyQuest::getQuestDetailString() { return format(t00357, getBossName(3), 10); }

}
