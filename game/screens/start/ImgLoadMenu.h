#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// Behind the title: waits until all pictures of companions and heroes are on the phone, then opens the first screen.
class ImgLoadMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    ImgLoadMenu();
    bool init() override;
    void onEnterTransitionDidFinish() override;

private:
    void startLoadImage();
    void processLoadImage();    // one more is there
    void finishLoadImage();

    int done = 0;
    WeakPtr<Sprite> progressBar;
};

}
