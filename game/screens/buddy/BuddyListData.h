#pragma once

#include "game/server/user/UserBuddyData.h"
#include "rules/Buddies.h"

namespace kirzo {

enum class BuddySortPattern { stored = 1, reversed = 2, highRank = 3, lowRank = 4, attribute = 5 };

// What a grid of companions shows, in this order: cheese (on the fusion screen), metal companions,
// favourites, then the others in the order that the player has chosen. Cheese has its own numbers.
class BuddyListData : public Ref {
public:
    static constexpr int goldCheeseNo = -1, silverCheeseNo = -2;

    // The fusion tutorial uses a dummy list of just two companions.
    static Ptr<BuddyListData> create(bool isDummy, bool withCheese, bool withMetal) {
        return make<BuddyListData>(isDummy, withCheese, withMetal);
    }
    BuddyListData(bool isDummy, bool withCheese, bool withMetal);

    const Ptr<Array>& getBuddyList() const { return buddyList; }
    void setBuddyList(const Ptr<Array>& buddies) { buddyList = buddies; }
    Ptr<UserBuddyData> getUserBuddyData(int no) const;    // metal ones too; null for cheese

    void sort();    // in the order that the player has chosen
    void excuteSort(BuddySortPattern pattern);
    bool sortAndPatternSaved(BuddySortPattern pattern);    // false if that was already the order

    // Cheese
    int getGoldCheeseCount() const;
    int getSilverCheeseCount() const;
    int getCheeseOffset() const { return (getGoldCheeseCount() != 0) + (getSilverCheeseCount() != 0); }
    static bool isGoldCheese(int no) { return no == goldCheeseNo; }
    static bool isSilverCheese(int no) { return no == silverCheeseNo; }
    static bool checkCheeseNo(int no) { return isGoldCheese(no) || isSilverCheese(no); }

    // Metal companions: the numbers of those the player has
    const std::vector<int>& getMetalBuddyArray() const { return metalBuddyArray; }
    int getMetalBuddyOffset() const { return withMetal ? int(metalBuddyArray.size()) : 0; }
    void makeMetalBuddyArray();

    // The party as it was when the grid was last built; empty for the dummy list.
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
