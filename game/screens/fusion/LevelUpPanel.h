#pragma once

#include "game/server/user/UserBuddyData.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// What a new level has changed: the attack before and after, and the level. Hidden until the first one.
class LevelUpPanel : public Node {
public:
    static Ptr<LevelUpPanel> create(const Ptr<UserBuddyData>& buddy) { return make<LevelUpPanel>(buddy); }
    explicit LevelUpPanel(const Ptr<UserBuddyData>& buddy);
    void show(int newLevel);

private:
    const Ptr<UserBuddyData> buddy;
    Ptr<ZTNumberLayer> oldAttack, newAttack, level;
};

}
