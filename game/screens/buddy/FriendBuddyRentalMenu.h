#pragma once

#include "game/screens/buddy/FormationMenu.h"
#include "game/screens/home/MenuFrom.h"

namespace kirzo {

// A friend's team, which the player can hire for the next run or send away again. The screen waits until
// User has the server's reply about the friend.
class FriendBuddyRentalMenu : public FormationMenu {
public:
    static Ptr<Scene> scene(MenuFrom from);    // the previous screen if no friend is chosen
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
