// What stands in for a picture that nobody has drawn yet: its exact size, the colours of its kind, its words
// or digits, and its name in small letters.
#pragma once

#include "resources/pack/Catalogue.h"

namespace pack {

std::string placeholder(const Row& row, Language language);

}
