#pragma once

#include "game/screens/gacha/GachaDraw.h"
#include "game/screens/gacha/GachaKinds.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class GachaBackdrop;
class GachaFace;
class SelectChoice;

// The lottery screen: three tabs, draws of one or five companions, and their results.
class GachaMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();    // shows the lotteries that User has
    GachaMenu();
    void onEnterTransitionDidFinish() override;

    void resetResultAnimation();    // returns the card of a single draw, if shown, to its start pose
    void pushAddJem();

private:
    // Before a draw
    void pushGacha(bool isFive);
    void showFullBox();
    void askToDraw(bool isFive);
    void sendGachaRequest(bool isFive);

    // The draw, from the server's reply until the menu returns
    void recvGachaSuccess(Dictionary* reply);
    void onQuestDialogClosed();
    void startResultAnimation();
    void startReveal();
    void hideFace();
    void show(const Ptr<Node>& next);    // replaces what the draw shows now
    void closeGachaResult();
    void reopenDraw();

    void sendTutorialPlayGacha();
    void recvTutorialPlayGachaSuccess(Dictionary* reply);

    // Retry lottery
    void showRetryResult(bool hasSmoke);
    void askToRetry();
    void sendGachaRetryRequest(bool again);
    void recvGachaRetrySuccess(Dictionary* reply);

    // Select lottery
    void showRound(int round);
    void showSelectMenu(bool isFresh);
    void sendGachaSelectRequest();
    void recvGachaSelectSuccess(Dictionary* reply);

    // Requests and refusals
    void send(const Ptr<Dictionary>& request, const Answer<Dictionary>& success);
    void showIncomplete();
    void requestList();
    void recvGachaListSuccess(Dictionary* reply);
    void closeResult();

    GachaBackdrop* backdrop;
    GachaFace* face;
    DrawPrice payment;
    GachaDraw draw;
    WeakPtr<Node> stage;    // everything the draw shows or schedules, to be removed with it
    WeakPtr<GachaReveal> result;
    WeakPtr<SelectChoice> choice;
    bool isDecisionSent = false;
    int questDialogs = 0;
};

}
