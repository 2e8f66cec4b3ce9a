#pragma once

#include "game/Engine.h"
#include "game/stage/party/Player.h"

namespace kirzo {

class KirzoPowerInfo;

// A party on the preparation screen: the hero in front of his companions, and their power. When the run
// starts, they all march off, and everything else fades.
class ShopParty : public Layer {
public:
    void march(const Callback& left);    // `left` is called when the hero is off the screen

protected:
    ShopParty();
    void addLeader(const PlayerCreateData& hero, Point place, int level, float levelY);
    virtual Node* takeBuddy(int slot) = 0;    // the companion to march off from this place, or null
    virtual void clear() {}                   // removes what doesn't fade with the rest

    KirzoPowerInfo* power;
    WeakPtr<Node> leader;
    std::vector<WeakPtr<Node>> fadeOutNodes;
};

void fadeAtStart(Node* node);    // while the party marches off

}
