#include "game/server/RankingCellData.h"

#include "game/server/User.h"

namespace kirzo {

bool RankingCellData::isMineRanking(const std::string& memberNo) {
    return memberNo == User::getInstance()->memberNo;
}

Ptr<RankingCellData> RankingCellData::create(const std::string& memberNo, const std::string& nickname,
                                             const std::string& photoURL, int grade, int score, int rowIndex,
                                             bool canSendHeart, bool isRentalFriend, bool rentedToday) {
    auto row = make<RankingCellData>();
    row->memberNo = memberNo;
    row->nickname = nickname;
    row->photoURL = photoURL;
    row->grade = grade;
    row->score = score;
    row->rowIndex = rowIndex;
    row->canSendHeart = canSendHeart;
    row->isRentalFriend = isRentalFriend;
    row->rentedToday = rentedToday;
    row->isMine = isMineRanking(memberNo);
    return row;
}

}
