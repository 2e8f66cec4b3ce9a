/*
 * Runs the wheel as a chain of steps. start() draws the stop and schedules rotationRoulett(),
 * which calls end() once the angle is reached; resultCountUp() then animates the result, and
 * settingResultAnnounce() offers a second spin or just the way out. spinCount goes up in end() and
 * decides which wheel picture, button and offer come next. resultGold is both the win so far and
 * the next stake, and `finished` can read it from the dialog on closing.
 */
#include "game/screens/result/BonusRoulettDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/result/RedBoard.h"
#include "game/screens/result/RouletteEffects.h"
#include "game/screens/store/HeadFrom.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"
#include "rules/Limits.h"
#include "rules/RunRewards.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr int dialogDepth = 10, frontDepth = 10;
constexpr uint8_t paleOpacity = 128;
constexpr int highestTimes = 5;
constexpr float slowing = 0.03f;    // share of the remaining angle turned in each frame
constexpr float countSeconds = 2;
constexpr Digits goldDigits{"num_roulette_gold_01.png", 30, 40, 0, 16};
constexpr float stakeRoom = 160, resultRoom = 176, takeRoom = 112, spinRoom = 120, mostRoom = 90,
                priceRoom = 34;

// Weak, so it blocks a second dialog and gives takeWin() its target without keeping the dialog
// alive.
WeakPtr<BonusRoulettDialog> openDialog;

void showAmount(ZTNumberLayer* number, int gold, float room) {
    number->setNum(gold);
    number->fitInto(room);
}

std::string pocketPicture(float times) {
    // 0 means that the factor isn't known yet; start() passes it to bring back the question mark.
    // A factor of 3 gives "pocket_3.png", and everything between 0 and 1 shares one picture.
    if (times == 0) return "pocket_question.png";
    return times < 1 ? "pocket_0.5.png" : format("pocket_%d.png", int(times));
}

}

void BonusRoulettDialog::show(int gold, Node* parent, const Callback& finished, const Callback& gemsUsed,
                              const Callback& appeared) {
    if (openDialog) return;
    auto dialog = make<BonusRoulettDialog>(gold);
    dialog->finished = finished;
    dialog->gemsUsed = gemsUsed;
    dialog->appeared = appeared;
    openDialog = dialog;
    // The callbacks must be set before this call, because entering the scene runs onEnter(), which
    // calls `appeared`.
    parent->addChild(dialog, dialogDepth);
}

// ---- Contents

BonusRoulettDialog::BonusRoulettDialog(int gold) : beginGold(gold), resultGold(gold) {
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity, secondPriority + 1));
    base = add(this, Node::create(), {0, lift()});
    addBoard();
    addSpinGroup();
    addTakeGroup();
    showAmount(stakeGoldNum, resultGold, stakeRoom);
    showGold();
}

void BonusRoulettDialog::addBoard() {
    addSprite(base, "dialog_bg_03.png", {320, 48});
    addTile(base, "tile_dialog_bg_02_03.png", {578, 60}, {32, 212});
    addTile(base, "tile_dialog_bg_02_02.png", {94, 60}, {484, 212});
    addTile(base, "tile_dialog_bg_02_01.png", {30, 60}, {64, 212});
    addRedBoard(base, 348);
    addSprite(base, "dialog_bg_roulette_01.png", {320, 548});
    wheelSprite = addSprite(base, "img_wheel_01.png", {320, 576});
    addSprite(base, "cover_wheel_01.png", {321, 572});
    addSprite(base, "arrow_wheel_01.png", {324, 760});

    addSprite(base, "logo_roulette_01.png", {322, 772});
    addGoldRow();
}

// Stake, multiplier and result
void BonusRoulettDialog::addGoldRow() {
    addSprite(base, "ico_coin_01.png", {68, 342});
    stakeGoldNum = addNumber(base, 0, {goldDigits, NumAlign::center}, {174, 344}, frontDepth);
    resultGoldNum = addNumber(base, 0, {goldDigits, NumAlign::center}, {501, 344}, frontDepth);
    resultGoldNum->setVisible(false);
    questionIcon = addSprite(base, "ico_question_01.png", {500, 344});
    createPoketSprite(0, false);
}

void BonusRoulettDialog::addSpinGroup() {
    spinGroup = add(base, Node::create(), {});
    addSprite(spinGroup, "dialog_btn_bg_01.png", {446, 175});
    addSprite(spinGroup, "ico_coin_03.png", {358, 238});
    rouletteGoldNum = addNumber(spinGroup, 0, {levelDigits}, {488, 235}, frontDepth);
    addSprite(spinGroup, "logo_roulette_info_02.png", {456, 221});
    addSprite(spinGroup, "ico_coin_04.png", {414, 208});
    maxGoldNum = addNumber(spinGroup, 0, {smallPriceDigits}, {521, 208}, frontDepth);
    createRouletteBtn();
}

