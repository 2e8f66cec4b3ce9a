#pragma once

#include "game/server/user/UserBuddyData.h"

#include <map>

namespace kirzo {

// The companions owned, the five that run with the hero, and the favourites.
class UserBuddies {
public:
    UserBuddies();

    // Those owned, in the server's order. getBuddy() also makes metal ones; null if not owned.
    const Array* getBuddyList() const { return buddyList; }
    int getBuddyCount() const { return buddyList->count(); }
    Ptr<UserBuddyData> getBuddy(int no) const;
    void setBuddy(const Ptr<UserBuddyData>& buddy);
    void clearBuddyList() { buddyList->removeAll(); }
    void deleteBuddy(int no);                   // also removes it from the party
    void setAllBuddyList(const Array* rows);    // rows may also be arrays, as on the title screen

    // The party: a companion's number for each place, 0 to 4, saved at every change
    Ptr<UserBuddyData> getActiveBuddy(int place) const;    // null if the place is empty or its companion gone
    int getActiveBuddyNo(int place) const { return activeBuddyNo->getInt(place, noBuddy); }    // -1: empty
    void setActiveBuddy(int place, int no);
    void unsetActiveBuddy(int place) { setActiveBuddy(place, noBuddy); }

    const Array* getBuddyFavorites() const { return favorites; }    // numbers, in the order they were marked
    void setBuddyFavorite(int no);
    void removeBuddyFavorite(int no);
    bool isBuddyFavorite(int no) const;

    // The server only sends how many metal companions are left. Any beyond that leave the party.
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
