#pragma once

#include "game/Engine.h"

namespace kirzo {

// A row of the friends' ranking as the screens show it.
class RankingCellData : public Ref {
public:
    static Ptr<RankingCellData> create(const std::string& memberNo, const std::string& nickname,
                                       const std::string& photoURL, int grade, int score, int rowIndex,
                                       bool canSendHeart, bool isRentalFriend, bool rentedToday);
    static bool isMineRanking(const std::string& memberNo);

    std::string memberNo;    // decimal; "0" is the Master
    std::string nickname, photoURL;
    int grade = 0;    // 1 is the best; -1: no score this week
    int score = 0;
    int rowIndex = 0;    // among the rows, from 0
    bool canSendHeart = false, isRentalFriend = false, rentedToday = false;
    bool isMine = false;
};

}
