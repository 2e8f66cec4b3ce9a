#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/server/user/UserHeroes.h"
#include "rules/Buddies.h"

namespace kirzo {

// Another player's party and the hero who leads it.
struct FriendTeam {
    Ptr<UserBuddyData> buddies[partyPlaces];    // null: an empty place
    UserCharaData chara;

    UserBuddyData* getBuddy(int place) const {
        return place >= 0 && place < partyPlaces ? buddies[place].get() : nullptr;
    }
};

FriendTeam readFriendTeam(const Dictionary* reply);    // "friendBuddies" and "friendChara"

}
