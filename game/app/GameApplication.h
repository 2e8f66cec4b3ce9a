#pragma once

#include "game/Engine.h"

namespace kirzo {

// The one app of the process, from the first surface to the end.
class GameApplication : public Application, public Ref {
public:
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;

    // The seven atlases that all menu screens share, one a second, in place of everything else.
    static void loadAtlas(const Callback& loaded = {});
    static bool isAtlasLoaded() { return atlasLoaded; }    // dialogs can be shown
    static void setAtlasLoaded(bool loaded) { atlasLoaded = loaded; }

private:
    void onResume();
    void showLoading();
    void onFinishLoading();

    static inline bool atlasLoaded = false;
};

}
