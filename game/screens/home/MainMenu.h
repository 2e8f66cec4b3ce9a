#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class HeaderLayer;

enum class RankingShowState { friends = 0, world = 1 };

// The home screen, between all runs. When it opens it tells what has happened since the player was last here: quests,
// news, what his lent team has earned, presents, the day's stamp.
class MainMenu : public ZTRootLayer {
public:
    // With a tip, a dialog shows it.
    static Ptr<Scene> scene(const std::string& tip = {}, RankingShowState tab = RankingShowState::friends);
    MainMenu(const std::string& tip, RankingShowState tab);
    void onEnterTransitionDidFinish() override;
    void onResume() override;

private:
    void addRankingFrame();
    void addButtons();
    void addGachaButton();
    bool isGachaOpen() const;
    void showMoney();

    // What has happened, one after the other
    void showNotice(const Callback& onClose);
    void showTip();
    void checkAfterCloseEvery();
    void openWorldWarTutorial();
    void closeTutorial();
    void openEventDialog();
    void displayRentalRemunerationDialog(int count, int gold);
    void dialogClosed();
    void openLoginStamps();
    void beginDay();

    void pushStart();
    void openOption();
    void pushInvite();
    void pushWhatIsWorldWar();
    void pushAnnounce();
    void recvGetNoticeSuccess(Dictionary* reply);
    void pushGacha();

    std::string tip;
    RankingShowState tab;
    HeaderLayer* header = nullptr;
    Node* startMenu = nullptr;
    WeakPtr<Node> tutorial;
    int openDialogs = 0;
    bool areEventsTold = false;
};

}
