/*
 * Runs the lottery screen, from the tap on a draw to the companions it brings. pushGacha checks
 * room and money, askToDraw asks, and sendGachaRequest sends; the reply fills draw, whose others
 * and kind decide how startReveal shows it. Retry and select draws stay open until a second
 * request carries the player's decision, and a draw left open is taken up again when the screen
 * appears. Each step hands its node to show, which removes the one before, until closeGachaResult
 * brings the menu back.
 */
#include "game/screens/gacha/GachaMenu.h"

#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/gacha/GachaBackdrop.h"
#include "game/screens/gacha/GachaFace.h"
#include "game/screens/gacha/GachaKinds.h"
#include "game/screens/gacha/GachaPayment.h"
#include "game/screens/gacha/GachaTutorial.h"
#include "game/screens/gacha/SelectChoice.h"
#include "game/screens/store/HeadFrom.h"
#include "game/server/HttpConnector.h"
#include "game/server/QuestManager.h"
#include "game/server/Refusal.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTDialog.h"
#include "rules/Limits.h"

#include <algorithm>

namespace kirzo {

namespace {

// The stage must stay above the payment's figures too, which playGachaPayment adds to this screen
// at z 0 and 1.
constexpr int faceDepth = 0, frontDepth = 1, stageDepth = 100;
// The money lands at frame 19 of 30 a second, after 0.63 seconds, so even the short wait lets it
// arrive.
constexpr double paymentTime = 1.5, shortPaymentTime = 1;    // seconds until the smoke rises
// Tabs count from 0: 1 is the superior gold lottery and 2 the last of gachaTabs.
constexpr int tourTab = 1, thirdTab = 2;
constexpr int tourBuddy = 2;    // the number of the first companion drawn

bool isTour() { return User::getInstance()->menuTutorialStep == MenuTour::draw; }

}

Ptr<Scene> GachaMenu::scene() {
    if (User::getInstance()->getGachaInfo().empty()) return SelectBuddyMenu::scene();    // nothing to draw
    return sceneOf<GachaMenu>();
}

GachaMenu::GachaMenu() : ZTRootLayer(true, menuMusic) {
    auto garden = GachaBackdrop::create();
    backdrop = garden;
    // The screen holds the node from here on; backdrop and face are plain pointers that rely on
    // it.
    addChild(garden);
    auto menu = GachaFace::create(backdrop, {.draw = {this, [this] { pushGacha(false); }},
                                             .drawFive = {this, [this] { pushGacha(true); }},
                                             .close = {this, &GachaMenu::closeResult}});
    face = menu;
    addChild(menu, faceDepth);
    addChild(menu->front, frontDepth);
    if (isTour()) {
        face->selectTab(tourTab);
        // The lesson's button sends the tour's own request, so this draw skips the checks for room
        // and money and the question.
        show(makeDrawLesson(withButtonSound({this, &GachaMenu::sendTutorialPlayGacha})));
    }
}

// The jingle of a reopened draw stops the screen's music, so the music must have started before.
void GachaMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    if (!isTour() && hasOpenDraw()) reopenDraw();
}

void GachaMenu::closeResult() { Director::shared().replaceScene(SelectBuddyMenu::scene()); }

void GachaMenu::pushAddJem() {
    playSoundEffect(buttonSound);
    openGemStore(HeadFrom::gacha);
}

// ---- Before a draw

void GachaMenu::pushGacha(bool isFive) {
    playSoundEffect(buttonSound);
    const User& user = *User::getInstance();
    // Room is checked before money, so a full box never leads to a store. With maxBuddies - 1
    // companions one draw passes, but five don't.
    if (user.getBuddyCount() + (isFive ? 5 : 1) > maxBuddies) return showFullBox();
    const DrawPrice price = getDrawPrice(face->getKind(), isFive);
    if (price.isInGems && !user.hasGem(price.value))
        ZTDialog::showDialog(ZTDialogType::BUY_GEM, t00038, {this, [] { openGemStore(HeadFrom::gacha); }});
    else if (!price.isInGems && !user.hasCoin(price.value))
        ZTDialog::showDialog(ZTDialogType::BUY_GOLD, t00037, {this, [] { openGoldStore(HeadFrom::gacha); }});
    else askToDraw(isFive);
}

