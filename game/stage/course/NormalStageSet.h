#pragma once

#include "game/stage/course/BGStageSet.h"

namespace kirzo {

// A run leads through six kinds of land; each boss who leaves opens the next. They are drawn before the run, where the
// preparation screen already shows the first.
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
    const bool isTreasureAppear;    // it can be told from the trees
    int nextSlot = 0;
};

}
