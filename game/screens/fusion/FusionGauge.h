#pragma once

#include "game/screens/fusion/FusionReply.h"
#include "game/screens/fusion/LevelUpPanel.h"

namespace kirzo {

// A gauge that fills with the experience from a fusion. Each time it is full, LEVEL UP!! appears.
class FusionGauge : public Node {
public:
    static Ptr<FusionGauge> create(const FusionResult& result, LevelUpPanel* panel, const Callback& filled) {
        return make<FusionGauge>(result, panel, filled);
    }
    FusionGauge(const FusionResult& result, LevelUpPanel* panel, const Callback& filled);

private:
    void fill() { schedule({this, &FusionGauge::count}); }
    void count();    // each frame
    void showPercent();
    void showLevelUp();

    const FusionResult result;
    const WeakPtr<LevelUpPanel> panel;
    const Callback filled;
    int level, percent;
    Sprite *bar, *blink;
};

}
