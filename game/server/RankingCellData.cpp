/*
 * Recognises the player's own row by comparing member numbers as text, so both must be written the
 * same way.
 */
#include "game/server/RankingCellData.h"

#include "game/server/User.h"

namespace kirzo {

bool RankingCellData::isMineRanking(const std::string& memberNo) {
    return memberNo == User::getInstance()->memberNo;
}

}
