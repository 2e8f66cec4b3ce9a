#include "device/Phone.h"

#include "device/Jvm.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "game/server/ServerAddress.h"

#include <filesystem>

namespace device {

namespace {

Phone* thePhone = nullptr;

std::string libraryFile() { return programFolder() + "libkirzo.so"; }

}

Phone::Phone(const backend::Settings& settings, const std::string& folder, std::unique_ptr<Surface> surface)
    : world(settings), server(world), platform(world), surface(std::move(surface)) {
    thePhone = this;
    kirzo::serverAddress = server.address();
    std::filesystem::create_directories(folder);
    engine::Files::shared().setWritablePath(folder);
    engine::Files::shared().setSearchPaths({assetsFolder()});
}

Phone::~Phone() { thePhone = nullptr; }

void Phone::startApp() { callJava("MainActivity", "start", libraryFile()); }
void Phone::runApp() { callJava("MainActivity", "run", libraryFile()); }
void Phone::drawFrame(double seconds) { callJava("MainActivity", "frame", seconds); }

Phone& phone() { return *thePhone; }

std::string programFolder() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/";
}

std::string assetsFolder() { return programFolder() + "../assets/"; }

void answer(std::function<void()> callback) { engine::Director::shared().runOnGameThread(std::move(callback)); }

}
