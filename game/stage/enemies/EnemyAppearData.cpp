/*
 * Holds the rows that say what appears on each stretch of the course. decideEnemyFormation draws a
 * fresh set from the built-in course and chooses which set the run uses, while
 * createEnemyAppearDataForBonusStage fills the other set from a server reply. The two readers at
 * the end follow that choice and hand out copies, so a caller can keep a row while the lists
 * change.
 */
#include "game/stage/enemies/EnemyAppearData.h"

#include "game/server/ReplyFields.h"
#include "game/stage/enemies/Course.h"

#include <algorithm>
#include <ctime>

namespace kirzo {

namespace {

constexpr float chances[] = {100, 100, 35, 35, 30};    // of the five levels of a stretch
constexpr int bonusRowLimit = 150;
constexpr int serverBoss = 2;       // the "enemytype1" of a boss turn
constexpr int lastBossTurn = 99;    // there are far fewer bosses

using Row = EnemyAppearData;

const Field<Row> bonusFields[] = {
    {"bordermeter", &Row::bordermeter, unchanged}, {"bomprovab", &Row::bomprovab, unchanged},
    {"cageprovab", &Row::cageprovab, unchanged},   {"cageno", &Row::cageno, unchanged},
    {"meteoprovab", &Row::meteoprovab, unchanged},
};
const Field<Row> bonusFormationFields[] = {
    {"formationid", &Row::formationid, unchanged},
    {"goldformationid", &Row::goldformationid, unchanged},
    {"objectFormationid", &Row::objectFormationid, unchanged},
};

// The first formation is a percent likelier than its chance says.
const StretchFormation& drawFormation(const Stretch& stretch) {
    // With chances of 30 and 70, draws from 0 to 30 take the first formation and 31 to 99 the
    // second.
    const int draw = randomInt(100);
    int sum = 0;
    for (const StretchFormation& formation : stretch.formations) {
        sum += formation.chance;
        if (sum >= draw) return formation;
    }
    // Reached if the chances add up to less than the draw; the list must not be empty.
    return *stretch.formations.begin();
}

Row drawRow(const Stretch& stretch) {
    const StretchFormation& formation = drawFormation(stretch);
    Row row{
        .bordermeter = stretch.metre,
        .bossTurn = stretch.boss,
        .formationid = formation.enemies,
        .goldformationid = formation.items,
        .objectFormationid = formation.blocks,
        .stayEnemyNo = stretch.stayEnemy,
        .bomprovab = stretch.bomb,
        .cageprovab = stretch.cage,
        .cageno = stretch.cageNo,
        .meteoprovab = stretch.rock,
    };
    // Each digit is a level, paired by position with its chance: "123" gives levels 1 and 2 at 100
    // percent and 3 at 35. The text may have five digits at most, as many as there are choices.
    for (int i = 0; stretch.enemies[i]; ++i) row.choices[i] = {stretch.enemies[i] - '0', chances[i]};
    return row;
}

void readChoices(const Dictionary* entry, Row& row) {
    for (int i = 0; i < 5; ++i) {
        // The keys count from 1, the array from 0.
        const std::string k = std::to_string(i + 1);
        row.choices[i] = {toInt(entry->at("enemyno" + k)), float(toInt(entry->at("probability" + k)))};
    }
    const bool isBoss = toInt(entry->at("enemytype1")) == serverBoss;
    // In a boss row the first "enemyno" is the turn instead of a level. The clamp turns 0 into 1,
    // since a turn of 0 would mean that there is no boss.
    row.bossTurn = isBoss ? std::clamp(row.choices[0].enemyNo, 1, lastBossTurn) : 0;
}

}

EnemyAppearDataExecutive* EnemyAppearDataExecutive::getInstance() {
    static EnemyAppearDataExecutive instance;
    return &instance;
}

void EnemyAppearDataExecutive::decideEnemyFormation(bool isBonusStage) {
    this->isBonusStage = isBonusStage;
    // Has to come before drawRow, which uses the random numbers.
    seedRandom(time(nullptr));
    normalRows.clear();
    for (const Stretch& stretch : course()) normalRows.push_back(drawRow(stretch));
}

// Rows that this reply doesn't mention keep the values of an earlier one.
void EnemyAppearDataExecutive::createEnemyAppearDataForBonusStage(const Dictionary* reply) {
    const Array* entries = reply->getArray("bonusstageappearlist");
    if (!entries) return;
    bonusRowCount = std::min(entries->count(), bonusRowLimit);
    // The list has its full length whatever the reply holds, so each number that rowOf accepts has
    // a row, and so has each index below bonusRowCount.
    bonusRows.resize(bonusRowLimit);

    auto rowOf = [&](const Dictionary* entry, const char* key) -> Row* {
        const int no = entry ? toInt(entry->at(key), -1) : -1;
        // Entries with a number outside 0 to 149 are skipped.
        return no >= 0 && no < bonusRowLimit ? &bonusRows[no] : nullptr;
    };
    for (int i = 0; i < entries->count(); ++i) {
        const Dictionary* entry = entries->getDictionary(i);
        if (Row* row = rowOf(entry, "no")) {
            readFields(entry, *row, bonusFields);
            readChoices(entry, *row);
        }
    }
    // Formations come in a list of their own, whose "stageno" is the same row number as "no"
    // above. If the list is missing, the rows keep the formations they had.
    const Array* formations = reply->getArray("bonusstageformationlist");
    for (int i = 0; formations && i < formations->count(); ++i) {
        const Dictionary* entry = formations->getDictionary(i);
        if (Row* row = rowOf(entry, "stageno")) readFields(entry, *row, bonusFormationFields);
    }
}

int EnemyAppearDataExecutive::getEneApperMaxDataNum() const {
    return isBonusStage ? bonusRowCount : int(normalRows.size());
}

EnemyAppearData EnemyAppearDataExecutive::appearDataAtIndex(int index) const {
    // The border of -1 marks a row that doesn't exist; its formations, boss turn and chances are
    // all 0.
    if (index < 0 || index >= getEneApperMaxDataNum()) return {.bordermeter = -1};
    return isBonusStage ? bonusRows[index] : normalRows[index];
}

}
