#pragma once

#include "game/screens/buddy/FormationMenu.h"
#include "game/screens/home/MenuFrom.h"

namespace kirzo {

// A friend's team, to be hired for the next run or sent away again. It shows what User has been told of the chosen
// friend, and waits for that.
class FriendBuddyRentalMenu : public FormationMenu {
public:
    static Ptr<Scene> scene(MenuFrom from);    // with no friend chosen, the screen to which it would return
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
