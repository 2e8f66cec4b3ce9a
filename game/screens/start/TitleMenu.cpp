/*
 * Logs the player in, loads what the menus share, and shows the progress as a bar. A check every
 * second waits for the platform's log-in, then starts the server log-in and two rankings side by
 * side. The server log-in leads on to the friends and, one after another, the quests and
 * companions, while the atlases load independently. Every branch ends in finishLoad(), which
 * counts steps, and the last one opens ImgLoadMenu.
 */
#include "game/screens/start/TitleMenu.h"

#include "game/phone/BoxedValues.h"
#include "game/phone/Display.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/RankingInfo.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/screens/start/ImgLoadMenu.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/QuestManager.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/AtlasLoadManager.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/RunningScreen.h"

#include <algorithm>

namespace kirzo {

namespace {

// Atlases, log-in, quests, companions, friends, ranking and whole ranking. The number must match
// the calls of finishLoad(): with too few calls, the title would never be left. The neighbours'
// ranking isn't a step of its own, as it finishes the ranking's step.
constexpr int allSteps = 7;
constexpr float emptyBar = 26;    // times the width of the cover's picture
constexpr int friendCount = 200, rankingCount = 200, wholeRankingCount = 6;
// Place 195 still has five players behind it in the top 200, as many as the list of 11 neighbours
// shows on each side.
constexpr int lastGradeWithNeighbours = 195;    // below it, too few of the top 200 are behind the player
constexpr int nearlyRankingCount = 11;
constexpr const char* launchedKey = "localDataKeyLaunched";

User& user() { return *User::getInstance(); }

// The poster covers tall and wide displays, and everything on it grows with it.
float posterScale() {
    // The larger ratio wins, so neither direction leaves a gap. For 640 by 960 without a margin,
    // the ratios are 1.2 and 1.333, which gives a scale of 1.
    return float(0.75 * std::max(winHeight / 800, (640 + 2 * displayHorizontalMargin) / 480.0));
}

}

TitleMenu::TitleMenu() : ZTRootLayer(true, menuMusic) { coversSides = true; }

Ptr<Scene> TitleMenu::scene() {
    // The old session ends first, so each new title screen logs in afresh. The result isn't
    // awaited here; checkLoginStatus() asks for it later.
    KirzoGKBUtil::endSession();
    KirzoGKBUtil::loginGKB();
    auto scene = Scene::create();
    scene->addChild(make<TitleMenu>(), 10);
    return scene;
}

void TitleMenu::open() { Director::shared().replaceAllScenes(scene()); }

bool TitleMenu::isRunning() { return runningScreen<TitleMenu>(); }

bool TitleMenu::isLoading() {
    const TitleMenu* title = runningScreen<TitleMenu>();
    // The flag isn't reset, so this stays true from the start of the log-in until the title is no
    // longer the running screen.
    return title && title->isLoginStarted;
}

void TitleMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    // The screen can be entered again, for instance when a screen above it closes. A second build
    // would start another check and another atlas load, and its step would be counted twice.
    if (cover) return;
    build();
    runAction(forever(sequence(delay(1), call(this, &TitleMenu::checkLoginStatus))));
    AtlasLoadManager::loadAtlas({this, &TitleMenu::didLoadAtlas});
}

Sprite* TitleMenu::addPicture(Node* scene) {
    const Point middle{float(displayHorizontalMargin + 320), float(winHeight / 2)};
    Sprite* picture = addSprite(scene, "bg_title_02.png", middle, center, 5);
    picture->setScale(posterScale());
    return picture;
}

Node* TitleMenu::addGauge(Node* screen) {
    addSprite(screen, "logo_loading_c.png", {320, 28})->setScale(posterScale());
    Node* gauge = add(screen, Node::create(), {320, 70});
    gauge->setScale(posterScale());
    return gauge;
}

void TitleMenu::build() {
    // The poster goes into the scene, not into this layer, so it lies behind the gauge.
    addPicture(getParent())->runAction(fadeIn(0.5));
    Node* gauge = addGauge(this);
    Sprite* bar = addSprite(gauge, "logo_loading_03.png", {-216, 8}, upperLeft);
    // The strip is 416 wide for a gap of 400. It slides 16 to the right and jumps back at once, so
    // it covers -200 to 200 at every moment. The stripes seem to run on endlessly as long as the
    // picture repeats every 16.
    bar->setTextureRect({0, 0, 416, 16});
    if (bar->getTexture()) bar->getTexture()->repeatHorizontally();
    bar->runAction(forever(sequence(moveBy(19 / 30.0, {16, 0}), moveBy(0, {-16, 0}))));
    // Fixed at its right end, the cover shrinks to the right and uncovers the moving strip from
    // the left.
    cover = addSprite(gauge, "logo_loading_02.png", {216, 8}, upperRight);
    cover->setScaleX(emptyBar);
    addSprite(gauge, "loading_bg_01.png", {0, 0});
    addSprite(gauge, "logo_loading_01.png", {0, 0})
        ->runAction(forever(sequence(fadeTo(19 / 30.0, 63), fadeTo(20 / 30.0, 255), delay(1 / 30.0))));
}

// ---- Log-in

