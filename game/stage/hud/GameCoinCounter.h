#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTNumberLayer.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// The run's coins: it keeps their number and shows it.
class GameCoinCounter : public ZTSpriteCluster {
public:
    static Ptr<GameCoinCounter> create() { return make<GameCoinCounter>(); }
    bool init() override;

    void start();
    void addCoin(int coins);    // they have just arrived
    int getCoinNum() const { return coinNum; }
    void updateCount();                                                            // once a frame
    Point getCoinGaugePos() const { return parts.part("coin")->getPosition(); }    // where coins fly to

private:
    KeyframePlayer parts{*this};
    Ptr<ZTNumberLayer> number;
    int coinNum = 0;
};

}
