#pragma once

#include "engine/OffscreenSurface.h"

#include <deque>
#include <memory>
#include <vector>

namespace kirzo {

// Watches the game and measures how much it flashes. More than three flashes a second can cause a seizure.
//
// A spot turns when it gets lighter or darker by a tenth of white's luminance. A glance, which is what the
// eye sees at once, turns when a quarter of its spots do so within 0.1 s. Two turns are a flash.
class Sight {
public:
    static constexpr int width = 320, height = 480;    // pixels of the game's screen
    static constexpr int rate = 30;                    // looks a second

    Sight();
    void look();

    struct Flashing {
        double aSecond = 0;
        double when = 0;     // seconds since the first look
        int x = 0, y = 0;    // the middle of the glance, on the design screen
    };
    const Flashing& worst() const { return worstSecond; }

private:
    struct Spot {
        float extreme = 0;    // the highest or lowest luminance since the last turn
        int way = 1, turned = -rate;
        void see(float light, int now);
    };
    struct Glance {
        int left, top;    // in spots
        int way = 0;
        std::deque<int> turns = {};    // of the last second
    };
    int wayOf(const Glance& glance) const;

    std::unique_ptr<engine::OffscreenSurface> surface;
    std::vector<Spot> spots;
    std::vector<Glance> glances;
    int now = 0;    // counted in looks
    Flashing worstSecond;
};

}
