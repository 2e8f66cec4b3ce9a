#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// A cluster that fades as a whole. Its parts keep the opacity that their tracks give them, and its own is
// multiplied in when they are drawn: parts that an animation hides stay hidden while the figure blinks.
class Figure : public ZTSpriteCluster {
public:
    static Ptr<Figure> create() { return make<Figure>(); }

    void setOpacity(uint8_t opacity) override { ownOpacity = opacity; }
    uint8_t getOpacity() const override { return ownOpacity; }
    void visit() override;

    float presence = 1;    // 0 to 1, multiplied in as well; for code that shows or hides it from outside

private:
    uint8_t ownOpacity = 255;
};

}
