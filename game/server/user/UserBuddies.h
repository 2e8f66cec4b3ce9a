#pragma once

#include "game/server/user/UserBuddyData.h"
#include "rules/Limits.h"

#include <map>

namespace kirzo {

// The companions owned, the five that run with the hero, and the favourites.
class UserBuddies {
public:
    UserBuddies();

    // The owned ones, in the server's order. The number of a metal one gives a fresh one; null when not owned.
    const Array* getBuddyList() const { return buddyList; }
    int getBuddyCount() const { return buddyList->count(); }
    Ptr<UserBuddyData> getBuddy(int no) const;
    void setBuddy(const Ptr<UserBuddyData>& buddy);
    void clearBuddyList() { buddyList->removeAll(); }
    void deleteBuddy(int no);                   // also from its places in the party
    void setAllBuddyList(const Array* rows);    // also rows without keys, as the title screen gets them

    // The party: a number in each of the places 0 to 4, saved at every change
    Ptr<UserBuddyData> getActiveBuddy(int place) const;    // null for an empty place and for one who is gone
    int getActiveBuddyNo(int place) const { return activeBuddyNo->getInt(place, noBuddy); }    // -1: empty
    void setActiveBuddy(int place, int no);
    void unsetActiveBuddy(int place) { setActiveBuddy(place, noBuddy); }

    const Array* getBuddyFavorites() const { return favorites; }    // their numbers, in the order of marking
    void setBuddyFavorite(int no);
    void removeBuddyFavorite(int no);
    bool isBuddyFavorite(int no) const;

    // Metal ones are owned as counts. No more stay in the party than are left.
    void setSubBuddy(const Dictionary* reply);
    void checkUnsetActiveSubBuddy(int no);
    int getSubBuddyCnt(int key) const;

private:
    static constexpr int noBuddy = -1;
    int findBuddy(int no) const;

    Ptr<Array> buddyList = Array::create(), activeBuddyNo = Array::create(), favorites = Array::create();
    std::map<int, int> subBuddies;
};

}