void BonusRoulettDialog::addTakeGroup() {
    takeGroup = add(base, Node::create(), {});
    addSprite(takeGroup, "dialog_btn_bg_01.png", {194, 175});
    addSprite(takeGroup, "logo_roulette_info_01.png", {271, 226});
    addSprite(takeGroup, "ico_coin_03.png", {106, 228});
    closeGoldNum = addNumber(takeGroup, 0, {levelDigits}, {236, 225}, frontDepth);
    closeBtn = addButton<SecondPriorityMenu>(takeGroup, "btn_roulette_stop_01.png", {199, 130},
                                             {this, &BonusRoulettDialog::onPushClose}, center, frontDepth, 3);
}

// The button for the second spin shows its price.
void BonusRoulettDialog::createRouletteBtn() {
    // addButton() wraps the button in a menu of its own, so the menu has to go, and the old button
    // goes with it.
    if (rouletteBtn) rouletteBtn->getParent()->removeFromParent();
    const Callback push = spinCount == 0 ? Callback(this, &BonusRoulettDialog::start)
                                         : Callback(this, &BonusRoulettDialog::onPushUseGem);
    rouletteBtn =
        addButton<SecondPriorityMenu>(spinGroup, format("btn_roulette_turn_%02d.png", spinCount + 1),
                                      {451, 130}, push, center, frontDepth, 3);
    if (spinCount == 0) return;
    addNumber(rouletteBtn, gemCost, {levelDigits, NumAlign::center}, {90, 63}, frontDepth)
        ->fitInto(priceRoom);
    addSprite(rouletteBtn, "ico_gem_03.png", {54, 62}, center, frontDepth);
}

void BonusRoulettDialog::createWheelImg() {
    // After the first spin spinCount is 1, which gives "img_wheel_02.png". The rotation returns to
    // 0 because start() also counts the angle from 0.
    wheelSprite->setPicture(format("img_wheel_%02d.png", spinCount + 1));
    wheelSprite->setRotation(0);
}

void BonusRoulettDialog::createPoketSprite(float times, bool blink) {
    if (pocket) pocket->removeFromParent();
    const Ptr<Sprite> picture = Sprite::createOrEmpty(pocketPicture(times));
    pocket = addPocket(base, picture, frontDepth, blink);
}

// takeWin() reads the close button's state as the sign of a turning wheel, so the buttons must
// stay disabled from start() until the next offer.
void BonusRoulettDialog::setButtonEnabled(bool enabled) {
    if (closeBtn) closeBtn->setEnabled(enabled);
    if (!rouletteBtn) return;
    rouletteBtn->setEnabled(enabled);
    for (const Ptr<Node>& child : rouletteBtn->getChildren()) {
        // The price and the gem were added at frontDepth, which tells them from the button's other
        // children. They are dimmed here one by one to match the button.
        if (child->getZOrder() == frontDepth) child->tint()->setOpacity(enabled ? 255 : paleOpacity);
    }
}

void BonusRoulettDialog::showGold() {
    showAmount(closeGoldNum, resultGold, takeRoom);
    if (!spinGroup) return;
    showAmount(rouletteGoldNum, resultGold, spinRoom);
    // The most that the next spin can bring, so it has to be worked out anew whenever resultGold
    // changes.
    showAmount(maxGoldNum, winAtRoulette(resultGold, highestTimes), mostRoom);
}

// ---- A spin

void BonusRoulettDialog::start() {
    if (finished) User::getInstance()->isRunUnsettled = true;    // until it has reported the win
    setButtonEnabled(false);
    // Before a second spin, these lines clear what the first one left: its factor, its result and
    // the double chance. Its win becomes the stake shown.
    createPoketSprite(0, false);
    showAmount(stakeGoldNum, resultGold, stakeRoom);
    resultGoldNum->setVisible(false);
    questionIcon->setVisible(true);
    if (doubleChance) doubleChance->removeFromParent();
    showRouletteStart(base);
    // The outcome is fixed here, before the wheel moves; the rotation only plays it out. spinCount
    // is still 0 during the first spin and 1 during the second.
    stop = drawRouletteStop(spinCount);
    wheelAngle = 0;
    schedule({this, &BonusRoulettDialog::rotationRoulett});
}

void BonusRoulettDialog::rotationRoulett() {
    const float left = stop.angle - wheelAngle;
    // Each frame turns 3% of the angle left, so the wheel slows down: with 100 left it moves by 3,
    // with 50 by 1.5. Such steps alone would shrink forever short of the stop, so below 1 they
    // stay at 0.03 and the rest takes about 34 frames.
    wheelAngle += left < 1 ? slowing : left * slowing;
    if (wheelAngle >= stop.angle) {
        wheelAngle = stop.angle;
        unschedule({this, &BonusRoulettDialog::rotationRoulett});
        end();
    }
    wheelSprite->setRotation(wheelAngle);
}

