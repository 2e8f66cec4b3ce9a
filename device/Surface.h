#pragma once

#include <string>

namespace device {

// What the game is shown on. The base class shows nothing and keeps its own time: each frame lasts 1/60 s,
// and ends once the game server has sent all answers that are due.
class Surface {
public:
    Surface(int width, int height) : width(width), height(height) {}
    virtual ~Surface() = default;
    virtual void open() {}            // afterwards the size is final
    virtual double waitForFrame();    // seconds since the last one; below 0: the player has left
    virtual void showFrame();
    virtual void hide() {}                                    // for the last frames, which nobody sees
    virtual bool hasPlayer() const { return false; }          // if not, the world answers dialogs
    virtual void openPage(const std::string& url) {}          // in the player's browser
    virtual void showFarewell(const std::string& message);    // why the app has to end

    int width, height;         // pixels
    bool hasFailed = false;    // the reason has been reported
};

}
