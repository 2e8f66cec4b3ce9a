#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class RankingInfo;

// The title screen, shown at every start. The game logs in and loads the player, their friends and what all
// menus share, while a bar fills.
class TitleMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    static Sprite* addPicture(Node* scene);    // the poster, which covers the screen
    static Node* addGauge(Node* screen);       // the place for a bar, above the makers' name
    static void open();                        // from anywhere, even from a pushed screen
    static bool isRunning();                   // it is on the screen now
    static bool isLoading();                   // it is on the screen and loading the player
    TitleMenu();
    void onEnterTransitionDidFinish() override;

private:
    void build();
    void checkLoginStatus();
    void sendLogin();

    // Each of these is a step that fills the bar. They can come in any order.
    void didLoadAtlas();
    void recvLoginSuccess(Dictionary* reply);
    void didLoadFriend(Array* friends);
    void didLoadRanking(RankingInfo* info);
    void didLoadNearlyRanking(RankingInfo* info);
    void didLoadWholeRanking(RankingInfo* info);
    void recvQuestSuccess(Dictionary* reply);
    void recvBuddySuccess(Dictionary* reply);
    void finishLoad();
    void finishLoad2();

    Sprite* cover = nullptr;    // hides the part still to fill; null until the screen is built
    int stepCount = 0;
    bool isLoginStarted = false;
};

}
