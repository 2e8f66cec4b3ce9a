#include "bench/Cost.h"

#include "bench/Stopwatch.h"
#include "device/Camera.h"
#include "device/Phone.h"
#include "tests/support/Game.h"

#include <cstdlib>
#include <cstring>

// The whole start: the Java VM, the game server inside, the library, the first scene and its pictures.
void measureStart(Cost* lines) {
    unsetenv("GALLIUM_NOOP");    // GL does all its work here
    const double start = wallMilliseconds();
    const kirzo::TemporaryFolder folder;
    device::Phone phone(backend::Settings{}, folder.path,
                        std::make_unique<device::Camera>(720, 1280, folder.path, 1, false));
    phone.startApp();
    phone.drawFrame(1 / 60.0);
    std::strcpy(lines->name, "the start (300 ms)");
    lines->change = float(wallMilliseconds() - start);
}
