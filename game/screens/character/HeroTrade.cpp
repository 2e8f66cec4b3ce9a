/*
 * Sells heroes and their attack steps: asks the player, sends the request and stores the reply.
 * For a hero, buy() leads through confirm() to buyChara(), which plays the payment and then sends;
 * with two prices, askHowToPay() comes before confirm(). An attack step goes from buyShot()
 * through a dialog to buyShotByCoin(). The dialogs call back without arguments, so the choice
 * waits in kind and isGem until it is needed. Both replies pass through store(), which updates
 * User before the screen hears of the trade through changed().
 */
#include "game/screens/character/HeroTrade.h"

#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/character/AttackStep.h"
#include "game/screens/character/CharaEvolutionDialog.h"
#include "game/screens/character/HeroLook.h"
#include "game/screens/character/HeroPayment.h"
#include "game/screens/store/HeadFrom.h"
#include "game/server/HttpConnector.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

// Has to stay above the 1.6 seconds that the effect takes, or a quick reply would call rest() in
// the middle of it.
constexpr float paymentTime = 2;    // seconds the effect plays before the request

// The hero after the trade, and the player's remaining gold and gems.
struct HeroResult {
    int kind, type, level, coin;
    int64_t gem;
    int isevolution;
};
// -1 fails isSound(), so a reply without one of these fields is refused. isevolution may be
// absent, which counts as no evolution.
constexpr int missing = -1;
// clang-format off
const Field<HeroResult> resultFields[] = {
    {"kind",        &HeroResult::kind,        missing},
    {"type",        &HeroResult::type,        missing},
    {"level",       &HeroResult::level,       missing},
    {"coin",        &HeroResult::coin,        missing},
    {"gem",         &HeroResult::gem,         missing},
    {"isevolution", &HeroResult::isevolution, 0      },
};
// clang-format on

HeroResult readResult(const Dictionary* reply) {
    HeroResult result;
    readFields(reply ? readRecord(reply, "result") : nullptr, result, resultFields);
    return result;
}

bool isSound(const HeroResult& hero) {
    // An unknown kind such as -1 gets slot 1, whose kind is 0, so the comparison fails.
    return getCharaKind(getCharaSlot(hero.kind)) == hero.kind && (hero.type == 0 || hero.type == 1) &&
           hero.level >= 1 && hero.level <= User::heroLevels && hero.coin >= 0 && hero.gem >= 0;
}

void offerGold(Node* screen) {
    ZTDialog::showDialog(ZTDialogType::BUY_GOLD, t00037, {screen, [] { openGoldStore(HeadFrom::heroes); }});
}

void offerGems(Node* screen) {
    ZTDialog::showDialog(ZTDialogType::BUY_GEM, t00038, {screen, [] { openGemStore(HeadFrom::heroes); }});
}

}

HeroTrade::HeroTrade(HeroPayment* payment, const Changed& changed) : payment(payment), changed(changed) {}

// ---- A hero

void HeroTrade::buy(int kind) {
    playSoundEffect(buttonSound);
    // Returns before kind is set, because send() puts kind into the request and it must not change
    // during a trade.
    if (isBusy) return;
    this->kind = kind;
    const User& user = *User::getInstance();
    const CharaInfo& price = user.getCharaInfo(kind);
    if (user.level < price.unlocklevel) ZTDialog::showDialog(ZTDialogType::OK, t00232);
    else if (PayType(price.paytype) == PayType::either) askHowToPay(price);
    else confirm(PayType(price.paytype) == PayType::gems);
}

void HeroTrade::askHowToPay(const CharaInfo& price) {
    // No balance is checked yet; confirm() does that for the currency the player picks.
    auto dialog = ZTDialog::create();
    dialog->message = t00267;
    dialog->imageFileName = HeroLook{kind}.smallPicture();
    dialog->priceType = PriceType::gemsAndGold;
    dialog->price = price.gem;
    dialog->secondPrice = price.coin;
    dialog->okSelector = {this, &HeroTrade::buyByGem};
    dialog->ok2Selector = {this, &HeroTrade::buyByCoin};
    dialog->showBuyGemOrCoinDialog();
}

void HeroTrade::buyByCoin() {
    playSoundEffect(buttonSound);
    confirm(false);
}

void HeroTrade::buyByGem() {
    playSoundEffect(buttonSound);
    confirm(true);
}