void GachaMenu::showFullBox() {
    auto dialog = ZTDialog::create();
    dialog->message = t00391;
    dialog->imageFileName = "ico_alert_01.png";
    dialog->okSelector = {this, [] { Director::shared().replaceScene(SelectBuddyMenu::scene()); }};
    dialog->ok2Selector = {this, [] { Director::shared().replaceScene(GouseiMenu::scene()); }};
    dialog->showMaxBuddyDialog();
}

void GachaMenu::askToDraw(bool isFive) {
    const int kind = face->getKind();
    const DrawPrice price = getDrawPrice(kind, isFive);
    auto dialog = ZTDialog::create();
    // A draw with a ticket costs nothing either, but its question still names the lottery.
    dialog->message =
        kind == freeLottery ? t00039_1 : format(price.usesTicket ? t00448 : t00039, getGachaName(kind));
    dialog->imageFileName = format("img_gacha_s_%02d.png", kind);
    dialog->priceType = price.isInGems ? PriceType::gems : PriceType::gold;
    dialog->price = price.value;
    dialog->okSelector = {this, [=, this] { sendGachaRequest(isFive); }};
    dialog->showConfirmDialog();
}

void GachaMenu::sendGachaRequest(bool isFive) {
    // Kept from before the request, because the reply may change what getDrawPrice reads. If the
    // last ticket is gone by then, a fresh price would call this draw paid and let money fly.
    payment = getDrawPrice(face->getKind(), isFive);
    send(makeDrawRequest(face->getKind(), isFive), {this, &GachaMenu::recvGachaSuccess});
}

void GachaMenu::send(const Ptr<Dictionary>& request, const Answer<Dictionary>& success) {
    auto connector = HttpConnector::create(success);
    connector->individualRetryDialog = true;
    connector->connect(serverAddress + "gacha.qvx", request);
}

// ---- The draw

void GachaMenu::recvGachaSuccess(Dictionary* reply) {
    // A refused draw reloads the list and the screen, while refusals of later steps lead to the
    // title screen.
    if (isRefused(reply, {this, &GachaMenu::requestList})) return;
    if (!takeDraw(reply, draw)) return showIncomplete();
    // Completed quests are announced first, so that nothing covers the companions.
    questDialogs = QuestManager::onReceiveQuestResponse(reply, {this, &GachaMenu::onQuestDialogClosed});
    if (questDialogs == 0) startResultAnimation();
}

void GachaMenu::onQuestDialogClosed() {
    // With two dialogs the count goes 2, 1, 0, and closing the second starts the animation.
    if (--questDialogs == 0) startResultAnimation();
}

void GachaMenu::startResultAnimation() {
    // A reply or a closed dialog can arrive after the player has left the screen.
    if (!isRunning()) return;
    face->beginPayment();
    if (!payment.isFree) playGachaPayment(this, payment.isInGems, draw.isFive);
    // Only a select draw has others, so the short wait is for five slots of that lottery.
    const bool isShort = !draw.others.empty() && draw.isFive;
    auto wait = NodeUtil::createTouchBlockLayer(0);
    show(wait);
    // The timer runs on the touch blocker, so whatever replaces the blocker on the stage also
    // cancels the timer.
    wait->runAction(
        sequence(delay(isShort ? shortPaymentTime : paymentTime), call(this, &GachaMenu::startReveal)));
}

