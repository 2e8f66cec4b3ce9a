#pragma once

#include "game/Engine.h"
#include "game/server/user/UserBuddyData.h"

#include <vector>

namespace kirzo {

// Plates and photos for another player's team. The nodes are returned so that the caller can fade them.
std::vector<Node*> addLevelPlate(Node* parent, int level, Point place, int z);
std::vector<Node*> addBuddyPlates(Node* parent, const UserBuddyData* buddy, Point figure, int z);

Ptr<Sprite> createFriendPhoto(const std::string& url);    // also for the Guru, whose photo is in the game
void addFramedFace(Node* parent, const Ptr<Sprite>& face, Point place, int z);

}
