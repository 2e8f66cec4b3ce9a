#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

// The choice of the first companion, out of four. The player can't skip it.
class TutorialBuddySelectMenu : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    TutorialBuddySelectMenu();

private:
    void createBuddy(int row);
    void showFirstDialog();
    void pushSelectBuddy(MenuItem* button);
    Node* openDialog();
    void closeDialog();
    void sendSelectBuddy();
    void recvSelectBuddySuccess(Dictionary* reply);

    int selectedAttr = -1;
    WeakPtr<Node> dialog;
};

}
