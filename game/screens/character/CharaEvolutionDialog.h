#pragma once

#include "game/Engine.h"

namespace kirzo {

// Asks whether a hero is to evolve, and shows him as he is and as he will be.
class CharaEvolutionDialog {
public:
    static void showDialog(int kind, int price, const Callback& evolve);
};

}
