#pragma once

#include <functional>
#include <string>

namespace engine {

void log(const std::string& line);
void setLogOutput(std::function<void(const std::string& line)> output);    // standard error unless set

}
