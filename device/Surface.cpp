/*
 * Gives the game and the world's clock the same fixed step, so the two stay together however long
 * a frame takes to compute.
 */
#include "device/Surface.h"

#include "device/Phone.h"
#include "engine/Http.h"
#include "engine/Log.h"

namespace device {

namespace {

constexpr double frameTime = 1 / 60.0;

}

double Surface::waitForFrame() {
    phone().world.clock().advance(frameTime);
    return frameTime;
}

void Surface::showFarewell(const std::string& message) { engine::log(message); }

void Surface::showFrame() {
    engine::Http::shared().settle([] { return phone().server.held(); });
}

}
