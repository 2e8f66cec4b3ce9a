#pragma once

namespace kirzo {

// What the server decided for the run about to start, and what came of it.
struct UserRun {
    bool isGoldTicketRun = false;    // played with Golden Sushi: its gold counts twice
    int metalBossRate = 0;           // percent: the chance that one of the bosses is the metal one
    int startDay = 0;                // the number of the day, by the phone's clock
    bool isTreasureCaught = false;
    // The server has yet to take the result, the score or the win at the wheel: closing the app must wait.
    bool isRunUnsettled = false;
};

}
