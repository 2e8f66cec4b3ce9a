#pragma once

namespace kirzo {

// What the server dealt out for the run about to start, and what came of it.
struct UserRun {
    bool isGoldTicketRun = false;    // played on the golden ticket: its coins count twice
    int metalBossRate = 0;           // percent: one of the bosses is the metal one
    bool isTreasureCaught = false;
};

}
