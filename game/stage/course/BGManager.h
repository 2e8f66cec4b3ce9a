#pragma once

#include "game/stage/course/BGStageSet.h"

namespace kirzo {

enum class GameBGSet { normal, bonus };

// The landscape that rushes past below the party, and its speed.
class BGManager : public ZTSpriteCluster {
public:
    static Ptr<BGManager> create(GameBGSet set) { return make<BGManager>(set); }
    explicit BGManager(GameBGSet set);

    void update(float dt) override;
    void changeNextBG() { stageSet->changeBG(); }    // after a boss
    void loadingBGTexture() { stageSet->loadingBGTexture(); }
    BGStageSet* getStageSet() const { return stageSet; }
    int getBgNumber() const { return stageSet->bgNumber; }    // the kind of landscape, or the bonus stage

    // Points a second: for things on the ground, for the ground itself, and for what stands high above it.
    // Screens outside a run have a fixed speed.
    static float getScrollSpeed();
    static float getScrollSpeedBG() { return getScrollSpeed() * 1.5f; }
    static float getScrollSpeedBGEffect() { return getScrollSpeed() * 2; }

private:
    Ptr<BGStageSet> stageSet;
};

}
