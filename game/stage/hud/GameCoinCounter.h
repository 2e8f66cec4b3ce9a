#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The run's coins: it keeps their number and shows it.
class GameCoinCounter : public ZTSpriteCluster {
public:
    static Ptr<GameCoinCounter> create() { return make<GameCoinCounter>(); }
    void start() { coinNum = 0; }
    void addCoin(int coins) { coinNum += coins; }
    int getCoinNum() const { return coinNum; }
    void updateCount() {}                                  // once a frame
    Point getCoinGaugePos() const { return {34, 874}; }    // where coins fly to

private:
    int coinNum = 0;
};

}
