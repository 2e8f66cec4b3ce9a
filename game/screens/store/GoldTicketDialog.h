#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTNumberLayer;

// After a run on the golden ticket: its gold counts twice.
class GoldTicketDialog : public Layer {
public:
    // `gold` is what the run would have earned.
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
