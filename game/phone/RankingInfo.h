#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the platform tells of other players.

// A row of a ranking. The first grade is 1.
class RankingScore : public Ref {
public:
    int64_t memberNo = 0;
    int grade = 0;
    double score = 0;
    std::string photoURL, nickname;
};

class RankingInfo : public Ref {
public:
    Ptr<RankingScore> myScore = make<RankingScore>();    // also without a place among the rows
    std::vector<Ptr<RankingScore>> ranking;              // best first
    int64_t resetTime = 0;                               // when it starts anew, seconds since 1970
};

// A messenger friend.
class FriendInfo : public Ref {
public:
    int64_t memberNo = -1;    // -1: does not play
    std::string displayName, photoURL, mid;
};

}
