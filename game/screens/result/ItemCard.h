#pragma once

#include "game/ui/ZTNumberLayer.h"

namespace kirzo {

// An item received on the result screen: its picture on a tile, how many, and its name below.
void addItemCard(Node* parent, const std::string& name, const std::string& picture, int count, float x,
                 NumAlign align = NumAlign::right);

}
