/*
 * Shows the details of one companion or cheese in a dialog, with sale and favourite mark for the
 * owner. The constructor builds all of it at once, and the rights decide which parts appear. The
 * dialog changes the favourite mark in User itself, but leaves a sale to the caller through
 * sellSelector. Whatever the player does, close is the way out: it removes the dialog and reports
 * through closeSelector.
 */
#include "game/screens/buddy/BuddyDetailDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/BuddyListData.h"
#include "game/screens/buddy/BuddyStories.h"
#include "game/screens/buddy/BuddyTableCell.h"
#include "game/server/BuddyMaster.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Tutorial.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

constexpr Color4 ownersPanel{208, 94, 59, 255};
constexpr float salePriceRoom = 140;    // beside its coin

// Heights are written for the unshifted layout, and lift() moves them all together: at(320, 658)
// stands at lift() + 658.
Point at(float x, float y) { return {x, lift() + y}; }

}

BuddyDetailDialog::BuddyDetailDialog(const Ptr<UserBuddyData>& buddy, const Rights& rights)
    : buddyData(buddy), rights(rights), isCheese(BuddyListData::checkCheeseNo(buddy->no)) {
    // Added first, so that it lies beneath the dialog's own parts.
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity));
    if (isCheese) addCheese();
    else addBuddy();
    // In both layouts the button is 42 above the upper edge of the frame: 244 + 248 + 42 = 534 for
    // a cheese, 74 + 596 + 42 = 712 for a companion.
    addButton<TopPriorityMenu>(this, "btn_close_xs_01.png", at(578, isCheese ? 534 : 712),
                               {this, &BuddyDetailDialog::close});
}

// ---- What it shows

void BuddyDetailDialog::addFrame(float bottom, float height) {
    add(this, Board::create(height), at(0, bottom), lowerLeft);
}

void BuddyDetailDialog::addCheese() {
    // The kind picks both the logo's file and the text, for instance logo_cheese_m_02.png for a
    // gold cheese.
    const int kind = BuddyListData::isGoldCheese(buddyData->no) ? 2 : 1;
    addFrame(244, 248);
    addSprite(this, "dialog_pattern_02.png", at(320, 338));
    add(this, createCheeseSprite(buddyData->no, false), at(204, 388));
    addSprite(this, format("logo_cheese_m_0%d.png", kind), at(321, 524));
    addSprite(this, "ico_buddy_info_02.png", at(320, 572));
    addSprite(this, "logo_item_info_02.png", at(442, 396));
    addLabel(this, kind == 2 ? t00215 : t00214, 24, at(442, 372), upperCenter);
}

void BuddyDetailDialog::addBuddy() {
    addFrame(74, 596);
    // Before the other parts, which are drawn on top of it. It shares the frame's lower edge at
    // 74.
    if (rights.isOwned) add(this, ColorLayer::create(ownersPanel, 532, 150), at(54, 74), lowerLeft);
    addSprite(this, "dialog_pattern_02.png", at(320, 318));
    add(this, createBuddyIcon(BuddyFileType::medium, buddyData), at(204, 518));
    addStats();
    add(this, createBuddyRareIcon(BuddyRareFileType::medium, buddyData->rank), at(320, 658));
    add(this, createBuddyLogo(BuddyLogoFileType::medium, buddyData), at(319, 701), {0.5f, 0.475f});
    addSprite(this, "ico_buddy_info_01.png", at(321, 750));
    addSprite(this, "logo_item_info_02.png", at(320, 360));
    addLabel(this, getBuddyExpression(buddyData), 24, at(320, 336), upperCenter);
    // canSell alone shows no sale button: without isOwned this whole part is left out.
    if (rights.isOwned) addOwnersPart();
}

void BuddyDetailDialog::addStats() {
    addSprite(this, "buddy_info_attack_bg_01.png", at(441, 468));
    addSprite(this, getBuddyAttackLogoFilename(buddyData->attr), at(328, 468), centerLeft);
    // Attack comes from the static data, while level and rank come from the player's own record.
    addNumber(this, getStaticBuddyData(buddyData).attack, {plainLevelDigits}, at(548, 467));
    addSprite(this, "buddy_info_element_bg_01.png", at(505, 596));
    addSprite(this, getBuddyElementIconFilename(buddyData->attr, buddyData->type, false), at(534, 596));
    addSprite(this, "buddy_info_lv_bg_01.png", at(368, 596));
    addNumber(this, buddyData->level, {plainLevelDigits, NumAlign::center}, at(392, 595));
}

