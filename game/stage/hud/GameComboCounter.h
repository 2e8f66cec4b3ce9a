#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// Counts the enemies beaten in a row, until one gets away: shown from ten on, on fire from a hundred on.
// Every tenth enemy earns as many points as the combo is long.
class GameComboCounter : public Figure {
public:
    static Ptr<GameComboCounter> create() { return make<GameComboCounter>(); }
    bool init() override;

    void addCombo(int enemies);
    void resetCombo();
    int getMaxCombo() const { return maxCombo; }    // of the run

    void pause() override;
    void resume() override;

private:
    void show(bool wasShown);
    void setBoost(bool on);
    void calcBonusScore();

    KeyframePlayer parts{*this};
    Ptr<ZTNumberLayer> number, whiteNumber;
    bool hasFlames = false, isBoosted = false;
    int combo = 0, maxCombo = 0;
};

}
