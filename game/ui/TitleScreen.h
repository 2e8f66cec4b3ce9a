#pragma once

namespace kirzo {

// The title screen as those below it know it; the application tells them. Whatever goes wrong leads there.
struct TitleScreen {
    void (*open)();
    bool (*isRunning)();
    bool (*isLoading)();    // and has begun to load the player
};
inline TitleScreen titleScreen;

}
