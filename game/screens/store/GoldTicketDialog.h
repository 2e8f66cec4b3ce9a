#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTNumberLayer;

// Shown after a run with a golden ticket, whose gold counts twice.
class GoldTicketDialog : public Layer {
public:
    // `gold` is what the run would have earned without the ticket.
    static void show(int gold, const Callback& closed);
    GoldTicketDialog(int gold, const Callback& closed);
    void update(float dt) override;

private:
    void onPushClose();

    const int ticketGold;
    int64_t shownGold = 0;
    const Callback closed;
    ZTNumberLayer* totalGoldNum;
};

}
