/*
 * Builds another player's team from a server reply: first the hero, then a companion for each row
 * of the list, put at the index that the row gives. In these companions `no` therefore holds a
 * place in the party, not an owner's number. Rows that fail the checks leave their place null.
 */
#include "game/server/user/FriendTeam.h"

#include "game/server/BuddyMaster.h"
#include "game/server/ReplyFields.h"

namespace kirzo {

namespace {

const Field<UserBuddyData> friendBuddyFields[] = {
    {"position", &UserBuddyData::no,    0},
    {"attr",     &UserBuddyData::attr,  0},
    {"rank",     &UserBuddyData::rank,  0},
    {"level",    &UserBuddyData::level, 0},
    {"type",     &UserBuddyData::type,  0},
};

UserCharaData readFriendChara(const Dictionary* hero) {
    // Without a hero in the reply, the defaults of UserCharaData stand.
    if (!hero) return {};
    UserCharaData chara;
    chara.kind = hero->getInt("kind", 0);
    chara.level = hero->getInt("level", 1);
    chara.type = hero->getInt("type", 1);
    // An evolved mascot may run in his first form, at its highest level.
    if (chara.kind == MOKKA && chara.type == 1 && hero->getInt("selectedtype", 1) == 0) {
        // The level sent belongs to the evolved form, so it is replaced together with the type.
        chara.level = UserHeroes::heroLevels;
        chara.type = 0;
    }
    return chara;
}

}

FriendTeam readFriendTeam(const Dictionary* reply) {
    FriendTeam team;
    team.chara = readFriendChara(readRecord(reply, "friendChara"));
    const Dictionary* party = reply->getDictionary("friendBuddies");
    const Array* rows = party ? party->getArray("buddiesList") : nullptr;
    for (int i = 0; rows && i < rows->count(); ++i) {
        auto buddy = make<UserBuddyData>();
        const Dictionary* row = rows->getDictionary(i);
        readFields(row, *buddy, friendBuddyFields);
        // Without "position" the order of the rows decides: the third row goes to place 2.
        if (row && !row->has("position")) buddy->no = i;
        holdInBounds(*buddy);
        // The place must be checked before it is used as an index. If two valid rows name the same
        // place, the later one wins.
        const bool hasPlace = buddy->no >= 0 && buddy->no < int(std::size(team.buddies));
        const bool exists = checkValidityBuddy(buddy->attr, buddy->rank, buddy->level, buddy->type);
        if (hasPlace && exists) team.buddies[buddy->no] = buddy;    // otherwise the place stays empty
    }
    return team;
}

}
