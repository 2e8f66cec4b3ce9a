#pragma once

#include "game/server/User.h"

#include <set>

namespace kirzo {

// The rows of the home screen's two rankings, as User has them when the screen opens.
class RankingRows : public Ref {
public:
    RankingRows();

    // This week's friends and the player, best first; then the friends who play but have no score yet.
    std::vector<Ptr<RankingCellData>> rankingDataList, noScoreRankings;
    std::vector<WorldRankingData> worldRankingList;    // the player's group, from the last place to the first

    bool isFriend(const std::string& memberNo) const { return listed.contains(memberNo); }
    void setWorldWarShowFlg(const std::string& memberNo, bool shows);

private:
    void makeWeekRankingData(const Dictionary* ranking);
    void addFriendsWithoutScore();

    std::set<std::string> listed;
};

bool canRental();    // the player may hire friends' teams

}
