#pragma once

#include "game/screens/result/RouletteWheel.h"
#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// After a bonus stage the player may put its gold on a wheel of fortune: once for free, and once more for gems.
class BonusRoulettDialog : public Layer {
public:
    // The callbacks get the dialog: when it closes, when gems were spent, and whenever it enters: also when the player
    // returns from the gem store. There is one at a time; another one is not shown.
    static void show(int gold, Node* parent, const Callback& finished, const Callback& gemsUsed,
                     const Callback& entered);
    explicit BonusRoulettDialog(int gold);
    void onEnter() override;

    const int beginGold;
    int resultGold;    // that the player would take now
    int useGem = 0;
    int itemId = 0;    // whose price the second spin has; 0 before the first

private:
    void addBoard();
    void addGoldRow();
    void addSpinGroup();
    void addTakeGroup();
    void createRouletteBtn();
    void createWheelImg();
    void createPoketSprite(float times, bool blink);
    void setButtonEnabled(bool enabled);
    void showGold();

    void start();
    void rotationRoulett();
    void end();
    void resultCountUp(float dt);
    void settingResultAnnounce();
    bool canWinMore() const;
    void offerSecondSpin();
    void offerNothingMore();

    void onPushUseGem();
    void gemStart();
    void onPushClose();

    Callback finished, gemsUsed, entered;
    int spinCount = 0;    // completed
    int gemCost = 0;      // of the second
    RouletteStop stop;
    float wheelAngle = 0;
    float countUpTime = 0;
    int countUpGold = 0;

    Node* base;    // as of a screen 960 high
    WeakPtr<Node> spinGroup, pocket, doubleChance;
    Node* takeGroup = nullptr;
    Sprite *wheelSprite = nullptr, *questionIcon = nullptr;
    WeakPtr<ZTMenuItemSprite> rouletteBtn, closeBtn;
    ZTNumberLayer *rouletteGoldNum, *maxGoldNum, *closeGoldNum, *stakeGoldNum, *resultGoldNum;
};

}
