#include "game/ui/Tracks.h"

namespace kirzo::keyframes {

void trackNotUnderstood(const char* at, const char* text) {
    log(format("Track not understood at '%s' of '%s'", at, text));
}

}