void TitleMenu::checkLoginStatus() {
    if (isLoginStarted || KirzoGKBUtil::getGkbStatus() != KirzoGKBUtil::loggedIn) return;
    const int64_t memberNo = KirzoGKBUtil::getMemberNo();
    if (memberNo < 0) return;    // the platform doesn't know it yet
    // Set before the requests go out, so that the next check a second later doesn't send them
    // again.
    isLoginStarted = true;
    user().memberNo = std::to_string(memberNo);
    sendLogin();
    KirzoGKBUtil::loadRanking(1, rankingCount, true, false, {this, &TitleMenu::didLoadRanking});
    KirzoGKBUtil::loadRanking(1, wholeRankingCount, false, false, {this, &TitleMenu::didLoadWholeRanking});
    KirzoGKBUtil::initNoticeMgr(user().memberNo);
}

// A log-in belongs to the day it was sent, even if the reply comes after midnight.
void TitleMenu::sendLogin() {
    user().loginDay = KirzoGKBUtil::getToday();
    const bool isJapanese = LanguageManager::getLanguage() == LanguageCode::japanese;
    auto request = HttpConnector::create({this, &TitleMenu::recvLoginSuccess});
    request->neededRecord = "userdata";
    request->connect(serverAddress + "index.qvx",
                     Dictionary::create({{"sno", user().memberNo}, {"isjp", int(isJapanese)}}));
}

void TitleMenu::recvLoginSuccess(Dictionary* reply) {
    user().setLoginData(reply);
    // The friends are requested only now, after the player's own data has been stored.
    KirzoGKBUtil::requestMupoFriends(0, friendCount, {this, &TitleMenu::didLoadFriend});
    finishLoad();
    HttpConnector::create({this, &TitleMenu::recvQuestSuccess})->connect(serverAddress + "quest.qvx");
}

void TitleMenu::recvQuestSuccess(Dictionary* reply) {
    QuestManager::setQuestCondition(reply->getArray("questInfoList"));
    finishLoad();
    HttpConnector::create({this, &TitleMenu::recvBuddySuccess})
        ->connect(serverAddress + "index.qvx", Dictionary::create({{"m", "buddy"}}));
}

void TitleMenu::recvBuddySuccess(Dictionary* reply) {
    user().setAllBuddyList(reply->getArray("buddylist"));
    user().setSubBuddy(reply);
    const bool isMenuTutorialDue = !user().menuTutorialFlg && user().getBuddyCount() > 0;
    // Applies only to players who have a companion but haven't done the menu tutorial. At level 1
    // nothing is chosen and the step is finished; at level 2 a companion is made active; from
    // level 3 the tour also starts, at the party.
    if (isMenuTutorialDue && user().level > 1) user().setActiveBuddy(0, 1);
    user().menuTutorialStep = isMenuTutorialDue && user().level > 2 ? MenuTour::party : MenuTour::finished;
    finishLoad();
}

// ---- Friends

void TitleMenu::didLoadFriend(Array* friends) {
    // A missing list is skipped but still counts as a step, or the bar would never fill.
    if (friends) user().setMupoFriendInfo(friends);
    finishLoad();
}

void TitleMenu::didLoadRanking(RankingInfo* info) {
    user().setRankingInfo(info);
    const int grade = info->myScore->grade;
    // The list is enough if the player is high up in it, or if it has fewer than 200 entries and
    // so doesn't go on. Otherwise the step stays open until the neighbours arrive: for place 300,
    // eleven places from 295 to 305.
    if (grade <= lastGradeWithNeighbours || int(info->ranking.size()) < rankingCount) return finishLoad();
    KirzoGKBUtil::loadRanking(grade - nearlyRankingCount / 2, nearlyRankingCount, true, false,
                              {this, &TitleMenu::didLoadNearlyRanking});
}

void TitleMenu::didLoadNearlyRanking(RankingInfo* info) {
    user().setNearlyRankingInfo(info);
    finishLoad();
}

void TitleMenu::didLoadWholeRanking(RankingInfo* info) {
    user().setWholeRankingInfo(info);
    finishLoad();
}

// ---- The bar

void TitleMenu::didLoadAtlas() {
    // If the atlases are ready before the log-in, neither the request nor the note of the first
    // start is made this time.
    const bool isAccountKnown = KirzoGKBUtil::getGkbStatus() == KirzoGKBUtil::loggedIn;
    if (isAccountKnown && !KirzoGKBUtil::isAccountAuthorized()) {    // link it, except at the first start
        if (ZTLocalDataManager::loadData(launchedKey)) KirzoGKBUtil::requestMappingToAccount();
        else ZTLocalDataManager::saveData(BooleanValue::create(true), launchedKey);
    }
    finishLoad();
}

void TitleMenu::finishLoad() {
    ++stepCount;
    // The scale runs from 26 down to 1 in equal parts. After three steps it is 4 * 25 / 7 + 1,
    // about 15.3.
    cover->setScaleX(float((allSteps - stepCount) * (emptyBar - 1.0) / allSteps + 1));
    // The comparison is exact, so leaving is scheduled only once. The delay lets the full bar be
    // seen.
    if (stepCount == allSteps) runAction(sequence(delay(0.5), call(this, &TitleMenu::finishLoad2)));
}

void TitleMenu::finishLoad2() {
    leave({this, [] {
               Director::shared().replaceScene(ImgLoadMenu::scene());
               NodeUtil::setFinishingPreparationForBinaryLoad();
           }});
}

}
