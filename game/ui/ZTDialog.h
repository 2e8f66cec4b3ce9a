#pragma once

#include "game/Engine.h"

namespace kirzo {

// The kinds of dialogs: their buttons and what they call. A small x in the corner calls cancel.
enum class ZTDialogType {
    OK,                 // close: ok
    CONFIRM,            // yes: ok, no: cancel
    RETRY,              // retry: ok, title: cancel and the title screen; see showRetryDialog()
    LIFE,               // buy: ok, ask friends: ok2, x
    LIFE2,              // ask friends: ok2, x
    BUY_GEM,            // buy gems: ok, close: cancel
    BUY_GEM_OR_COIN,    // buy with gems: ok, buy with gold: ok2, x
    BUY_WEAPON,         // upgrade with gems: ok, upgrade with gold: ok2, x
    BUY_GOLD,           // buy gold: ok, close: cancel
    MAX_BUDDY           // companions: ok, fusion: ok2, x
};

enum class PriceType { money, gems, gold, gemsAndGold, none };

// The modal dialog, above everything else in the running scene. A button calls back and then closes it.
// Callbacks get null; their targets live as long as the dialog.
//
//     ZTDialog::showDialog(ZTDialogType::CONFIRM, t00234, {this, &Screen::leave});
//
//     auto dialog = ZTDialog::create();
//     dialog->message = format(t00398, gold);
//     dialog->imageFileName = "img_gold_01.png";
//     dialog->okSelector = {this, &Screen::buy};
//     dialog->showConfirmDialog();
class ZTDialog : public Layer {
public:
    static void showDialog(ZTDialogType type, const std::string& message, const Callback& okSelector = {},
                           const Callback& cancelSelector = {}, const std::string& imageFileName = {});
    static Ptr<ZTDialog> create() { return make<ZTDialog>(); }

    std::string message;          // a line for each "\n"
    std::string infoText;         // small, below the message
    std::string imageFileName;    // in a frame above the message ...
    int number = -1;              // ... with this number on a badge, if it is 0 or more
    PriceType priceType = PriceType::none;
    int price = 0;
    int secondPrice = 0;    // in gold, for gemsAndGold
    int priceFraction = 0, priceFractionDigits = 0;
    Ptr<Node> extraNode;    // made by the caller; shown above the rest, in a space of this size
    int extraNodeWidth = 0, extraNodeHeight = 0;
    Callback okSelector, ok2Selector, cancelSelector;

    void showDialog(ZTDialogType type);
    void showOkDialog() { showDialog(ZTDialogType::OK); }
    void showConfirmDialog() { showDialog(ZTDialogType::CONFIRM); }
    void showLifeDialog() { showDialog(ZTDialogType::LIFE); }
    void showLife2Dialog() { showDialog(ZTDialogType::LIFE2); }
    void showBuyGemDialog() { showDialog(ZTDialogType::BUY_GEM); }
    void showBuyGemOrCoinDialog() { showDialog(ZTDialogType::BUY_GEM_OR_COIN); }
    void showBuyWeaponDialog() { showDialog(ZTDialogType::BUY_WEAPON); }
    void showBuyGoldDialog() { showDialog(ZTDialogType::BUY_GOLD); }
    void showMaxBuddyDialog() { showDialog(ZTDialogType::MAX_BUDDY); }

    // For requests that failed: a single dialog asks for all of them, no earlier than `earliestRetry` after
    // its request was sent. Retry calls ok of every waiting dialog; the title button calls cancel of the
    // visible one and drops the others. A waiting dialog keeps its request alive; a dropped one releases it
    // without a call. An individual dialog has only the title button.
    static constexpr long earliestRetry = 2000;    // milliseconds
    void showRetryDialog(long elapsedMilliseconds, bool individual = false);
    static void cleanRetryDialogQueue();    // a run or the session has ended
    static void onAtlasLoaded();            // shows the one that waited for its pictures
    static bool retryAll();                 // presses retry for the player; false if none is shown

    // Its buttons
    void onPushOk();
    void onPushOk2();
    void onPushCancel();

    ZTDialogType getType() const { return dialogType; }
    bool isIndividual() const { return isIndividualRetry; }
    void onExit() override;

private:
    void showRetryDialogImmediately();
    void holdTargets();
    void close();

    ZTDialogType dialogType = ZTDialogType::OK;
    bool isIndividualRetry = false;
    int queueNumber = 0;
    std::vector<Ptr<Ref>> targets;
};

}
