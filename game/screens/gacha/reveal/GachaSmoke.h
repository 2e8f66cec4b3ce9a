#pragma once

#include "game/Engine.h"

#include <vector>

namespace kirzo {

// What rises from the pond when a draw is paid. It goes by itself.
void playDrawSmoke(Node* layer);        // one companion: light gathers, bursts, and leaves smoke
void playFiveDrawSmoke(Node* layer);    // five: a curtain of light
void playFusionSmoke(Node* layer);      // the smoke alone, all at once
void playCardSmoke(Node* layer,
                   const std::vector<Point>& places);    // small bursts where cards are drawn anew

}
