// Stands in for a picture that hasn't been drawn yet: in its exact size and the colours of its kind, with its
// words or digits, and its name in small letters.
#pragma once

#include "resources/pack/Catalogue.h"

namespace pack {

std::string placeholder(const Row& row, Language language);

}
