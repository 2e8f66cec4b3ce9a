#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// An endless strip of pictures, one above the other, that runs down the screen.
class ScrollBG : public ZTSpriteCluster {
public:
    using Pictures = std::vector<std::string>;    // " " is an empty screen

    static Ptr<ScrollBG> create() { return make<ScrollBG>(); }
    static Ptr<ScrollBG> create(const Pictures& pictures, float speed);    // points a second
    void update(float dt) override;                                        // called by its owner
    // Switches to other pictures: at once, or above the old ones, which run off the screen.
    void changeStageSet(const Pictures& pictures, bool atOnce);
    void skipPicture();    // the next one takes its place

    float scrollSpeed = 0;

private:
    void addPicture(const std::string& picture);
    float highest() const;
};

}
