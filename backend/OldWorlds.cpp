#include "backend/OldWorlds.h"

#include "backend/DataFiles.h"

namespace backend {

namespace {

const std::string japaneseDays = "zone";    // only in old ledgers, whose days began at midnight in Japan

// An evening in Europe used to count as the next day, which would now bring no presents. The hour of the last
// log-in is unknown, so one day may bring its presents twice, but no day is left out.
void takeOwnDays(Ledger& ledger) {
    if (ledger.zoneAt(ledger.now) >= 9 * 3600) return;
    for (int* day : {&ledger.day, &ledger.player.loginDay, &ledger.player.freeDrawDay}) --*day;
    for (auto& [id, quest] : ledger.player.quests) --quest.day;
}

}

void convertParts(Json::Value& parts) {
    // There was at most one result of the world war, already paid.
    if (!parts.isMember("worldWar") || !parts["worldWar"]["ended"].isObject()) return;
    Json::Value result;
    result["reply"] = parts["worldWar"]["ended"];
    parts["worldWar"]["ended"] = Json::arrayValue;
    parts["worldWar"]["ended"].append(result);
}

void convertLedger(Ledger& ledger, const Json::Value& parts) {
    if (parts.isMember(japaneseDays)) takeOwnDays(ledger);
    ledger.raiseLevel();    // levels may take less experience now
    ledger.fitExperience();
    for (const Json::Value& quest : campaigns()["quests"])    // quests may have more conditions now
        if (const auto own = ledger.player.quests.find(quest["id"].asInt());
            own != ledger.player.quests.end())
            own->second.done.resize(quest["conditions"].size());
}

void removeOldRows(WorldFile& file) {
    file.run("DELETE FROM ledger WHERE part = ?", {japaneseDays});
    file.run("DELETE FROM store WHERE shelf = ?", {"picture"});    // photos
}

}
