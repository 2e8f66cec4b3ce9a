// Writes samples as AAC in an .m4a file.
#pragma once

#include "resources/tune/Studio.h"

#include <filesystem>

namespace tune {

// Decoding gives exactly as many samples as went in, so a loop plays without a gap: the file's edit list
// skips what the codec adds in front. A loop is encoded as if it had been playing before and went on
// afterwards, so that its ends match.
void writeM4a(const Samples& samples, bool loops, const std::filesystem::path& file);

}
