#pragma once

namespace kirzo {

class ZTRootLayer;

// Asks the server for the current lotteries and opens their screen, unless the player has left this one.
void openGacha(ZTRootLayer* screen);

}
