// Photos of the made-up friends.
#pragma once

#include <string>

namespace backend {

std::string drawPhoto(const std::string& name);    // a PNG; the same name always gives the same face

}
