#pragma once

#include "game/Engine.h"

namespace kirzo {

// A milestone in the invitation campaign: this many invitations earn this present.
struct InviteEventInfo {
    int presentId = 0, presentCnt = 0;
    int clearFlg = 0, clearCnt = 0;
    int buddyAttr = 0, buddyRank = 0, buddyLevel = 0, buddyType = 0;
};

// The raid boss of the next run. The stage writes his hit points back.
struct RaidInfo {
    bool isPresent = false;
    int raidEventId = 0, raidBossId = 0, lv = 0, no = 0, attr = 0;
    int lastHp = 0, maxHp = 0, bulletHp = 0, score = 0, bulletScore = 0;
    int sec = 0, dropCnt = 0, encountPos = 0, bgType = 0, weakBuddyType = 0, weakAtk = 0;
};

// Current events on the server: rewards to show, the invitation campaign, bonus stages, raid bosses.
class UserEvents {
public:
    // Rewards just won, one dictionary each. The home screen shows those in `supplyEventClearList` once.
    Ptr<Array> supplyEventClearList, dailyLoginEventClearList, invitationEventClearList,
        premiumGachaEventClearList;
    void setSupplyEventClearList(const Ptr<Array>& events) { supplyEventClearList = events; }
    void setDailyLoginEventClearList(const Ptr<Array>& events) { dailyLoginEventClearList = events; }
    void setInvitationEventClearList(const Ptr<Array>& events) { invitationEventClearList = events; }
    void setPremiumGachaEventClearList(const Ptr<Array>& events) { premiumGachaEventClearList = events; }
    void clearEventList() { supplyEventClearList = dailyLoginEventClearList = nullptr; }
    void clearInvitationEventList() { invitationEventClearList = nullptr; }
    void clearPremiumGachaEventList() { premiumGachaEventClearList = nullptr; }

    void setEventNoticeInfo(const std::string& markup);
    const std::string& getEventNoticeStr() const { return eventNotice; }    // empty: none today
    bool isNoticeShown = false;    // since the app was started or other news arrived

    // Invitations
    static constexpr int inviteMilestones = 4;
    static constexpr int64_t endNotTold = INT64_MAX;
    int64_t inviteEventEnd = 0;     // seconds since 1970; 0: there is none
    bool hasInviteEvent() const;    // a campaign is running
    int userInvitationCnt = 0;
    InviteEventInfo inviteEventInfo[inviteMilestones];
    InviteEventInfo clearedInviteEvent;                         // just reached
    void setUserInviteEventInfo(const Dictionary* campaign);    // null or empty: it has ended
    void setClearInvitationEvent(int invitations, int presentId, int presentCnt, int buddyAttr, int buddyRank,
                                 int buddyType);
    void resetClearInvitationEvent();

    // The open bonus stage: "stageId", "num" (plays left), "limitTime", "titleJp", "titleEn", "subTitleJp",
    // "subTitleEn".
    void setOpenedBonusStage(const Array* stages);
    Dictionary* getOpenedBonusStage() const;    // null if none is open

    // The quest part of the log-in reply, until the home screen shows it
    void setReceiveQuestResponse(const Dictionary* reply);
    Dictionary* getReceiveQuestResponse() const { return questResponse; }
    void clearReceiveQuestResponse() { questResponse = nullptr; }

    void setRaidInfo(const Dictionary* reply);
    RaidInfo* getRaidInfo() { return &raidInfo; }

    // The rewards for places in last week's friend ranking: "rank", "presentType" (a kind), "num".
    void setRankingPresent(const Dictionary* reply);
    Dictionary* getRankingPresent(int rank) const;

private:
    std::string eventNotice;
    Ptr<Dictionary> openedBonusStage = Dictionary::create();
    Ptr<Dictionary> questResponse;
    RaidInfo raidInfo;
    Ptr<Array> rankingPresentList;
};

}
