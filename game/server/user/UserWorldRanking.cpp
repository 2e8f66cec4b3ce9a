/*
 * Copies the server's replies about the world war into plain structs, driven by tables that pair
 * each reply field with a member. The current and the last period are kept and updated in place,
 * so what a reply leaves out can stay from an earlier one; a profile is built afresh and handed to
 * the caller. Both periods share setWorldRankingList(), which also learns from the player's own
 * row whether others may look at the team.
 */
#include "game/server/ReplyFields.h"
#include "game/server/User.h"

namespace kirzo {

namespace {

// The last column is for a field that the reply lacks: `unchanged` keeps the value from before, 0
// clears it. The two limits are cleared, so that a class without them doesn't show those of an
// earlier period.
const Field<WorldRankingInfo> periodFields[] = {
    {"worldId",  &WorldRankingInfo::worldId,  unchanged},
    {"classId",  &WorldRankingInfo::classId,  unchanged},
    {"groupNo",  &WorldRankingInfo::groupNo,  unchanged},
    {"lastTime", &WorldRankingInfo::lastTime, unchanged},
    {"upRank",   &WorldRankingInfo::upRank,   0        },
    {"downRank", &WorldRankingInfo::downRank, 0        },
    {"name",     &WorldRankingInfo::name,     unchanged},
    {"startDt",  &WorldRankingInfo::startDt,  unchanged},
    {"endDt",    &WorldRankingInfo::endDt,    unchanged},
};

const Field<WorldRankingLastWeekData> lastPeriodFields[] = {
    {"rank",            &WorldRankingLastWeekData::rank,            unchanged},
    {"startDt",         &WorldRankingLastWeekData::startDt,         unchanged},
    {"endDt",           &WorldRankingLastWeekData::endDt,           unchanged},
    {"classUpDownType", &WorldRankingLastWeekData::classUpDownType, unchanged},
    {"afterClassId",    &WorldRankingLastWeekData::afterClassId,    unchanged},
    {"beforeClassId",   &WorldRankingLastWeekData::beforeClassId,   unchanged},
};

// Rows are built anew from each list, so there is no earlier value to keep.
const Field<WorldRankingData> rowFields[] = {
    {"sno",         &WorldRankingData::sno,         0},
    {"name",        &WorldRankingData::name,        0},
    {"classId",     &WorldRankingData::classId,     0},
    {"rank",        &WorldRankingData::rank,        0},
    {"score",       &WorldRankingData::score,       0},
    {"leaderId",    &WorldRankingData::leaderId,    0},
    {"leaderType",  &WorldRankingData::leaderType,  0},
    {"showFlg",     &WorldRankingData::showFlg,     0},
    {"presentType", &WorldRankingData::presentType, 0},
    {"presentNum",  &WorldRankingData::presentNum,  0},
};

const Field<WorldRankingPresent> presentFields[] = {
    {"presentType",  &WorldRankingPresent::presentType,  0},
    {"presentNum",   &WorldRankingPresent::presentNum,   0},
    {"buddyAttr",    &WorldRankingPresent::buddyAttr,    0},
    {"buddyRank",    &WorldRankingPresent::buddyRank,    0},
    {"buddyLevel",   &WorldRankingPresent::buddyLevel,   0},
    {"buddyType",    &WorldRankingPresent::buddyType,    0},
    {"bonusStageId", &WorldRankingPresent::bonusStageId, 0},
};

const Field<WorldRankingDetailInfo> profileFields[] = {
    {"sno",               &WorldRankingDetailInfo::sno,               0},
    {"name",              &WorldRankingDetailInfo::name,              0},
    {"classId",           &WorldRankingDetailInfo::classId,           0},
    {"score",             &WorldRankingDetailInfo::score,             0},
    {"latestHighClassId", &WorldRankingDetailInfo::latestHighClassId, 0},
    {"latestHighScore",   &WorldRankingDetailInfo::latestHighScore,   0},
    {"modiHighClassDt",   &WorldRankingDetailInfo::modiHighClassDt,   0},
    {"modiHighScoreDt",   &WorldRankingDetailInfo::modiHighScoreDt,   0},
    {"showFlg",           &WorldRankingDetailInfo::showFlg,           0},
};

}

// Only 1 opens the world war. No default is passed, so a reply without the field doesn't keep an
// earlier 1.
void UserWorldRanking::setIsOpenWorldRanking(const Dictionary* reply) {
    isOpenWorldRanking = reply->getInt("isOpenWorldRanking") == 1;
}

// Without the record, the period and its rows stay as they were.
void UserWorldRanking::setWorldRankingInfo(const Dictionary* reply) {
    const Dictionary* period = readRecord(reply, "worldRankingData");
    if (!period) return;
    readFields(period, worldRankingInfo, periodFields);
    setWorldRankingList(period, worldRankingInfo.rankingList);
}

void UserWorldRanking::setWorldRankingLastWeek(const Dictionary* reply) {
    const Dictionary* period = readRecord(reply, "lastWeekWorldRankingData");
    if (!period) return;
    readFields(period, worldRankingLastWeekData, lastPeriodFields);
    setWorldRankingList(period, worldRankingLastWeekData.rankingList);
    // A reply without this list keeps the presents from before; initWorldRankingLastWeekData()
    // empties them.
    if (const Array* presents = period->getArray("presentDtoList"))
        worldRankingLastWeekData.presentDtoList = readRows(presents, presentFields);
}

void UserWorldRanking::setWorldRankingList(const Dictionary* period, std::vector<WorldRankingData>& rows) {
    const Array* list = period->getArray("rankingList");
    // A missing list leaves the rows alone, while an empty one clears them.
    if (!list) return;
    rows = readRows(list, rowFields);
    for (const WorldRankingData& row : rows) {
        // The flag changes only if the player is in the list. Both periods write it, so the one
        // read last decides.
        if (RankingCellData::isMineRanking(row.sno)) worldRankingShowFlg = row.showFlg != 0;
    }
}

WorldRankingDetailInfo UserWorldRanking::getWorldRankingDetailInfo(const Dictionary* reply) {
    // Without a "detail" record the caller still gets a profile, with empty texts and with numbers
    // of 0.
    WorldRankingDetailInfo profile;
    const Dictionary* detail = readRecord(reply, "detail");
    if (!detail) return profile;
    readFields(detail, profile, profileFields);
    profile.team = readFriendTeam(detail);
    return profile;
}

}
