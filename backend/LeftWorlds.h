// A world that gives way to a new one stays beside it. The terminal tells the player its name, and the way back.
#pragma once

#include <string>

namespace backend {

// Gives it a second name, as long as it still has its own: a start that is killed before the new world takes its place
// leaves it there.
void keepLeftWorld(const std::string& path);

std::string quoted(const std::string& file);    // as a terminal reads it back

}
