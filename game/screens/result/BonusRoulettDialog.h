#pragma once

#include "game/screens/result/RouletteWheel.h"
#include "game/ui/ZTMenuItemSprite.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// After a bonus stage, the player can bet its gold on a wheel of fortune: once for free, and again for gems.
class BonusRoulettDialog : public Layer {
public:
    // The callbacks get the dialog: `finished` when it closes, `gemsUsed` when gems were spent, `appeared`
    // at the start and after each visit to the gem store. A second dialog isn't shown while one is open.
    static void show(int gold, Node* parent, const Callback& finished, const Callback& gemsUsed,
                     const Callback& appeared);
    static void takeWin();    // for a player who has closed the app: closes the wheel once it stands still
    explicit BonusRoulettDialog(int gold);
    void onEnter() override;

    const int beginGold;
    int resultGold;    // what the player gets if they stop now
    int useGem = 0;
    int itemId = 0;    // sets the price of the second spin; 0 until the first has ended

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

    Callback finished, gemsUsed, appeared;
    int spinCount = 0;    // completed
    int gemCost = 0;      // price of the second spin
    RouletteStop stop;
    float wheelAngle = 0;
    float countUpTime = 0;
    int countUpGold = 0;

    Node* base;    // laid out for a screen 960 high
    WeakPtr<Node> spinGroup, pocket, doubleChance;
    Node* takeGroup = nullptr;
    Sprite *wheelSprite = nullptr, *questionIcon = nullptr;
    WeakPtr<ZTMenuItemSprite> rouletteBtn, closeBtn;
    WeakPtr<ZTNumberLayer> rouletteGoldNum, maxGoldNum;
    ZTNumberLayer *closeGoldNum, *stakeGoldNum, *resultGoldNum;
};

}
