#include "device/Surface.h"

#include "device/Phone.h"
#include "engine/Http.h"

namespace device {

namespace {

constexpr double frameTime = 1 / 60.0;

}

double Surface::waitForFrame() {
    phone().world.clock().advance(frameTime);
    return frameTime;
}

void Surface::showFrame() {
    engine::Http::shared().settle([] { return phone().server.held(); });
}

}
