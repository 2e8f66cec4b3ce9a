#pragma once

#include "game/screens/fusion/FusionReply.h"
#include "game/screens/fusion/LevelUpPanel.h"

namespace kirzo {

// The experience that the fusion has brought flows in. Whenever the gauge is full, LEVEL UP!! tells of one more level.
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
