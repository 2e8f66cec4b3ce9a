#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Why the heroes set out: the thunder ogre drops in, cages four companions and flies off with them and
// the run's treasure. Only one at a time.
class GameProloge : public ZTSpriteCluster {
public:
    static Ptr<GameProloge> create();
    static GameProloge* getInstance() { return instance; }
    static void remove();
    bool isFinished() const { return finished; }    // the hero may run in

    ~GameProloge() override;

private:
    void moveAnimation();
    void end() { finished = true; }
    void soundDanmatuama();

    static GameProloge* instance;
    KeyframePlayer parts{*this};
    bool hasChest = false, finished = false;
};

}
