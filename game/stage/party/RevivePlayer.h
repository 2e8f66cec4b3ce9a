#pragma once

#include "game/stage/party/Player.h"
#include "game/ui/Figure.h"

namespace kirzo {

// The hero in a kimono, which takes the first deadly touch for him.
class RevivePlayer : public Player {
public:
    explicit RevivePlayer(const PlayerCreateData& data) : Player(data) {}
    bool init() override;
    void removeFromParentAndCleanup(bool cleanup) override;

    void takeOffKimono();    // it flies off, and he stands bare after two seconds

protected:
    void hitToEnemy(Object* enemy) override;

private:
    void comeback();

    Ptr<Figure> kimono;    // worn as long as data.isKimono says so
    bool isUndressing = false;
};

}
