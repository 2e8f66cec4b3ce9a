/*
 * Lets Java drive the phone's surface: open it, ask its size, then wait for and show one frame
 * after another. None of these calls enters the record.
 */
#include "device/Natives.h"
#include "device/Phone.h"
#include "device/Surface.h"

namespace device::natives {

namespace {

void openSurface() { phone().surface->open(); }
int surfaceWidth() { return phone().surface->width; }
int surfaceHeight() { return phone().surface->height; }
// Storage is checked before the wait, so after a failure no further frame is waited for: the
// player sees the reason, and Java gets -1.
double waitForFrame() {
    const std::string failure = phone().world.storageFailure();
    if (failure.empty()) {
        phone().watchRoom();
        return phone().surface->waitForFrame();
    }
    phone().surface->showFarewell("The game can't save any more and ends here: " + failure);
    return -1;
}
void showFrame() { phone().surface->showFrame(); }

}

const std::vector<NativeMethod> MainActivity = {
    native<"MainActivity.openSurface", openSurface, Recording::none>(),
    native<"MainActivity.surfaceWidth", surfaceWidth, Recording::none>(),
    native<"MainActivity.surfaceHeight", surfaceHeight, Recording::none>(),
    native<"MainActivity.waitForFrame", waitForFrame, Recording::none>(),
    native<"MainActivity.showFrame", showFrame, Recording::none>(),
};

}
