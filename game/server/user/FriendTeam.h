#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/server/user/UserHeroes.h"

namespace kirzo {

// Another player's party and the hero who leads it.
struct FriendTeam {
    Ptr<UserBuddyData> buddies[5];    // null: an empty place
    UserCharaData chara;

    UserBuddyData* getBuddy(int place) const {
        return place >= 0 && place < 5 ? buddies[place].get() : nullptr;
    }
};

FriendTeam readFriendTeam(const Dictionary* reply);    // "friendBuddies" and "friendChara"

}