void GachaMenu::startReveal() {
    hideFace();
    // Must be asked before the kind: a draw with others needs both rounds and then a choice.
    if (!draw.others.empty()) showRound(0);
    else if (draw.kind == retryLottery) showRetryResult(true);
    else
        show(GachaReveal::create(
            {draw.buddies, RevealEnd::close, true, {this, &GachaMenu::closeGachaResult}}));
}

void GachaMenu::show(const Ptr<Node>& next) {
    // The old node goes before stage is overwritten, or nothing would point to it and it would
    // stay on the screen. Null as the new node just clears the stage.
    if (stage) stage->removeFromParent();
    stage = next;
    if (next) addChild(next, stageDepth);
}

void GachaMenu::resetResultAnimation() {
    // The stage may also hold a touch blocker, a lesson or a SelectChoice, or nothing; the cast
    // then gives null and nothing happens.
    if (auto* reveal = dynamic_cast<GachaReveal*>(stage.get())) reveal->resetCard();
}

void GachaMenu::closeGachaResult() {
    show(nullptr);
    if (isTour()) {
        // From here on isTour is false, so the next draw closes in the ordinary way.
        User::getInstance()->menuTutorialStep = MenuTour::formation;
        show(makeReturnLesson({this, &GachaMenu::closeResult}));
    } else if (hasOpenDraw()) {
        // The menu stays hidden, as the player still owes a decision.
        return reopenDraw();
    }
    backdrop->setNight(false);
    face->setVisible(true);
    face->refresh();
}

void GachaMenu::hideFace() {
    face->setVisible(false);
    backdrop->setNight(true);
}

// A draw that was left open continues with the player's decision. Its lottery may be over by now.
void GachaMenu::reopenDraw() {
    draw = getOpenDraw();
    if (hasThirdTab()) face->selectTab(thirdTab);
    hideFace();
    // An open draw of any kind but retry is treated as a select draw.
    if (draw.kind == retryLottery) showRetryResult(false);
    else showSelectMenu(false);
}

// ---- The free draw of the menu tour

void GachaMenu::sendTutorialPlayGacha() {
    if (isDecisionSent) return;
    // Stays set after the tour; showRetryResult and showSelectMenu clear it when they offer a new
    // decision.
    isDecisionSent = true;
    HttpConnector::create({this, &GachaMenu::recvTutorialPlayGachaSuccess})
        ->connect(serverAddress + "gacha.qvx", Dictionary::create({{"m", "tutorialPlayGacha"}}));
}

void GachaMenu::recvTutorialPlayGachaSuccess(Dictionary* reply) {
    if (isRefused(reply, {this, titleScreen.open})) return;
    // Attribute and rank have no usable default; a missing level counts as 1 and a missing number
    // as tourBuddy.
    if (!reply->has("attr") || !reply->has("rank")) return showIncomplete();
    const DrawnBuddy drawn{reply->getInt("attr"), reply->getInt("rank"), reply->getInt("level", 1),
                           reply->getInt("type")};
    draw = {.buddies = {drawn}};
    // This reply doesn't go through takeDraw, so the companion is added to the player's box here.
    User::getInstance()->setBuddy(UserBuddyData::create(reply->getInt("no", tourBuddy), drawn.attr,
                                                        drawn.rank, drawn.level, 0, 1, drawn.type));
    // No money flies, but the wait before the smoke remains.
    payment = {.isFree = true};
    startResultAnimation();
}

// ---- Retry lottery

void GachaMenu::showRetryResult(bool hasSmoke) {
    // Without this, the buttons of a second result would do nothing after the first decision.
    isDecisionSent = false;
    auto reveal = GachaReveal::create({draw.buddies,
                                       RevealEnd::decide,
                                       hasSmoke,
                                       {this, [this] { sendGachaRetryRequest(false); }},
                                       {this, &GachaMenu::askToRetry}});
    // The stage knows it only as a Node; sendGachaRetryRequest needs the reveal itself.
    result = reveal;
    show(reveal);
}

