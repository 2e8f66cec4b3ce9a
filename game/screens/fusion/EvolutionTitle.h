#pragma once

#include "game/Engine.h"

namespace kirzo {

// EVOLUTION!! It goes when it calls.
void playEvolutionTitle(Node* parent, const Callback& ended);

}
