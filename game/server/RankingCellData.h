#pragma once

#include "game/Engine.h"

namespace kirzo {

// A row of the friends' ranking, as the screens show it. Set what differs from the defaults.
class RankingCellData : public Ref {
public:
    static Ptr<RankingCellData> create(const std::string& memberNo, const std::string& nickname,
                                       const std::string& photoURL) {
        return make<RankingCellData>(memberNo, nickname, photoURL);
    }
    RankingCellData(const std::string& memberNo, const std::string& nickname, const std::string& photoURL)
        : memberNo(memberNo), nickname(nickname), photoURL(photoURL), isMine(isMineRanking(memberNo)) {}
    static bool isMineRanking(const std::string& memberNo);

    std::string memberNo;    // decimal; "0" is the Master
    std::string nickname, photoURL;
    bool isMine;
    int grade = -1;    // 1 is the best; -1: no score this week
    int score = 0;
    int rowIndex = 0;    // among the rows, from 0
    bool canSendHeart = true;
    bool isRentalFriend = false;    // their team joins the next run
    bool rentedToday = false;       // can't be hired again until tomorrow
};

}