void GachaMenu::askToRetry() {
    ZTDialog::showDialog(ZTDialogType::CONFIRM, draw.isFive ? t00384 : t00381,
                         {this, [this] { sendGachaRetryRequest(true); }});
}

void GachaMenu::sendGachaRetryRequest(bool again) {
    if (isDecisionSent) return;
    isDecisionSent = true;
    // Read back before the request is built from draw, so that both hold what the reveal has now.
    draw.buddies = result->drawn();
    result->hideButtons();
    send(makeRetryRequest(draw, again), {this, &GachaMenu::recvGachaRetrySuccess});
}

void GachaMenu::recvGachaRetrySuccess(Dictionary* reply) {
    if (isRefused(reply, {this, titleScreen.open})) return;
    if (!takeDecision(reply, draw)) return showIncomplete();
    // The decision has been taken over by now, even if the screen is gone; only the display is
    // skipped.
    if (!isRunning()) return;
    // The player kept the companions and has seen them already, so no further reveal follows.
    if (reply->getInt("isretry") != 1) return closeGachaResult();
    show(GachaReveal::create(
        {.drawn = draw.buddies, .done = {this, &GachaMenu::closeGachaResult}, .isRedraw = true}));
}

// ---- Select lottery

// The first candidates of all slots come out of the smoke, then the other ones appear.
void GachaMenu::showRound(int round) {
    const bool isFirst = round == 0;
    std::vector<DrawnBuddy> candidates = draw.buddies;
    // Round 1 overwrites the copy slot by slot: A, B with the others C, D becomes C, D. There must
    // not be more others than buddies, since the copy doesn't grow.
    if (!isFirst) std::ranges::transform(draw.others, candidates.begin(), &GachaDraw::Other::buddy);
    // Ends round 1 and is also the skip of both rounds, so skipping round 0 leaves out round 1.
    const Callback choose(this, [this] { showSelectMenu(true); });
    show(GachaReveal::create({.drawn = candidates,
                              .end = RevealEnd::pass,
                              .hasSmoke = isFirst,
                              .done = isFirst ? Callback(this, [this] { showRound(1); }) : choose,
                              .skip = choose}));
}

void GachaMenu::showSelectMenu(bool isFresh) {
    isDecisionSent = false;
    auto menu = SelectChoice::create(draw, isFresh, {this, &GachaMenu::sendGachaSelectRequest});
    choice = menu;
    show(menu);
    if (isFresh) menu->tellOfCheese(this);
}

void GachaMenu::sendGachaSelectRequest() {
    if (isDecisionSent) return;
    isDecisionSent = true;
    // Brings the player's choice into draw, from which the request is made and to which
    // takeDecision applies the reply.
    draw = choice->getDraw();
    send(makeSelectRequest(draw), {this, &GachaMenu::recvGachaSelectSuccess});
}

void GachaMenu::recvGachaSelectSuccess(Dictionary* reply) {
    if (isRefused(reply, {this, titleScreen.open})) return;
    if (!takeDecision(reply, draw)) return showIncomplete();
    if (!isRunning()) return;
    show(GachaReveal::create({.drawn = draw.buddies,
                              .hasSmoke = false,
                              .done = {this, &GachaMenu::closeGachaResult},
                              .hasGlitter = false}));
}

// ---- Refusals

void GachaMenu::showIncomplete() { ZTDialog::showDialog(ZTDialogType::OK, t00139, {this, titleScreen.open}); }

// The lotteries or the player's money have changed.
void GachaMenu::requestList() { send(makeListRequest(), {this, &GachaMenu::recvGachaListSuccess}); }

void GachaMenu::recvGachaListSuccess(Dictionary* reply) {
    if (isRefused(reply, {this, titleScreen.open})) return;
    takeGachaList(reply);
    // The new list must be stored first: scene reads it and opens the companions' menu instead if
    // it is empty.
    leave({this, [] { Director::shared().replaceScene(GachaMenu::scene()); }});
}

}
