#pragma once

#include "game/Engine.h"
#include "game/ui/Anchors.h"

namespace kirzo {

class GameNoGemDialog;
class GemParts;
class ZTMenuItemSprite;
class ZTNumberLayer;

// Offers over the stage, one after the other. Each is bought, closed or runs out. Purchases are
// only counted; the gems are taken when the run is settled.
class GameItemBuyDialog : public Layer {
public:
    bool isFinished() const { return finished; }           // nothing is left to offer
    void update(float dt) override { refleshGemNum(); }    // gems may arrive late

protected:
    virtual void close() = 0;    // on to the next offer

    // Each offer begins with an empty frame.
    void createDialogBg();
    void addQuestion(const std::string& text, float size, Point top, Point anchor = upperCenter);
    void addItemName(const std::string& text, Point top, const std::string& plate, Point place);
    void addGemPrice(int gems, float y, float drop = 0);    // drop: lowers the digits
    void addGemParts();                                     // the player's gems, less those spent in this run
    // A hand points at it from the left.
    ZTMenuItemSprite* addOfferButton(const std::string& picture, Point place, float hand, const Callback& buy,
                                     int cells = 2);
    void createTimer();    // five seconds to decide

    bool haveGem(int item);    // enough for this item; if not, offers to buy some
    void refleshGemNum();

    static constexpr Point offerPlace{324, 174};    // where most buttons are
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
    float seen = 0;           // seconds since the offer appeared or a pause ended
    float remaining = 0;      // seconds to decide
    bool isHalted = false;    // while the player is deciding about gems or buying some
};

}
