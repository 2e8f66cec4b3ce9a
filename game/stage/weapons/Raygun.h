#pragma once

#include "game/stage/Object.h"

namespace kirzo {

class Player;

// The leader's bomb: for six seconds it hits everyone who comes near him. It blinks before it ends.
class Raygun : public Object {
public:
    // Calls back once it has appeared, and when it is over.
    static Ptr<Raygun> create(Player* leader, const Callback& appeared, const Callback& ended);
    Raygun() { objectType = ObjectType::raygun; }

    void start();    // also restarts it
    void update(float dt) override;

    void setPlayer(Player* leader);    // the leader may change while it lasts
    bool isDuration() const { return during; }
    int getPower() const { return 200; }

private:
    void endApparAnimation();
    void setFlashAnimation();
    void setExitAnimation();
    void callEndFunc();

    WeakPtr<Player> player;
    Callback appearCallback, endCallback;
    float elapsed = 0;    // seconds since the start
    bool during = true, appeared = false, flashing = false;
    WeakPtr<ZTSpriteCluster> blast, ripple;
};

}
