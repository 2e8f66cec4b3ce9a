#pragma once

#include "game/screens/buddy/FormationMenu.h"
#include "game/screens/home/MenuFrom.h"

namespace kirzo {

// A friend's team, which the player can hire for the next run or send away again. It waits for the server's
// reply about the friend, which User receives.
class FriendBuddyRentalMenu : public FormationMenu {
public:
    static Ptr<Scene> scene(MenuFrom from);    // if no friend is chosen, the screen behind this one
    explicit FriendBuddyRentalMenu(MenuFrom from);
    void onEnterTransitionDidFinish() override;
    void update(float dt) override;

protected:
    void closeDialog() override;

private:
    void createAfterConnect();
    void createRentalBtn();
    void createPriceInfo();
    void followServersHistory();
    void pushRental();
    void pushCansel();

    const MenuFrom from;
    Ptr<Node> loadingAnime = Node::create();
};

}
