/*
 * Settles a finished run in the player's account and builds the request that reports it. settleRun
 * notes the old level and gauge, changes User, and then works out the final score, because the
 * bonus depends on the level just reached. The other methods work on the stored numbers, but
 * makeRequest also reads User again when it is called.
 */
#include "game/screens/result/RunSettlement.h"

#include "game/phone/LanguageManager.h"
#include "game/server/QuestManager.h"
#include "game/server/User.h"
#include "rules/RunRewards.h"

#include <algorithm>
#include <climits>

namespace kirzo {

namespace {

constexpr int pointsPerExp = 100;

// Never beyond the last level.
int calcAcquiredExp(const User& user, int64_t points) {
    // The room is 0 at least, since clamp needs an upper bound that is not below the lower one.
    const int64_t room = int64_t(user.getNeedExpForLevelUp(UserAccount::maxLevel)) - user.exp;
    return int(std::clamp<int64_t>(points / pointsPerExp, 0, std::max<int64_t>(0, room)));
}

void gainLevels(User& user) {
    // A large run can gain several levels, so the gauge is read again for each new level until it
    // is below 100 percent or the last level is reached.
    while (user.level < UserAccount::maxLevel && user.getExpGaugePercent() >= 100) {
        ++user.level;
        user.setLevelUpped(true);
    }
}

void addRaid(Dictionary* request) {
    const RaidInfo& raid = *User::getInstance()->getRaidInfo();
    if (!raid.isPresent) return;
    request->set("raidEventId", raid.raidEventId);
    request->set("raidBossId", raid.raidBossId);
    request->set("lv", raid.lv);
    request->set("no", raid.no);
    request->set("lastHp", raid.lastHp);
}

}

RunSettlement settleRun(const GameResultArgs& run) {
    User& user = *User::getInstance();
    // These values must be taken before User changes below, as the result screen compares before
    // and after.
    RunSettlement settled{.run = run,
                          .gold = run.coin,
                          .bestScore = user.getWeekScore(),
                          .levelBefore = user.level,
                          .percentBefore = user.getExpGaugePercent(),
                          .isBonusStage = user.getOpenedBonusStage() != nullptr};
    user.gem -= run.usedGems;
    // Experience comes from the points without the level bonus. With a score of 50000 and a
    // distance of 2000, 52000 points give 520 experience; a bonus of 10 percent then makes the
    // final score 57200.
    const int64_t points = int64_t(run.score) + run.distance;
    user.exp += calcAcquiredExp(user, points);
    gainLevels(user);
    settled.levelAfter = user.level;
    settled.percentAfter = user.getExpGaugePercent();

    settled.finalScore = clampToInt(points + points * getLevelUpBonus(settled.levelAfter) / 100);
    settled.acquiredExp = calcAcquiredExp(user, settled.finalScore);
    return settled;
}

// Computed as in settleRun, so points and bonus add up to finalScore unless that was clamped.
int RunSettlement::calcLevelBonus() const {
    return clampToInt((int64_t(run.score) + run.distance) * getLevelUpBonus(levelAfter) / 100);
}

int64_t RunSettlement::calcLevelGems() const {
    int64_t gems = 0;
    // Starts above the old level: going from 3 to 5 adds the gems of 4 and 5, and without a new
    // level the sum is 0.
    for (int level = levelBefore + 1; level <= levelAfter; ++level)
        gems += User::getInstance()->getUserLevelMasterForLevelUp(level)->gems;
    return gems;
}

Ptr<Dictionary> RunSettlement::makeRequest() const {
    const User& user = *User::getInstance();
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    // Sends the coins of the run itself, not gold, which a roulette may have changed. The sushi
    // dash goes out as a flag in text form, not as its count.
    auto request = Dictionary::create({{"score", finalScore},
                                       {"distance", run.distance},
                                       {"acquiredCoin", run.coin},
                                       {"bomUseCnt", run.bombUseCount},
                                       {"continueUseCnt", run.reviveCount},
                                       {"kawarimiUseNum", run.changeLeaderCount},
                                       {"lastRunUseNum", run.lastRunCount},
                                       {"multiGoldUseNum", run.multiGoldCount},
                                       {"gemDashNum", run.gemDashCount},
                                       {"sushiDash", run.sushiDashCount ? "1" : "0"},
                                       {"isGetTreasure", int(user.isTreasureCaught)},
                                       {"random", randomInt(INT_MAX)},
                                       {"metalBossKillCount", run.metalBossKillCount},
                                       {"isShowTips", 0},
                                       {"isJp", int(isJapanese)}});
    addRaid(request);
    request->set("authcode", user.authcode);
    if (const Dictionary* stage = user.getOpenedBonusStage())
        request->set("bonusStage", Ptr(stage->at("stageId")));
    // A rental can be in use while rentalBuddy is null, so the pointer is checked and the field is
    // still sent.
    if (user.isRentalInUse)
        request->set("rentalfriendsno", user.rentalBuddy ? user.rentalBuddy->memberNo : std::string());
    QuestManager::addRequestParameter(request);
    return request;
}

}
