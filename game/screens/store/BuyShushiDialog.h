#pragma once

#include "game/Engine.h"

namespace kirzo {

// No play ticket is left: the run may be paid with a gem, or friends asked for a ticket. It closes when one comes.
class BuyShushiDialog : public Layer {
public:
    static void showDialog(const Callback& start);    // called when the player pays, and has the gem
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
