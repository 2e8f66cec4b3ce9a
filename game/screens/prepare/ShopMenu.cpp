/*
 * Builds the screen before a run, shows its tutorials and carries a run from the tap on the start
 * button to the stage. A tap checks gems, gold and tickets before a request goes out; start then
 * goes from idle to waiting, and on to granted or back to idle. A granted reply updates the totals
 * and sets off the burst and, if a ticket pays, the ticket's flight. After that the party marches,
 * white covers the land and startGame opens the loading scene. While a friend's team is hired,
 * both parties exist and one of them is visible.
 */
#include "game/screens/prepare/ShopMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/buddy/SelectBuddyMenu.h"
#include "game/screens/character/SelectCharacterMenu.h"
#include "game/screens/fusion/GouseiMenu.h"
#include "game/screens/gacha/GachaMarks.h"
#include "game/screens/gacha/OpenGacha.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/home/QuestMenu.h"
#include "game/screens/home/UserLevelInfoLayer.h"
#include "game/screens/prepare/GameStart.h"
#include "game/screens/prepare/NoticeTicker.h"
#include "game/screens/prepare/OwnParty.h"
#include "game/screens/prepare/RentalParty.h"
#include "game/screens/prepare/ShopEffects.h"
#include "game/screens/prepare/ShopStartButton.h"
#include "game/screens/prepare/ShopTutorial.h"
#include "game/screens/prepare/StartItemPanel.h"
#include "game/screens/prepare/StartItems.h"
#include "game/screens/social/SushiLayer.h"
#include "game/screens/start/AtlasLoadingMenu.h"
#include "game/screens/store/BuyShushiDialog.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/QuestManager.h"
#include "game/server/Refusal.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/stage/course/BonusStageSet.h"
#include "game/stage/course/NormalStageSet.h"
#include "game/stage/enemies/EnemyAppearData.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/SceneOf.h"
#include "game/ui/Tutorial.h"
#include "game/ui/ZTDialog.h"
#include "game/ui/ZTUIAnimationFactory.h"

#include <algorithm>

