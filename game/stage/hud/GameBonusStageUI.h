#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTNumberLayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The display of a bonus stage, which is a run against the clock: its title, "Ready, go!", the seconds left,
// a countdown at the end and "Time up".
class GameBonusStageUI : public ZTSpriteCluster {
public:
    static Ptr<GameBonusStageUI> create(float seconds, const std::string& title, const std::string& subTitle);
    explicit GameBonusStageUI(int limit);

    void update(float dt) override;    // moves the clock on; called during the run
    void removeCountDown();            // once the clock has stopped for good

    bool isStartInfoFinished() const { return hasReadyGoFinished; }
    bool isTimeUp() const { return isUp; }
    bool isTimeUpFinished() const { return hasTimeUpFinished; }    // the words "Time up" are gone, too

private:
    void createStartInfo(const std::string& title, const std::string& subTitle);
    void createReadyGo();
    void createCountDown();
    void createTimeUp();
    void finishReadyGo() { hasReadyGoFinished = true; }
    void finishTimeUp() { hasTimeUpFinished = true; }

    const int limit, countdownLength;    // seconds
    float elapsed = 0;
    bool hasReadyGoFinished = false, isUp = false, hasTimeUpFinished = false;
    Ptr<ZTNumberLayer> secondsLeft, countdownNumber;
    Ptr<ZTSpriteCluster> countdown;
};

}
