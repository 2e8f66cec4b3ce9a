#pragma once

namespace kirzo {

class GachaFace;

// Gold or gems fly from their counter to the price of a draw, which flashes up. What is left of it goes with
// the face.
void playGachaPayment(GachaFace* face, bool isInGems, bool isFive);

}