namespace kirzo {

namespace {

// The white at 50 covers the land and the tickets but stays under both parties, so the marching
// figures remain in sight. Tutorial pages lie above all of these.
constexpr int backgroundDepth = -10, ticketDepth = 10, whiteDepth = 50, ownDepth = 100, rentalDepth = 101,
              questDepth = 120, tutorialDepth = 150;
constexpr int landHeight = 960, shownTickets = 5;
constexpr float whiteEdge = 240;      // height of the soft edge below the white that comes down
constexpr int firstDrawnBuddy = 2;    // the companion drawn in the menu tour

Ptr<BGStageSet> addLand(Node* parent, float y) {
    const User& user = *User::getInstance();
    const Ptr<BGStageSet> land = user.getOpenedBonusStage() ? Ptr<BGStageSet>(BonusStageSet::create())
                                                            : NormalStageSet::create(user.isTreasureAppear);
    land->addChild(land->mainScroll);
    land->addChild(land->decoScroll);
    land->scheduleUpdate();
    add(parent, land, {0, y}, lowerLeft);
    return land;
}

void askForList(const char* request, const Answer<Dictionary>& success) {
    const User& user = *User::getInstance();
    const auto question =
        Dictionary::create({{"sno", user.memberNo}, {"m", "list"}, {"authcode", user.authcode}});
    auto connector = HttpConnector::create(success);
    connector->individualRetryDialog = true;
    connector->connect(serverAddress + request, question);
}

}

Ptr<Scene> ShopMenu::scene() { return sceneOf<ShopMenu>(); }

// ---- Contents

bool ShopMenu::init() {
    // The order counts. The items come first because a start sends them. addTutorial and
    // showUnlockedSlot come last because they use the gacha corner, the start button and the
    // parties.
    items = chooseStartItems();
    addBackground();
    if (User::getInstance()->getIsTutorial())    // a tap anywhere starts the run
        addChild(NodeUtil::createDisplayAllCoverBtn(true, {this, &ShopMenu::pushStart}));
    addButtons();
    addParties();
    addHeader();
    addGachaMarks();
    addTutorial();
    showUnlockedSlot();
    return ZTRootLayer::init();
}

// The land where the run will start passes in the background. It repeats, so a second one below it fills tall
// screens.
void ShopMenu::addBackground() {
    // Runs once, before either copy of the land exists, so both are built after the same draw.
    if (!User::getInstance()->getOpenedBonusStage()) NormalStageSet::lotteryBGType();
    auto holder = Node::create();
    addChild(holder, backgroundDepth);
    // Puts the land's top edge at the top of the screen. With winHeight 1136, rise is 176: one
    // land stands at 176, the other at 176 - 960 = -784, and they meet at 176. Up to 960, one is
    // enough.
    const float rise = float(winHeight - landHeight);
    if (rise > 0) {
        const Ptr<BGStageSet> below = addLand(holder, rise - landHeight);
        for (ScrollBG* strip : {below->mainScroll.get(), below->decoScroll.get()}) strip->skipPicture();
    }
    addLand(holder, rise);
}

void ShopMenu::addParties() {
    auto own =
        OwnParty::create(this, {this, &ShopMenu::pushChangeCharacter}, {this, &ShopMenu::showRentalBuddy});
    addChild(own, ownDepth);
    myselfLayer = own;
    // From here on, a null rentalLayer means that no team is hired.
    if (!User::getInstance()->isRentalInUse) return;
    rentalLayer =
        add(this, RentalParty::create({this, &ShopMenu::showMyselfBuddy}), {}, lowerLeft, rentalDepth);
    showRentalBuddy();
}

void ShopMenu::showMyselfBuddy() {
    showParty(false);
    // The formation page and the unlock effect are held back while this party is hidden, so both
    // get another chance here.
    addTutorial();
    showUnlockedSlot();
}

// Needs both layers. The buttons that switch parties exist only while a team is hired, and then
// rentalLayer is set.
void ShopMenu::showParty(bool isRental) {
    myselfLayer->setVisible(!isRental);
    rentalLayer->setVisible(isRental);
}

void ShopMenu::addButtons() {
    auto panel = StartItemPanel::create();    // drawn below the buttons' badges
    addChild(panel);
    fadeOutNodes = panel->items;
    if (!panel->getChildren().empty())
        fadeOutNodes.push_back(addSprite(this, "logo_roll_free_01.png", {126, 216}));

    const User& user = *User::getInstance();
    const bool isTutorial = user.getIsTutorial();
    const Callback back(this, &ShopMenu::pushBack);
    // In the tutorial a start button covers the whole display, so the back button needs a menu
    // that gets touches before it.
    backButton = isTutorial ? addButton<TopPriorityMenu>(this, "btn_back_01.png", {86, 92}, back)
                            : addButton(this, "btn_back_01.png", {86, 92}, back);
    // Button, number and mark share one parent, so that a tutorial page can hide them together.
    gachaCorner = add(this, Node::create(), {0, 0});
    gachaButton = addButton(gachaCorner, "btn_gacha_l_01.png", {558, 90}, {this, &ShopMenu::pushGacha});
    gachaCountNumber = addNumber(gachaCorner, 0, {.digits = badgeDigits, .badge = "trial"}, {604, 142}, 1);
    updateGachaButton();
    gachaButton->setVisible(!isTutorial);

    // A count of 0 means that the next run takes a gold ticket; connectStartingGame makes the same
    // test.
    auto button = ShopStartButton::create(user.goldTicketCnt == 0, getBonusStageText("title"),
                                          getBonusStageText("subTitle"), {this, &ShopMenu::pushStart});
    addChild(button);
    startButton = button;

    const float top = float(winHeight);
    Node* quest = addButton(this, "btn_quest_01.png", {85, top - 227}, {this, &ShopMenu::pushQuest}, center,
                            questDepth);
    fadeOutNodes.push_back(quest->getParent());
    if (QuestManager::isNewQuestExists())
        fadeOutNodes.push_back(
            ZTUIAnimationFactory::createAnimation_NewLogo(109, top - 183, this, questDepth));
}

void ShopMenu::updateGachaButton() {
    const int draws = User::getInstance()->countFreeDraws();
    gachaButton->setPicture(draws > 0 ? "btn_gacha_l_02.png" : "btn_gacha_l_01.png");
    gachaCountNumber->setNum(draws);
    // Comes after setNum, since the width depends on the digits.
    gachaCountNumber->fitInto(freeDrawsRoom);
    gachaCountNumber->setVisible(draws > 0 && !User::getInstance()->getIsTutorial());
}

void ShopMenu::addGachaMarks() {
    if (User::getInstance()->getIsTutorial()) return;
    const GachaMark mark = getGachaMark();
    if (mark == GachaMark::event) ZTUIAnimationFactory::createAnimation_EventLogo(511, 152.5f, gachaCorner);
    if (mark == GachaMark::untried)
        addSprite(gachaCorner, "ico_new_gacha_01.png", {595, 147})->runAction(pulse(46 / 30.0));
}

void ShopMenu::addHeader() {
    noticeTicker = add(this, NoticeTicker::create(), {0, belowTop(15)});
    sushiLayer = add(this, SushiLayer::create(MenuFrom::preparation, {this, &ShopMenu::rewriteGemCoin}), {},
                     lowerLeft, ticketDepth);
    addChild(UserLevelInfoLayer::create());
    headerLayer = add(this, HeaderLayer::create(HeadFrom::preparation), {}, lowerLeft);
    rewriteGemCoin();
}

void ShopMenu::rewriteGemCoin() { headerLayer->setNum(User::getInstance()->coin, User::getInstance()->gem); }

// A friend's team would hide the effect, so it waits, even for days, until the player's own party is shown.
void ShopMenu::showUnlockedSlot() {
    User* user = User::getInstance();
    if (!user->levelUpped || !myselfLayer->isVisible()) return;
    // Cleared first, so the effect plays once for a rise in level and not at each visit.
    user->setLevelUpped(false);
    myselfLayer->playUnlockAnimation(user->firstNewLevel);
}

// ---- Tutorials

void ShopMenu::addTutorial() {
    User* user = User::getInstance();
    if (user->getIsTutorial()) return showFirstTutorial();
    auto show = [this](ShopTutorial::Page page, const Callback& finished) {
        addChild(ShopTutorial::create(page, finished), tutorialDepth);
    };
    auto showInPlaceOf = [this, show](Node* button, ShopTutorial::Page page, const Callback& finished) {
        button->setVisible(false);    // the page has its own button there
        const auto closed = [button, finished] {
            button->setVisible(true);
            finished();
        };
        show(page, withButtonSound({this, closed}));
    };
    // The step moves the tour on. pushNext goes from party to firstCompanion without leaving the
    // screen, pushChangeBuddy sets summon and leaves, and ready ends in finishTutorial. At other
    // steps, such as summon, no page of the tour opens here.
    switch (user->menuTutorialStep) {
    case MenuTour::party:
        return showInPlaceOf(gachaCorner, ShopTutorial::Page::party, {this, &ShopMenu::pushNext});
    case MenuTour::firstCompanion:
        return show(ShopTutorial::Page::firstCompanion, {this, &ShopMenu::pushChangeBuddy});
    case MenuTour::ready:
        return showInPlaceOf(startButton, ShopTutorial::Page::ready, {this, &ShopMenu::finishTutorial});
    default: break;
    }
    // A hired squad can't be dragged.
    if (!user->isShowFormationTutorial() || !myselfLayer->isVisible()) return;
    // Noted before the page opens, so that a later switch between the parties doesn't add it
    // again.
    user->setFormationTutorial(true);
    showInPlaceOf(startButton, ShopTutorial::Page::formation, {});
}

void ShopMenu::showFirstTutorial() {
    firstTutorial = add(this, Node::create(), {}, lowerLeft, tutorialDepth);
    addSpotlight(firstTutorial, 640, 1, {0, 14});
    addHand(firstTutorial, "ico_cursor_02.png", {307, 209});
    addTutorialVeil(firstTutorial);
}

void ShopMenu::pushNext() {
    User::getInstance()->menuTutorialStep = MenuTour::firstCompanion;
    addTutorial();
}

// The server only needs to know that the tour is over.
void ShopMenu::finishTutorial() {
    User* user = User::getInstance();
    user->menuTutorialStep = MenuTour::finished;
    const Ptr<UserBuddyData> owned = user->getBuddy(firstDrawnBuddy);
    // If the player doesn't have this companion, the report still goes out, with default values.
    const UserBuddyData buddy = owned ? *owned : UserBuddyData();
    const auto report = Dictionary::create({{"m", "endMenuTutorial"},
                                            {"attr", buddy.attr},
                                            {"rank", buddy.rank},
                                            {"type", buddy.type},
                                            {"level", buddy.level}});
    HttpConnector::create({this, &ShopMenu::didFinishTutorial})
        ->connect(serverAddress + "finish.qvx", report);
}

void ShopMenu::didFinishTutorial(Dictionary* reply) {
    if (!reply) return;
    User* user = User::getInstance();
    user->menuTutorialFlg = true;
    // The present count is the fallback, so a field that is absent from the reply changes nothing.
    user->supergoldgachacnt = reply->getInt("superGoldGachaTicket", user->supergoldgachacnt);
    user->messagecnt = reply->getInt("messagecnt", user->messagecnt);
    updateGachaButton();
}

// ---- Ways out

// Before the first runs, the button is above the loading overlay. A run that was asked for can't be left.
void ShopMenu::pushBack() {
    if (start != Start::idle) return;
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(MainMenu::scene());
}

void ShopMenu::pushQuest() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(QuestMenu::scene(MenuFrom::preparation));
}

