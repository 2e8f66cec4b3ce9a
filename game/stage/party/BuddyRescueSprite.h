#pragma once

#include "game/stage/party/Buddy.h"

namespace kirzo {

// The cheering picture of a companion who has just been freed. It flies to the middle of the screen, then to
// the companion, who then becomes visible.
class BuddyRescueSprite : public ZTSpriteCluster {
public:
    static Ptr<BuddyRescueSprite> create(Buddy* buddy, Point point);    // null without a picture
    void update(float dt) override;

private:
    explicit BuddyRescueSprite(Buddy* buddy) : buddy(buddy) {}
    template <class T, class... Args> friend Ptr<T> engine::make(Args&&...);

    void goCenter();
    void fall(float dt);
    void leaveStars();
    void createStarEffect(Point point, Size area);

    WeakPtr<Buddy> buddy;
    bool isFalling = false;
    float size = 1, waitTime = 0, starTime = 0;
    Point lastStar;
};

}
