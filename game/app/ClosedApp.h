#pragma once

namespace kirzo {

// What is left to do once the player has closed the app during a run or before its result.
class ClosedApp {
public:
    static bool isRunUnsettled();
    static void endRun();
    // Takes the win at the wheel of fortune and repeats failed requests. True if it has repeated any.
    static bool pressButtons();
};

}
