#pragma once

#include "game/screens/PlainScreen.h"

namespace kirzo {

enum class RankingShowState { friends = 0, world = 1 };

// The home screen.
class MainMenu : public PlainScreen {
public:
    bool init() override;
    // With a tip, a dialog shows it.
    static Ptr<Scene> scene(const std::string& tip = {}, RankingShowState tab = RankingShowState::friends) {
        return plainScene<MainMenu>("Home", {});
    }

private:
    void startRun();
};

}
