// What earlier versions of the game have stored otherwise becomes what this one would have stored. Each start goes
// through all three steps.
#pragma once

#include "backend/Ledger.h"
#include "backend/WorldFile.h"

namespace backend {

void convertParts(Json::Value& parts);
void convertLedger(Ledger& ledger, const Json::Value& parts);    // which it was read from
void removeOldRows(WorldFile& file);

}
