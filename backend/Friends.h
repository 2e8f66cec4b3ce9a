// The friends play on their own: they beat their scores, train their teams and write letters.
#pragma once

#include "backend/Ledger.h"

namespace backend {

void writeLetters(Ledger& ledger);                   // on a new day
void beginFriendsWeek(Ledger& ledger, int weeks);    // this many after the last one

// A week's results are drawn on its first day. This reduces them, in a copy of the ledger, to what friends
// have reached by now.
void showScoresSoFar(Ledger& copy);

}
