#pragma once

#include "game/stage/party/Player.h"
#include "game/ui/Figure.h"

namespace kirzo {

// The hero whose kimono takes the first deadly touch for him.
class RevivePlayer : public Player {
public:
    explicit RevivePlayer(const PlayerCreateData& data) : Player(data) {}
    bool init() override;
    void removeFromParentAndCleanup(bool cleanup) override;

    void takeOffKimono();    // he runs on at once; it flies off and disappears after two seconds

protected:
    void hitToEnemy(Object* enemy) override;

private:
    void comeback();

    Ptr<Figure> kimono;    // worn while data.isKimono is set
    bool isUndressing = false;
};

}
