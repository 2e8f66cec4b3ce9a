#pragma once

#include "game/server/user/FriendTeam.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class KirzoPowerInfo;

// A screen with another player's team: the hero, his companions, their total power and the player's photo. A
// tap on a companion shows its details.
class FormationMenu : public ZTRootLayer {
protected:
    FormationMenu();
    virtual void closeDialog() = 0;

    void showTeam(const FriendTeam& team);
    void putProfileIcon(const Ptr<Sprite>& face);

private:
    void createBasisDialogParts();
    void addWindow();
    void createFormationBuddy(int slot, const Ptr<UserBuddyData>& buddy);
    void createFromationPlayer(const UserCharaData& hero);
    void pushBuddy(const Ptr<UserBuddyData>& buddy);

    Menu* dialogMenu;
    KirzoPowerInfo* powerInfo;
};

}
