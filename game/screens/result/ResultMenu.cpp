/*
 * Reports a finished run, waits for what the server and the rankings answer, and then leads the
 * player through the celebrations one at a time. The answers can arrive in any order, so they are
 * only counted; the last one plans a queue of steps and starts it. Each step gets a callback from
 * endOfStep(), which starts the next, and the final step shows the close button. From there the
 * way home may pass through a request for a review. A separate count of the two reports decides
 * when the run is marked as settled.
 */
#include "game/screens/result/ResultMenu.h"

#include "game/phone/BoxedValues.h"
#include "game/phone/RankingInfo.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/phone/TipsManager.h"
#include "game/screens/buddy/TutorialBuddySelectMenu.h"
#include "game/screens/home/HeaderLayer.h"
#include "game/screens/home/MainMenu.h"
#include "game/screens/result/BonusRoulettDialog.h"
#include "game/screens/result/ResultBoard.h"
#include "game/screens/result/ResultLevelUpDialog.h"
#include "game/screens/result/ResultNewRecordDialog.h"
#include "game/screens/result/ResultRankUpDialog.h"
#include "game/screens/result/ResultTreasureDialog.h"
#include "game/screens/store/GoldTicketDialog.h"
#include "game/server/HttpConnector.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/ReplyFields.h"
#include "game/server/ServerAddress.h"
#include "game/server/User.h"
#include "game/ui/SceneOf.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTDialog.h"

