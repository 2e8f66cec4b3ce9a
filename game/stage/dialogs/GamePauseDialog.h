#pragma once

#include "game/server/user/UserAccount.h"
#include "game/ui/SlideButton.h"

namespace kirzo {

// The pause dialog: resume, volume, and how fast the hero follows the finger.
class GamePauseDialog : public Layer {
public:
    static Ptr<GamePauseDialog> create() { return make<GamePauseDialog>(); }
    bool init() override;

private:
    void addVolume(const std::string& title, float left, SlideType type);
    void pushLarge() { settingSensce(MoveSpeedType::fast); }
    void pushMiddle() { settingSensce(MoveSpeedType::normal); }
    void pushSmall() { settingSensce(MoveSpeedType::slow); }
    void settingSensce(MoveSpeedType speed);
    void dispCheckMoveSpeed();

    WeakPtr<Sprite> check;    // on the chosen speed
};

}
