#pragma once

#include "game/screens/result/FinishReply.h"
#include "game/screens/result/RunSettlement.h"
#include "game/ui/ZTRootLayer.h"

#include <deque>

namespace kirzo {

class BonusRoulettDialog;
class BooleanValue;
class RankingInfo;
class ResultBoard;

// The result screen. It shows the board while the server settles the run, then one step after another, from
// the gold of a bonus stage to the way home.
class ResultMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(const GameResultArgs& run);    // settles the run
    explicit ResultMenu(const RunSettlement& run);
    ~ResultMenu() override;
    void setInitialData();    // sends the run to the server and to the friends' ranking
    void onEnterTransitionDidFinish() override;

private:
    void endRental();
    void countReport();    // the last one settles the run

    // The steps start after three replies: the server's, once its dialogs are closed, and the two rankings.
    void onServerUpdateSuccess(Dictionary* reply);
    void checkDialogCloseEvent();
    void didFinishReportRanking(BooleanValue* isTaken);
    void didLoadRanking(RankingInfo* info);
    void didLoadWholeRanking(RankingInfo* info);
    void checkServerResponseComplete();    // counts the replies; the last one starts the steps

    void planSteps();
    void next();
    Callback endOfStep();    // starts the next step, but only once
    void showGoldTicket();
    void showRoulette();
    void bonusRoulettUseGemDisp(BonusRoulettDialog* roulette);
    void afterBonusRoulettDialog(BonusRoulettDialog* roulette);
    void startAnimation();
    void showNewRecord();
    void showRankUp();
    void showLevelUp();
    void showItemGet();
    void finishDialog();
    template <class Dialog, class... Args> void showDialog(const Args&... args);

    void closeResult();
    void doReviewCallback(Integer* answer);
    void doReviewCallback2(Dictionary* reply);
    void closeResult2();
    RunSettlement run;
    FinishReply rewards;
    int reportCount = 0, responseCount = 0, closedDialogCount = 0;
    int shownLevel;                        // the last one announced
    Ptr<Dictionary> overtakenFriendRow;    // the friend now directly behind the player, or null

    using Step = void (ResultMenu::*)();
    std::deque<Step> steps;    // still to come
    int stepNumber = 0;
    ResultBoard* board = nullptr;
};

}
