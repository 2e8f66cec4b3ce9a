#pragma once

#include "game/server/User.h"

#include <set>

namespace kirzo {

// Who stands in the two rankings of the home screen, as User knows them when the screen opens.
class RankingRows : public Ref {
public:
    RankingRows();

    // This week's friends, the player among them, best first; then the friends who play but have no score yet.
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
