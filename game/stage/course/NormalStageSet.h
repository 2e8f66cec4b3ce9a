#pragma once

#include "game/stage/course/BGStageSet.h"

namespace kirzo {

// A run leads through six kinds of landscape; the next one begins after each boss. They are chosen before the
// run, because the screen before it already shows the first.
class NormalStageSet : public BGStageSet {
public:
    static void lotteryBGType();

    static Ptr<NormalStageSet> create(bool isTreasureAppear) {
        return make<NormalStageSet>(isTreasureAppear);
    }
    explicit NormalStageSet(bool isTreasureAppear) : isTreasureAppear(isTreasureAppear) { changeBG(); }
    void changeBG() override;
    void loadingBGTexture() override;

private:
    const bool isTreasureAppear;    // the trees give it away
    int nextSlot = 0;
};

}
