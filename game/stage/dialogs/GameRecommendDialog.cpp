/*
 * Goes through the offers made to the player in a fixed order: first the gold rush, then the start
 * dash, paid with a ticket if there is one and otherwise with gems. showRecommend skips what
 * doesn't suit the player and builds the next offer in the same layer. A purchase, the close
 * button and the end of the countdown all lead to close(), which steps on. After the last offer
 * the dialog marks itself finished and leaves its parent.
 */
#include "game/stage/dialogs/GameRecommendDialog.h"

#include "game/phone/Texts.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/stage/GameScene.h"
#include "game/ui/Add.h"
#include "rules/ShopItems.h"

namespace kirzo {

namespace {

// The metres and the ticket price only fill in the texts and numbers here; useSushiDash is given
// neither. Changing them doesn't change the dash.
constexpr int dashMetres = 3000, dashTickets = 1, shownTickets = 5;
constexpr int goldRushLevel = 3, dashLevel = 5;    // the user levels from which they are offered
constexpr float startHand = 119;

}

// Returns null if no offer suits the player, so the caller must check before adding the dialog.
Ptr<GameRecommendDialog> GameRecommendDialog::create() {
    auto dialog = make<GameRecommendDialog>();
    dialog->showRecommend();
    return dialog->isFinished() ? nullptr : dialog;
}

void GameRecommendDialog::close() {
    ++offer;
    showRecommend();
}

void GameRecommendDialog::showRecommend() {
    // The order of these two checks matters: a skipped gold rush moves on to the dash, which the
    // next line then tests. A player of level 2 fails both, reaches `none` and sees nothing.
    if (offer == goldRush && !isRecommendMultiGold()) ++offer;
    if (offer == startDash && !isRecommendDash()) ++offer;
    if (offer >= none) {
        finished = true;
        return removeFromParent();    // another finger may still hold a button
    }
    createDialogBg();
    if (offer == goldRush) return createMultiGoldDialog();    // this one has no time limit
    // Tickets go first: a player who has one isn't asked for gems.
    if (User::getInstance()->ticketCnt > 0) createSushiDash();
    else createGemDash();
    // Comes after createDialogBg, which would stop the countdown again.
    createTimer();
}

bool GameRecommendDialog::isRecommendMultiGold() const {
    const User& user = *User::getInstance();
    const GameStartArgs& start = GameScene::sharedInstance()->getStartArgs();
    // Rules out new players, those who start with the gold rush already, and cases where the stage
    // can't offer it.
    if (user.level < goldRushLevel || start.multiGold || !gameObjectManager->canOffer(goldRushItem))
        return false;
    // One of these occasions is needed as well; a high level alone isn't enough.
    return start.isGoldTicket || start.isBonusStage || user.firstLogin;
}

bool GameRecommendDialog::isRecommendDash() const {
    const User& user = *User::getInstance();
    // A ticket is enough by itself; canOffer is asked only when the player has none and would pay
    // with gems.
    return user.level >= dashLevel && !GameScene::sharedInstance()->getStartArgs().isExtraDash &&
           (user.ticketCnt > 0 || gameObjectManager->canOffer(gemDashItem));
}

void GameRecommendDialog::addItem(const std::string& picture, const std::string& name, Point nameTop,
                                  const std::string& plate, float plateX) {
    addSprite(this, "item_bg_s_02.png", {320, 538});
    addSprite(this, picture, {320, 538});
    addItemName(name, nameTop, plate, {plateX, 484});
}

// The price from the user goes into both the question and the price line; a price of 0 makes
// addGemPrice show its text instead.
void GameRecommendDialog::createMultiGoldDialog() {
    const int gems = User::getInstance()->getItemGemCost(goldRushItem);
    addSprite(this, "logo_recommend_gold_rush_01.png", {319.5, 680.5});
    addItem("img_alchemy_s_01.png", t00420, {318, 496}, "name_item_bg_05.png", 322);
    addQuestion(format(t00419, gems), 30, {322, 382});
    addGemPrice(gems, 429.5);
    addGemParts();
    addOfferButton("btn_gold_rush_01.png", offerPlace, startHand,
                   {this, &GameRecommendDialog::pushUseMultiBtn});
}

void GameRecommendDialog::createGemDash() {
    const int gems = User::getInstance()->getItemGemCost(gemDashItem);
    addItem("img_add_start_s_01.png", t00294, {321, 496}, "name_item_bg_07.png", 319.5f);
    addQuestion(format(t00487, gems, dashMetres), 30, {318, 383.8});
    addGemPrice(gems, 429.5, 2);
    addGemParts();
    addOfferButton("btn_start_dash_gem_01.png", offerPlace, startHand,
                   {this, &GameRecommendDialog::puchUseGemDash});
}

// No gem counter here, so the per-frame refresh has nothing to update. The player's tickets are
// shown in its place.
void GameRecommendDialog::createSushiDash() {
    addItem("img_add_start_s_01.png", t00294, {320, 495.3f}, "name_item_bg_07.png", 319.5f);
    addQuestion(format(t00486, dashTickets, dashMetres), 30, {317, 378});
    addSprite(this, "bg_recommend_02.png", {320, 430});
    addSprite(this, "ico_life_04.png", {273.5, 427});
    addNumber(this, dashTickets, {shopDigits}, {368, 430});
    createSushiParts();
    addOfferButton("btn_start_dash_sushi_01.png", offerPlace + Point{0, 2}, startHand,
                   {this, &GameRecommendDialog::puchUseSushiDash});
}

// The player's sushi: up to five pictures, and a number for the rest.
void GameRecommendDialog::createSushiParts() {
    const int tickets = User::getInstance()->ticketCnt;
    addSprite(this, "money_bg_01.png", {323, 902});
    // Pictures stand 58 apart, at x 156, 214, 272, 330 and 388. With 8 tickets all five appear,
    // and the number after them is +3; with exactly 5 there is no number.
    for (int i = 0; i < std::min(tickets, shownTickets); ++i)
        addSprite(this, "ico_life_01.png", {156 + 58.0f * i, 902});
    if (tickets <= shownTickets) return;
    addNumber(this, tickets - shownTickets,
              {.digits = counterDigits, .prefix = "sign_plus", .prefixWidth = 30}, {533, 902});
}

void GameRecommendDialog::pushUseMultiBtn() {
    // If gems are short, the offer stays up under the no-gem dialog, and the player can tap again
    // after a visit to the store.
    if (!haveGem(goldRushItem)) return;
    gameObjectManager->useMultiGold(true);
    close();
}

void GameRecommendDialog::puchUseGemDash() {
    if (!haveGem(gemDashItem)) return;
    // `true` marks the dash as paid with gems; the ticket version passes `false` to the same
    // method.
    gameObjectManager->useSushiDash(true);
    close();
}

// No check is needed here: showRecommend builds this offer only when the player has a ticket.
void GameRecommendDialog::puchUseSushiDash() {
    gameObjectManager->useSushiDash(false);
    // Last, because it replaces the children, the tapped button among them, or removes the whole
    // dialog.
    close();
}

}
