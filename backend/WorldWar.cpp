#include "backend/WorldWar.h"

#include "backend/Replies.h"
#include "rules/Buddies.h"

#include <algorithm>

namespace backend {

namespace {

// The rivals' scores in a class. Passing a rival or a friend in a run brings up to 4000 points, so the
// rivals are few and far apart: otherwise each one passed would carry the player past the next.
constexpr int rivalCount = 15;
constexpr int lowestScorePerClass = 5000, highestScore = 140000, highestScorePerClass = 32000;
constexpr int weakestWeek = 75, weakestInFirstClass = 50, weekSpread = 50;    // percent of the highest score
constexpr double firstShare = 0.85;    // of a rival's final score, at the start of the week
constexpr int classes = 5;
constexpr double scoreOfTheStrongest = 175000;    // with hero and companions of the highest levels

// Multiplied by the class, as higher classes have stronger rivals.
Gift giftOfPlace(int place, int classId) {
    const Json::Value& gifts = campaigns()["worldWarGifts"];
    Gift gift = giftFrom(gifts[std::min<Json::ArrayIndex>(place, gifts.size()) - 1]);
    gift.num *= classId;
    return gift;
}

// Scores change once a day, so that a profile shows the same one as the table it was opened from.
double elapsedNow(const Ledger& ledger) {
    const int64_t midnight = ledger.dayStart(ledger.today() + 1);
    return 1 - (1 - firstShare) * double(ledger.weekEnd() - midnight) / weekSeconds;
}

// The table when this share of the period has elapsed, 0 to 1.
Json::Value rankingRows(const Ledger& ledger, double elapsed) {
    const WorldWar& war = ledger.worldWar;
    struct Row {
        const std::string *sno, *name;
        int score, hero, look, show;
    };
    std::vector<Row> rows;
    for (const Person& rival : war.rivals)
        rows.push_back({&rival.sno, &rival.name, int(rival.week * elapsed), rival.hero.kind,
                        rival.hero.selectedtype, 1});
    const Player& player = ledger.player;
    rows.push_back(
        {&player.sno, &player.name, war.score, player.leader.kind, player.leader.selectedtype, war.showFlg});
    std::ranges::stable_sort(rows, {}, &Row::score);    // the player is ahead of rivals with the same score

    Json::Value list(Json::arrayValue);
    int place = int(rows.size());
    for (const Row& row : rows) {
        const Gift gift = giftOfPlace(place, war.classId);
        list.append(object({{"sno", *row.sno},
                            {"name", *row.name},
                            {"classId", war.classId},
                            {"rank", place--},
                            {"score", row.score},
                            {"leaderId", row.hero},
                            {"leaderType", row.look},
                            {"showFlg", row.show},
                            {"presentType", goodsRow(gift.goods).kind},
                            {"presentNum", gift.num}}));
    }
    return list;
}

// Nobody rises from the highest class, nobody falls from the lowest.
void putBorders(const WorldWar& war, int rows, Json::Value& data) {
    data["upRank"] = war.classId < classes ? std::min(war.upRank, rows) : 0;
    data["downRank"] = war.classId > 1 ? std::min(war.downRank, rows + 1) : rows + 1;
}

int classChange(int before, int after) { return after > before ? 1 : after < before ? 2 : 0; }

}

int scoreNow(const Ledger& ledger, const Person& rival) { return int(rival.week * elapsedNow(ledger)); }

Json::Value worldRankingData(const Ledger& ledger) {
    const WorldWar& war = ledger.worldWar;
    const int64_t end = ledger.weekEnd();
    Json::Value data = object({{"worldId", ledger.thisWeek()},
                               {"classId", war.classId},
                               {"groupNo", war.groupNo},
                               {"lastTime", Json::Int64(end)},
                               {"name", ledger.player.name},
                               {"startDt", dateText(ledger, ledger.weekStart(ledger.thisWeek()))},
                               {"endDt", dateText(ledger, end - 1)},
                               {"rankingList", war.score > 0 ? rankingRows(ledger, elapsedNow(ledger))
                                                             : Json::Value(Json::arrayValue)}});
    putBorders(war, int(data["rankingList"].size()), data);
    return data;
}

void closeWorldWar(Ledger& ledger) {
    WorldWar& war = ledger.worldWar;
    if (war.score > 0) {
        Json::Value ended;
        ended["rankingList"] = rankingRows(ledger, 1);
        const int rows = int(ended["rankingList"].size());
        putBorders(war, rows, ended);
        int place = 0;
        for (const Json::Value& row : ended["rankingList"])
            if (row["sno"] == ledger.player.sno) place = row["rank"].asInt();
        const int before = war.classId;
        war.classId += int(place <= ended["upRank"].asInt()) - int(place >= ended["downRank"].asInt());
        ended["rank"] = place;
        ended["startDt"] = dateText(ledger, ledger.weekStart(ledger.week));
        ended["endDt"] = dateText(ledger, ledger.weekStart(ledger.week + 1) - 1);
        ended["classUpDownType"] = classChange(before, war.classId);
        ended["beforeClassId"] = before;
        ended["afterClassId"] = war.classId;

        const Gift gift = giftOfPlace(place, before);
        ended["presentDtoList"].append(object({{"presentType", goodsRow(gift.goods).kind},
                                               {"presentNum", gift.num},
                                               {"buddyAttr", gift.attr},
                                               {"buddyRank", gift.rank},
                                               {"buddyLevel", gift.level},
                                               {"buddyType", gift.type},
                                               {"bonusStageId", 0}}));
        war.ended.push_back({ended, gift});
    }
    war.score = 0;
    makeRivals(ledger);
}

// The game shows one result. If several periods are over, it shows the last one, with the presents of all.
Json::Value tellResults(Ledger& ledger) {
    std::vector<PeriodResult>& ended = ledger.worldWar.ended;
    if (ended.empty()) return {};
    Json::Value reply = ended.back().reply;
    reply["presentDtoList"] = Json::arrayValue;
    for (const PeriodResult& result : ended) {
        for (const Json::Value& present : result.reply["presentDtoList"])
            reply["presentDtoList"].append(present);
        if (result.owed) ledger.give(*result.owed);
    }
    reply["beforeClassId"] = ended.front().reply["beforeClassId"];
    reply["classUpDownType"] = classChange(reply["beforeClassId"].asInt(), reply["afterClassId"].asInt());
    ended.clear();
    return reply;
}

// New rivals each week, unevenly spaced. Their heroes and teams match their scores.
void makeRivals(Ledger& ledger) {
    std::vector<std::string> names;
    read(people()["rivalNames"], names);
    WorldWar& war = ledger.worldWar;
    const int percent = (war.classId > 1 ? weakestWeek : weakestInFirstClass) + ledger.random(weekSpread + 1);
    const double lowest = lowestScorePerClass * war.classId,
                 highest = (highestScore + highestScorePerClass * war.classId) * percent / 100.0,
                 gap = (highest - lowest) / (rivalCount - 1);
    war.rivals.clear();
    for (int i = 0; i < rivalCount; ++i) {
        std::swap(names[i], names[i + ledger.random(int(names.size()) - i)]);
        Person& rival = war.rivals.emplace_back();
        rival.sno = std::to_string(30001 + i);
        rival.name = names[i];
        rival.week = lowest + gap * (i + (ledger.random(51) - 25) / 100.0);
        rival.best = rival.week * (100 + ledger.random(50)) / 100;
        const double strength = std::min(1.0, rival.week / scoreOfTheStrongest);
        rival.hero = {ledger.random(5), 1 + int(14 * strength), 0, 0};
        for (int place = 0; place < partyPlaces; ++place) {
            const int attr = ledger.random(BUDDY_ELEMENTS), rank = 2 + int(3 * strength) + ledger.random(2);
            const int level = std::max(1, int(getBuddyMaxLevel(attr, rank, PLAIN) * strength));
            rival.party.push_back({place, attr, rank, level, PLAIN});
        }
    }
}

}
