#pragma once

#include "game/Engine.h"
#include "game/stage/party/Player.h"

namespace kirzo {

class KirzoPowerInfo;

// A party on the preparation screen: the hero in front of his companions, and their power. When the run starts, all of
// them march off, and what else is there fades.
class ShopParty : public Layer {
public:
    void march(const Callback& left);    // calls when the hero is off the screen

protected:
    ShopParty();
    void addLeader(const PlayerCreateData& hero, Point place, int level, float levelY);
    virtual Node* takeBuddy(int slot) = 0;    // who marches from there; null: nobody
    virtual void clear() {}                   // what does not fade, but goes at once

    KirzoPowerInfo* power;
    WeakPtr<Node> leader;
    std::vector<WeakPtr<Node>> fadeOutNodes;
};

void fadeAtStart(Node* node);    // while the party marches

}
