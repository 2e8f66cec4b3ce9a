#pragma once

#include "game/server/user/FriendTeam.h"

namespace kirzo {

// A player in the world war.
struct WorldRankingData {
    std::string sno, name;
    int classId = 0, rank = 0, score = 0;
    int leaderId = 0, leaderType = 0;       // the player's hero
    int showFlg = 0;                        // others may look at the team
    int presentType = 0, presentNum = 0;    // the reward for this place; a kind of present
};

struct WorldRankingPresent {
    int presentType = 0, presentNum = 0, buddyAttr = 0, buddyRank = 0, buddyLevel = 0, buddyType = 0,
        bonusStageId = 0;
};

// The current period. Rows go from the last place to the first.
struct WorldRankingInfo {
    int worldId = 0, classId = 0, groupNo = 0;
    int64_t lastTime = 0;            // its end, seconds since 1970
    int upRank = 0, downRank = 0;    // the last place to move up a class, the first to move down
    std::string name, startDt, endDt;
    std::vector<WorldRankingData> rankingList;
};

// The period that has just ended.
struct WorldRankingLastWeekData {
    int rank = 0;    // the player's; 0: nothing to show
    std::string startDt, endDt;
    int classUpDownType = 0;    // 1: moved up
    int afterClassId = 0, beforeClassId = 0;
    std::vector<WorldRankingData> rankingList;
    std::vector<WorldRankingPresent> presentDtoList;
};

// A player's profile.
struct WorldRankingDetailInfo {
    std::string sno, name;
    int classId = 0, score = 0, latestHighClassId = 0, latestHighScore = 0;
    std::string modiHighClassDt, modiHighScoreDt;
    int showFlg = 0;
    FriendTeam team;
};

class UserWorldRanking {
public:
    bool isOpenWorldRanking = false;
    bool worldRankingShowFlg = false;    // others may look at the player's own team

    void setIsOpenWorldRanking(const Dictionary* reply);
    void setWorldRankingInfo(const Dictionary* reply);
    WorldRankingInfo* getWorldRankingInfo() { return &worldRankingInfo; }

    void setWorldRankingLastWeek(const Dictionary* reply);
    WorldRankingLastWeekData* getWorldRankingLastWeekData() { return &worldRankingLastWeekData; }
    void initWorldRankingLastWeekData() { worldRankingLastWeekData = {}; }    // it has been shown

    static WorldRankingDetailInfo getWorldRankingDetailInfo(const Dictionary* reply);

private:
    void setWorldRankingList(const Dictionary* from, std::vector<WorldRankingData>& rows);

    WorldRankingInfo worldRankingInfo;
    WorldRankingLastWeekData worldRankingLastWeekData;
};

}
