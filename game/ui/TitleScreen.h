#pragma once

namespace kirzo {

// How lower layers reach the title screen; the application fills this in. Every failure leads there.
struct TitleScreen {
    void (*open)();
    bool (*isRunning)();
    bool (*isLoading)();    // it is running and has begun to load the player's data
};
inline TitleScreen titleScreen;

}
