#pragma once

#include "game/Engine.h"

namespace kirzo {

// The effects on the result screen's board while the run is counted.
void flyCoins(Node* board);         // from the run's gold to the header's
void flyStars(Node* board);         // from its experience to the gauge
void startHopping(Node* number);    // until you end its actions
Node* addShine(Node* gauge);        // until it is removed

}
