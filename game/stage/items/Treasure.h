#pragma once

#include "game/stage/items/Prison.h"

namespace kirzo {

// The run's treasure chest. When touched, it flies to its icon in a trail of sparkles.
class Treasure : public Prison {
public:
    static Ptr<Treasure> create();
    void catchItem() override;
    void arrivalGuage() override;

protected:
    void flyOff(Point target);

private:
    void makeParticle();
};

// A Last Spurt to pick up. It flies to its icon in the same way.
class LastRunItem : public Treasure {
public:
    static Ptr<LastRunItem> create();
    void catchItem() override;
    void arrivalGuage() override;
};

}
