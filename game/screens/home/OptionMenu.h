#pragma once

#include "game/server/user/UserAccount.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// The settings: volumes and how fast the hero follows the finger. Each change is kept at once.
class OptionMenu : public ZTRootLayer {
public:
    enum class From { home, preparation };    // where it returns to
    static Ptr<Scene> scene(From from);
    explicit OptionMenu(From from);

private:
    void addVolumes();
    void addMoveSpeed();
    void addRecord();
    void setMoveSpeed(MoveSpeedType type);
    void placeCheckMark();
    void showNotice();
    void showHelp();
    void back();

    From from;
    Sprite* checkMark = nullptr;    // on the chosen speed
};

}
