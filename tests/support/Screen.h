#pragma once

#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTRootLayer.h"
#include "tests/support/Game.h"

#include <gmock/gmock.h>

namespace kirzo {

// An empty menu screen with the shared pictures, to try things on. note() makes callbacks that leave a note.
class Screen : public Game {
public:
    explicit Screen(const Start& start = {.width = 640, .height = 960, .english = true}) : Game(start) {
        open();
        AtlasLoadManager::loadAtlas();
        hurryUntil([] { return AtlasLoadManager::isAtlasLoaded(); });
        takeSounds();
    }

    // Replaces the screen with a new one.
    void open() {
        auto scene = Scene::create();
        auto screen = make<ZTRootLayer>(true);
        scene->addChild(screen);
        show(scene);
        layer = screen;
    }

    Callback note(const std::string& what) {
        return {notebook.get(), [this, what] { notes.push_back(what); }};
    }
    std::vector<std::string> takeNotes() { return std::exchange(notes, {}); }

    WeakPtr<ZTRootLayer> layer;

private:
    Ptr<Node> notebook = Node::create();
    std::vector<std::string> notes;
};

}
