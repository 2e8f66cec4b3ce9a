#include "tests/support/Walk.h"

#include <gtest/gtest.h>

using namespace kirzo;

// Every preset, every shape of phone, both languages; the last two with a broken server.
class RandomPlayer : public testing::TestWithParam<unsigned> {};

TEST_P(RandomPlayer, FindsNoBugs) {
    Walk walk{.seed = GetParam(), .seconds = 60};
    EXPECT_TRUE(walk.walk()) << walk.describe() << '\n' << walk.lastSteps();
}

INSTANTIATE_TEST_SUITE_P(Seed, RandomPlayer, testing::Range(0u, 7u));
