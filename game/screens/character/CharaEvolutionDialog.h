#pragma once

#include "game/Engine.h"

namespace kirzo {

// Asks whether a hero should evolve, and shows him before and after.
class CharaEvolutionDialog {
public:
    static void showDialog(int kind, int price, const Callback& evolve);
};

}
