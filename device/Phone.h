#pragma once

#include "backend/Platform.h"
#include "backend/Server.h"
#include "backend/World.h"
#include "device/Surface.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace device {

// The phone in the player's hand, and the world around it: the game server works in the same program. There is one.
class Phone {
public:
    // The app keeps its files in `folder`.
    Phone(const backend::Settings& settings, const std::string& folder, std::unique_ptr<Surface> surface);
    ~Phone();

    // Account, money and rankings from now on come from this game server, and so does everything else.
    void connect(const std::string& address, const std::string& token);
    void endRefused();    // by that server: tells the player why

    void startApp();                   // up to its first frame
    void runApp();                     // until the player leaves
    void drawFrame(double seconds);    // one step of what runApp does

    // Tells the player when the disk is nearly full: downloads would stand still without a word.
    void watchRoom();

    backend::World world;
    backend::Server server;
    std::unique_ptr<backend::Platform> platform;
    std::unique_ptr<Surface> surface;
    std::map<std::string, std::string> photos;    // by address, which changes with each start

private:
    const std::string folder;
    int64_t nextLook = 0;    // at the room left, in seconds of the world's clock
    bool isFull = false;
};

Phone& phone();

std::string programFolder();    // where the running program lies; ends with "/"
std::string assetsFolder();     // the app's package

// Answers a call of the game on a later turn, after that frame's input: never inside the call that asked.
void answer(std::function<void()> callback);
void answerAfter(double seconds, std::function<void()> callback);

}
