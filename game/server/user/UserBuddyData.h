#pragma once

#include "game/Engine.h"

namespace kirzo {

// A companion that the player owns, or one of a friend's team.
class UserBuddyData : public Ref {
public:
    static Ptr<UserBuddyData> create(int no, int attr, int rank, int level, int exp, int dispflg, int type);

    int no = 0;    // the player's number of this companion; metal ones have negative numbers
    int attr = 0, rank = 0, level = 0;
    int exp = 0;        // counted from level 1 on
    int dispflg = 0;    // the player has seen it in a list
    int type = 0;       // 0 plain, 1 to 7 a costume, 50 and 51 metal
};

inline constexpr int noBuddyAttr = 8;    // an empty place in a friend's team

}
