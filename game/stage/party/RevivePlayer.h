#pragma once

#include "game/stage/party/Player.h"

namespace kirzo {

// The hero in a kimono, which takes the first deadly touch for him.
class RevivePlayer : public Player {
public:
    explicit RevivePlayer(const PlayerCreateData& data) : Player(data) {}
    bool init() override;
    void removeFromParentAndCleanup(bool cleanup) override;

    void takeOffKimono();    // it flies off, and he stands bare after two seconds

protected:
    bool isWearingKimono() const override { return isWorn; }
    void hitToEnemy(Object* enemy) override;

private:
    void comeback();

    Ptr<ZTSpriteCluster> kimono;
    bool isWorn = false, isUndressing = false;
};

}
