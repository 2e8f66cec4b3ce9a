#pragma once

#include "game/stage/items/ItemBase.h"

namespace kirzo {

// A cage on the ground. Whoever touches it frees the companion inside, who joins the party.
class Prison : public ItemBase {
public:
    static Ptr<Prison> create(int cageNumber);    // 0 to 6 or 99: who may be inside; null for others
    Prison();

    void update(float dt) override;
    void hasHit(Object* other) override;
    bool pass(float dt) override;
    void catchItem() override;

protected:
    ZTSpriteCluster* body = nullptr;    // holds the pictures

private:
    void buildCage();

    int cageNumber = 0;
    bool isWaiting = false;    // until it has come into sight
};

}
