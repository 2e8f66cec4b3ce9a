#pragma once

#include "game/stage/course/BGStageSet.h"

namespace kirzo {

enum class GameBGSet { normal, bonus };

// The land that rushes by below the party, and how fast it does.
class BGManager : public Layer {
public:
    static Ptr<BGManager> create(GameBGSet set) { return make<BGManager>(set); }
    explicit BGManager(GameBGSet set);

    void update(float dt) override;
    void changeNextBG() { stageSet->changeBG(); }    // a boss has gone
    void loadingBGTexture() { stageSet->loadingBGTexture(); }
    BGStageSet* getStageSet() const { return stageSet; }
    int getBgNumber() const { return stageSet->bgNumber; }    // the kind of land, or the bonus stage

    // Points a second: what lies on the ground, the ground itself, and what stands high above it. On other screens
    // there is no run, and the land has a speed of its own.
    static float getScrollSpeed();
    static float getScrollSpeedBG() { return getScrollSpeed() * 1.5f; }
    static float getScrollSpeedBGEffect() { return getScrollSpeed() * 2; }

    bool paused = false;

private:
    Ptr<BGStageSet> stageSet;
};

}
