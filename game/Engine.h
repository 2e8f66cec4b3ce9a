#pragma once

#include "engine/engine.h"

// The engine's names are the game's own; a class that the game defines itself goes first.
namespace kirzo {
using namespace engine;
}
