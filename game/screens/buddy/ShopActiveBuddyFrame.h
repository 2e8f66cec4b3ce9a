#pragma once

#include "game/screens/buddy/ActiveBuddyFrame.h"
#include "game/server/user/UserBuddyData.h"

namespace kirzo {

// What a tap on a place in the party does on the preparation screen.
enum class BuddyFrameUse { fuse = 0, evolve = 1, choose = 2, nothing = 3, locked = 4 };

// A place in the party on the preparation screen. Its button shows what a tap does.
class ShopActiveBuddyFrame : public ActiveBuddyFrame {
public:
    // The first place opens with the player's first companion, at any level.
    static Ptr<ShopActiveBuddyFrame> create(int slot, bool locked);
    using ActiveBuddyFrame::ActiveBuddyFrame;

    BuddyFrameUse checkSelectBuddyTag() const;
    void selectBuddy(const UserBuddyData* buddy) override;
    void framePushed() override;
    void resetPushed() override;

protected:
    void initOpened() override;
    void changeState() override;

private:
    static constexpr int uses = 3;
    Sprite* changeLogos[uses] = {};
    Ptr<UserBuddyData> userBuddy;
};

}
