#pragma once

#include "game/Engine.h"

namespace kirzo {

// What happens around the hero shown. Each effect goes by itself.
void playHeroUnlock(Node* screen);    // a key opens the padlock over him; nobody touches anything meanwhile
void playHeroEvolution(Node* screen, int kind);    // his old self leaves, the new one takes its place
Ptr<Node> createEvolutionHint();                   // light on the upgrade button, for ever

}
