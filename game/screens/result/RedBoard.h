#pragma once

#include "game/Engine.h"

namespace kirzo {

// The red board behind a celebration; its upper end is the same for all, its foot hides behind what stands below.
void addRedBoard(Node* parent, float bottom);

}
