#pragma once

#include "game/Engine.h"

#include <vector>

namespace kirzo {

// Effects that rise from the pond when a draw has been paid for. They remove themselves.
void playDrawSmoke(Node* layer);        // one companion: light gathers, bursts, and leaves smoke
void playFiveDrawSmoke(Node* layer);    // five: a curtain of light
void playFusionSmoke(Node* layer);      // the smoke alone, all at once
void playCardSmoke(Node* layer,
                   const std::vector<Point>& places);    // small bursts where cards are drawn again

}
