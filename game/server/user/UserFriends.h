#pragma once

#include "game/server/RankingCellData.h"
#include "game/server/user/FriendTeam.h"

#include <set>

namespace kirzo {

// Messenger friends, the team that one of them lends for a run, and the hearts sent to them.
class UserFriends {
public:
    UserFriends();

    // Friends who play, and friends who can be invited: dictionaries with "memberNo", "nickName", "mid",
    // "photoURL", "icon" and, once invited, "isInvited".
    void setMupoFriendInfo(const Array* friends);    // adds those who are new
    Array* getMupoGameFriendInfo() const { return mupoGameFriendInfo; }
    Array* getMupoFriendInfo() const { return mupoFriendInfo; }
    void removeMupoFriendInfo(const std::string& mid);    // marks the friend as invited
    std::set<std::string> invitedMupoFriends;             // by their "mid"
    void setInvitedMupoFriend(const std::string& mid) { invitedMupoFriends.insert(mid); }

    // A friend's team for one run. The player chooses a row, then the server sends the team.
    void setRentalBuddy(Ptr<RankingCellData> row);
    void finishedRentalBuddy();
    void setFriendRentalOpenFlag(const Dictionary* reply);
    UserBuddyData* getRentalBuddy(int place) const { return rentalTeam.getBuddy(place); }
    Ptr<RankingCellData> rentalBuddy;    // the chosen row, or null
    FriendTeam rentalTeam;
    bool isRentalReplied = false;     // the server has answered, or the player has given up
    bool friendRentalOpen = false;    // the friend lends their team
    bool isRentalAlready = false;     // the player has already hired it today
    bool isRentalInUse = false;       // it joins the next run

    // The price of hiring a team. No screen uses it yet.
    void setRentalBuddyCost(const Dictionary* reply);
    int rentalPayType = 0, rentalCost = 0;

    // A team hired today can't be hired again until tomorrow.
    bool didTodayRental(const std::string& memberNo) const;
    void saveRentalTimes(const std::string& memberNo);
    void resetRentalForUser(const std::string& memberNo) { rentalTimes->remove(memberNo); }
    void checkRentalHistoryReset();

    // The player's own team
    void setMyRentalOpenFlag(const Dictionary* reply);
    void sendRentalOpenSettingRequest(bool open);
    void setRentalRemuneration(const Dictionary* reply);
    void resetRentalRemuneration() { rentalRemunerationCnt = rentalRemunerationGold = 0; }
    bool myRentalOpen = false;                                    // friends may hire it
    int rentalRemunerationCnt = 0, rentalRemunerationGold = 0;    // how often they did, and what that earned

    // The player can send each friend a heart every three hours, and ask for one as often.
    bool canSendPresent(const std::string& memberNo) const;
    bool canCoax(const std::string& memberNo) const;
    void saveSentTime(const std::string& memberNo, int64_t time);
    Ptr<Dictionary> coaxTimes;    // when the player last asked each friend for a heart
    void saveCoaxTimes();

private:
    void didGetRentalBuddy(Ref* reply);
    static bool isLongAgo(Dictionary* times, const char* key, const std::string& memberNo);

    Ptr<Array> mupoGameFriendInfo = Array::create(), mupoFriendInfo = Array::create();
    Ptr<Dictionary> rentalTimes, sentTimes;    // by member number: the day hired, the time sent
};

}
