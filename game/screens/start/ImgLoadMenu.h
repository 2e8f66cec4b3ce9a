#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// After the title: waits until all pictures of companions and heroes are loaded, then opens the first screen.
class ImgLoadMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    ImgLoadMenu();
    bool init() override;
    void onEnterTransitionDidFinish() override;

private:
    void startLoadImage();
    void processLoadImage();    // one more has arrived
    void finishLoadImage();

    int done = 0;
    WeakPtr<Sprite> progressBar;
};

}
