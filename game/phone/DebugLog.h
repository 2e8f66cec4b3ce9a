#pragma once

#include "game/Engine.h"

#include <string_view>

namespace kirzo {

// Logs a line for debugging: ZTPrintLog(__FILE__, __LINE__, "%d hits", hits).
void writeDebugLine(std::string_view file, int line, const std::string& message);
template <class... A>
void ZTPrintLog(std::string_view file, int line, std::string_view pattern, const A&... arguments) {
    writeDebugLine(file, line, format(pattern, arguments...));
}

}
