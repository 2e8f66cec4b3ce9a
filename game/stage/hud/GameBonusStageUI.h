#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Ready, go, the time left and time up of a bonus stage.
class GameBonusStageUI : public ZTSpriteCluster {
public:
    static Ptr<GameBonusStageUI> create(float seconds, const std::string& title,
                                        const std::string& subTitle) {
        return make<GameBonusStageUI>(seconds);
    }
    explicit GameBonusStageUI(float seconds) : secondsLeft(seconds) {}

    void update(float dt) override { secondsLeft -= dt; }    // by the run, while it runs
    bool isStartInfoFinished() const { return true; }
    bool isTimeUp() const { return secondsLeft <= 0; }
    bool isTimeUpFinished() const { return isTimeUp(); }    // its announcement, too

private:
    float secondsLeft;
};

}
