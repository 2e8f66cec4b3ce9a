#pragma once

#include "game/Engine.h"

namespace kirzo {

// Without play tickets, the player can start with a gem or ask friends for a ticket. Closes when one arrives.
class BuyShushiDialog : public Layer {
public:
    static void showDialog(const Callback& start);    // `start` is called if the player pays and has the gem
    explicit BuyShushiDialog(const Callback& start);
    void update(float dt) override;

private:
    void pushStart();
    void pushCoax();
    void pushClose() { removeFromParent(); }
    void buyGemOk();
    void buyGemNg() { setVisible(true); }

    const Callback start;
};

}
