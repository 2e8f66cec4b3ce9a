// The friends play on their own: they beat their scores, train their teams and write letters.
#pragma once

#include "backend/Ledger.h"

namespace backend {

void writeLetters(Ledger& ledger);                   // on a new day
void beginFriendsWeek(Ledger& ledger, int weeks);    // the last one began `weeks` weeks ago

// Friends' scores for the whole week are decided on its first day. In a copy of the ledger, this reduces them
// to what friends have reached by now.
void showScoresSoFar(Ledger& copy);

}
