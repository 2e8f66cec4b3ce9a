#include "device/Phone.h"

#include "device/Dialog.h"
#include "device/Jvm.h"
#include "device/Surface.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Log.h"
#include "game/app/ClosedApp.h"
#include "game/server/ServerAddress.h"
#include "game/stage/GameObjectManager.h"

#include <chrono>
#include <filesystem>
#include <thread>
#include <utility>

namespace device {

namespace {

constexpr uintmax_t leastRoom = 1 << 20;    // bytes
constexpr int secondsBetweenLooks = 5;
constexpr std::chrono::duration<double> frameTime(1 / 60.0);
constexpr std::chrono::seconds longestSettling(5);       // of a run after the app was closed
constexpr std::chrono::milliseconds repeatPause(200);    // spares a server that can't answer

Phone* thePhone = nullptr;

std::string libraryFile() { return programFolder() + "libkirzo.so"; }

void answerAt(int64_t nanos, const std::function<void()>& callback) {    // looks at the clock in every frame
    answer([=] { phone().world.clock().nanos() < nanos ? answerAt(nanos, callback) : callback(); });
}

}

Phone::Phone(const backend::Settings& settings, const std::string& folder, std::unique_ptr<Surface> surface)
    : world(settings), server(world), surface(std::move(surface)), folder(folder) {
    thePhone = this;
    kirzo::serverAddress = server.address();
    std::filesystem::create_directories(folder);
    engine::Files::shared().setWritablePath(std::filesystem::absolute(folder));
    engine::Files::shared().setSearchPaths({assetsFolder()});
}

Phone::~Phone() { thePhone = nullptr; }

void Phone::watchRoom() {
    if (world.clock().now() < nextLook) return;
    nextLook = world.clock().now() + secondsBetweenLooks;
    std::error_code error;
    const bool isLow = std::filesystem::space(folder, error).available < leastRoom && !error;
    if (std::exchange(isFull, isLow) || !isLow) return;
    engine::log(folder + ": the disk is almost full");
    if (!surface->hasPlayer()) return;
    if (kirzo::gameObjectManager) kirzo::gameObjectManager->dispPauseLayer();    // while the player reads
    Dialog::show(platform.phoneState().language == 1
                     ? "ディスクの空き容量が足りません。空きを作らないと、ゲームを続けられません。"
                     : "Your disk is almost full. Free up some space to keep playing.",
                 "OK", "", [](bool) {});
}

void Phone::startApp() { callJava("MainActivity", "start", libraryFile()); }
void Phone::drawFrame(double seconds) { callJava("MainActivity", "frame", seconds); }

void Phone::runApp() {
    callJava("MainActivity", "run", libraryFile());
    settleRun();
}

// The player may close the app during a run or before its result. The run ends there, and the app goes on
// unseen until the server has paid and ranked it.
void Phone::settleRun() {
    const auto isDue = [this] {
        return kirzo::ClosedApp::isRunUnsettled() && world.storageFailure().empty();
    };
    if (!surface->hasPlayer() || !isDue()) return;
    surface->hide();
    engine::Director::shared().enterForeground();    // he may have closed it from another window
    kirzo::ClosedApp::endRun();
    const auto latest = std::chrono::steady_clock::now() + longestSettling;
    while (isDue() && std::chrono::steady_clock::now() < latest) {
        drawFrame(frameTime.count());
        if (kirzo::ClosedApp::pressButtons()) std::this_thread::sleep_for(repeatPause);
        // Requests time out by the game's time, so only loading is hurried.
        else if (engine::Http::shared().countInFlight() > 0) std::this_thread::sleep_for(frameTime);
    }
}

Phone& phone() { return *thePhone; }

std::string programFolder() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/";
}

std::string assetsFolder() { return ASSETS; }

void answer(std::function<void()> callback) {
    engine::Director::shared().runOnGameThread(std::move(callback));
}
void answerAfter(double seconds, std::function<void()> callback) {
    answerAt(phone().world.clock().nanos() + int64_t(seconds * 1e9), callback);
}

}
