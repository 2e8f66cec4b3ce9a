#include "device/Camera.h"

#include "device/Phone.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/Renderer.h"
#include "game/ui/RunningScreen.h"

#include <csignal>
#include <cstdio>
#include <filesystem>

namespace device {

namespace {

constexpr int framesPerSecond = 60;
constexpr int usualWidth = 720, usualHeight = 1080;    // a run fills this shape

volatile std::sig_atomic_t isInterrupted = 0;

}

Camera::Camera(int width, int height, std::string folder, int seconds, bool hasGuest)
    : Surface(width ? width : usualWidth, height ? height : usualHeight), folder(std::move(folder)),
      seconds(seconds) {
    std::filesystem::create_directories(this->folder);
    if (hasGuest) guest.emplace();
    // Set before main() makes its temporary folder, so that Ctrl+C never leaves that behind.
    const auto interrupt = [](int) { isInterrupted = 1; };
    for (const int signal : {SIGINT, SIGTERM}) std::signal(signal, interrupt);
    // Closing the terminal ends it, too, unless it was started with nohup.
    if (std::signal(SIGHUP, interrupt) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

void Camera::open() {
    surface = engine::OffscreenSurface::create(width, height);
    hasFailed = !surface;
    phone().world.clock().stop();    // from now on, each frame moves it
    engine::fixRandom(1);            // otherwise the time is the seed
}

double Camera::waitForFrame() {
    if (frames == seconds * framesPerSecond || isInterrupted || hasFailed) return -1;
    ++frames;
    const bool isShown = frames % framesPerSecond == 0;
    engine::Renderer::shared().setDrawing(isShown ? engine::Drawing::always : engine::Drawing::never);
    const double time = Surface::waitForFrame();
    if (guest) guest->play(float(time));
    return time;
}

void Camera::showFrame() {
    Surface::showFrame();
    if (frames == 0 || frames % framesPerSecond) return;    // 0 in the benchmark, which needs no pictures
    char name[32];
    std::snprintf(name, sizeof name, "/kirzo-%04d.png", frames / framesPerSecond);
    const bool isWritten = surface->read().save(folder + name);
    hasFailed |= !isWritten;
    const std::string screen = kirzo::screenName();
    engine::log(folder + name + (!isWritten ? " can't be written" : screen.empty() ? "" : " " + screen));
}

}
