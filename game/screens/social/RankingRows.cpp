/*
 * Turns User's data into the lists that both ranking tables read. The constructor copies the world
 * war list and brings the player's own flag in it up to date, then makes rows for everybody with a
 * weekly score, and last for the remaining friends. That order matters: the last step skips
 * whoever is already in the set of listed numbers, which also answers isFriend().
 */
#include "game/screens/social/RankingRows.h"

#include "game/phone/Texts.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr const char* noPhoto = "list_rank_ico_master_01.png";

// Null for anybody but the player and friends.
const Dictionary* findProfile(const Dictionary* ranking, const std::string& memberNo) {
    if (RankingCellData::isMineRanking(memberNo)) return ranking->getDictionary("myScore");
    const Array* friends = User::getInstance()->getMupoGameFriendInfo();
    for (int i = 0; i < friends->count(); ++i) {
        if (friends->getDictionary(i)->getText("memberNo") == memberNo) return friends->getDictionary(i);
    }
    return nullptr;
}

// The text and picture used for a missing profile are also passed as defaults for a profile
// without a name or photo.
Ptr<RankingCellData> makeRow(const std::string& memberNo, const Dictionary* profile) {
    return RankingCellData::create(memberNo, profile ? profile->getText("nickName", t00617) : t00617,
                                   profile ? profile->getText("photoURL", noPhoto) : noPhoto);
}

}

RankingRows::RankingRows() : worldRankingList(User::getInstance()->getWorldRankingInfo()->rankingList) {
    const User* user = User::getInstance();
    setWorldWarShowFlg(user->memberNo, user->worldRankingShowFlg);    // may have changed since
    const Dictionary* ranking = user->getRankingInfo();
    // Without weekly data both weekly lists stay empty and isFriend() is false for everybody.
    if (!ranking) return;
    makeWeekRankingData(ranking);
    addFriendsWithoutScore();
}

void RankingRows::makeWeekRankingData(const Dictionary* ranking) {
    const Array* scores = ranking->getArray("ranking");
    // A missing array counts as an empty one, so the friends then all go to the list without
    // scores.
    for (int i = 0; scores && i < scores->count(); ++i) {
        const Dictionary* score = scores->getDictionary(i);
        const std::string memberNo = score->getText("memberNo");
        auto row = makeRow(memberNo, findProfile(ranking, memberNo));
        row->grade = score->getInt("grade");
        row->score = score->getInt("score");
        row->rowIndex = i;
        rankingDataList.push_back(row);
        listed.insert(memberNo);
    }
    // The sort is stable, so equal grades keep the order of the array: A2, B1, C1 becomes B1, C1,
    // A2.
    std::ranges::stable_sort(rankingDataList, {}, &RankingCellData::grade);
}

void RankingRows::addFriendsWithoutScore() {
    const Array* friends = User::getInstance()->getMupoGameFriendInfo();
    for (int i = 0; i < friends->count(); ++i) {
        const std::string memberNo = friends->getDictionary(i)->getText("memberNo");
        // One call both tests and records the number, so a friend who occurs twice gets one row.
        if (!listed.insert(memberNo).second) continue;
        auto row = makeRow(memberNo, friends->getDictionary(i));
        // Goes on counting after the scored rows: with three of them and one friend already added,
        // the next gets 4.
        row->rowIndex = int(rankingDataList.size() + noScoreRankings.size());
        noScoreRankings.push_back(row);
    }
}

void RankingRows::setWorldWarShowFlg(const std::string& memberNo, bool shows) {
    const auto row = std::ranges::find(worldRankingList, memberNo, &WorldRankingData::sno);
    // A number that is not in the group changes nothing.
    if (row != worldRankingList.end()) row->showFlg = shows;
}

bool canRental() {
    const User* user = User::getInstance();
    return user->level >= 3 && user->menuTutorialFlg && user->menuTutorialStep == MenuTour::finished;
}

}
