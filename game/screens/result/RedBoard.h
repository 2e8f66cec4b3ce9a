#pragma once

#include "game/Engine.h"

namespace kirzo {

// The red board with golden edges behind a celebration; its upper end is the same for all.
void addRedBoard(Node* parent, float bottom);

}
