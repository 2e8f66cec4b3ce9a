/*
 * Logs a message behind its source file's bare name and line.
 */
#include "game/phone/DebugLog.h"

namespace kirzo {

void writeDebugLine(std::string_view file, int line, const std::string& message) {
    // Without a slash, npos + 1 wraps to 0 and keeps the whole name.
    log(format("[FILE:%s l:%d] %s", file.substr(file.rfind('/') + 1), line, message));
}

}
