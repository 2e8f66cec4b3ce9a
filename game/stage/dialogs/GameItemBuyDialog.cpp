/*
 * Builds the pieces that the offers over the stage share and looks after an offer while it is up.
 * A subclass calls createDialogBg first, then adds its texts, price and addOfferButton, and
 * createTimer if the offer has a limit; its close() moves on to what comes next. Two scheduled
 * callbacks, lookAtOffer and countDown, hold back the buttons and run the clock, and both depend
 * on whether the stage is running. When gems are short, haveGem opens a dialog that can lead to
 * the gem store, and isHalted stops the clock until the player is back.
 */
#include "game/stage/dialogs/GameItemBuyDialog.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/StageExits.h"
#include "game/stage/dialogs/GameNoGemDialog.h"
#include "game/ui/Add.h"
#include "game/ui/CurrencyParts.h"
#include "game/ui/KeyframePlayer.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

using namespace keyframes;

namespace {

// The first delays the buttons of a new offer, the second is the full time of a countdown.
constexpr float secondsToSee = 0.7, secondsToDecide = 5;
// Used twice: for the no-gem dialog among this layer's children, and for the store among the
// children of the scene's parent.
constexpr int aboveOffer = 100;
constexpr Color3 questionColor{253, 239, 219};

// clang-format off
// A white glove nudges the button, once a second.
const Part offerPointerParts[] = {
    {"glove", "ico_cursor_03.png", "figure", 0, {0.5, 0.5}, {.scale = {-1, 1}}},
};

// Out in 6 frames, back in 9, then 15 at rest: 30 frames at rate 30. The two moves cancel out, so
// the loop doesn't drift.
const State offerPointer{.rate = 30, .loop = true, .rows = {
    {"glove", {0, 0}, keep, keep, keep, "move t6 20,0 t9 -20,0 d15"},
}};
// clang-format on

}

// Also stops the callbacks of the offer before. A countdown left running would go on into the next
// offer, even one without a time limit. update() stays scheduled because it refreshes the gem
// count.
void GameItemBuyDialog::createDialogBg() {
    removeAllChildren();
    unscheduleAllButUpdate();
    scheduleUpdate();
    addChild(ColorLayer::create({0, 0, 0, veilOpacity}, 640, float(winHeight)));
    addSprite(this, "dialog_recommend_bg_03.png", {320, 129});
    // Three tiled columns fill the frame between its bottom and top pictures. They start at x 6,
    // 70 and 570 and are 64, 500 and 64 wide, so each begins where its neighbour ends; change one
    // and the others must follow.
    addTile(this, "tile_dialog_recommend_bg_02_03.png", {570, 236}, {64, 425});
    addTile(this, "tile_dialog_recommend_bg_02_02.png", {70, 236}, {500, 425});
    addTile(this, "tile_dialog_recommend_bg_02_01.png", {6, 236}, {64, 425});
    addSprite(this, "dialog_recommend_bg_01.png", {320, 767}, {0.5, 0.502});
    // close() is virtual, so the button ends the offer in the subclass's way, just as the end of
    // the countdown does.
    closeButton = addButton(this, "btn_close_xs_01.png", {578, 730}, {this, &GameItemBuyDialog::close});
}

void GameItemBuyDialog::addQuestion(const std::string& text, float size, Point top, Point anchor) {
    addLabel(this, text, size, top, anchor, questionColor);
}

void GameItemBuyDialog::addItemName(const std::string& text, Point top, const std::string& plate,
                                    Point place) {
    addSprite(this, plate, place);
    addLabel(this, text, 18, top, upperCenter);
}

// A price of 0 gets a text instead of the icon and number. Otherwise both are placed relative to
// y: with y 429.5 and drop 2 the icon and the digits are both at 428.
void GameItemBuyDialog::addGemPrice(int gems, float y, float drop) {
    addSprite(this, "bg_recommend_02.png", {318.5, y}, {0.503, 0.49});
    if (gems == 0) {
        addLabel(this, t00288, 26, {318.5, y - 3});    // brought along, so already paid for
        return;
    }
    addSprite(this, "ico_gem_03.png", {276, y - 1.5f});
    addNumber(this, gems, {shopDigits}, {368, y + 0.5f - drop});
}

void GameItemBuyDialog::addGemParts() {
    auto counter = GemParts::create(User::getInstance()->isSalesGem);
    counter->setEnabled(false);
    gemCounter = add(this, counter, {398, 904});
    // Sets the number at once, so that the counter doesn't wait for the next update().
    refleshGemNum();
}

void GameItemBuyDialog::refleshGemNum() {
    // update() calls this every frame, also for offers without a gem counter, hence the check.
    // Gems spent in this run are still part of the user's total, so they are subtracted here: 12
    // gems with 5 in use show as 7.
    if (gemCounter) gemCounter->setNum(User::getInstance()->gem - gameObjectManager->calcUseGem());
}

