#pragma once

#include "game/screens/home/HeaderLayer.h"
#include "game/screens/result/RunSettlement.h"

namespace kirzo {

class ResultTimeLine;

// The board of the result screen: the run's numbers beside its map, the player's level and money above. When the run is
// settled, all of it counts up; a touch skips that.
class ResultBoard : public Layer {
public:
    ResultBoard(const RunSettlement& run, const Callback& close);    // run: the screen's own

    void startAnimation(const Callback& finished);
    void update(float dt) override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;

    // Those that the player knows of, without what the server has yet to take
    void showGems(int spent = 0);

    HeaderLayer* header = nullptr;
    MenuItem* closeButton = nullptr;    // hidden at first

private:
    void addBackground();
    void addMap();
    void addCounters();
    void addLevel();

    void showCounts(double part);
    void beatBestScore();
    void endCounts();
    void setExpGauge(int percent, int level);
    void showExpGaugeNumCountUp();
    void resumeExpGauge();
    void checkFirstAnimationFinish();
    void skipAnimation();
    void finishAnimation();

    const RunSettlement& run;
    ResultTimeLine* runMap = nullptr;
    ZTNumberLayer *coinNum, *expNum, *distanceNum, *levelBonusNum, *bestScoreNum, *finalScoreNum, *levelNum;
    Sprite* expGauge = nullptr;
    int gaugeWidth = 0;    // of a full one
    Label* expPercentLabel = nullptr;
    WeakPtr<Node> gaugeShine;

    Callback finished;
    double elapsed = 0;       // seconds of counting
    int goldBefore = 0;       // without what the run brought
    int expGaugeCount = 0;    // percent, a hundred a level
    int firstAnimationEnds = 0;
    bool newRecordMiniShown = false;
};

}