void ShopMenu::pushChangeBuddy() {
    playSoundEffect(buttonSound);
    User* user = User::getInstance();
    if (user->menuTutorialStep == MenuTour::firstCompanion) user->menuTutorialStep = MenuTour::summon;
    Director::shared().replaceScene(SelectBuddyMenu::scene());
}

void ShopMenu::pushGousei() {
    playSoundEffect(buttonSound);
    Director::shared().replaceScene(GouseiMenu::scene());
}

void ShopMenu::pushChangeCharacter() {
    playSoundEffect(buttonSound);
    askForList("chara.qvx", {this, &ShopMenu::recvCharacterInfoSuccess});
}

void ShopMenu::recvCharacterInfoSuccess(Dictionary* reply) {
    if (isRefused(reply)) return;
    User::getInstance()->setShotMast(reply);
    User::getInstance()->setCharaInfo(reply);
    // The reply may come after the player has left by another button. Replacing the scene then
    // would pull them out of the new one.
    if (isRunning()) leave({this, [] { Director::shared().replaceScene(SelectCharacterMenu::scene()); }});
}

void ShopMenu::pushGacha() {
    playSoundEffect(buttonSound);
    openGacha(this);
}

// ---- The start

void ShopMenu::pushStart() {
    playJingle("KT_kirzobgm003.m4a", 0.5);
    // A tap while a request is under way, or after it was granted, sounds but sends nothing.
    if (start != Start::idle) return;
    const User& user = *User::getInstance();
    // The first check that fails shows its dialog and ends here. start is still idle, so the
    // player can tap again.
    if (!user.hasGem(0)) return ZTDialog::showDialog(ZTDialogType::OK, t00038);
    if (!user.hasCoin(0))
        return ZTDialog::showDialog(ZTDialogType::BUY_GOLD, t00037,
                                    {this, [] { openGoldStore(HeadFrom::preparation); }});
    if (user.ticketCnt < 1) return BuyShushiDialog::showDialog({this, &ShopMenu::startGameForNonSushi});
    connectStartingGame(false);
}

