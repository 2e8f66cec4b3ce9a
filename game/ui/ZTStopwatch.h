#pragma once

#include "game/Engine.h"

namespace kirzo {

// Adds up frame times while it runs, but only in the running scene.
class ZTStopwatch : public Node {
public:
    static Ptr<ZTStopwatch> create() { return make<ZTStopwatch>(); }
    void restart() {
        seconds = 0;
        scheduleUpdate();
    }
    void stop() { unscheduleUpdate(); }
    void update(float dt) override { seconds += dt; }

    float seconds = 0;
};

}
