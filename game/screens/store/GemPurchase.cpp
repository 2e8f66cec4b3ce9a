/*
 * Takes one gem purchase through a chain of callbacks: log-in, limit check and confirmation, the
 * platform's shop, the notice to the game server, and the balance request. `isBusy` is set in
 * buy() and has to be cleared by end() on each way out, or the store would ignore further taps.
 * The gem count is not added up here but taken from the balance the platform reports.
 * takeBalance() is the one place that stores it, and it calls `counted` only on a change.
 */
#include "game/screens/store/GemPurchase.h"

#include "game/phone/JavaAnswers.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTDialog.h"
#include "rules/Limits.h"

namespace kirzo {

namespace {

constexpr int failed = -1;
constexpr int silentFailures = 6;    // of balance requests, before the player is told
constexpr float patience = 10;       // seconds to wait for the log-in during a run, where it keeps retrying

// Shared by all purchases and reset only when a balance arrives. The first 6 failures just ask
// again and the seventh tells the player. Until a balance succeeds, each later failure is told at
// once.
int balanceFailures = 0;

}

void GemPurchase::buy(int row) {
    // If this is true, the tap starts no new purchase. It only reports the failure and asks for
    // the balance.
    if (forgetSilentPurchase()) return tellFailure();
    if (isBusy) return;
    playSoundEffect(buttonSound);
    const User& user = *User::getInstance();
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    const int cents = user.getPurchaseCostUSCent(row);
    // Rows may shift when the server sends a new list, so the later steps use this copy and not
    // the row. A price of 499 cents is kept as 4 and 99; Japanese prices get -1 for the cents.
    pack = {.id = user.getPurchaseId(row),
            .picture = format("img_gem_s_%02d.png", user.getPurchaseImageId(row)),
            .gems = user.getPurchaseGem(row),
            .gemsOnSale = user.getPurchaseSaleGem(row),
            .price = isJapanese ? user.getPurchaseCost(row) : cents / 100,
            .cents = isJapanese ? -1 : cents % 100};
    isBusy = true;
    blocker = NodeUtil::createTouchBlockLayer(1);
    addChild(blocker);
    KirzoGKBUtil::loginGKB({blocker.get(), [this] { ask(); }});    // ignored once the blocker is gone
    // The timer runs on the blocker and not on this node, so it goes away when ask() removes the
    // blocker after a log-in.
    if (from == HeadFrom::stage)
        blocker->runAction(sequence(delay(patience), call(this, &GemPurchase::giveUp)));
}

void GemPurchase::giveUp() {
    blocker->removeFromParent();
    end();
    ZTDialog::showDialog(ZTDialogType::OK, t00010);
}

void GemPurchase::ask() {
    blocker->removeFromParent();
    // Checked before the shop opens, so that the player doesn't pay for gems above the limit.
    // brings() counts the sale amount if there is one.
    if (User::getInstance()->gem + pack.brings() > maxGems) {
        end();
        return ZTDialog::showDialog(ZTDialogType::OK, format(t00138, maxGems));
    }
    auto dialog = ZTDialog::create();
    // The sale text takes the regular amount and the extra: 100 regular and 130 on sale give 100
    // and 30. The subtraction is done in 64 bits and then clamped, so it can't overflow.
    dialog->message = pack.gemsOnSale > 0
                          ? format(t00477, pack.gems, clampToInt(int64_t(pack.gemsOnSale) - pack.gems))
                          : format(t00008_1, pack.gems);
    dialog->imageFileName = pack.picture;
    dialog->number = pack.gems;
    dialog->priceType = PriceType::money;
    dialog->price = pack.price;
    if (pack.cents >= 0) {
        dialog->priceFraction = pack.cents;
        dialog->priceFractionDigits = 2;
    }
    dialog->okSelector = {this, &GemPurchase::sendPurchaseRequest};
    // Cancelling has to call end() too, or the next tap would find the purchase still busy.
    dialog->cancelSelector = {this, &GemPurchase::end};
    dialog->showBuyGemDialog();
}

// In the platform's shop, the packs for this kind of phone start with an "a".
void GemPurchase::sendPurchaseRequest() {
    // Only this copy is changed: an id "g10" goes to the shop as "a10", while the notice to the
    // game server still sends the original from `pack`. An empty id has no first letter to
    // replace.
    std::string productId = pack.id;
    if (!productId.empty()) productId[0] = 'a';
    KirzoGKBUtil::purchase(productId, {this, &GemPurchase::didPurchase});
}

// If the shop says no, the player has usually cancelled, and knows it. But the money may still be gone.
void GemPurchase::didPurchase(Integer* result) {
    // No result is told as a failure, 0 is a success, and other values are a refusal. The first
    // two stay busy until didTotalBalance(). The refusal calls end() itself, because askQuietly()
    // doesn't.
    if (!result) tellFailure();
    else if (toInt(result) == 0) sendGemNoticeRequest();
    else {
        end();
        askQuietly();
    }
}

void GemPurchase::tellFailure() {
    ZTDialog::showDialog(ZTDialogType::OK, t00139);
    askForBalance();
}

void GemPurchase::sendGemNoticeRequest() {
    const auto question = Dictionary::create({{"sno", User::getInstance()->memberNo}, {"id", pack.id}});
    // Both outcomes go on to the balance. The shop has already reported success by now, so a
    // failed notice must not keep the new gems from showing.
    HttpConnector::create({this, &GemPurchase::recvGemNoticeSuccess}, {this, &GemPurchase::askForBalance})
        ->connect(serverAddress + "gemnotice.qvx", question);
}

void GemPurchase::recvGemNoticeSuccess(Dictionary* reply) {
    User& user = *User::getInstance();
    if (reply && reply->getArray("purchaseInfo")) user.setPurchaseInfo(reply->getArray("purchaseInfo"));
    if (reply) user.setSalesGem(reply);
    askForBalance();
}

void GemPurchase::askForBalance() { KirzoGKBUtil::getBalance({this, &GemPurchase::didTotalBalance}); }

void GemPurchase::didTotalBalance(Integer* balance) {
    // A missing balance counts as failed, just like -1.
    const bool hasFailed = toInt(balance, failed) == failed;
    if (hasFailed && ++balanceFailures <= silentFailures) return askForBalance();
    end();
    if (hasFailed) return ZTDialog::showDialog(ZTDialogType::OK, t00010, {this, &GemPurchase::leaveFailure});
    takeBalance(balance);
}

// The way to the title would end the run, or the wheel of fortune after it.
void GemPurchase::leaveFailure() {
    if (from == HeadFrom::stage || from == HeadFrom::result) askQuietly();
    else titleScreen.open();
}

void GemPurchase::askQuietly() { KirzoGKBUtil::getBalance({this, &GemPurchase::takeBalance}); }

void GemPurchase::takeBalance(Integer* balance) {
    // A failure is dropped without a word here, because the quiet request has no dialog and no
    // retry.
    const int gems = toInt(balance, failed);
    if (gems == failed) return;
    balanceFailures = 0;
    // Stores the new number and compares it with the old one in one step. A balance of 50 after 50
    // doesn't call `counted`, so the store plays no effect.
    if (std::exchange(User::getInstance()->gem, gems) != gems) counted();
}

}
