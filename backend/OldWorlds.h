// Converts what earlier versions of the game stored differently. Each start runs all three steps.
#pragma once

#include "backend/Ledger.h"
#include "backend/WorldFile.h"

namespace backend {

void convertParts(Json::Value& parts);
void convertLedger(Ledger& ledger);
void removeOldRows(WorldFile& file);

}
