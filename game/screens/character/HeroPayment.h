#pragma once

#include "game/server/user/UserHeroes.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

// The pay for a hero: coins or gems fly from the counter, below which they wait, to his price, where a big one lights up
// and stays lit.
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
