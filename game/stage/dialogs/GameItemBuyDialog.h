#pragma once

#include "game/Engine.h"
#include "game/ui/Anchors.h"

namespace kirzo {

class GameNoGemDialog;
class GemParts;
class ZTMenuItemSprite;
class ZTNumberLayer;

// Offers over the stage, one after the other: buy it, close it, or let it run out. What is bought is only counted;
// the gems go when the run is settled.
class GameItemBuyDialog : public Layer {
public:
    bool isFinished() const { return finished; }           // nothing is left to offer
    void update(float dt) override { refleshGemNum(); }    // gems may also arrive late

protected:
    virtual void close() = 0;    // on to the next offer

    // Each offer begins on an empty frame.
    void createDialogBg();
    void addQuestion(const std::string& text, float size, Point top, Point anchor = upperCenter);
    void addItemName(const std::string& text, Point top, const std::string& plate, Point place);
    void addGemPrice(int gems, float y, float drop = 0);    // of the digits
    void addGemParts();    // the gems that he has, less those that this run has used
    // A hand points at it from the left.
    ZTMenuItemSprite* addOfferButton(const std::string& picture, Point place, float hand, const Callback& buy,
                                     int cells = 2);
    void createTimer();    // five seconds to decide

    bool haveGem(int item);    // enough for the price of an item; else he is asked to buy some
    void refleshGemNum();

    static constexpr Point offerPlace{324, 174};    // of most buttons
    bool finished = false;

private:
    void countDown(float dt);
    void lookAtOffer(float dt);
    void showNoGemDialog();
    void closeNoGemDialog();
    void buyGemOk();
    void buyGemNg();
    void closeGemMenu();

    WeakPtr<ZTMenuItemSprite> closeButton, offerButton;
    WeakPtr<ZTNumberLayer> countdown;
    WeakPtr<GemParts> gemCounter;
    WeakPtr<GameNoGemDialog> noGemDialog;
    float seen = 0;           // seconds since the offer came, or the last break ended
    float remaining = 0;      // seconds to decide
    bool isHalted = false;    // while he thinks about gems or buys some
};

}
