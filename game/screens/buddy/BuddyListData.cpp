/*
 * Builds the list behind a grid of companions and copies what it needs from the User. The
 * constructor fills the list, with two fixed companions for the dummy or through sort() otherwise,
 * and then takes the metal keys and the party. These copies don't follow the User by themselves:
 * after a sale or a change of party, sort(), makeMetalBuddyArray() or reloadBuddyData() has to run
 * again.
 */
#include "game/screens/buddy/BuddyListData.h"

#include "game/server/BuddyMaster.h"
#include "game/server/User.h"

#include <algorithm>
#include <tuple>

namespace kirzo {

namespace {

constexpr int metalKeys[] = {METAL_50_SPIKE, METAL_50_THUNDER, METAL_50_FIRE, METAL_50_SPLUSH,
                             METAL_51_SPIKE, METAL_51_THUNDER, METAL_51_FIRE, METAL_51_SPLUSH};

using Buddies = std::vector<Ptr<UserBuddyData>>;

bool isSortable(const Ptr<UserBuddyData>& buddy) {
    return buddy->rank >= 1 && buddy->rank <= BUDDY_RANKS && buddy->attr >= 0 && buddy->attr < BUDDY_ATTRS &&
           buddy->type >= 0 && buddy->type <= LATEST_COSTUME;
}

// Keys are compared from left to right, smaller first, so rank and level are negated to bring high
// values to the front: with highRank, rank 5 gives -5 and precedes rank 3 with -3. The attribute
// pattern swaps the first two places.
auto sortKey(const UserBuddyData& buddy, BuddySortPattern pattern) {
    const int rank = pattern == BuddySortPattern::lowRank ? buddy.rank : -buddy.rank;
    const bool byAttribute = pattern == BuddySortPattern::attribute;
    return std::tuple(byAttribute ? buddy.attr : rank, byAttribute ? rank : buddy.attr, buddy.type,
                      -buddy.level);
}

// Companions that can't be sorted come first. Among equals, the newest is in front.
void sortBuddies(Buddies& buddies, BuddySortPattern pattern) {
    // The result is the sortable part at the back; the next two steps leave the rest alone.
    const auto sorted = std::ranges::stable_partition(buddies, std::not_fn(isSortable));
    // Reversing has to come before the sort, which is stable and so keeps the reversed order among
    // equal keys.
    std::ranges::reverse(sorted);
    std::ranges::stable_sort(sorted, {},
                             [&](const Ptr<UserBuddyData>& buddy) { return sortKey(*buddy, pattern); });
}

}

BuddyListData::BuddyListData(bool isDummy, bool withCheese, bool withMetal)
    : isDummy(isDummy), withCheese(withCheese), withMetal(withMetal && !isDummy) {
    if (isDummy) {
        buddyList = Array::create({UserBuddyData::create(0, SPIKE, 1, 1, 0, 1, PLAIN),
                                   UserBuddyData::create(1, SPLUSH, 1, 1, 0, 1, PLAIN)});
    } else {
        sort();
    }
    makeMetalBuddyArray();
    reloadBuddyData();
}

Ptr<UserBuddyData> BuddyListData::getUserBuddyData(int no) const {
    // Metal keys are tested before the sign of the number, so they are recognised whatever their
    // sign.
    if (getSubBuddyKeyByNo(no)) return makeMetalBuddyData(no);
    if (no <= 0) return nullptr;
    return isDummy ? Ptr(buddyList->at<UserBuddyData>(no)) : User::getInstance()->getBuddy(no);
}

// ---- Order

void BuddyListData::sort() { excuteSort(BuddySortPattern(int(User::getInstance()->buddylistSortPattern))); }

// If the pattern is already in use, neither the list nor the saved setting is touched.
bool BuddyListData::sortAndPatternSaved(BuddySortPattern pattern) {
    User* user = User::getInstance();
    if (int(pattern) == user->buddylistSortPattern) return false;
    excuteSort(pattern);
    user->saveBuddyListSortPattern(int(pattern));
    return true;
}

// Favourites keep the order in which they were marked.
void BuddyListData::excuteSort(BuddySortPattern pattern) {
    const User& user = *User::getInstance();
    Buddies others;
    for (int i = 0; i < user.getBuddyCount(); ++i) {
        UserBuddyData* buddy = user.getBuddyList()->at<UserBuddyData>(i);
        if (!user.isBuddyFavorite(buddy->no)) others.push_back(buddy);
    }
    // The stored pattern matches neither branch and leaves the others in the User's order.
    if (pattern == BuddySortPattern::reversed) std::ranges::reverse(others);
    else if (pattern >= BuddySortPattern::highRank) sortBuddies(others, pattern);

    buddyList = Array::create();
    for (int i = 0; i < user.getBuddyFavorites()->count(); ++i) {
        const Ptr<UserBuddyData> buddy = user.getBuddy(user.getBuddyFavorites()->getInt(i));
        // A favourite that the player no longer has is skipped, and one marked twice is listed
        // once.
        if (buddy && !buddyList->contains(buddy)) buddyList->append(buddy);
    }
    for (const Ptr<UserBuddyData>& buddy : others) buddyList->append(buddy);
}

// ---- Cheese and metal

int BuddyListData::getGoldCheeseCount() const {
    return withCheese && !isDummy ? User::getInstance()->goldMaterialCnt : 0;
}

int BuddyListData::getSilverCheeseCount() const {
    return withCheese && !isDummy ? User::getInstance()->silverMaterialCnt : 0;
}

void BuddyListData::makeMetalBuddyArray() {
    // Cleared first, because copy_if appends. The result keeps the order of metalKeys.
    metalBuddyArray.clear();
    std::ranges::copy_if(metalKeys, std::back_inserter(metalBuddyArray),
                         [](int key) { return User::getInstance()->getSubBuddyCnt(key) != 0; });
}

void BuddyListData::reloadBuddyData() {
    for (int slot = 0; slot < partyPlaces; ++slot)
        activeBuddies[slot] = isDummy ? nullptr : User::getInstance()->getActiveBuddy(slot);
}

}
