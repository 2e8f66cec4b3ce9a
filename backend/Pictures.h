// Photos of the made-up friends, drawn from their names' numbers.
#pragma once

#include <string>

namespace backend {

std::string drawPhoto(const std::string& name);    // a PNG; the same name always gives the same face

}
