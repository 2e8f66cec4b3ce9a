/*
 * Builds a companion from plain values: it makes one with the default values, then sets each field
 * from its argument.
 */
#include "game/server/user/UserBuddyData.h"

namespace kirzo {

Ptr<UserBuddyData> UserBuddyData::create(int no, int attr, int rank, int level, int exp, int dispflg,
                                         int type) {
    auto buddy = make<UserBuddyData>();
    buddy->no = no;
    buddy->attr = attr;
    buddy->rank = rank;
    buddy->level = level;
    buddy->exp = exp;
    buddy->dispflg = dispflg;
    buddy->type = type;
    return buddy;
}

}
