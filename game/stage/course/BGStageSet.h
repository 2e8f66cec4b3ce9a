#pragma once

#include "game/stage/course/ScrollBG.h"

namespace kirzo {

// A landscape: the ground, and what stands high above it and passes faster. The party runs over it, and other
// screens have it as their background.
class BGStageSet : public ZTSpriteCluster {
public:
    void update(float dt) override;    // called by its owner, who also places both strips
    virtual void changeBG() {}         // moves on to the next landscape, if there is one

    const Ptr<ScrollBG> mainScroll = ScrollBG::create(), decoScroll = ScrollBG::create();
    int bgNumber = 1;    // the kind of landscape, or the bonus stage

    virtual void loadingBGTexture() {}                      // loads all later landscapes
    static void cacheBGTexture(const std::string& name);    // loads it early, so that no frame has to wait
    static void removeBGTexture();                          // frees them all
};

}
