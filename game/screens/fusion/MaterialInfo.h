#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/ui/ZTSpriteCluster.h"

namespace kirzo {

// A filled slot: the base, which is larger, or a material. Cheese has a record too, with its own number.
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

}
