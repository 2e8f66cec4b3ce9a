#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTNumberLayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// A bonus stage is a run against the clock: a plate tells what it is, "ready, go", the seconds left, a countdown
// at the end, and "time up".
class GameBonusStageUI : public ZTSpriteCluster {
public:
    static Ptr<GameBonusStageUI> create(float seconds, const std::string& title, const std::string& subTitle);
    explicit GameBonusStageUI(int limit);

    void update(float dt) override;    // the clock; called by the run, while it runs
    void pause() override;
    void resume() override;

    void removeCountDown();    // the clock stands still for good

    bool isStartInfoFinished() const { return hasReadyGoFinished; }
    bool isTimeUp() const { return isUp; }
    bool isTimeUpFinished() const { return hasTimeUpFinished; }    // its announcement, too

private:
    void createStartInfo(const std::string& title, const std::string& subTitle);
    void createReadyGo();
    void createCountDown();
    void createTimeUp();
    void finishReadyGo() { hasReadyGoFinished = true; }
    void finishTimeUp() { hasTimeUpFinished = true; }

    const int limit, countdownLength;    // seconds
    float elapsed = 0;
    bool isClockRunning = true, hasReadyGoFinished = false, isUp = false, hasTimeUpFinished = false;
    Ptr<ZTNumberLayer> secondsLeft, countdownNumber;
    Ptr<ZTSpriteCluster> countdown;
};

}
