#pragma once

#include "backend/Platform.h"
#include "backend/Server.h"
#include "backend/World.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace device {

class Surface;

// The phone in the player's hand, and the world around it, with its game server. There is only one.
class Phone {
public:
    // The app keeps its files in `folder`.
    Phone(const backend::Settings& settings, const std::string& folder, std::unique_ptr<Surface> surface);
    ~Phone();

    void startApp();                   // up to its first frame
    void runApp();                     // until the player leaves and his run is settled
    void drawFrame(double seconds);    // one step of what runApp does

    // Warns the player when the disk is nearly full: downloads would stop without a word.
    void watchRoom();

    backend::World world;
    backend::Server server;
    backend::Platform platform{world};
    std::unique_ptr<Surface> surface;
    std::map<std::string, std::string> photos;    // by address, which changes with each start

private:
    void settleRun();

    const std::string folder;
    int64_t nextLook = 0;    // when to check the free space; seconds on the world's clock
    bool isFull = false;
};

Phone& phone();

std::string programFolder();    // of the running program; ends with "/"
std::string assetsFolder();     // the app's package

// Answers a call from the game on a later turn, after that frame's input, never during the call itself.
void answer(std::function<void()> callback);
void answerAfter(double seconds, std::function<void()> callback);

}
