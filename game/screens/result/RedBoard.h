#pragma once

#include "game/Engine.h"

namespace kirzo {

// The red board behind a celebration. Its top is always the same; its bottom hides behind the panel below.
void addRedBoard(Node* parent, float bottom);

}
