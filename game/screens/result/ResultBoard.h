#pragma once

#include "game/screens/home/HeaderLayer.h"
#include "game/screens/result/RunSettlement.h"

namespace kirzo {

class ResultTimeLine;

// The board of the result screen: the run's numbers next to its map, with the player's level and money above.
// Once the run is settled, everything counts up; a touch skips that.
class ResultBoard : public Layer {
public:
    ResultBoard(const RunSettlement& run, const Callback& close);    // keeps a reference to `run`

    void startAnimation(const Callback& finished);
    void update(float dt) override;
    bool onTouchBegan(Touch* touch, TouchEvent* event) override;

    // Leaves out gems for levels not yet announced, and those `spent` but not yet deducted by the server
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
    int gaugeWidth = 0;    // when full
    Label* expPercentLabel = nullptr;
    WeakPtr<Node> gaugeShine;

    Callback finished;
    double elapsed = 0;       // seconds of counting
    int goldBefore = 0;       // without the run's gold
    int expGaugeCount = 0;    // percent, 100 for each level
    int firstAnimationEnds = 0;
    bool newRecordMiniShown = false;
};

}
