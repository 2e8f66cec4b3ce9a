/*
 * Offers two ways on to a player without tickets: start for a gem, or go to the coax screen. The
 * dialog lies over the running scene and looks at the ticket count on each update, so it
 * disappears by itself once there is a ticket. Starting only checks that the gem is there; no gem
 * is deducted here. Without enough gems, the dialog hides behind a question that leads to the gem
 * store.
 */
#include "game/screens/store/BuyShushiDialog.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/screens/home/CoaxMenu.h"
#include "game/screens/store/HeadFrom.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

constexpr int price = 1;    // gems
constexpr uint8_t paleVeil = 25;

}

void BuyShushiDialog::showDialog(const Callback& start) {
    // With no running scene nothing is shown, and `start` is not called.
    Scene* scene = Director::shared().getRunningScene();
    if (!scene) return;
    add(scene, make<BuyShushiDialog>(start), {float(displayHorizontalMargin), 0}, lowerLeft, dialogZ);
}

BuyShushiDialog::BuyShushiDialog(const Callback& start) : start(start) {
    for (const uint8_t veil : {paleVeil, veilOpacity}) addChild(NodeUtil::createTouchBlockLayer(veil));
    auto content = add(this, Node::create(), {0, lift()});

    add(content, Board::create(536, 183), {0, 129}, lowerLeft)->setPlate("dialog_bg_07.png");
    addButton<TopPriorityMenu>(content, "btn_start_gem_01.png", {451, 220},
                               {this, &BuyShushiDialog::pushStart});
    addButton<TopPriorityMenu>(content, "btn_coax_01.png", {199, 220}, {this, &BuyShushiDialog::pushCoax});
    addButton<TopPriorityMenu>(content, "btn_close_xs_01.png", {578, 642},
                               {this, &BuyShushiDialog::pushClose});
    addLabel(content, format(t00485, price), 30, {320, 444}, upperCenter, darkText);
    addSprite(content, "num_check_bg_01.png", {320, 492});
    addSprite(content, "ico_gem_03.png", {242, 490});
    addNumber(content, price, {shopDigits}, {398, 490});

    const bool isGold = User::getInstance()->goldTicketCnt == 0;    // the next run counts twice
    addSprite(content, "item_bg_s_01.png", {320, 596});
    addSprite(content, isGold ? "ico_life_gold_02.png" : "ico_life_02.png", {320, 596});
    addSprite(content, "batch_item_zero_01.png", {373, 651});
    scheduleUpdate();
}

void BuyShushiDialog::update(float) {
    if (User::getInstance()->ticketCnt > 0) removeFromParent();
}

void BuyShushiDialog::pushStart() {
    if (!User::getInstance()->hasGem(price)) {
        // Hidden, not removed, so that buyGemNg() can bring back the same dialog with its `start`
        // callback.
        setVisible(false);    // one dialog at a time
        return ZTDialog::showDialog(ZTDialogType::BUY_GEM, t00038, {this, &BuyShushiDialog::buyGemOk},
                                    {this, &BuyShushiDialog::buyGemNg});
    }
    // Removal may drop the last reference to the dialog and destroy `start` with it. `self` keeps
    // both alive until the call returns.
    const Ptr<Node> self(this);
    removeFromParent();
    start();
}

void BuyShushiDialog::pushCoax() { Director::shared().replaceScene(CoaxMenu::scene()); }

// The gem store replaces the whole scene, this hidden dialog included, and later returns to the
// preparation screen.
void BuyShushiDialog::buyGemOk() { openGemStore(HeadFrom::preparation); }

}
