/*
 * Shows the gem packs from User's purchase list and hands a tapped one to GemPurchase, which
 * reports back through showGems() when the number of gems has changed. The store has two modes.
 * Without `closed` it is a scene of its own and leaves through leaveStore(). With `closed` it lies
 * over another screen, blocks the touches below it and removes itself after the callback. The
 * header shows the gems minus those already used in a current run.
 */
#include "game/screens/store/GemMenu.h"

#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/store/BalanceMenu.h"
#include "game/screens/store/GemPurchase.h"
#include "game/screens/store/PurchaseEffect.h"
#include "game/screens/store/StoreTable.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/stage/GameObjectManager.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"

namespace kirzo {

namespace {

// The server's last pack is at the top.
std::vector<StoreOffer> listPacks(const User& user) {
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    std::vector<StoreOffer> offers;
    // Runs backwards through the server's list. With 5 packs, offer 0 is row 4 and offer 4 is row
    // 0. A missing list starts at -1 and gives no offers.
    for (int row = user.getPurchaseInfo() ? user.getPurchaseInfo()->count() - 1 : -1; row >= 0; --row) {
        const int cents = user.getPurchaseCostUSCent(row), gems = user.getPurchaseGem(row);
        const int bonus = user.getPurchaseBonus(row);
        // Outside Japanese the price is split into whole dollars and cents: 499 becomes 4 and 99.
        // Japanese prices are whole numbers, and -1 marks that there are no cents.
        StoreOffer offer{.picture = format("img_gem_s_%02d.png", user.getPurchaseImageId(row)),
                         .icon = "ico_gem_03.png",
                         .amount = gems,
                         .bonus = bonus,
                         .isForMoney = true,
                         .price = isJapanese ? user.getPurchaseCost(row) : cents / 100,
                         .cents = isJapanese ? -1 : cents % 100};
        // During a sale the sale numbers take the main place, and the usual amount and bonus move
        // to `regular`. A sale amount of zero or less means no sale.
        if (const int onSale = user.getPurchaseSaleGem(row); onSale > 0) {
            offer.amount = onSale;
            offer.bonus = user.getPurchaseSaleBonus(row);
            offer.regular = {"ico_gem_06.png", gems, bonus};
        }
        offers.push_back(offer);
    }
    return offers;
}

}

Ptr<Scene> GemMenu::scene(HeadFrom from) { return sceneOf<GemMenu>(from); }

GemMenu::GemMenu(HeadFrom from, const Callback& closed) : ZTRootLayer(true), from(from), closed(closed) {
    const float top = float(winHeight);
    // `closed` also decides the touch handling: this blocking layer, the table's last argument and
    // the kind of menu in addButton() belong together.
    if (closed) addChild(NodeUtil::createTouchBlockLayer(0));
    addPage(this)->setPlate("dialog_bg_08.png");
    addLedge(this, 188);
    table = add(
        this,
        make<StoreTable>(
            Size(532, top - 434),
            [this](int offer) { purchase->buy(User::getInstance()->getPurchaseInfo()->count() - 1 - offer); },
            bool(closed)),
        {54, 188}, lowerLeft);
    addSprite(this, "logo_gem_01.png", {320, top - 198});
    addButtons();
    header = add(this, HeaderLayer::create(from, !closed && from != HeadFrom::result, false), {}, lowerLeft);
    purchase = add(this, make<GemPurchase>(from, Callback(this, &GemMenu::showGems)), {}, lowerLeft);
    header->setNum(User::getInstance()->coin, gemsLeft());
    showPacks();
}

void GemMenu::addButtons() {
    addButton("btn_close_s_01.png", {88, 90}, &GemMenu::pushClose);
    if (LanguageManager::getLanguage() != LanguageCode::japanese) {
        addSprite(this, "dialog_crest_01.png", {369, 90});    // Japanese has buttons there
        return;
    }
    addButton("btn_gem_balance_01.png", {557, belowTop(closed ? 160 : 177)}, &GemMenu::pushBalance);
    addButton("btn_settlement_01.png", {477, 90}, &GemMenu::showSettlement);
    addButton("btn_trading_01.png", {271, 90}, &GemMenu::showTrading);
}

// Over another screen the buttons go into a TopPriorityMenu, as the constructor has added a layer
// that blocks touches. Otherwise the default menu is enough.
ZTMenuItemSprite* GemMenu::addButton(const std::string& picture, Point place, void (GemMenu::*push)()) {
    if (closed) return kirzo::addButton<TopPriorityMenu>(this, picture, place, {this, push});
    return kirzo::addButton(this, picture, place, {this, push});
}

void GemMenu::showPacks() { table->show(listPacks(*User::getInstance())); }

// Called by GemPurchase after User has the new balance. The packs are listed again because the
// server's notice may have replaced the list or the sale during the purchase.
void GemMenu::showGems() {
    const User& user = *User::getInstance();
    header->countUpGem(int(gemsLeft()));
    header->setGoldNum(user.coin);
    header->setSales(user.isSalesGold == 1, user.isSalesGem == 1);
    showPacks();
    playGemArrival(this);
}

int64_t GemMenu::gemsLeft() const {
    // Gems used in a run are still part of User's number, so they are subtracted here. With 10
    // gems and 3 used, the header shows 7. Without a game object manager nothing is subtracted.
    return User::getInstance()->getShownGem() - (gameObjectManager ? gameObjectManager->calcUseGem() : 0);
}

void GemMenu::pushClose() {
    // leaveStore() plays the button sound itself, so only the other way out plays it here.
    if (!closed) return leaveStore(from);
    playSoundEffect(buttonSound);
    // The callback gets the store while it is still in place, so the removal has to come after it.
    closed(this);
    removeFromParent();
}

void GemMenu::pushBalance() { BalanceMenu::show(this, Currency::gems); }

void GemMenu::showSettlement() {
    playSoundEffect(buttonSound);
    // While there is a game object manager, the terms open in a web view with an address from
    // User; otherwise they open in the Brq view. showTrading() makes the same choice.
    if (gameObjectManager)
        KirzoGKBUtil::showWebView(User::getInstance()->getUrlMast(UrlViewType::gemStoreTerms2));
    else KirzoGKBUtil::showBrqView(BRQCategory::paymentTerms);
}

void GemMenu::showTrading() {
    playSoundEffect(buttonSound);
    if (gameObjectManager)
        KirzoGKBUtil::showWebView(User::getInstance()->getUrlMast(UrlViewType::gemStoreTerms1));
    else KirzoGKBUtil::showBrqView(BRQCategory::tradingTerms);
}

}