void BuddyDetailDialog::addOwnersPart() {
    addSprite(this, "buddy_info_exp_bg_01.png", at(441, 532));
    Sprite* bar = addSprite(this, "buddy_info_exp_pb_01.png", at(372, 532), centerLeft);
    const Size whole = bar->getContentSize();
    // The bar is cropped, not scaled, and its anchor on the left keeps the start in place: at 35
    // per cent a bar 200 wide shows its first 70.
    bar->setTextureRect({0, 0, whole.width * float(getExpPercent(buddyData)) / 100, whole.height});
    // The sale parts have a layer of their own, so showSellButton can rebuild them without
    // touching the rest.
    addChild(sellLayer);
    showSellButton();
    if (!canBeFavorite()) return;
    const bool isFavorite = User::getInstance()->isBuddyFavorite(buddyData->no);
    addSprite(this, "bg_info_checkbox_01.png", at(488, 154));
    favoriteButton = addButton<TopPriorityMenu>(
        this, isFavorite ? "btn_info_checkbox_on_01.png" : "btn_info_checkbox_off_01.png", at(488, 137),
        {this, &BuddyDetailDialog::pushFavorite});
}

bool BuddyDetailDialog::canBeFavorite() const { return !isCheese && !isMetalType(buddyData->type); }

void BuddyDetailDialog::showSellButton() {
    // Emptied even if nothing follows: that is how the sale button vanishes when the companion
    // becomes a favourite.
    sellLayer->removeAllChildren();
    if (!rights.canSell || User::getInstance()->isBuddyFavorite(buddyData->no)) return;
    addSprite(sellLayer, "sell_price_bg_01.png", at(235, 152));
    addSprite(sellLayer, "ico_coin_03.png", at(202, 150));
    addNumber(sellLayer, getStaticBuddyData(buddyData).salePrice, {shopDigits}, at(358, 150))
        ->fitInto(salePriceRoom);
    addButton<TopPriorityMenu>(sellLayer, "btn_sell_01.png", at(129, 146),
                               {this, &BuddyDetailDialog::sellConfirm});
}

// ---- What the player does

void BuddyDetailDialog::pushFavorite() {
    User* user = User::getInstance();
    // Read before the change, because both the action and the new picture depend on the old state.
    const bool wasFavorite = user->isBuddyFavorite(buddyData->no);
    if (wasFavorite) user->removeBuddyFavorite(buddyData->no);
    else user->setBuddyFavorite(buddyData->no);
    // The button exists whenever this runs, since only a press on it leads here.
    favoriteButton->setPicture(wasFavorite ? "btn_info_checkbox_off_01.png" : "btn_info_checkbox_on_01.png");
    // A favourite can't be sold, so the sale parts have to follow the new mark.
    showSellButton();
    // Comes last, when User already holds the new state for the caller to read.
    favoriteSelector(buddyData);
}

void BuddyDetailDialog::sellConfirm() {
    playSoundEffect(buttonSound);
    // Nothing is sold yet; sell runs only when the player confirms the price.
    ZTDialog::showDialog(ZTDialogType::CONFIRM, format(t00392, getStaticBuddyData(buddyData).salePrice),
                         {this, &BuddyDetailDialog::sell});
}

void BuddyDetailDialog::sell() {
    // The caller carries out the sale, and hears of the closing afterwards through closeSelector.
    sellSelector(buddyData);
    close();
}

void BuddyDetailDialog::close() {
    // Leaving the parent may drop the last reference to the dialog. This one keeps it alive, since
    // closeSelector and buddyData are members still needed after that.
    const Ptr<Node> held(this);
    playSoundEffect(cancelSound);
    removeFromParent();
    closeSelector(buddyData);
}

// ---- New features

void BuddyDetailDialog::showTutorial(Lesson lesson) {
    const bool isSale = lesson == Lesson::sale && rights.canSell;
    // Also for a companion that can't be a favourite, or the lesson would come up every time.
    if (lesson == Lesson::favorite) User::getInstance()->setFavoriteTutorial(true);
    if (!isSale && !canBeFavorite()) return;
    // Noted as soon as the page is shown, so the lesson counts as seen however the player leaves
    // it.
    if (isSale) User::getInstance()->setSellTutorial(true);
    // The page is a child of the dialog and goes away with it, so close is enough to end the
    // lesson.
    Node* page = addTutorialVeil(this, 1);
    if (isSale) addSpotlight(page, 376, 0.725, at(70, 108));
    else addSpotlight(page, 160, 1, at(410, 76));
    // The bare height needs lift() added by hand, as at() makes only points.
    const Speech speech = isSale ? Speech{SpeechLook::newFeature, lift() + 291, 114, at(154, 260)}
                                 : Speech{SpeechLook::newFeature, lift() + 277, 106, at(506, 248)};
    addSpeech(page, speech, isSale ? t00405 : t00548);
    page->addChild(NodeUtil::createDisplayAllCoverBtn(true, {this, &BuddyDetailDialog::close}));
    // Unlike the parts placed with at(), this button keeps a fixed height of 73, whatever lift()
    // is.
    addButton<TopPriorityMenu>(page, "btn_tutorial_start_01.png", {321, 73},
                               {this, &BuddyDetailDialog::close});
}

}
