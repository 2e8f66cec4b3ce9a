#pragma once

#include "game/stage/course/BGStageSet.h"

namespace kirzo {

enum class GameBGSet { normal, bonus };

// The ground that rushes by below the party.
class BGManager : public Layer {
public:
    static Ptr<BGManager> create(GameBGSet set) { return make<BGManager>(set); }
    explicit BGManager(GameBGSet set);

    void update(float dt) override;
    void changeNextBG();        // a boss has gone: other land
    void loadingBGTexture();    // of all the land to come
    static void removeBGTexture();
    BGStageSet* getStageSet() const { return stageSet; }

    int getBgNumber() const;    // the kind of land, or the bonus stage

    // Points a second: what stands on the ground, the ground itself, and what passes over it
    static float getScrollSpeed();
    static float getScrollSpeedBG() { return getScrollSpeed() * 1.5f; }
    static float getScrollSpeedBGEffect() { return getScrollSpeed() * 2; }

    bool paused = false;

private:
    Ptr<BGStageSet> stageSet;
};

}
