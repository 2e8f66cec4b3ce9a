/*
 * Leads a fallen hero through up to three offers in a fixed order and reports one choice to the
 * callback. show stores the run's total and the record, then showContinue skips offers that don't
 * apply and builds the first that does. Declining moves on to the next offer, accepting ends the
 * dialog, and running out of offers ends it with giveUp.
 */
#include "game/stage/dialogs/GameContinueDialog.h"

#include "game/phone/Texts.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/party/PlayerController.h"
#include "game/ui/Add.h"
#include "game/ui/ZTExternalSprite.h"
#include "rules/ShopItems.h"

namespace kirzo {

namespace {

constexpr int aboveStage = 10;
// With a record of 10000, the change of leader is offered from 5000 and the last run from 7000,
// unless an exception applies. The revive has no such threshold; its share only decides whether
// the record is shown.
constexpr float changeShare = 0.5, lastRunShare = 0.7, reviveShare = 0.9;    // of the record
constexpr float hand = 135;
constexpr Point questionPlace{284, 436};    // beside the item

}

GameContinueDialog* GameContinueDialog::instance = nullptr;

GameContinueDialog::~GameContinueDialog() {
    // Leaves the pointer alone if another dialog has been opened since.
    if (instance == this) instance = nullptr;
}

void GameContinueDialog::show(const Callback& decided, GCD_STATE_NO mode) {
    // While a dialog is open, a second call does nothing and its callback is never called.
    if (instance) return;
    auto dialog = make<GameContinueDialog>();
    instance = dialog;
    dialog->decided = decided;
    dialog->offer = firstOffer(mode);
    // Total and record have to be set before showContinue, which weighs the offers by them.
    dialog->current = gameObjectManager->getScore() + gameObjectManager->getDistance();
    dialog->record = gameObjectManager->distanceManager->getRecord();
    gameObjectManager->addChild(dialog, aboveStage);
    dialog->showContinue();
}

// The order of the offers makes this a cut: a normal fall can see all three, the bonus stage
// starts with the revive, and the rest get the last run only.
int GameContinueDialog::firstOffer(GCD_STATE_NO mode) {
    switch (mode) {
    case GCD_STATE_NO::normal: return changeOffer;
    case GCD_STATE_NO::bonusStage: return reviveOffer;
    default: return lastRunOffer;
    }
}

// Closing declines just the current offer; the dialog is rebuilt for the next one that applies.
void GameContinueDialog::close() {
    ++offer;
    showContinue();
}

void GameContinueDialog::showContinue() {
    while (!checkContinueState()) ++offer;
    // The loop above always ends, because past the last offer checkContinueState sets finished and
    // returns true. The choice is then still giveUp.
    if (finished) return endDialog();
    createDialogBg();
    addSprite(this, "bg_recommend_01.png", {319, 487.5}, {0.5, 0.489});
    // The share was set by checkContinueState for this offer. Without a record the panel is shown
    // as well.
    if (current > share * record || record <= 0) addHighScore();
    switch (offer) {
    case changeOffer: createChangeOffer(); break;
    case reviveOffer:
        if (User::getInstance()->get_continue_item_cnt() > 0) createFreeReviveOffer();
        else createReviveOffer();
        break;
    default: createLastRunOffer(); break;
    }
    createTimer();
}

// Whether the offer applies to this run.
bool GameContinueDialog::checkContinueState() {
    GameObjectManager& hub = *gameObjectManager;
    const bool isBonusStage = GameScene::sharedInstance()->isBonusStage();
    // What the player brought along is already paid for, so it is offered after a short run, too.
    auto isWorthIt = [&](float wanted, int item) {
        share = wanted;
        // A negative record means there is none, and then any run counts as worth it.
        return hub.isPaid(item) || record < 0 || current >= wanted * record;
    };
    switch (offer) {
    case changeOffer: {
        if (!hub.canOffer(changeItem) || isBonusStage || hub.changeLeaderOffered ||
            hub.tally.changeLeaderCount > 0)
            return false;
        if (hub.playerController->getRelayPlayer().level < 1 || !isWorthIt(changeShare, changeItem))
            return false;
        hub.changeLeaderOffered = true;    // once a run, even if the player declines
        return true;
    }
    case reviveOffer:
        share = reviveShare;
        // One of the player's own revives is enough here, even if the item can't be offered for
        // gems.
        return hub.canRevive &&
               (User::getInstance()->get_continue_item_cnt() > 0 || hub.canOffer(reviveItem));
    case lastRunOffer:
        // isWorthIt stands first because it also sets share; with the order reversed, a bonus
        // stage would keep the share of an earlier offer.
        return hub.canOffer(lastRunItem) && (isWorthIt(lastRunShare, lastRunItem) || isBonusStage);
    default: return finished = true;
    }
}

void GameContinueDialog::addHighScore() {
    addSprite(this, "logo_recommend_high_score_02.png", {321, 530});
    addSprite(this, "logo_recommend_high_score_01.png", {318.5, 574.5});
    addNumber(this, int(record), {.digits = levelDigits, .align = NumAlign::center}, {324, 487});
}

void GameContinueDialog::addItem(const std::string& picture, const std::string& name, Point nameTop) {
    addSprite(this, "item_bg_s_02.png", {194, 382});
    addSprite(this, picture, {194, 382});
    addItemName(name, nameTop, "name_item_bg_05.png", {196, 328});
}

void GameContinueDialog::createReviveOffer() {
    const int gems = gameObjectManager->getOfferGemCost(reviveItem);
    addItem("img_roll_revive_s_01.png", t00048, {193, 340});
    addQuestion(format(t00331, gems), 30, questionPlace, upperLeft);
    addGemPrice(gems, 279.5);
    addGemParts();
    addOfferButton("btn_continue_01.png", offerPlace, hand, {this, &GameContinueDialog::pushRevive});
}

void GameContinueDialog::createLastRunOffer() {
    const int gems = gameObjectManager->getOfferGemCost(lastRunItem);
    addItem("img_add_score_s_01.png", t00295, {195, 338});
    // At a price of 0 a different text is used, one that takes no number.
    addQuestion(gems > 0 ? format(t00335, gems) : t00335_1, 30, questionPlace, upperLeft);
    addGemPrice(gems, 279.5);
    addGemParts();
    addOfferButton("btn_last_spurt_01.png", offerPlace, hand, {this, &GameContinueDialog::pushBuyLastRun});
}

void GameContinueDialog::createChangeOffer() {
    const int gems = gameObjectManager->getOfferGemCost(changeItem);
    const int kind = gameObjectManager->playerController->getRelayPlayer().kind;
    addSprite(this, "item_bg_l_01.png", {316, 382});
    addSprite(this, "img_roll_change_01.png", {148, 382});
    // Kinds count from 0 but the pictures from 1, so kind 0 shows img_chara_xs_01.png.
    add(this, ZTExternalSprite::create(format("img_chara_xs_%02d.png", kind + 1)), {494, 386});
    addItemName(t00049, {148, 340}, "name_item_bg_05.png", {150, 330});
    const std::string name = getCharaName(kind);
    addQuestion(gems > 0 ? format(t00334, gems, name) : format(t00334_1, name), 24, {320, 427});
    addGemPrice(gems, 279.5);
    addGemParts();
    addOfferButton("btn_relay_01.png", offerPlace, hand, {this, &GameContinueDialog::pushBuyChange});
}

// Uses one of the player's own scrolls.
void GameContinueDialog::createFreeReviveOffer() {
    addSprite(this, "name_item_bg_06.png", {316, 132}, {0.466, 0.556});
    addLabel(this, t00048, 20, {320, 142}, upperCenter);
    addOfferButton("btn_equip_circle_01.png", {322, 232}, 163, {this, &GameContinueDialog::pushRevive}, 3);
    addSprite(this, "img_roll_revive_s_01.png", {320, 234});
    addNumber(this, User::getInstance()->get_continue_item_cnt(), {.digits = badgeDigits, .badge = "item"},
              {376, 290});
    addQuestion(t00029, 30, {321, 420});
}

void GameContinueDialog::pushRevive() {
    // An own revive comes first, and then the gems aren't checked at all. If neither is there, no
    // choice is made. The count isn't reduced here; the callback only learns the choice.
    if (User::getInstance()->get_continue_item_cnt() > 0 || haveGem(reviveItem)) take(ContinueChoice::revive);
}

void GameContinueDialog::pushBuyChange() {
    if (haveGem(changeItem)) take(ContinueChoice::changeLeader);
}

void GameContinueDialog::pushBuyLastRun() {
    if (haveGem(lastRunItem)) take(ContinueChoice::lastRun);
}

void GameContinueDialog::take(ContinueChoice what) {
    choice = what;
    endDialog();
}

void GameContinueDialog::endDialog() {
    // The parent may hold the last reference, so self keeps the dialog alive until the callback
    // has read the choice. instance is cleared first so that the callback can open a new dialog.
    Ptr<GameContinueDialog> self(this);
    instance = nullptr;
    removeFromParent();
    decided(this);
}

}
