#pragma once

#include "game/screens/home/MenuFrom.h"
#include "game/server/user/UserAccount.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// The settings: volumes and how fast the hero follows the finger. Each change is saved at once.
class OptionMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene(MenuFrom from);
    explicit OptionMenu(MenuFrom from);

private:
    void addVolumes();
    void addMoveSpeed();
    void addRecord();
    void setMoveSpeed(MoveSpeedType type);
    void placeCheckMark();
    void showNotice();
    void showHelp();
    void back();

    MenuFrom from;
    Sprite* checkMark = nullptr;    // on the chosen speed
};

}
