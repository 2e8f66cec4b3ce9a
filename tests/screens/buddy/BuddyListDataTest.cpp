/*
 * Checks the order in which a player's companions are listed, and which cheese and metal
 * companions are left out. Both tests fill the user first and create the list afterwards. The
 * first then sorts that one list again and again and compares the numbers in it.
 */
#include "game/screens/buddy/BuddyListData.h"

#include "rules/Buddies.h"
#include "tests/server/Reply.h"

#include <gmock/gmock.h>

using namespace kirzo;
using testing::ElementsAre;

namespace {

std::vector<int> numbersOf(const BuddyListData& list) {
    std::vector<int> numbers;
    for (int i = 0; i < list.getBuddyList()->count(); ++i)
        numbers.push_back(list.getBuddyList()->at<UserBuddyData>(i)->no);
    return numbers;
}

// Numbers with attribute, rank, level and type
void own(User& user, std::initializer_list<std::array<int, 5>> buddies) {
    for (const auto& [no, attr, rank, level, type] : buddies)
        user.setBuddy(UserBuddyData::create(no, attr, rank, level, 0, 1, type));
}

}

TEST(BuddyListData, SortsCompanionsAndPutsFavouritesFirst) {
    User& user = startWithoutPhone();
    own(user, {{1, SPIKE, 3, 5, PLAIN},
               {2, FIRE, 5, 30, PLAIN},
               {3, FIRE, 5, 30, PLAIN},
               {4, SPIKE, 5, 1, 7},
               {5, THUNDER, 1, 1, PLAIN},
               {6, SPIKE, 3, 9, PLAIN},
               {7, SPLUSH, 1, 1, PLAIN}});
    user.setBuddyFavorite(7);
    // The player doesn't own this one, so it must not leave a gap or an empty entry at the top.
    user.setBuddyFavorite(99);    // sold long ago
    const auto list = BuddyListData::create(false, false, true);
    EXPECT_THAT(numbersOf(*list), ElementsAre(7, 1, 2, 3, 4, 5, 6));
    list->excuteSort(BuddySortPattern::reversed);
    EXPECT_THAT(numbersOf(*list), ElementsAre(7, 6, 5, 4, 3, 2, 1));
    list->excuteSort(BuddySortPattern::highRank);    // those that can't be sorted come first
    // Equal ranks are ordered by level and then by the higher number, so 3 comes before 2 and 6
    // before 1.
    EXPECT_THAT(numbersOf(*list), ElementsAre(7, 4, 3, 2, 6, 1, 5));
    list->excuteSort(BuddySortPattern::lowRank);
    // Only the rank is turned round: 6, at level 9, still comes before 1, at level 5.
    EXPECT_THAT(numbersOf(*list), ElementsAre(7, 4, 5, 6, 1, 3, 2));
    list->excuteSort(BuddySortPattern::attribute);
    EXPECT_THAT(numbersOf(*list), ElementsAre(7, 4, 6, 1, 5, 3, 2));
}

TEST(BuddyListData, LeavesOutCheeseAndMetalCompanionsThatThePlayerDoesntHave) {
    User& user = startWithoutPhone();
    user.silverMaterialCnt = 3;
    user.setSubBuddy(reply(R"({"subBuddyList": [[-113, 1], [-101, 2], [-102, 0]]})").get());
    const auto list = BuddyListData::create(false, true, true);
    EXPECT_EQ(list->getCheeseOffset(), 1);
    // Number -102 has a count of 0 and is left out. The others don't keep the order of the reply.
    EXPECT_THAT(list->getMetalBuddyArray(), ElementsAre(-101, -113));
    EXPECT_EQ(list->getUserBuddyData(-101)->type, METAL);
    EXPECT_FALSE(list->getUserBuddyData(BuddyListData::silverCheeseNo));
}
