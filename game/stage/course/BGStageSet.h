#pragma once

#include "game/stage/course/ScrollBG.h"

namespace kirzo {

// What the land looks like: the ground, and what stands high above it and passes faster. The party runs over it, and
// screens show it behind themselves.
class BGStageSet : public ZTSpriteCluster {
public:
    void update(float dt) override;    // by its owner, who also puts both strips where they belong
    virtual void changeBG() {}         // on to other land, where there is some

    const Ptr<ScrollBG> mainScroll = ScrollBG::create(), decoScroll = ScrollBG::create();
    int bgNumber = 1;    // the kind of land, or the bonus stage

    virtual void loadingBGTexture() {}                      // of all the land to come
    static void cacheBGTexture(const std::string& name);    // in time, so that no frame waits for it ...
    static void removeBGTexture();                          // ... and all of them are given back
};

}
