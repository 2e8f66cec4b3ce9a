#pragma once

#include "game/server/user/UserBuddyData.h"
#include "rules/Limits.h"

namespace kirzo {

enum class BuddySortPattern { stored = 1, reversed = 2, highRank = 3, lowRank = 4, attribute = 5 };

// What a grid of companions shows, in this order: cheese (on the fusion screen), metal ones, favourites, the others as
// the player sorts them. Cheese has numbers of its own.
class BuddyListData : public Ref {
public:
    static constexpr int goldCheeseNo = -1, silverCheeseNo = -2;

    // The dummy list of the fusion tutorial has two companions and nothing else.
    static Ptr<BuddyListData> create(bool isDummy, bool withCheese, bool withMetal) {
        return make<BuddyListData>(isDummy, withCheese, withMetal);
    }
    BuddyListData(bool isDummy, bool withCheese, bool withMetal);

    const Ptr<Array>& getBuddyList() const { return buddyList; }
    void setBuddyList(const Ptr<Array>& buddies) { buddyList = buddies; }
    Ptr<UserBuddyData> getUserBuddyData(int no) const;    // also of a metal one; null for cheese

    void sort();    // as the player has chosen
    void excuteSort(BuddySortPattern pattern);
    bool sortAndPatternSaved(BuddySortPattern pattern);    // false: it was sorted so already

    // Cheese
    int getGoldCheeseCount() const;
    int getSilverCheeseCount() const;
    int getCheeseOffset() const { return (getGoldCheeseCount() != 0) + (getSilverCheeseCount() != 0); }
    static bool isGoldCheese(int no) { return no == goldCheeseNo; }
    static bool isSilverCheese(int no) { return no == silverCheeseNo; }
    static bool checkCheeseNo(int no) { return isGoldCheese(no) || isSilverCheese(no); }

    // Metal ones: the numbers of those that the player holds
    const std::vector<int>& getMetalBuddyArray() const { return metalBuddyArray; }
    int getMetalBuddyOffset() const { return withMetal ? int(metalBuddyArray.size()) : 0; }
    void makeMetalBuddyArray();

    // The party as it was when the grid was last built. No dummy stands in it.
    void reloadBuddyData();
    UserBuddyData* getActiveBuddy(int slot) const { return activeBuddies[slot]; }

    const bool isDummy, withCheese;
    bool withMetal;

private:
    Ptr<Array> buddyList;
    std::vector<int> metalBuddyArray;
    Ptr<UserBuddyData> activeBuddies[partyPlaces];
};

}
