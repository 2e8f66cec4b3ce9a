#include "backend/OldWorlds.h"

#include "backend/DataFiles.h"

namespace backend {

void convertParts(Json::Value& parts) {
    // There was at most one result of the world war, already paid.
    if (!parts.isMember("worldWar") || !parts["worldWar"]["ended"].isObject()) return;
    Json::Value result;
    result["reply"] = parts["worldWar"]["ended"];
    parts["worldWar"]["ended"] = Json::arrayValue;
    parts["worldWar"]["ended"].append(result);
}

void convertLedger(Ledger& ledger) {
    ledger.raiseLevel();    // levels may take less experience now
    ledger.fitExperience();
    for (const Json::Value& quest : campaigns()["quests"])    // quests may have more conditions now
        if (const auto own = ledger.player.quests.find(quest["id"].asInt());
            own != ledger.player.quests.end())
            own->second.done.resize(quest["conditions"].size());
}

void removeOldRows(WorldFile& file) {
    file.run("DELETE FROM store WHERE shelf = ?", {"picture"});    // photos
}

}
