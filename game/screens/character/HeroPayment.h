#pragma once

#include "game/server/user/UserHeroes.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

// Coins or gems that pay for a hero. They fly from behind their counter to his price, where a big one lights
// up and stays lit.
class HeroPayment : public Node {
public:
    HeroPayment();
    void play(PayType price, bool inGems);
    void rest();

private:
    void liftToCounter();

    KeyframePlayer player{*this};
};

}