void HeroTrade::confirm(bool inGems) {
    const User& user = *User::getInstance();
    const CharaInfo& price = user.getCharaInfo(kind);
    // The balance is checked before the question, so a player who has too little is offered the
    // store instead of a confirmation.
    if (inGems && !user.hasGem(price.gem)) return offerGems(this);
    if (!inGems && !user.hasCoin(price.coin)) return offerGold(this);
    isGem = inGems;
    auto dialog = ZTDialog::create();
    dialog->message = format(t00039, getCharaName(kind));
    dialog->imageFileName = HeroLook{kind}.smallPicture();
    dialog->priceType = inGems ? PriceType::gems : PriceType::gold;
    dialog->price = inGems ? price.gem : price.coin;
    dialog->okSelector = {this, &HeroTrade::buyChara};
    dialog->showConfirmDialog();
}

void HeroTrade::buyChara() {
    isBusy = true;
    payment->play(PayType(User::getInstance()->getCharaInfo(kind).paytype), isGem);
    // The blocker holds off touches during the effect and goes once the request has been handed
    // over; from then on it is isBusy that makes buy() and buyShot() return.
    auto blocker = NodeUtil::createTouchBlockLayer(1);
    addChild(blocker);
    blocker->runAction(
        sequence(delay(paymentTime), call(this, &HeroTrade::sendBuyCharaRequest), removeSelf()));
}

void HeroTrade::sendBuyCharaRequest() {
    // Attack steps go to the same address and are told apart by their "m" parameter.
    send(Dictionary::create({{"isgem", int(isGem)}}), {this, &HeroTrade::recvBuyCharaSuccess});
}

void HeroTrade::recvBuyCharaSuccess(const Dictionary* reply) {
    // The reply is stored even if the screen has gone, since the new balance and hero belong to
    // the player; what follows needs a running screen.
    const bool isBought = store(reply);
    if (!isRunning()) return;
    // Comes before the check, so that the big coin or gem also goes out after a refused reply.
    payment->rest();
    if (!isBought) return;
    changed(kind, false);
    ZTDialog::showDialog(ZTDialogType::OK, format(t00132, getCharaName(kind)), {}, {},
                         HeroLook{kind}.smallPicture());
}

// ---- His attack

void HeroTrade::buyShot(int kind) {
    if (isBusy) return;
    this->kind = kind;
    const AttackStep step = AttackStep::of(kind);
    const Callback pay(this, &HeroTrade::buyShotByCoin);
    if (step.kind == AttackStep::evolution) return CharaEvolutionDialog::showDialog(kind, step.price, pay);
    auto dialog = ZTDialog::create();
    dialog->message = t00409;
    dialog->imageFileName = HeroLook::of(kind).smallPicture();
    dialog->priceType = PriceType::gold;
    dialog->price = step.price;
    dialog->okSelector = pay;
    dialog->showConfirmDialog();
}

void HeroTrade::buyShotByCoin() {
    // The step is worked out again, not kept from buyShot(). Unlike in confirm(), the gold is
    // checked after the player has agreed, and before isBusy is set, so the offer of gold doesn't
    // leave the trade busy.
    const AttackStep step = AttackStep::of(kind);
    if (!User::getInstance()->hasCoin(step.price)) return offerGold(this);
    isBusy = true;
    const bool isEvolution = step.kind == AttackStep::evolution;
    send(Dictionary::create({{"m", "buyshot"}, {"isgem", 0}, {"evolution", int(isEvolution)}}),
         {this, &HeroTrade::recvBuyShotSuccess});
}

void HeroTrade::recvBuyShotSuccess(const Dictionary* reply) {
    if (!store(reply)) return;
    const bool hasEvolved = readResult(reply).isevolution == 1;
    // HeroLook::of() gives the mascot's first look while this is 0, so it is set before changed()
    // tells the screen.
    if (hasEvolved && kind == MOKKA) User::getInstance()->setActiveMokkaEvolutionType(1);
    if (isRunning()) changed(kind, hasEvolved);
}

// ---- Requests and replies

void HeroTrade::send(const Ptr<Dictionary>& parameters, const Answer<Dictionary>& success) {
    parameters->set("sno", User::getInstance()->memberNo);
    parameters->set("kind", kind);
    auto connector = HttpConnector::create(success, {this, &HeroTrade::end});
    connector->individualRetryDialog = true;
    connector->connect(serverAddress + "chara.qvx", parameters);
}

bool HeroTrade::store(const Dictionary* reply) {
    // Comes first, so that a refused reply passes through it too.
    end();
    const HeroResult result = readResult(reply);
    if (!isSound(result)) {
        if (isRunning()) ZTDialog::showDialog(ZTDialogType::OK, t00139);
        return false;
    }
    User& user = *User::getInstance();
    // The balances are taken from the reply, not worked out here from the price.
    user.coin = result.coin;
    user.gem = result.gem;
    user.setCharacter(result.kind, result.type, result.level);
    // The callers pass this on to changed(), so the screen follows the hero named in the reply.
    kind = result.kind;
    return true;
}

}
