/*
 * Chooses a lottery button's mark: with dispNewGachaFlag set, only new lotteries count; otherwise
 * only a premiumGachaTrialCnt of 0 or less does.
 */
#include "game/screens/gacha/GachaMarks.h"

#include "game/server/User.h"

#include <algorithm>

namespace kirzo {

GachaMark getGachaMark() {
    const User& user = *User::getInstance();
    if (user.dispNewGachaFlag) {
        const bool isAnyNew = std::ranges::any_of(user.getGachaInfo(), &GachaMaster::newflg);
        return isAnyNew ? GachaMark::event : GachaMark::none;
    }
    return user.premiumGachaTrialCnt <= 0 ? GachaMark::untried : GachaMark::none;
}

}
