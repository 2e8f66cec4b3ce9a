#pragma once

#include "game/stage/party/Player.h"

namespace kirzo {

// The mascot: throws whatever comes to hand, and scatters what it carried when it falls.
class MokkaPlayer : public Player {
public:
    explicit MokkaPlayer(const PlayerCreateData& data) : Player(data) {}

protected:
    bool createShot() override;
    float getShotScale() const override;
    void hitToEnemy(Object* enemy) override;

private:
    void createBonusItem();
};

}
