// What earlier versions of the game have stored otherwise. Each start goes through all of it.
#pragma once

#include "backend/Ledger.h"
#include "backend/WorldFile.h"

namespace backend {

void convertParts(Json::Value& parts);    // as they were stored, for the ledger to read
void convertLedger(Ledger& ledger, const Json::Value& parts);    // that was read from them
void removeOldRows(WorldFile& file);

}