// Needs createDialogBg to have run, since lookAtOffer also switches the close button. `hand` is
// the x of the pointing glove; its height follows the button.
ZTMenuItemSprite* GameItemBuyDialog::addOfferButton(const std::string& picture, Point place, float hand,
                                                    const Callback& buy, int cells) {
    offerButton = addButton(this, picture, place, buy, center, 0, cells);
    playEffect(this, {hand, place.y - 6}, 0, offerPointerParts, offerPointer);
    seen = 0;
    // Locks both buttons right away instead of from the next frame on.
    lookAtOffer(0);
    // Runs every frame, even in a pause. It has to see the pause to set `seen` back to 0;
    // otherwise the buttons would work the moment play goes on.
    schedule({this, &GameItemBuyDialog::lookAtOffer}, 0, Pausing::exempt);
    return offerButton;
}

// An offer appears under thumbs that are still steering or tapping, or have just ended a pause. They mustn't
// buy what the player hasn't seen.
void GameItemBuyDialog::lookAtOffer(float dt) {
    seen = gameObjectManager->isRunning ? seen + dt : 0;
    // Switches the menus around the buttons, not the buttons themselves. showNoGemDialog disables
    // the buttons, and this line, which runs each frame, would undo that if it used the same
    // switch.
    for (const auto& button : {closeButton, offerButton})
        static_cast<Menu*>(button->getParent())->setEnabled(seen >= secondsToSee);
}

// Call it after createDialogBg, which would unschedule the countdown again. Clearing isHalted
// keeps a halt from an earlier offer from freezing this one.
void GameItemBuyDialog::createTimer() {
    isHalted = false;
    remaining = secondsToDecide;
    countdown =
        addNumber(this, int(secondsToDecide),
                  {.digits = countDigits, .align = NumAlign::center, .anchor = {0.5, 0.496}}, {320, 679});
    schedule({this, &GameItemBuyDialog::countDown});
}

void GameItemBuyDialog::countDown(float dt) {
    // The time left is kept as it is while the player deals with gems or the stage stands still.
    if (isHalted || !gameObjectManager || !gameObjectManager->isRunning) return;
    // Checked before the subtraction, so the offer closes one call after the time is used up.
    // close() may clear the children or remove this dialog, so nothing is touched after it.
    if (remaining <= 0) {
        countdown->setNum(0);
        return close();
    }
    remaining -= dt;
    // Rounds down and adds 1, so a started second counts as a whole one: 4.98 shows 5 and 0.4
    // shows 1. The max keeps a slightly negative rest at 1; the 0 comes with the closing call.
    countdown->setNum(int(std::max(remaining, 0.0f)) + 1);
}

// Not a mere test: when it returns false, the no-gem dialog is already open, and the caller should
// leave the offer standing.
bool GameItemBuyDialog::haveGem(int item) {
    const GameObjectManager& hub = *gameObjectManager;
    // Compares with what is left after this run's earlier purchases. An exact match is enough: 10
    // gems with 5 in use pay for an item that costs 5.
    if (User::getInstance()->gem - hub.calcUseGem() >= hub.getOfferGemCost(item)) return true;
    showNoGemDialog();
    return false;
}

// Keeps the offer underneath from being bought or closed while the question is open. buyGemOk and
// buyGemNg are the two ways out, and both go through closeNoGemDialog to enable the buttons again.
void GameItemBuyDialog::showNoGemDialog() {
    isHalted = true;
    closeButton->setEnabled(false);
    offerButton->setEnabled(false);
    auto dialog =
        GameNoGemDialog::create({this, &GameItemBuyDialog::buyGemOk}, {this, &GameItemBuyDialog::buyGemNg});
    addChild(dialog, aboveOffer);
    noGemDialog = dialog.get();
}

void GameItemBuyDialog::closeNoGemDialog() {
    if (noGemDialog) noGemDialog->removeFromParent();
    closeButton->setEnabled(true);
    offerButton->setEnabled(true);
}

// Declined: the countdown goes on from where it stopped.
void GameItemBuyDialog::buyGemNg() {
    closeNoGemDialog();
    isHalted = false;
}

// The player gets the full time again after the store. isHalted stays set until closeGemMenu, so
// the clock doesn't run behind the store. Nothing is bought on the way back; the offer button has
// to be tapped again.
void GameItemBuyDialog::buyGemOk() {
    closeNoGemDialog();
    remaining = secondsToDecide;
    setVisible(false);
    auto store = stageExits.gemStore({this, &GameItemBuyDialog::closeGemMenu});
    // Not a child of the stage: what a tall screen shows below the stage would cover the lower buttons.
    GameScene::sharedInstance()->getParent()->addChild(store, aboveOffer);
}

// The store's closing callback. It undoes what is still in force from showNoGemDialog and
// buyGemOk: the halt and the hidden offer.
void GameItemBuyDialog::closeGemMenu() {
    isHalted = false;
    setVisible(true);
}

}
