#pragma once

#include "game/Engine.h"

namespace kirzo {

// A word that rises when a material does especially well: 2 is SUCCESS!, 3 GREAT SUCCESS!, others have none.
// It removes itself; it is returned so that the caller can do that sooner.
Ptr<Node> playSuccess(Node* parent, int z, int success);

}
