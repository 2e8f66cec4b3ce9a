// Converts what earlier versions of the game stored differently. Each start goes through all three steps.
#pragma once

#include "backend/Ledger.h"
#include "backend/WorldFile.h"

namespace backend {

void convertParts(Json::Value& parts);
void convertLedger(Ledger& ledger, const Json::Value& parts);    // `parts` are what it was read from
void removeOldRows(WorldFile& file);

}
