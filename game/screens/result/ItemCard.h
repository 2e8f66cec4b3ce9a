#pragma once

#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// An item that a dialog of the result screen gives out: a picture on a tile, the number, the name below.
void addItemCard(Node* parent, const std::string& name, const std::string& picture, int count, float x,
                 NumAlign align = NumAlign::right);

}
