#include "device/Camera.h"

#include "device/Phone.h"
#include "engine/Log.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

namespace device {

namespace {

constexpr int framesPerSecond = 60;
constexpr int usualWidth = 720, usualHeight = 1280;

}

Camera::Camera(int width, int height, std::string folder, int seconds)
    : Surface(width ? width : usualWidth, height ? height : usualHeight), folder(std::move(folder)), seconds(seconds) {}

void Camera::open() {
    surface = engine::OffscreenSurface::create(width, height);
    if (!surface) std::exit(1);
    std::filesystem::create_directories(folder);
    phone().world.clock().run(false);    // moved by the frames from now on
}

double Camera::waitForFrame() { return frames < seconds * framesPerSecond ? Surface::waitForFrame() : -1; }

void Camera::showFrame() {
    Surface::showFrame();
    if (++frames % framesPerSecond) return;
    char name[32];
    std::snprintf(name, sizeof name, "/%04d.png", frames / framesPerSecond);
    const bool saved = surface->read().save(folder + name);
    engine::log(folder + name + (saved ? "" : " can't be written"));
}

}
