// The friends go on playing while nobody looks: they beat their scores, train their teams and write letters.
#pragma once

#include "backend/Ledger.h"

namespace backend {

void writeLetters(Ledger& ledger);                   // on a new day
void beginFriendsWeek(Ledger& ledger, int weeks);    // so many after the one that is over

// A week's results are known from its first day on. In a copy of the ledger this leaves of them what friends have reached
// by now.
void showScoresSoFar(Ledger& copy);

}
