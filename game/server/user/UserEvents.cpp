/*
 * Turns the event parts of server replies into the state that the screens read: the news, the
 * invitation campaign, the open bonus stage, quests, the raid boss and ranking rewards. The
 * setters differ in what a missing part means. Some take it as the end of the event, such as a
 * campaign that is null, while others keep what they had, such as the ranking rewards.
 */
#include "game/server/user/UserEvents.h"

#include "game/server/KirzoGKBUtil.h"
#include "game/server/ReplyFields.h"

namespace kirzo {

namespace {

// Followed by the milestone's number: "presentId1" to "presentId4"
const Field<InviteEventInfo> milestoneFields[] = {
    {"presentId",  &InviteEventInfo::presentId,  unchanged},
    {"presentCnt", &InviteEventInfo::presentCnt, unchanged},
    {"clearFlg",   &InviteEventInfo::clearFlg,   unchanged},
    {"clearCnt",   &InviteEventInfo::clearCnt,   unchanged},
    {"buddyAttr",  &InviteEventInfo::buddyAttr,  unchanged},
    {"buddyRank",  &InviteEventInfo::buddyRank,  unchanged},
    {"buddyLevel", &InviteEventInfo::buddyLevel, unchanged},
    {"buddyType",  &InviteEventInfo::buddyType,  unchanged},
};

// Here a missing key means 0, so no value of an earlier boss is carried over into the next one.
const Field<RaidInfo> raidFields[] = {
    {"raidEventId",   &RaidInfo::raidEventId,   0},
    {"raidBossId",    &RaidInfo::raidBossId,    0},
    {"lv",            &RaidInfo::lv,            0},
    {"no",            &RaidInfo::no,            0},
    {"attr",          &RaidInfo::attr,          0},
    {"lastHp",        &RaidInfo::lastHp,        0},
    {"maxHp",         &RaidInfo::maxHp,         0},
    {"bulletHp",      &RaidInfo::bulletHp,      0},
    {"score",         &RaidInfo::score,         0},
    {"bulletScore",   &RaidInfo::bulletScore,   0},
    {"sec",           &RaidInfo::sec,           0},
    {"dropCnt",       &RaidInfo::dropCnt,       0},
    {"encountPos",    &RaidInfo::encountPos,    0},
    {"bgType",        &RaidInfo::bgType,        0},
    {"weakBuddyType", &RaidInfo::weakBuddyType, 0},
    {"weakAtk",       &RaidInfo::weakAtk,       0},
};

// A bonus stage's keys in the reply, and those that the screens use.
constexpr struct {
    const char *reply, *screen;
} stageKeys[] = {
    {"id",         "stageId"   },
    {"num",        "num"       },
    {"titlejp",    "titleJp"   },
    {"titleen",    "titleEn"   },
    {"subtitlejp", "subTitleJp"},
    {"subtitleen", "subTitleEn"},
    {"limittime",  "limitTime" },
};

// Not the totals: the log-in has already used them, and they may be outdated when the home screen opens.
constexpr const char* questKeys[] = {"questInfoList", "clearQuestIdList"};

}

void UserEvents::setEventNoticeInfo(const std::string& markup) {
    // The comparison must come before the assignment. The same news sent again stays marked as
    // shown.
    if (markup != eventNotice) isNoticeShown = false;
    eventNotice = markup;
}

void UserEvents::setUserInviteEventInfo(const Dictionary* campaign) {
    // Ending the campaign clears just its end time; the counts and milestones keep their last
    // values.
    if (!campaign || campaign->empty()) return void(inviteEventEnd = 0);
    // The server sends the seconds left, which become a point in time: 3600 means an hour from
    // now. Without them, a campaign that is still running keeps the end it has.
    if (campaign->has("restTime")) inviteEventEnd = KirzoGKBUtil::getNow() + campaign->getInt("restTime");
    else if (!hasInviteEvent()) inviteEventEnd = endNotTold;    // the last one has ended, so this one is new
    readValue(campaign->at("userInvitationCnt"), userInvitationCnt);
    for (int i = 0; i < inviteMilestones; ++i) {
        // Milestones count from 1 in the reply and from 0 in the array, so "presentId1" goes to
        // inviteEventInfo[0].
        for (const auto& field : milestoneFields)
            readField(campaign->at(field.key + std::to_string(i + 1)), inviteEventInfo[i], field);
    }
}

bool UserEvents::hasInviteEvent() const {
    // endNotTold is the largest possible time, so such a campaign runs until a reply ends it.
    return inviteEventEnd != 0 && KirzoGKBUtil::getNow() < inviteEventEnd;
}

void UserEvents::setClearInvitationEvent(int invitations, int presentId, int presentCnt, int buddyAttr,
                                         int buddyRank, int buddyType) {
    // The values follow the order of the fields in InviteEventInfo: the 1 is clearFlg,
    // `invitations` becomes clearCnt, and the 0 is buddyLevel.
    clearedInviteEvent = {presentId, presentCnt, 1, invitations, buddyAttr, buddyRank, 0, buddyType};
}

void UserEvents::resetClearInvitationEvent() { clearedInviteEvent = {.buddyRank = 1}; }

void UserEvents::setOpenedBonusStage(const Array* stages) {
    // Starting from an empty dictionary makes the previous stage disappear if no row qualifies.
    openedBonusStage = Dictionary::create();
    for (int i = 0; stages && i < stages->count(); ++i) {
        const Dictionary* stage = stages->getDictionary(i);
        // Stages without plays left are passed over, and the first one that has some is taken.
        if (!stage || stage->getInt("num") == 0) continue;
        for (const auto& key : stageKeys) openedBonusStage->set(key.screen, Ptr(stage->at(key.reply)));
        return;
    }
}

Dictionary* UserEvents::getOpenedBonusStage() const {
    return openedBonusStage->getInt("num") > 0 ? openedBonusStage.get() : nullptr;
}

void UserEvents::setReceiveQuestResponse(const Dictionary* reply) {
    questResponse = Dictionary::create();
    for (const char* key : questKeys) questResponse->set(key, Ptr(reply->at(key)));
}

void UserEvents::setRaidInfo(const Dictionary* reply) {
    const Dictionary* boss = readRecord(reply, "raidInfo");
    // This flag tells whether there is a boss at all, so check it before using the other fields.
    raidInfo.isPresent = boss != nullptr;
    readFields(boss, raidInfo, raidFields);
}

void UserEvents::setRankingPresent(const Dictionary* reply) {
    // A reply without the list leaves the earlier rewards in place.
    if (Array* rows = reply->getArray("rankingPresentList")) rankingPresentList = rows;
}

Dictionary* UserEvents::getRankingPresent(int rank) const {
    // The list is null until a reply has brought one; then every rank gives null.
    for (int i = 0; rankingPresentList && i < rankingPresentList->count(); ++i) {
        Dictionary* row = rankingPresentList->getDictionary(i);
        if (row && row->getInt("rank") == rank) return row;
    }
    return nullptr;
}

}
