// Stands in for a picture that hasn't been drawn yet: a box with its name for each column.
#pragma once

#include "resources/pack/Catalogue.h"

namespace pack {

std::string placeholder(const Row& row);

}
