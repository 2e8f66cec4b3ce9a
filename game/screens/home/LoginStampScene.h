#pragma once

#include "game/server/user/UserLoginStamps.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// The screen that opened the sheet and that it returns to; for the quests, also the screen behind them.
enum class LoginStampFrom { home = 0, questsFromHome = 1, questsFromPreparation = 2 };

// The sheet of log-in stamps: twelve days, each with its present. A new stamp comes down on its day, then a
// dialog shows the present.
class LoginStampScene : public ZTRootLayer {
public:
    static Ptr<Scene> scene(LoginStampFrom from);
    static bool canDisp();    // while a campaign is running
    explicit LoginStampScene(LoginStampFrom from);

private:
    void addRoll();
    void addPeriod();
    void createStampSheet();
    void addDay(int day, bool isStamped);
    void addLargeDay(int day, const LoginStampPresent& present);
    void stampDay(int day);
    void showGivePresentDialog();
    void pushClose();

    LoginStampFrom from;
    Ptr<Node> sheet = Node::create();    // as tall as the shortest screen, in the middle of this one
};

}
