#pragma once

#include "game/Engine.h"

namespace kirzo {

// A companion that the player owns, or one in a friend's team.
class UserBuddyData : public Ref {
public:
    static Ptr<UserBuddyData> create(int no, int attr, int rank, int level, int exp, int dispflg, int type) {
        return make<UserBuddyData>(no, attr, rank, level, exp, dispflg, type);
    }
    explicit UserBuddyData(int no = 0, int attr = 0, int rank = 0, int level = 0, int exp = 0,
                           int dispflg = 0, int type = 0)
        : no(no), attr(attr), rank(rank), level(level), exp(exp), dispflg(dispflg), type(type) {}

    int no;      // the player's number for this companion; negative for metal ones
    int attr;    // BuddyAttr
    int rank, level;
    int exp;        // in total, from level 1 on
    int dispflg;    // the player has seen it in a list
    int type;       // BuddyCostume
};

}
