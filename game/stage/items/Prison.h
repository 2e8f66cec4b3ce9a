#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

// A cage on the ground. Touching it frees the companion inside, who joins the party.
class Prison : public ItemBase {
public:
    static Ptr<Prison> create(int cageNumber);    // 0 to 6 or 99, for who may be inside; otherwise null
    Prison();
    void hasHit(Object* other) override;
    void catchItem() override;

private:
    int cageNumber = 0;
};

}
