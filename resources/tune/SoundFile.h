// Writes samples as AAC in an .m4a file.
#pragma once

#include "resources/tune/Studio.h"

#include <filesystem>

namespace tune {

// Decoding gives exactly as many samples as went in, so a loop can be played end to start without a gap: the
// file's edit list skips what the codec puts in front. A loop is stored as if it had been playing before and
// went on after, so that the two ends fit.
void writeM4a(const Samples& samples, bool loops, const std::filesystem::path& file);

}
