#pragma once

#include "game/stage/course/ScrollBG.h"

namespace kirzo {

// What the land looks like: the ground, and the things high above it, which pass faster.
class BGStageSet : public ZTSpriteCluster {
public:
    void update(float dt) override;
    virtual void changeBG() {}            // on to other land, where there is some
    virtual void loadingBGTexture() {}    // all of it, before the run needs it
    static void removeBGTexture();        // what they loaded
    static void cacheBGTexture(const std::string& name);

    const Ptr<ScrollBG> mainScroll = ScrollBG::create(), decoScroll = ScrollBG::create();
    int bgNumber = 1;    // the kind of land, or the bonus stage
};

}
