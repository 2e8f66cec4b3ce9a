#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class HeaderLayer;

enum class RankingShowState { friends = 0, world = 1 };

// The home screen, between runs. When it opens, it shows what has happened since the last time: quests, news,
// gold from friends who hired the player's team, presents, the day's stamp.
class MainMenu : public ZTRootLayer {
public:
    // `tip` is shown in a dialog, unless it is empty.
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

    // What has happened, shown one after another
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
