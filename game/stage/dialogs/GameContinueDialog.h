#pragma once

#include "game/stage/dialogs/GameItemBuyDialog.h"

namespace kirzo {

enum class ContinueChoice { changeLeader, revive, lastRun, giveUp };

// Where the hero fell, which decides the first offer.
enum class GCD_STATE_NO { normal, bonusStage, bonusTimeUp };

// The hero has fallen: offers a change of leader, a revive and a last run, one after the other and for gems,
// where they apply. Only one dialog at a time, on the hub.
class GameContinueDialog : public GameItemBuyDialog {
public:
    static void show(const Callback& decided, GCD_STATE_NO mode);    // decided: called once, with the dialog
    ContinueChoice getChoice() const { return choice; }

    ~GameContinueDialog() override;

private:
    static int firstOffer(GCD_STATE_NO mode);
    void showContinue();
    bool checkContinueState();
    void createChangeOffer();
    void createReviveOffer();
    void createLastRunOffer();
    void createFreeReviveOffer();
    void addHighScore();
    void addItem(const std::string& picture, const std::string& name, Point nameTop);
    void close() override;

    void pushBuyChange();
    void pushRevive();
    void pushBuyLastRun();
    void take(ContinueChoice what);
    void endDialog();

    static GameContinueDialog* instance;    // the open one

    Callback decided;
    ContinueChoice choice = ContinueChoice::giveUp;
    enum Offer { changeOffer, reviveOffer, lastRunOffer };
    int offer = changeOffer;
    float current = 0, record = 0;    // points plus metres, of this run and of the player's best
    float share = 0;                  // past this part of the record, the offer shows it
};

}
