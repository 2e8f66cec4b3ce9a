#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTNumberLayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// Counts the run's coins and shows their number.
class GameCoinCounter : public ZTSpriteCluster {
public:
    static Ptr<GameCoinCounter> create() { return make<GameCoinCounter>(); }
    bool init() override;

    void start();
    void addCoin(int coins);    // when they arrive
    int getCoinNum() const { return coinNum; }
    void updateCount();                                                            // once a frame
    Point getCoinGaugePos() const { return parts.part("coin")->getPosition(); }    // where coins fly to

private:
    KeyframePlayer parts{*this};
    Ptr<ZTNumberLayer> number;
    int coinNum = 0;
};

}
