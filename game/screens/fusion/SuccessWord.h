#pragma once

#include "game/Engine.h"

namespace kirzo {

// A word that rises when a material does especially well: 2 is SUCCESS!, 3 GREAT SUCCESS!, others have none.
// It removes itself, and is returned so that the caller can remove it sooner.
Ptr<Node> playSuccess(Node* parent, int z, int success);

}
