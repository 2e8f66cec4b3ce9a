#pragma once

#include "game/screens/fusion/FusionReply.h"
#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// The place of the base with its attack and experience, and beside it what it would be after the fusion.
class AnticipationPanel : public Node {
public:
    static Ptr<AnticipationPanel> create() { return make<AnticipationPanel>(); }
    AnticipationPanel();

    void showBaseBuddyParam(const Ptr<UserBuddyData>& base);    // null: nobody is there
    void showAnticipation(const Anticipation& expected);
    void hideAnticipation();

    Sprite* baseFrame;    // whoever is dropped on it becomes the base

private:
    void addSheet();
    void addValues();

    Ptr<UserBuddyData> base;
    Ptr<Node> sheet = Node::create(), values = Node::create();    // both only with an expected result
    Ptr<Node> picture = Node::create();
    Sprite *glow, *maxLevelLogo, *levelUpLogo, *attackLogo, *compositionTypeIcon, *currentExpBar,
        *expectedExpBar;
    ZTNumberLayer *expectedLevel, *baseAttack, *expectedAttack;
};

}
