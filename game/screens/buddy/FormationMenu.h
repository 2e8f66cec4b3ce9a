#pragma once

#include "game/server/user/FriendTeam.h"
#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class KirzoPowerInfo;

// Another player's team on a screen of its own: the hero, the companions around him, what they are worth together, and
// the player's face. A tap on a companion tells more of it.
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
