#pragma once

#include "game/Engine.h"

namespace kirzo {

class GameDebugController;

// A word in the corner of every screen that opens the developer tools.
class DebugMenu : public Layer {
public:
    static void showOnEveryScreen();    // from now on
    DebugMenu();

private:
    void toggle();
    void addTools();
    void addTouchLayer();

    GameDebugController* controller;
    Node* tools = nullptr;    // null while the list is closed
};

}