void ShopMenu::startGameForNonSushi() {
    playJingle("KT_kirzobgm003.m4a", 0.5);
    // Below level 2, a run without a ticket goes without the dash. The change stays in items, so
    // the request and the later start arguments agree.
    if (User::getInstance()->level < 2) items.startDash = false;
    // Checked again, since the dialog was open in between.
    if (start == Start::idle) connectStartingGame(true);
}

void ShopMenu::connectStartingGame(bool isGemSushi) {
    start = Start::waiting;
    User* user = User::getInstance();
    // Noted now because takeTotals overwrites goldTicketCnt from the reply, and the flight still
    // needs to know which kind of ticket was spent.
    user->isGoldTicketRun = user->goldTicketCnt == 0;
    user->startDay = KirzoGKBUtil::getToday();
    HttpConnector::create({this, &ShopMenu::recvGameStartSuccess}, {this, &ShopMenu::recvGameStartFailed})
        ->connect(serverAddress + "start.qvx", makeStartRequest(items, isGemSushi));
}

void ShopMenu::recvGameStartSuccess(Dictionary* reply) {
    // Back to idle before the checks, so that the player can try again after a refusal or an
    // incomplete reply.
    start = Start::idle;
    if (isRefused(reply)) return;
    if (!isCompleteStart(reply)) return ZTDialog::showDialog(ZTDialogType::OK, t00139);
    start = Start::granted;
    addChild(NodeUtil::createTouchBlockLayer(0));
    // Disabled on its own, since in the tutorial its menu has top priority for touches.
    backButton->setEnabled(false);

    const int ticketCount = User::getInstance()->ticketCnt;
    takeTotals(reply);
    startArgs = makeStartArgs(items, reply);
    EnemyAppearDataExecutive::getInstance()->createEnemyAppearDataForBonusStage(reply);

    // The hired team is the one that runs, even if the player was looking at their own.
    if (rentalLayer) showRentalBuddy();
    playStartBurst(this, startArgs.isBonusStage);
    // A reply without this field counts as paid with gems, so no ticket flies.
    if (reply->getInt("isgemsushi", 1)) return runPreStartGameAnimation();
    // With 8 tickets the flight starts from place 5, with 3 from place 3.
    const int spent = std::min(ticketCount, shownTickets);
    sushiLayer->imformGameStart(spent);
    playTicketFlight(this, SushiLayer::ticketPlace(spent), User::getInstance()->isGoldTicketRun,
                     {this, &ShopMenu::runPreStartGameAnimation});
}