void BonusRoulettDialog::end() {
    // Based on resultGold and not on beginGold, so a second spin builds on the win of the first.
    resultGold = winAtRoulette(resultGold, stop.times);
    ++spinCount;
    countUpGold = beginGold;
    countUpTime = 0;
    // Fitted once for the larger end of the count, so the digits keep their size while the number
    // changes.
    resultGoldNum->fitInto(resultRoom, std::max(countUpGold, resultGold));
    resultGoldNum->setNum(countUpGold);
    resultGoldNum->setVisible(true);
    questionIcon->setVisible(false);
    createPoketSprite(stop.times, true);
    if (stop.times > 1) showRouletteWin(base);
    schedule({this, &BonusRoulettDialog::resultCountUp});
}

void BonusRoulettDialog::resultCountUp(float dt) {
    countUpTime += dt;
    const int left = resultGold - countUpGold;
    // Each frame adds half of the difference, but at least 1: from 100 to 110 it shows 105, 107,
    // 108, 109, 110. A result below the start appears at once. Reaching the result doesn't end
    // this step; countSeconds does.
    countUpGold = left > 0 ? countUpGold + std::max(left / 2, 1) : resultGold;
    resultGoldNum->setNum(countUpGold);
    if (countUpTime < countSeconds) return;
    resultGoldNum->setNum(resultGold);
    unschedule({this, &BonusRoulettDialog::resultCountUp});
    settingResultAnnounce();
}

void BonusRoulettDialog::settingResultAnnounce() {
    showAmount(closeGoldNum, resultGold, takeRoom);
    // The first spin's factor picks the item, and the item sets the price. This must come before
    // canWinMore(), which asks whether that item is sold.
    if (spinCount == 1) {
        itemId = getSecondSpinItem(stop.times);
        gemCost = User::getInstance()->getItemGemCost(itemId);
    }
    if (spinCount == 1 && canWinMore()) offerSecondSpin();
    else offerNothingMore();
}

// The player's gold already includes that of the run.
bool BonusRoulettDialog::canWinMore() const {
    const User& user = *User::getInstance();
    // The win adds resultGold - beginGold to the player's gold. With a stake of 100 and a result
    // of 300, there must be room for more than 200 below maxGold, or a further win would have no
    // use.
    return resultGold > 0 && user.isItemSoldForGems(itemId) &&
           int64_t(maxGold) - user.coin > resultGold - beginGold;
}

void BonusRoulettDialog::offerSecondSpin() {
    doubleChance = showDoubleChance(base);
    createWheelImg();
    createRouletteBtn();
    showGold();
    // Comes after createRouletteBtn(), so that it covers the new button as well as the close
    // button, disabled since start().
    setButtonEnabled(true);
}

void BonusRoulettDialog::offerNothingMore() {
    spinGroup->removeFromParent();
    // The new button isn't stored in closeBtn. That weak pointer is empty once the old button is
    // gone, and takeWin() then takes the wheel as standing still.
    closeBtn->getParent()->removeFromParent();
    addButton<SecondPriorityMenu>(takeGroup, "btn_close_01.png", {199, 130},
                                  {this, &BonusRoulettDialog::onPushClose}, center, frontDepth);
    // Moves the plate from x 194 to 320, the middle of the board, now that the other half is gone.
    takeGroup->setPositionX(126);
}

// ---- Gems for the second spin

void BonusRoulettDialog::onPushUseGem() {
    ZTDialog::showDialog(ZTDialogType::CONFIRM, format(t00500, gemCost),
                         {this, &BonusRoulettDialog::gemStart});
}

void BonusRoulettDialog::gemStart() {
    if (!User::getInstance()->hasGem(gemCost))
        return ZTDialog::showDialog(ZTDialogType::BUY_GEM, t00038,
                                    {this, [] { openGemStore(HeadFrom::result); }});
    // Raised before the callback, which gets the dialog and can read the amount there.
    useGem += gemCost;
    gemsUsed(this);
    start();
}

void BonusRoulettDialog::onEnter() {
    Layer::onEnter();
    appeared(this);
}

void BonusRoulettDialog::takeWin() {
    // Before the first spin has ended there is no win to take, so the dialog stays open.
    if (!openDialog || openDialog->spinCount == 0) return;
    const bool isTurning = openDialog->closeBtn && !openDialog->closeBtn->isEnabled();
    if (!isTurning) openDialog->onPushClose();
}

void BonusRoulettDialog::onPushClose() {
    playSoundEffect(buttonSound);
    openDialog = nullptr;    // a question about gems may keep it alive
    // The callback runs while the dialog is still in the scene; removal comes last, as it may drop
    // the last reference to this object.
    finished(this);
    removeFromParent();
}

}
