// The world war: a week's contest in a group of sixteen. The others are made up; their scores grow with the
// clock.
#pragma once

#include "backend/Ledger.h"

namespace backend {

int scoreNow(const Ledger& ledger, const Person& rival);
Json::Value worldRankingData(const Ledger& ledger);    // from last place to first; empty until entered
void closeWorldWar(Ledger& ledger);                    // when the ledger's week has ended
Json::Value tellResults(Ledger& ledger);               // announces and pays them; null if there are none
void makeRivals(Ledger& ledger);

}