void ShopMenu::takeTotals(const Dictionary* reply) {
    User* user = User::getInstance();
    readValue(reply->at("afterGem"), user->gem);
    user->coin = reply->getInt("afterCoin");
    headerLayer->countUpGem(int(user->gem));
    headerLayer->countUpGold(user->coin);
    // A value of 0 leaves the recovery time as it was.
    if (const double seconds = reply->getDouble("ticketRecoverTime"))
        user->ticketRecoverTime = float(seconds);
    // Kept aside; the user's own ticketCnt changes in startGame, when the screen is left.
    ticketCntAfterStart = reply->getInt("ticketCnt");
    user->goldTicketCnt = reply->getInt("goldTicketCnt");
    user->isTreasureCaught = false;
    user->metalBossRate = reply->getInt("metalBossRate");
    user->setRaidInfo(reply);
}

// The party marches off at the bottom, and white comes down from the top.
void ShopMenu::runPreStartGameAnimation() {
    noticeTicker->setVisible(false);
    ShopParty* party = myselfLayer;
    if (rentalLayer) party = rentalLayer;
    // The march sets the length of this part, as its callback opens the next scene.
    party->march({this, &ShopMenu::startGame});

    const float height = float(winHeight);
    auto white = Node::create();
    // The white starts just above the screen, with the soft edge at its bottom and the full white
    // over that. With height 1136 it moves down by 1376 in 2 seconds, which leaves the soft edge
    // below the screen and the full white exactly over it.
    white->setPosition(0, height);
    white->addChild(GradientLayer::create({255, 255, 255, 255}, {255, 255, 255, 0}, Size{640, whiteEdge}));
    auto body = ColorLayer::create({255, 255, 255, 255}, 640, height);
    body->setPosition(0, whiteEdge);
    white->addChild(body);
    addChild(white, whiteDepth);
    white->runAction(moveBy(2, {0, -(height + whiteEdge)}));

    for (Node* node : fadeOutNodes) fadeAtStart(node);
    if (firstTutorial) firstTutorial->setVisible(false);
    // Even with a treasure ahead, the notice comes in about half of the runs, half a second after
    // the march is set off, and never for a bonus stage.
    if (User::getInstance()->isTreasureAppear && randomInt(2) == 0 && !startArgs.isBonusStage)
        runAction(sequence(delay(0.5), call(Callback(this, [this] { playTreasureNotice(this); }))));
}

void ShopMenu::startGame() {
    User::getInstance()->ticketCnt = ticketCntAfterStart;
    // startArgs is filled in from the reply, so this must not run before recvGameStartSuccess has
    // granted the run.
    leave({this, [this] {
               Director::shared().replaceScene(
                   AtlasLoadingMenu::scene(AtlasLoadingType::toStage, startArgs, {}));
           }});
}

}
