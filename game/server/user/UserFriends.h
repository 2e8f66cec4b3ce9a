#pragma once

#include "game/app/RankingInfo.h"
#include "game/server/RankingCellData.h"
#include "game/server/user/UserBuddyData.h"
#include "game/server/user/UserHeroes.h"

namespace kirzo {

// Messenger friends, the team that one of them lends for a run, and the hearts that go to them.
class UserFriends {
public:
    UserFriends();

    // Friends who play and friends who may be invited: dictionaries of "memberNo", "nickName", "mid", "photoURL",
    // "icon" and, once invited, "isInvited".
    void setMupoFriendInfo(const Array* friends);    // adds those who are new
    Array* getMupoGameFriendInfo() const { return mupoGameFriendInfo; }
    Array* getMupoFriendInfo() const { return mupoFriendInfo; }
    void removeMupoFriendInfo(const std::string& mid);    // marks him as invited

    // A friend's team for one run. The row is chosen first; the team comes with the server's answer.
    void setRentalBuddy(const Ptr<RankingCellData>& row);
    void didGetRentalBuddy(const Dictionary* reply);
    void didGetRentalBuddyFailed() { isRentalReplied = true; }
    void finishedRentalBuddy();
    UserBuddyData* getRentalBuddy(int place) const;    // null for an empty one
    Ptr<RankingCellData> rentalBuddy;                  // the chosen row, or null
    UserCharaData friendChara;                         // and the friend's hero
    bool friendRentalOpen = false;                     // he lends his team
    bool isRentalReplied = false;
    bool isRentalAlready = false;    // it was hired today
    bool isRentalInUse = false;      // it goes with the next run

    // A team hired today is not lent again before tomorrow.
    bool didTodayRental(const std::string& memberNo) const;
    void saveRentalTimes(const std::string& memberNo);
    void resetRentalForUser(const std::string& memberNo);
    void checkRentalHistoryReset();

    // The player's own team
    void setMyRentalOpenFlag(const Dictionary* reply);
    void sendRentalOpenSettingRequest(bool open);
    void setRentalRemuneration(const Dictionary* reply);
    void resetRentalRemuneration() { rentalRemunerationCnt = rentalRemunerationGold = 0; }
    bool myRentalOpen = false;
    int rentalRemunerationCnt = 0,
        rentalRemunerationGold = 0;    // how often it was hired, and what that earned

    // A heart can go to the same friend every three hours.
    bool canSendPresent(const std::string& memberNo) const;
    void setSentTime(const std::string& memberNo, int64_t time);    // saved at once
    Ptr<Dictionary>
        coaxTimes;    // when the player last asked whom for a heart; the screen writes, then saves
    void saveCoaxTimes();

    // The team part of a reply, also of the world ranking
    static void setFriendBuddyToArray(const Dictionary* reply, Array* team);
    static void setFriendChara(const Dictionary* reply, UserCharaData& chara);
    static UserBuddyData* getTeamBuddy(const Array* team, int place);

private:
    Ptr<Array> mupoGameFriendInfo = Array::create(), mupoFriendInfo = Array::create();
    Ptr<Array> rentalBuddyArray;
    Ptr<Dictionary> rentalTimes, sentTimes;
};

}
