#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// A filled slot: the base, larger, or one of the materials. Cheese has a record with its number, too.
class MaterialInfo : public ZTSpriteCluster {
public:
    static Ptr<MaterialInfo> create(const Ptr<UserBuddyData>& buddy, bool isMaterial) {
        return make<MaterialInfo>(buddy, isMaterial);
    }
    MaterialInfo(const Ptr<UserBuddyData>& buddy, bool isMaterial);

    const Ptr<UserBuddyData> buddyData;
    const bool isMaterial;
    bool isCheese() const;

    bool isTouched(Point finger) const;
    void setPressed(bool pressed);
    void setDragged(bool dragged);

private:
    void addMarks();

    Sprite *frameSprite, *iconSprite;
};

Action pulse();    // draws the eye once a second, for ever

}
