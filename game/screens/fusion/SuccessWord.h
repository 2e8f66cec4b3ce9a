#pragma once

#include "game/Engine.h"

namespace kirzo {

// Rises where a material does especially well: 2 SUCCESS!, 3 GREAT SUCCESS!, all else nothing. It goes by itself;
// who wants it gone sooner gets the word.
Ptr<Node> playSuccess(Node* parent, int z, int success);

}
