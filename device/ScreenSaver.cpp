#include "device/ScreenSaver.h"

#include <SDL_syswm.h>
#include <X11/extensions/scrnsaver.h>

namespace device {

// Without a desktop's own screen saver, SDL stops that of the X server, but never starts it again.
void allowScreenSaver(SDL_Window* window, bool allowed) {
    if (SDL_IsScreenSaverEnabled() == SDL_bool(allowed)) return;
    if (!allowed) return SDL_DisableScreenSaver();
    SDL_EnableScreenSaver();
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (!SDL_GetWindowWMInfo(window, &info) || info.subsystem != SDL_SYSWM_X11) return;
    Display* server = info.info.x11.display;
    int unused;    // the numbers of the extension's events and errors
    if (XScreenSaverQueryExtension(server, &unused, &unused)) XScreenSaverSuspend(server, False);
}

}
