#include "game/ui/Tracks.h"

namespace kirzo::keyframes {

// Logs where reading stopped; not constexpr, so compile-time calls fail.
void trackNotUnderstood(const char* at, const char* text) {
    log(format("Invalid track: '%s' in '%s'", at, text));
}

}
