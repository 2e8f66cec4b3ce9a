/*
 * Holds the table of user levels and works out from it how far the player is on the way to the
 * next one. setLevelInfo() fills the table from a reply; before that, the rows carry just their
 * level numbers and zeros.
 */
#include "game/server/user/UserAccount.h"

#include "game/server/ReplyFields.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr double highestPercent = 1e6;    // above 100 while the new level hasn't been counted

// A row of "userLevelMaster" is an array in this order.
const Field<UserLevelMaster> levelFields[] = {
    {"level",   &UserLevelMaster::level,   0},
    {"exp",     &UserLevelMaster::exp,     0},
    {"gems",    &UserLevelMaster::gems,    0},
    {"unused",  &UserLevelMaster::unused,  0},
    {"scrolls", &UserLevelMaster::scrolls, 0},
};

}

UserAccount::UserAccount() {
    for (int i = 0; i < maxLevel; ++i) levels[i].level = i + 1;
}

void UserAccount::setLevelInfo(const Dictionary* reply) {
    const Array* rows = reply->getArray("userLevelMaster");
    for (int i = 0; rows && i < rows->count(); ++i) {
        UserLevelMaster row;
        readFields(rows->getArray(i), row, levelFields);
        // A row goes where its own number says, whatever its position in the reply. Levels outside
        // the table are dropped.
        if (row.level >= 1 && row.level <= maxLevel) levels[row.level - 1] = row;
    }
}

const UserLevelMaster* UserAccount::getUserLevelMasterForLevelUp(int level) const {
    return level >= 1 && level <= maxLevel ? &levels[level - 1] : nullptr;
}

int UserAccount::getNeedExpForLevelUp(int level) const {
    const UserLevelMaster* row = getUserLevelMasterForLevelUp(level);
    return row ? row->exp : 0;
}

int UserAccount::getExpGaugePercent() const {
    if (level <= 0) return 0;
    if (level >= maxLevel) return 100;
    const int start = getNeedExpForLevelUp(level), next = getNeedExpForLevelUp(level + 1);
    if (next <= start) return 0;    // the table hasn't arrived yet
    // If level 5 starts at 1000 and level 6 at 1500, then 1250 exp give 100 * 250 / 500 = 50.
    return int(std::clamp(100.0 * (double(exp) - start) / (double(next) - start), 0.0, highestPercent));
}

void UserAccount::setLevelUpped(bool flag) {
    // `level` must already be the new one. Rising to 6 and then to 7 before the flag is cleared
    // keeps 6 here.
    if (flag && !levelUpped) firstNewLevel = level;
    levelUpped = flag;
}

float UserAccount::getMoveSpeedRate() const {
    switch (getMoveSpeedType()) {
    case MoveSpeedType::slow: return 0.5;
    case MoveSpeedType::fast: return 1.5;
    default: return 1;
    }
}

}
