#pragma once

#include "game/phone/RankingInfo.h"

namespace kirzo {

// The friends' rankings: this week's and the all-time one, dictionaries with "myScore" and "ranking". Rows
// hold "memberNo", "grade", "score", "photoURL", "nickName" and "icon", a sprite for the profile picture.
class UserRankings {
public:
    void setRankingInfo(const RankingInfo* info);
    Dictionary* getRankingInfo() const { return rankingInfo; }       // null before the first answer
    int getFriendRankingGrade(const std::string& memberNo) const;    // -1: not among them
    int getRankingCount() const;                                     // rows of this week's ranking
    int getWeekScore() const { return getOwnNumber("score"); }       // the player's best; 0: none yet
    int getWeekGrade() const { return getOwnNumber("grade"); }
    void setWholeRankingInfo(const RankingInfo* info) { wholeRankingInfo = convertRanking(info); }
    Dictionary* getWholeRankingInfo() const { return wholeRankingInfo; }
    int getMaxDistanceRecord() const;
    std::string getNickname() const;    // the player's own

    // The rows around the player. This week's ranking holds 200 places; lower ones are loaded separately.
    // Null until this week's is loaded.
    void setNearlyRankingInfo(const RankingInfo* info);
    Ptr<Dictionary> getNearlyRankingInfo() const;

    int64_t rankingResetTime = 0;              // when the week ends, seconds since 1970
    std::string getRemainigMessage() const;    // "2d 5h 30m to go"

    static Ptr<Dictionary> convertRankingScore(const RankingScore* row);
    static int limitScore(double score);    // at most what a screen can show

private:
    static Ptr<Dictionary> convertRanking(const RankingInfo* info);
    bool isWeekOver() const;    // the ranking is last week's
    int getOwnNumber(const char* key) const;

    Ptr<Dictionary> rankingInfo, wholeRankingInfo;
    Ptr<Array> nearlyRankingList;
};

}
