#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// The title screen, behind which the game logs in and loads what all menus share.
class TitleMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    static bool isRunning();    // it is on the screen now
    TitleMenu() : ZTRootLayer(true, "KT_kirzobgm002.m4a") {}
    void onEnterTransitionDidFinish() override;

private:
    void didLoadAtlas();
};

}
