#include "tests/resources/Assets.h"

#include <cmath>

using namespace testing;

namespace {

const std::filesystem::path resources = RESOURCES, assets = ASSETS;

// How sharply the wave bends: a click is a bend that the music around it doesn't have.
float bend(const std::vector<float>& wave, size_t at) {
    size_t count = wave.size();
    return std::abs(wave[(at + count - 1) % count] - 2 * wave[at % count] + wave[(at + 1) % count]);
}

}

TEST(Sounds, AreThereWithTheirLengthAndLoopWithoutClick) {
    for (const auto& row : readTable(resources / "catalogue/sounds.tsv")) {
        std::vector<float> wave = decodeSound(assets / row[0]);
        ASSERT_FALSE(wave.empty()) << row[0];
        EXPECT_NEAR(double(wave.size()) / 44100, std::stod(row[2]), 0.03) << row[0];
        if (row[1] != "music") continue;
        float usual = 0;    // in the last moments, which ring out evenly
        for (size_t at = wave.size() - 100; at < wave.size() - 10; ++at)
            usual = std::max(usual, bend(wave, at));
        EXPECT_LT(std::max(bend(wave, wave.size() - 1), bend(wave, 0)), usual * 1.5f) << row[0];
    }
}
