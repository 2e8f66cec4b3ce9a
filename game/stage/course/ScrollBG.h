#pragma once

#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// A strip of pictures, one above the other, that runs down the screen without end.
class ScrollBG : public ZTSpriteCluster {
public:
    using Pictures = std::vector<std::string>;    // " " is a screen without picture

    static Ptr<ScrollBG> create() { return make<ScrollBG>(); }
    static Ptr<ScrollBG> create(const Pictures& pictures, float speed);    // points a second
    void update(float dt) override;                                        // by its owner
    // Other pictures from now on: at once, or above the old ones, which run off.
    void changeStageSet(const Pictures& pictures, bool atOnce);
    void skipPicture();    // the next one comes down in its place

    float scrollSpeed = 0;

private:
    void addPicture(const std::string& picture);
    float highest() const;
};

}
