/*
 * Turns the rankings that the phone side delivers into dictionaries and answers questions about
 * the player's place in them. Both rankings go through convertRanking(), and the player's own
 * numbers are read from "myScore". Once the reset time has passed, the week's score and grade read
 * as 0 until setRankingInfo() brings a later one. The rows around the player come from two lists:
 * the week's ranking down to place 200, and a separately loaded one below it.
 */
#include "game/server/user/UserRankings.h"

#include "game/phone/Texts.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/user/UserTickets.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int loadedPlaces = 200;           // of this week's ranking; lower ones are loaded separately
constexpr int placesAround = 5;             // above and below the player
constexpr int lastGrade = 1'000'000'000;    // further down than any ranking goes
constexpr double highestScore = INT32_MAX;

const Array* rowsOf(const Dictionary* ranking) { return ranking ? ranking->getArray("ranking") : nullptr; }

// Compares as text, so one search serves member numbers and grades alike. Each row must be a
// dictionary; a null list holds no match.
Dictionary* findRow(const Array* rows, const char* key, const std::string& text) {
    for (int i = 0; rows && i < rows->count(); ++i) {
        if (rows->getDictionary(i)->getText(key) == text) return rows->getDictionary(i);
    }
    return nullptr;
}

}

// Clamps before the cast, because casting a double beyond the range of int is undefined: 3e9 gives
// 2147483647, -5 gives 0.
int UserRankings::limitScore(double score) { return int(std::clamp(score, 0.0, highestScore)); }

Ptr<Dictionary> UserRankings::convertRankingScore(const RankingScore* row) {
    auto converted = Dictionary::create();
    converted->set("memberNo", std::to_string(row->memberNo));
    converted->set("grade", row->grade);
    converted->set("score", limitScore(row->score));
    converted->set("photoURL", row->photoURL);
    converted->set("icon", Sprite::create());
    converted->set("nickName", row->nickname);
    return converted;
}

Ptr<Dictionary> UserRankings::convertRanking(const RankingInfo* info) {
    auto rows = Array::create();
    for (const Ptr<RankingScore>& row : info->ranking) rows->append(convertRankingScore(row));
    auto ranking = Dictionary::create();
    ranking->set("myScore", convertRankingScore(info->myScore));
    ranking->set("ranking", rows);
    return ranking;
}

void UserRankings::setRankingInfo(const RankingInfo* info) {
    rankingInfo = convertRanking(info);
    rankingResetTime = info->resetTime;
}

int UserRankings::getFriendRankingGrade(const std::string& memberNo) const {
    const Dictionary* row = findRow(rowsOf(rankingInfo), "memberNo", memberNo);
    return row ? row->getInt("grade") : -1;
}

// A reset time of 0 means that none is known, and the week then doesn't count as over.
bool UserRankings::isWeekOver() const {
    return rankingResetTime > 0 && KirzoGKBUtil::getNow() >= rankingResetTime;
}

int UserRankings::getOwnNumber(const char* key) const {
    return rankingInfo && !isWeekOver() ? rankingInfo->getDictionary("myScore")->getInt(key) : 0;
}

int UserRankings::getRankingCount() const { return rowsOf(rankingInfo) ? rowsOf(rankingInfo)->count() : 0; }

int UserRankings::getMaxDistanceRecord() const {
    return wholeRankingInfo ? wholeRankingInfo->getDictionary("myScore")->getInt("score") : 0;
}

std::string UserRankings::getNickname() const {
    return rankingInfo ? rankingInfo->getDictionary("myScore")->getText("nickName") : "";
}

void UserRankings::setNearlyRankingInfo(const RankingInfo* info) {
    nearlyRankingList = Array::create();
    for (const Ptr<RankingScore>& row : info->ranking) {
        // Places up to 200 are dropped, because getNearlyRankingInfo() takes those from
        // rankingInfo.
        if (row->grade > loadedPlaces) nearlyRankingList->append(convertRankingScore(row));
    }
}

Ptr<Dictionary> UserRankings::getNearlyRankingInfo() const {
    if (!rankingInfo || isWeekOver()) return nullptr;
    Dictionary* own = rankingInfo->getDictionary("myScore");
    // The window is 11 places long and stops at the top: grade 50 gives 45 to 55, while grade 2 is
    // raised to 6 and gives 1 to 11. The upper limit keeps the sums below within int.
    const int first = std::clamp(own->getInt("grade"), 1 + placesAround, lastGrade) - placesAround;
    auto rows = Array::create();
    for (int grade = first; grade <= first + 2 * placesAround; ++grade) {
        // Down to place 200 a row is found by its position, place 1 at index 0, so the list must
        // be in order of grade without gaps. With 8 rows the loop ends at place 9.
        if (grade <= loadedPlaces && grade > getRankingCount()) break;
        Dictionary* row = grade <= loadedPlaces ? rowsOf(rankingInfo)->getDictionary(grade - 1)
                                                : findRow(nearlyRankingList, "grade", std::to_string(grade));
        if (row) rows->append(Ptr<Ref>(row));
    }
    auto nearly = Dictionary::create();
    nearly->set("myScore", Ptr<Ref>(own));
    nearly->set("ranking", rows);
    return nearly;
}

std::string UserRankings::getRemainigMessage() const {
    const RemainingTime left = UserTickets::getRemainingTime(rankingResetTime);
    return format(t00002, left.days, left.hours, left.minutes);
}

}
