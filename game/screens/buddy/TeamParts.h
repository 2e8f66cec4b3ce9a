#pragma once

#include "game/Engine.h"
#include "game/server/user/UserBuddyData.h"

#include <vector>

namespace kirzo {

// What stands beside the members of another player's team, wherever it is shown. The nodes are for who lets them fade.
std::vector<Node*> addLevelPlate(Node* parent, int level, Point place, int z);
std::vector<Node*> addBuddyPlates(Node* parent, const UserBuddyData* buddy, Point figure, int z);

Ptr<Sprite> createFriendPhoto(const std::string& url);    // also the Master's, who is a picture of ours
void addFramedFace(Node* parent, const Ptr<Sprite>& face, Point place, int z);

}
