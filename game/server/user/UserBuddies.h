#pragma once

#include "game/server/BuddyStats.h"
#include "game/server/user/UserBuddyData.h"

namespace kirzo {

// The companions owned, the five that run with the hero, and the favourites.
class UserBuddies {
public:
    static constexpr int activePlaces = 5;

    UserBuddies();

    // The owned ones, in the server's order and by number
    const Ptr<Array>& getBuddyList() const { return buddyList; }
    int getBuddyCount() const { return buddyList->count(); }
    Ptr<UserBuddyData>
    getBuddy(int no) const;    // a metal number gives a fresh metal one; null when not owned
    void setBuddy(const Ptr<UserBuddyData>& buddy);
    void clearBuddyList();
    void deleteBuddy(int no);    // also from its places in the party
    void setAllBuddyList(const Array* rows);
    void setAllBuddyListForTitleLoad(const Array* rows);    // rows without keys

    // The party: a number in each of the places 0 to 4, saved at every change
    Ptr<UserBuddyData> getActiveBuddy(int place) const;    // null for an empty place and for one who is gone
    void setActiveBuddy(int place, int no);
    void unsetActiveBuddy(int place) { setActiveBuddy(place, noBuddy); }
    const Ptr<Array>& getActiveBuddyNumbers() const {
        return activeBuddyNo;
    }    // as the start request sends them

    void setBuddyFavorite(int no);
    void removeBuddyFavorite(int no);
    bool isBuddyFavorite(int no) const;

    // Metal ones are owned as counts.
    void setSubBuddy(const Dictionary* reply);
    int getSubBuddyCnt(int key) const;
    void checkUnsetActiveSubBuddy(int no);    // some were used up: no more in the party than are left

private:
    static constexpr int noBuddy = -1;
    struct SubBuddy {
        int key = 0, count = 0;
    };
    void setBuddies(const Array* rows);

    Ptr<Array> buddyList = Array::create();
    Ptr<Dictionary> buddies = Dictionary::create();
    Ptr<Array> activeBuddyNo = Array::create(), favorites = Array::create();
    std::vector<SubBuddy> subBuddies;
};

}
