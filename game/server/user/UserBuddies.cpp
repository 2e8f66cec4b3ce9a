/*
 * Keeps the player's companions in three forms: the list of those owned, the party as a number for
 * each place, and the numbers of the favourites. The list comes from the server, while party and
 * favourites are loaded from the phone and saved again at each change. Metal companions aren't in
 * the list: they are counted by key, and made when somebody asks for one.
 */
#include "game/server/user/UserBuddies.h"

#include "game/phone/ZTLocalDataManager.h"
#include "game/server/BuddyMaster.h"
#include "game/server/ReplyFields.h"

namespace kirzo {

namespace {

constexpr const char *partyKey = "activeBuddyNo", *favoritesKey = "buddyFavoriteList";

// Rows without keys are in this order
const Field<UserBuddyData> buddyFields[] = {
    {"no",      &UserBuddyData::no,      0},
    {"attr",    &UserBuddyData::attr,    0},
    {"rank",    &UserBuddyData::rank,    0},
    {"level",   &UserBuddyData::level,   0},
    {"exp",     &UserBuddyData::exp,     0},
    {"dispflg", &UserBuddyData::dispflg, 0},
    {"skillid", &UserBuddyData::type,    0},
};

int indexOf(const Array* numbers, int no) {
    for (int i = 0; i < numbers->count(); ++i) {
        if (numbers->getInt(i) == no) return i;
    }
    return -1;
}

}

UserBuddies::UserBuddies() {
    const Ptr<Ref> party = ZTLocalDataManager::loadData(partyKey);
    const auto* numbers = dynamic_cast<const Array*>(party.get());
    // Every place gets an entry, even if nothing was saved, because setActiveBuddy() replaces
    // entries by index and doesn't append.
    for (int place = 0; place < partyPlaces; ++place)
        activeBuddyNo->append(numbers ? numbers->getInt(place, noBuddy) : noBuddy);

    const Ptr<Ref> saved = ZTLocalDataManager::loadData(favoritesKey);
    if (auto* list = dynamic_cast<Array*>(saved.get())) favorites = list;
}

int UserBuddies::findBuddy(int no) const {
    for (int i = 0; i < buddyList->count(); ++i) {
        if (buddyList->at<UserBuddyData>(i)->no == no) return i;
    }
    return -1;
}

Ptr<UserBuddyData> UserBuddies::getBuddy(int no) const {
    // A number with a metal key bypasses the list, and how many of them are left isn't looked at
    // here.
    return getSubBuddyKeyByNo(no) ? makeMetalBuddyData(no) : Ptr(buddyList->at<UserBuddyData>(findBuddy(no)));
}

void UserBuddies::setBuddy(const Ptr<UserBuddyData>& buddy) {
    holdInBounds(*buddy);
    // Replacing in place keeps the order of the list and stops a number from appearing twice.
    const int index = findBuddy(buddy->no);
    if (index < 0) buddyList->append(buddy);
    else buddyList->replace(index, buddy);
}

void UserBuddies::deleteBuddy(int no) {
    // The party is cleared first, so that no place still names the companion once it has left the
    // list.
    for (int place = 0; place < partyPlaces; ++place) {
        if (getActiveBuddyNo(place) == no) unsetActiveBuddy(place);
    }
    buddyList->removeAt(findBuddy(no));
}

void UserBuddies::setAllBuddyList(const Array* rows) {
    clearBuddyList();
    for (int i = 0; rows && i < rows->count(); ++i) {
        auto buddy = make<UserBuddyData>();
        if (const Array* values = rows->getArray(i)) readFields(values, *buddy, buddyFields);
        else readFields(rows->getDictionary(i), *buddy, buddyFields);
        // Numbers below 1 are skipped. If a number comes twice, the later row replaces the earlier
        // one.
        if (buddy->no >= 1) setBuddy(buddy);
    }
}

Ptr<UserBuddyData> UserBuddies::getActiveBuddy(int place) const { return getBuddy(getActiveBuddyNo(place)); }

void UserBuddies::setActiveBuddy(int place, int no) {
    activeBuddyNo->replace(place, Integer::create(no));
    ZTLocalDataManager::saveData(activeBuddyNo, partyKey);
}

void UserBuddies::setBuddyFavorite(int no) {
    // Numbers start at 1 for companions in the list, so empty places and metal ones can't be
    // marked.
    if (no < 1 || isBuddyFavorite(no)) return;
    favorites->append(no);
    ZTLocalDataManager::saveData(favorites, favoritesKey);
}

void UserBuddies::removeBuddyFavorite(int no) {
    if (!isBuddyFavorite(no)) return;
    favorites->removeAt(indexOf(favorites, no));
    ZTLocalDataManager::saveData(favorites, favoritesKey);
}

bool UserBuddies::isBuddyFavorite(int no) const { return indexOf(favorites, no) >= 0; }

void UserBuddies::setSubBuddy(const Dictionary* reply) {
    const Array* rows = reply->getArray("subBuddyList");
    // A reply without the list says nothing about metal companions, so the old counts stay.
    if (!rows) return;
    subBuddies.clear();
    for (int i = 0; i < rows->count(); ++i) {
        if (const Array* row = rows->getArray(i)) subBuddies.emplace(row->getInt(0), row->getInt(1));
    }
    // The new counts may be lower than what the party uses, so each metal number in it is checked
    // again.
    for (int place = 0; place < partyPlaces; ++place)
        if (const int no = getActiveBuddyNo(place); getSubBuddyKeyByNo(no)) checkUnsetActiveSubBuddy(no);
}

void UserBuddies::checkUnsetActiveSubBuddy(int no) {
    const int owned = getSubBuddyCnt(getSubBuddyKeyByNo(no));
    int placed = 0;
    for (int place = 0; place < partyPlaces; ++place) {
        // The first places keep theirs: with one owned and the same number at places 0, 2 and 4,
        // place 0 stays and the other two are emptied.
        if (getActiveBuddyNo(place) == no && ++placed > owned) unsetActiveBuddy(place);
    }
}

int UserBuddies::getSubBuddyCnt(int key) const {
    const auto owned = subBuddies.find(key);
    return owned == subBuddies.end() ? 0 : owned->second;
}

}
