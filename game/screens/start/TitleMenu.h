#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class RankingInfo;

// The title screen, through which every start goes: the game logs in and loads the player, his friends and what all
// menus share, while a bar fills.
class TitleMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    static Sprite* addPicture(Node* scene);    // the poster, as large as the screen needs it
    static Node* addGauge(Node* screen);       // the place of a bar at its foot, and its makers' name below
    static void open();                        // from anywhere, also from a screen that was pushed on another
    static bool isRunning();                   // it is on the screen now
    static bool isLoading();                   // and has begun to load the player
    TitleMenu();
    void onEnterTransitionDidFinish() override;

private:
    void build();
    void checkLoginStatus();
    void sendLogin();

    // Each of these is one of the steps that fill the bar, in whatever order they come.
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

    Sprite* cover = nullptr;    // of the bar's part still to fill; null until the screen is built
    int stepCount = 0;
    bool isLoginStarted = false;
};

}
