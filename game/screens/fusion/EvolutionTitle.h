#pragma once

#include "game/Engine.h"

namespace kirzo {

// The title EVOLUTION!!, which is removed when it ends.
void playEvolutionTitle(Node* parent, const Callback& ended);

}
