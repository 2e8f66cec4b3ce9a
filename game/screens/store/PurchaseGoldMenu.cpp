/*
 * Lists the gold packs and sells them for gems through the game server. A tap checks the gold
 * limit and the gems, then asks for confirmation; the server's reply brings the new balances,
 * which replace those in User. The pack's id links these steps, because the list can be replaced
 * by a reply. The header shows the new numbers only after the player has closed the success
 * dialog, together with the shine. Without enough gems, the way leads to the gem store and back
 * here.
 */
#include "game/screens/store/PurchaseGoldMenu.h"

#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/store/BalanceMenu.h"
#include "game/screens/store/PurchaseEffect.h"
#include "game/screens/store/StoreTable.h"
#include "game/server/HttpConnector.h"
#include "game/server/QuestManager.h"
#include "game/server/Refusal.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/Page.h"
#include "game/ui/SceneOf.h"
#include "game/ui/ZTDialog.h"
#include "rules/Limits.h"

namespace kirzo {

namespace {

// A missing list counts as empty, so the store then shows no packs.
int countPacks(const User& user) {
    return user.getPurchaseGoldInfo() ? user.getPurchaseGoldInfo()->count() : 0;
}
// Pictures are numbered from 1: row 0 has img_gold_01.png.
std::string pictureOf(int row) { return format("img_gold_0%d.png", row + 1); }

StoreOffer offerOf(const User& user, int row) {
    const int gold = user.getGoldPurchaseValue(row);
    const int bonus = user.getGoldPurchaseBonus(row);
    StoreOffer offer{.picture = pictureOf(row),
                     .icon = "ico_coin_03.png",
                     .amount = gold,
                     .bonus = bonus,
                     .price = user.getGoldPurchaseCost(row)};
    // During a sale the sale numbers become the main ones and the usual ones move to `regular`.
    // Zero or less means that this pack has no sale.
    if (const int onSale = user.getGoldPurchaseSaleGold(row); onSale > 0) {
        offer.amount = onSale;
        offer.bonus = user.getGoldPurchaseSaleBonus(row);
        offer.regular = {"ico_coin_06.png", gold, bonus};
    }
    return offer;
}

}

Ptr<Scene> PurchaseGoldMenu::scene(HeadFrom from) { return sceneOf<PurchaseGoldMenu>(from); }

PurchaseGoldMenu::PurchaseGoldMenu(HeadFrom from) : ZTRootLayer(true), from(from) {
    const float top = float(winHeight);
    addPage(this, 194)->setPlate("dialog_bg_08.png");
    addLedge(this, 188);
    addButton(this, "btn_close_l_01.png", {324, 90}, {this, &PurchaseGoldMenu::pushClose});
    // The packs are in the list's own order, so the table's position is the row. The gem store, in
    // contrast, turns its list around.
    table = add(this, make<StoreTable>(Size(532, top - 434), [this](int row) { pushBuy(row); }), {54, 188},
                lowerLeft);
    addSprite(this, "logo_gold_01.png", {321, top - 198});
    if (LanguageManager::getLanguage() == LanguageCode::japanese) {
        addButton(this, "btn_gold_balance_01.png", {557, top - 177},
                  {this, [this] {
                       // The header is refreshed when the balance screen closes, in case User's
                       // numbers have changed there.
                       BalanceMenu::show(this, Currency::gold, {this, &PurchaseGoldMenu::updateHeader});
                   }});
    }
    header = add(this, HeaderLayer::create(from, false, true), {}, lowerLeft);
    updateHeader();
    showPacks();
}

void PurchaseGoldMenu::showPacks() {
    const User& user = *User::getInstance();
    std::vector<StoreOffer> offers;
    for (int row = 0; row < countPacks(user); ++row) offers.push_back(offerOf(user, row));
    table->show(offers);
}

void PurchaseGoldMenu::pushBuy(int row) {
    playSoundEffect(buttonSound);
    const User& user = *User::getInstance();
    const int price = user.getGoldPurchaseCost(row), gold = user.getGoldPurchaseValue(row);
    // offerOf() gives the sale amount if there is one, so the check counts what the pack really
    // brings. The sum is made in 64 bits, as two large ints could overflow.
    if (int64_t(user.coin) + offerOf(user, row).amount > maxGold)
        return ZTDialog::showDialog(ZTDialogType::OK, format(t00138, maxGold));
    if (!user.hasGem(price)) {
        // `gold` as the origin makes the gem store return to this store. That new store then
        // closes to home, whatever `from` is here.
        return ZTDialog::showDialog(ZTDialogType::BUY_GEM, t00038,
                                    {this, [] { openGemStore(HeadFrom::gold); }});
    }
    // Kept for the request and the reply, which come after this method has ended.
    purchaseId = user.getGoldPurchaseId(row);
    auto dialog = ZTDialog::create();
    dialog->message = format(t00398, gold);
    dialog->imageFileName = pictureOf(row);
    dialog->number = gold;
    dialog->priceType = PriceType::gems;
    dialog->price = price;
    dialog->okSelector = {this, &PurchaseGoldMenu::sendPurchaseGoldRequest};
    dialog->showBuyGoldDialog();
}

void PurchaseGoldMenu::sendPurchaseGoldRequest() {
    const auto purchase = Dictionary::create({{"sno", User::getInstance()->memberNo}, {"pid", purchaseId}});
    HttpConnector::create({this, &PurchaseGoldMenu::recvPurchaseGoldSuccess})
        ->connect(serverAddress + "buycoin.qvx", purchase);
}

void PurchaseGoldMenu::recvPurchaseGoldSuccess(Dictionary* reply) {
    // A refused reply ends the purchase here, before User is touched.
    if (isRefused(reply)) return;
    // All three numbers are needed. If one is missing, User keeps its old balances and the player
    // sees the failure text.
    if (!hasAll(reply, {"freecoin", "paidcoin", "gem"}))
        return ZTDialog::showDialog(ZTDialogType::OK, t00139);

    User& user = *User::getInstance();
    // The server sends free and paid gold apart, while User holds their sum: 300 and 200 become
    // 500. The sum is clamped to the range of an int.
    user.coin = clampToInt(int64_t(reply->getInt("freecoin")) + reply->getInt("paidcoin"));
    user.gem = reply->getInt("gem");
    // Finds the bought pack again by its id: with ids 5, 7 and 9, a purchase of 7 stops at row 1.
    // This and the reading of `gold` have to come before setGoldShopInfo(), which may replace the
    // list that `row` belongs to.
    int row = 0;
    while (row < countPacks(user) && user.getGoldPurchaseId(row) != purchaseId) ++row;
    const int gold = user.getGoldPurchaseValue(row);
    if (reply->getArray("purchasecoinmast")) user.setGoldShopInfo(reply);
    user.setSalesGold(reply);
    // User is up to date by now even if the player has left the store. The dialog and the header
    // are only for a store that is still on the screen.
    if (!isRunning()) return;

    auto dialog = ZTDialog::create();
    dialog->message = format(t00399, gold);
    dialog->imageFileName = pictureOf(row);
    dialog->number = gold;
    // The header keeps the old numbers until OK is pushed, so that the change and the shine are
    // seen and not covered by the dialog.
    dialog->okSelector = {this, &PurchaseGoldMenu::rewriteGem};
    dialog->showOkDialog();
    header->setSales(user.isSalesGold == 1, user.isSalesGem == 1);
    showPacks();
    QuestManager::onReceiveQuestResponse(reply);
}

void PurchaseGoldMenu::rewriteGem() {
    updateHeader();
    playGoldArrival(this);
}

void PurchaseGoldMenu::updateHeader() {
    const User& user = *User::getInstance();
    header->setNum(user.coin, user.gem);
}

// leaveStore() with `gold` would open this store again, and closing would never lead out of it.
void PurchaseGoldMenu::pushClose() { leaveStore(from == HeadFrom::gold ? HeadFrom::home : from); }

}
