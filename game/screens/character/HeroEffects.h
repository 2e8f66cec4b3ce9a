#pragma once

#include "game/Engine.h"

namespace kirzo {

// Effects around the hero on show, which remove themselves when they end.
void playHeroUnlock(Node* screen);                // a key opens his padlock; touches are blocked meanwhile
void playHeroEvolution(Node* layer, int kind);    // his old self leaves, the new one takes its place
Ptr<Node> createEvolutionHint();                  // an endless light on the upgrade button

}