namespace kirzo {

namespace {

constexpr int friendPlaces = 200, bestPlaces = 6;    // how many to load from the rankings
// Two independent counts. The reports are the run and its score; the responses are the reply to
// the run, with its dialogs closed, and the two rankings.
constexpr int reports = 2, responses = 3;
constexpr int reviewFromLevel = 4;

// Gives null if no loaded row has this place, for instance when the player is last. planSteps()
// then leaves out the rank-up dialog.
Ptr<Dictionary> findRowOfGrade(int64_t grade) {
    const Array* rows = User::getInstance()->getRankingInfo()->getArray("ranking");
    for (int i = 0; i < rows->count(); ++i) {
        if (rows->getDictionary(i)->getInt("grade") == grade) return rows->getDictionary(i);
    }
    return nullptr;
}

void readRouletteResult(const Dictionary* reply) {
    const Dictionary* totals = reply->getDictionary("rouletteResult");
    if (!totals) return;
    User& user = *User::getInstance();
    user.coin = totals->getInt("resultCoin", user.coin);
    // Zero is a valid total, so -1 marks that no usable number was read and the old gems stay.
    int64_t gems = -1;
    readValue(totals->at("resultGem"), gems);
    if (gems >= 0) user.gem = gems;
}

}

Ptr<Scene> ResultMenu::scene(const GameResultArgs& run) { return sceneOf<ResultMenu>(settleRun(run)); }

ResultMenu::ResultMenu(const RunSettlement& run)
    : ZTRootLayer(true, "KT_kirzobgm008.m4a"), run(run), shownLevel(run.levelBefore) {}

// User outlives this screen, so gems whose level-up dialog was not reached must not stay held back
// on later screens.
ResultMenu::~ResultMenu() { User::getInstance()->uncelebratedGem = 0; }

void ResultMenu::onEnterTransitionDidFinish() {
    ZTRootLayer::onEnterTransitionDidFinish();
    // This also runs when a scene pushed over this one is popped. Without the check, the run would
    // be sent a second time.
    if (board) return;
    auto board = make<ResultBoard>(run, Callback(this, &ResultMenu::closeResult));
    this->board = board;
    addChild(board);
    setInitialData();
}

void ResultMenu::setInitialData() {
    auto connector = HttpConnector::create({this, &ResultMenu::onServerUpdateSuccess});
    connector->encryptAcquiredCoin = true;
    connector->connect(serverAddress + "finish.qvx", run.makeRequest());
    KirzoGKBUtil::reportRankingScore(run.finalScore, {this, &ResultMenu::didFinishReportRanking});
    endRental();
}

// At once: the run uses up the hire even if no answer arrives. It counts for the day on which the run started.
void ResultMenu::endRental() {
    User& user = *User::getInstance();
    if (!user.isRentalInUse) return;
    // A run begun before midnight and finished after it does not use up the new day's hire. The
    // buddy's number is read before finishedRentalBuddy() ends the hire.
    if (user.startDay == KirzoGKBUtil::getToday())
        user.saveRentalTimes(user.rentalBuddy ? user.rentalBuddy->memberNo : "");
    user.finishedRentalBuddy();
}

// The run and its score are reported separately.
void ResultMenu::countReport() {
    // Both callers count before they look at the answer, so a refused report counts as well.
    if (++reportCount == reports) User::getInstance()->isRunUnsettled = false;
}

// ---- The server's reply

void ResultMenu::onServerUpdateSuccess(Dictionary* reply) {
    countReport();
    if (reply->getInt("authResult"))
        return ZTDialog::showDialog(ZTDialogType::OK, t00339, {this, titleScreen.open});
    // Sending the run again could pay it twice; the next log-in brings what the player has earned.
    if (!readRecord(reply, "userData"))
        return ZTDialog::showDialog(ZTDialogType::OK, t00139, {this, titleScreen.open});

    // The gems for all levels gained. showLevelUp() takes off one level's share at a time, so that
    // the display can rise with each dialog.
    User::getInstance()->uncelebratedGem = run.calcLevelGems();
    rewards = takeFinishReply(reply, {this, &ResultMenu::checkDialogCloseEvent});
    // Without dialogs there is nothing whose closing could count this response, so it is counted
    // here. With two dialogs, the second one to close does it.
    if (rewards.dialogs == 0) checkServerResponseComplete();
}

void ResultMenu::checkDialogCloseEvent() {
    if (++closedDialogCount == rewards.dialogs) checkServerResponseComplete();
}

// ---- The rankings

void ResultMenu::didFinishReportRanking(BooleanValue* isTaken) {
    countReport();
    if (!isTaken || !isTaken->value) return;
    KirzoGKBUtil::loadRanking(1, friendPlaces, true, false, {this, &ResultMenu::didLoadRanking});
    KirzoGKBUtil::loadRanking(1, bestPlaces, false, false, {this, &ResultMenu::didLoadWholeRanking});
}

void ResultMenu::didLoadRanking(RankingInfo* info) {
    // The old place has to be read before setRankingInfo() replaces it.
    const int oldGrade = User::getInstance()->getWeekGrade(), newGrade = info->myScore->grade;
    User::getInstance()->setRankingInfo(info);
    // Lower numbers are better, and 0 means no earlier place. A player who rises from 5 to 3 has
    // just passed whoever is now on 4, so that row is looked up, in the ranking stored above.
    const bool hasRisen = oldGrade == 0 || newGrade < oldGrade;
    if (run.isNewRecord() && hasRisen) overtakenFriendRow = findRowOfGrade(int64_t(newGrade) + 1);
    checkServerResponseComplete();
}

void ResultMenu::didLoadWholeRanking(RankingInfo* info) {
    User::getInstance()->setWholeRankingInfo(info);
    checkServerResponseComplete();
}

void ResultMenu::checkServerResponseComplete() {
    // The first two responses only count. If the screen is no longer running when the third
    // arrives, no steps are planned.
    if (++responseCount < responses || !isRunning()) return;
    planSteps();
    next();
}

// ---- The steps

void ResultMenu::planSteps() {
    if (run.run.isGoldTicket) steps.push_back(&ResultMenu::showGoldTicket);
    if (run.isBonusStage) steps.push_back(&ResultMenu::showRoulette);
    steps.push_back(&ResultMenu::startAnimation);
    if (run.isNewRecord()) steps.push_back(&ResultMenu::showNewRecord);
    if (overtakenFriendRow) steps.push_back(&ResultMenu::showRankUp);
    // One dialog for each level gained, and none if the level stayed the same.
    steps.insert(steps.end(), run.levelAfter - run.levelBefore, &ResultMenu::showLevelUp);
    if (rewards.treasureArticleId > 0) steps.push_back(&ResultMenu::showItemGet);
    // The only step that does not ask for a successor, so next() never meets an empty queue. It
    // must stay last.
    steps.push_back(&ResultMenu::finishDialog);
}

// The step leaves the queue and the number goes up before the step runs, because the step's
// endOfStep() has to remember its own number.
void ResultMenu::next() {
    const Step step = steps.front();
    steps.pop_front();
    ++stepNumber;
    (this->*step)();
}

// Lets each step advance the queue only once. If step 3 calls back twice, the first call moves the
// number on to 4 and the second finds 3 outdated and does nothing. It must be called while its
// step is the current one, not after the next has begun.
Callback ResultMenu::endOfStep() {
    return {this, [this, number = stepNumber] {
                if (number == stepNumber) next();
            }};
}

// The run's gold has been doubled already.
void ResultMenu::showGoldTicket() { GoldTicketDialog::show(run.gold / 2, endOfStep()); }

void ResultMenu::showRoulette() {
    BonusRoulettDialog::show(run.gold, this, {this, &ResultMenu::afterBonusRoulettDialog},
                             {this, &ResultMenu::bonusRoulettUseGemDisp},
                             {this, [this] { board->showGems(); }});
}

void ResultMenu::bonusRoulettUseGemDisp(BonusRoulettDialog* roulette) { board->showGems(roulette->useGem); }

void ResultMenu::afterBonusRoulettDialog(BonusRoulettDialog* roulette) {
    run.gold = roulette->resultGold;
    const auto request = Dictionary::create({{"beginGold", roulette->beginGold},
                                             {"profitGold", roulette->resultGold - roulette->beginGold},
                                             {"resultGold", roulette->resultGold},
                                             {"useGem", roulette->useGem},
                                             {"itemId", roulette->itemId}});
    // The step ends with the server's reply, not with the dialog, so the counting does not start
    // before the totals have been taken over.
    const Callback then = endOfStep();
    auto connector = HttpConnector::create({this, [then](Ref* reply) {
                                                User::getInstance()->isRunUnsettled = false;
                                                readRouletteResult(dynamic_cast<Dictionary*>(reply));
                                                then();
                                            }});
    connector->canBeEmpty = true;
    connector->connect(serverAddress + "rouletteResult.qvx", request);
}

void ResultMenu::startAnimation() { board->startAnimation(endOfStep()); }

// Passes the end of the step as the last constructor argument, so a dialog used here must take its
// callback last. Closing it then starts the next step.
template <class Dialog, class... Args> void ResultMenu::showDialog(const Args&... args) {
    auto dialog = make<Dialog>(args..., endOfStep());
    addChild(dialog);
    dialog->show();
}

void ResultMenu::showNewRecord() { showDialog<ResultNewRecordDialog>(run.finalScore); }

void ResultMenu::showRankUp() {
    const Ptr<Dictionary> myRow = User::getInstance()->getRankingInfo()->getDictionary("myScore");
    showDialog<ResultRankUpDialog>(overtakenFriendRow, myRow);
}

void ResultMenu::showLevelUp() {
    User& user = *User::getInstance();
    // shownLevel starts at the level before the run and is raised first: from level 3 to 5, the
    // first call celebrates 4 and the second 5. The gems are released before showGems(), so the
    // display already includes them when the dialog opens.
    user.uncelebratedGem -= user.getUserLevelMasterForLevelUp(++shownLevel)->gems;
    board->showGems();
    showDialog<ResultLevelUpDialog>(shownLevel, run.levelAfter);
}

void ResultMenu::showItemGet() {
    showDialog<ResultTreasureDialog>(rewards.treasureArticleId, rewards.treasureCount);
}

void ResultMenu::finishDialog() { board->closeButton->setVisible(true); }

// ---- The way home

void ResultMenu::closeResult() {
    playSoundEffect(buttonSound);
    // A second tap would ask for the review or change the scene twice.
    board->closeButton->setEnabled(false);
    KirzoGKBUtil::loginGKB();
    const bool mayAsk = KirzoGKBUtil::getNow() > User::getInstance()->canReviewTime;
    // The question needs both level 4 or higher after the run and a moment later than
    // canReviewTime. Otherwise the player goes straight home.
    if (run.levelAfter >= reviewFromLevel && mayAsk)
        KirzoGKBUtil::showReviewPage({this, &ResultMenu::doReviewCallback}, rewards.reviewRewardGold);
    else closeResult2();
}

void ResultMenu::doReviewCallback(Integer* answer) {
    HttpConnector::create({this, &ResultMenu::doReviewCallback2})
        ->connect(serverAddress + "finish.qvx",
                  Dictionary::create({{"userSelect", Ptr(answer)}, {"m", "review"}}));
}

void ResultMenu::doReviewCallback2(Dictionary* reply) {
    User& user = *User::getInstance();
    // A reply without the field keeps the old time.
    user.canReviewTime = reply->getInt64("canReviewTime", user.canReviewTime);
    const int reward = reply->getInt("remunerationCoin");
    const Callback goHome(this, [this] { leave({this, &ResultMenu::closeResult2}); });
    // With no reward there is nothing to count up or announce. Otherwise leaving waits until the
    // player confirms the message.
    if (reward == 0) return goHome();
    user.coin = reply->getInt("coin", user.coin);
    board->header->countUpGold(user.coin);
    ZTDialog::showDialog(ZTDialogType::OK, format(t00272, reward), goHome);
}

void ResultMenu::closeResult2() {
    User& user = *User::getInstance();
    // A player who has not finished the menu tutorial and owns no buddy goes on to choose one;
    // everyone else reaches the main menu.
    if (!user.menuTutorialFlg && user.getBuddyCount() == 0)
        return Director::shared().replaceScene(TutorialBuddySelectMenu::scene());
    if (!user.menuTutorialFlg && user.level > 1) user.setActiveBuddy(0, 1);
    Director::shared().replaceScene(MainMenu::scene(TipsManager::getInstance()->getTips()));
}

}
