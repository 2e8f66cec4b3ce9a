#pragma once

#include "game/Engine.h"

namespace kirzo {

// What the platform says about other players.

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
    Ptr<RankingScore> myScore = make<RankingScore>();    // even if it isn't among the rows
    std::vector<Ptr<RankingScore>> ranking;              // best first
    int64_t resetTime = 0;                               // when the next one starts, seconds since 1970
};

// A messenger friend.
class FriendInfo : public Ref {
public:
    int64_t memberNo = -1;    // -1: doesn't play
    std::string displayName, photoURL, mid;
};

}
