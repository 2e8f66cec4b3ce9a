#pragma once

#include "game/screens/fusion/FusionReply.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// The slot for the base, with its attack and experience, and next to it a preview of the result.
class AnticipationPanel : public Node {
public:
    static Ptr<AnticipationPanel> create() { return make<AnticipationPanel>(); }
    AnticipationPanel();

    void showBaseBuddyParam(const Ptr<UserBuddyData>& base);    // null if there is none
    void showAnticipation(const Anticipation& expected);
    void hideAnticipation();

    Sprite* baseFrame;    // a companion dropped on it becomes the base

private:
    void addSheet();
    void addValues();

    Ptr<UserBuddyData> base;
    Ptr<Node> sheet = Node::create(), values = Node::create();    // only shown with an expected result
    Ptr<Node> picture = Node::create();
    Sprite *glow, *maxLevelLogo, *levelUpLogo, *attackLogo, *compositionTypeIcon, *currentExpBar,
        *expectedExpBar;
    ZTNumberLayer *expectedLevel, *baseAttack, *expectedAttack;
};

}
