#pragma once

#include "game/server/user/UserLoginStamps.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// Where the sheet was opened, and returns to. The quests know where they return to themselves.
enum class LoginStampFrom { home = 0, questsFromHome = 1, questsFromPreparation = 2 };

// The sheet of log-in stamps: a place for each of twelve days with its present. A new stamp comes down on it, and then
// the present is shown.
class LoginStampScene : public ZTRootLayer {
public:
    static Ptr<Scene> scene(LoginStampFrom from);
    static bool canDisp();    // a campaign is running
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
    Ptr<Node> sheet = Node::create();    // as high as the shortest screen, in the middle of this one
};

}
