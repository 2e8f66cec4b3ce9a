/*
 * Holds the formations as strings and unfolds them into waves, which are flat lists of places,
 * five to a row. allWaves() parses the table on its first use and keeps it for good, so the
 * generators only point into it. setFormationId() picks a formation, genarate() moves to its next
 * wave, and getOccupiedCount() looks at that wave, so it needs a genarate() before it.
 */
#include "game/stage/enemies/FormationArrayGenerator.h"

#include "game/stage/CourseShape.h"

#include <algorithm>
#include <cstdlib>
#include <string_view>

namespace kirzo {

namespace {

// One string for each wave, with its rows from the nearest to the last. A row shows the lanes, left to right:
//
//     .    nothing
//     1    a soldier, a block or an item; 2 an enemy who turns back or sits among blocks; 3 a hunter
//     3x   the next row comes three times
//     ^    at one end: the row slants, half a row later with each lane towards that end. ^^^: one and a half
//
// clang-format off
const std::initializer_list<std::string_view> formations[] = {
    /*  1 */ {"11111"},
    /*  2 */ {"111..^", "^..111"},
    /*  3 */ {"1111.^", "^.1111"},
    /*  4 */ {"11111^", "^11111"},
    /*  5 */ {"..1.. .1.1. 1...1"},
    /*  6 */ {".1.1. 1.1.1", "1.1.1 .1.1."},
    /*  7 */ {"10x .1...", "10x ...1."},
    /*  8 */ {"...11", "11..."},
    /*  9 */ {"10x ..1.."},
    /* 10 */ {"3x 11...", "3x ...11"},
    /* 11 */ {"2x .111."},
    /* 12 */ {"10x .1...", "10x ...1.", "^^^11111", "11111^^^"},
    /* 13 */ {"111..", "..111"},
    /* 14 */ {"..111", "111.."},
    /* 15 */ {"2x 1111.", "2x .1111"},
    /* 16 */ {"3x .1...", "3x ...1."},
    /* 17 */ {"2x ..1.."},
    /* 18 */ {"2x .1...", "2x ...1."},
    /* 19 */ {"11...", "...11"},
    /* 20 */ {"...11", "..11.", ".11..", "11..."},
    /* 21 */ {"5x 11111"},
    /* 22 */ {"3x 11...", "3x .11..", "3x ..11.", "3x ...11"},
    /* 23 */ {"10x ..1..", "^^^11111", "11111^^^", "10x ..1.."},
    /* 24 */ {"2x .1...", "2x .1...", "2x ...1.", "2x ...1."},
    /* 25 */ {"...11", "...11", "11...", "11..."},
    /* 26 */ {"2x 1111.", "2x 1111.", "2x .1111", "2x .1111"},
    /* 27 */ {"3x ...1.", "3x .1..."},
    /* 28 */ {"3x 11...", "3x ...11", "3x .11..", "3x ..11."},
    /* 29 */ {"10x ...1.", "10x ..1..", "10x .1...", "10x 1...."},
    /* 30 */ {"10x ..1..", "10x ...1.", "10x .1...", "10x ..1.."},
    /* 31 */ {"...22", "..22.", ".22..", "22..."},
    /* 32 */ {"...22", "22..."},
    /* 33 */ {"...22", "...22", "22...", "22..."},
    /* 34 */ {"..222", "222.."},
    /* 35 */ {"222..", "..222"},
    /* 36 */ {"222..^", "^..222"},
    /* 37 */ {"11... 1222. 11...", "...11 .2221 ...11"},
    /* 38 */ {"...11 .2221 ...11", "11... 1222. 11..."},
    /* 39 */ {"...11 .2221 ...11", "1...1 12221 1...1", "11... 1222. 11..."},
    /* 40 */ {"11...", "...11"},
    /* 41 */ {"...22", "22..."},
    /* 42 */ {"11... 2x .....", "...11 2x ....."},
    /* 43 */ {"..3.. ...3. ....3", "..3.. .3... 3...."},
    /* 44 */ {"..... ..1..", "..... ....1", "..... 1...."},
    /* 45 */ {"2x .3.3.", "2x 33...", "2x ...33"},
    /* 46 */ {"..... ..1.. .....", "..... 1...1 ....."},
    /* 47 */ {"3x 3...3", "3x ..3.."},
    /* 48 */ {"3x ...33", "3x 33..."},
    /* 49 */ {"111..", "..111"},
    /* 50 */ {"...22", "22..."},
    /* 51 */ {"2x 222..", "2x ..222"},
    /* 52 */ {"2.... .2... ..2..", "....2 ...2. ..2.."},
    /* 53 */ {"3x 22...", "3x ...22"},
};
// clang-format on
static_assert(std::size(formations) == FormationArrayGenerator::lastFormation);

using Wave = std::vector<FormationSingly>;

// Added once for each mark, so ^^^ gives 1.5.
constexpr float leanPerMark = 0.5;    // rows a lane

void addRow(Wave& wave, std::string_view row, int times) {
    // Marks before the lanes delay the left side, marks after them the right. Exactly laneCount
    // lane characters must stand between, or the count for the right goes wrong.
    const size_t first = row.find_first_not_of('^');
    const std::string_view lanes = row.substr(first, laneCount);
    const float left = float(first) * leanPerMark,
                right = float(row.size() - first - laneCount) * leanPerMark;
    for (; times > 0; --times) {
        for (int lane = 0; lane < laneCount; ++lane) {
            // Empty lanes are stored too, because a slot's index is what tells EnemyGroup its row
            // and lane.
            const int type = lanes[lane] == '.' ? 0 : lanes[lane] - '0';
            // For ^^^11111 the left lean is 1.5, so the lanes come 6, 4.5, 3, 1.5 and 0 rows late,
            // from left to right.
            wave.push_back({type, left * float(laneCount - 1 - lane) + right * float(lane)});
        }
    }
}

Wave readWave(std::string_view text) {
    Wave wave;
    int times = 1;
    while (!text.empty()) {
        // Words must be parted by a single space: a second one would give an empty word, which has
        // no back().
        const std::string_view word = text.substr(0, text.find(' '));
        // The last word has no space after it, hence the limit.
        text.remove_prefix(std::min(word.size() + 1, text.size()));
        if (word.back() == 'x') {
            // atoi() knows nothing of the word's end, but it stops at the x.
            times = std::atoi(word.data());
            continue;
        }
        addRow(wave, word, times);
        // A count holds for one row only: "11... 2x ....." gives three rows, so 15 places with two
        // of them occupied.
        times = 1;
    }
    return wave;
}

// The index is the formation's number; 0 has no waves.
const std::vector<std::vector<Wave>>& allWaves() {
    static const auto all = [] {
        // Starts with one empty entry, so that formation 1 stands at index 1.
        std::vector<std::vector<Wave>> all(1);
        for (const auto& waves : formations) {
            std::transform(waves.begin(), waves.end(), std::back_inserter(all.emplace_back()), readWave);
        }
        return all;
    }();
    return all;
}

}

// An unknown id becomes 0. The slots still show the wave generated last, until the next
// genarate().
void FormationArrayGenerator::setFormationId(int id) {
    formationId = id > 0 && id < int(allWaves().size()) ? id : 0;    // the server sends those of bonus stages
    waves = &allWaves()[formationId];
    next = 0;
}

const std::vector<FormationSingly>& FormationArrayGenerator::genarate() {
    // Formation 0 must not get here: it has no wave to point at, and the remainder below would
    // divide by zero.
    slots = &(*waves)[next];
    next = (next + 1) % waves->size();
    return *slots;
}

// EnemyGroup draws this many levels, so the count has to agree with the places that
// initNormalEnemies() fills.
int FormationArrayGenerator::getOccupiedCount() const {
    return int(
        std::ranges::count_if(*slots, [](const FormationSingly& slot) { return slot.objectType > 0; }));
}

}
