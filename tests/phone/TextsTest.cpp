// The texts of both languages, and the code that fills them.
#include "game/phone/Texts.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/TipsManager.h"
#include "tests/support/Game.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

using namespace kirzo;

namespace {

// A file that can't be opened reads as an empty text, so the tests below check that they found
// enough to work on.
std::string read(const std::filesystem::path& path) {
    std::stringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

// "ds" for "%d of %s".
std::string placeholders(const std::string& text) {
    std::string kinds;
    for (size_t at = text.find('%'); at != std::string::npos; at = text.find('%', at + 1)) {
        // Skips flags, width, precision and the length "l" to reach the letter that names the
        // type: "%02d" and "%ld" both give "d". For "%%" this stops at the second sign, which adds
        // nothing and isn't taken for the start of another placeholder.
        at = text.find_first_not_of("-+ .0123456789l", at + 1);
        if (at == std::string::npos) break;
        if (text[at] != '%') kinds += text[at];
    }
    return kinds;
}

struct Row {
    std::string english, japanese;    // placeholders
};

// The first three cells of a line are the name, the English and the Japanese text. A missing cell
// counts as a text without placeholders.
std::map<std::string, Row> readTable() {
    std::map<std::string, Row> table;
    std::istringstream lines(read(SOURCES "/resources/texts.tsv"));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream cells(line);
        std::string name, english, japanese;
        std::getline(cells, name, '\t');
        std::getline(cells, english, '\t');
        std::getline(cells, japanese, '\t');
        table[name] = {placeholders(english), placeholders(japanese)};
    }
    return table;
}

// The texts that a file fills in, each with the number of values that it passes: format(t00011, percent).
std::vector<std::pair<std::string, size_t>> findCalls(const std::string& code) {
    constexpr std::string_view call = "format(t0";
    std::vector<std::pair<std::string, size_t>> calls;
    for (size_t at = code.find(call); at != std::string::npos; at = code.find(call, at)) {
        // Steps back over the "t0" that belongs to the search text, so that the name starts at its
        // "t".
        const size_t name = at + call.size() - 2;
        at = code.find_first_of(",)", name);
        calls.emplace_back(code.substr(name, at - name), 0);
        // Counts the commas between the call's own values. In format(t00011, max(a, b)) the comma
        // inside max is at depth 1 and is passed over, so the result is 1. The bracket that closes
        // the call takes the depth to -1 and ends the loop.
        for (int depth = 0; depth >= 0 && at < code.size(); ++at) {
            if (code[at] == '(' || code[at] == '{') ++depth;
            if (code[at] == ')' || code[at] == '}') --depth;
            if (code[at] == ',' && depth == 0) ++calls.back().second;
        }
    }
    return calls;
}

}

// A translator may leave the last values out, but a text can't ask for more than the code passes, or in
// another order. Where the languages need different orders, the code has a call for each.
TEST(Texts, PlaceholdersMatchTheCodeThatFillsThem) {
    const std::map<std::string, Row> table = readTable();
    // Without the table there would be nothing to compare with.
    ASSERT_GT(table.size(), 500);
    size_t calls = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(SOURCES "/game")) {
        if (!file.is_regular_file()) continue;
        for (const auto& [name, passed] : findCalls(read(file.path()))) {
            ++calls;
            // A name that the table lacks throws here and fails the test.
            const Row& row = table.at(name);
            // There is one letter per placeholder, so the longer text must use exactly as many
            // values as the call passes.
            EXPECT_EQ(std::max(row.english.size(), row.japanese.size()), passed)
                << name << " in " << file.path();
            // One list must begin the other: "d" goes with "ds", but "sd" doesn't, since its first
            // value would be read as the wrong type.
            EXPECT_TRUE(row.japanese.starts_with(row.english) || row.english.starts_with(row.japanese))
                << name;
        }
    }
    // If the search text no longer matched the code, the loop would check nothing and still pass.
    EXPECT_GT(calls, 0);
}

TEST(Texts, FollowThePhonesLanguage) {
    Game game({.english = true});
    EXPECT_STREQ(t00234, "Close the app?");
    EXPECT_STREQ(t00388, "");
    game.world().change([](backend::Ledger& ledger) { ledger.phone.language = 1; });
    LanguageManager::initLanguageSetting();
    EXPECT_STREQ(t00234, "ゲームを終了しますか？");
    EXPECT_EQ(LanguageManager::getLanguage(), LanguageCode::japanese);
    LanguageManager::initLanguageSetting();
    EXPECT_EQ(game.javaCalls("Localizer.initLanguageSetting").size(), 2);
}

TEST(Tips, EveryTipAppearsButRareOnesLessOften) {
    Game game({.english = true});
    constexpr int draws = 5000;
    std::map<std::string, int> seen;
    for (int seed = 0; seed < draws; ++seed) {
        // A fixed seed for each draw makes the counts the same in every run.
        fixRandom(seed);
        ++seen[TipsManager::getInstance()->getTips()];
    }
    // This comes before the lookups below, because looking up a tip that was never drawn would add
    // it to the map.
    EXPECT_EQ(seen.size(), 19);
    // 7% of 5000 draws is 350, give or take 100. The rare tip has to stay below 150.
    EXPECT_NEAR(seen["Thunder's lightning has a\nrange."], 0.07 * draws, 0.02 * draws);
    EXPECT_LT(
        seen["Why don't you play the \ngame with the music on?\nBut, remember! Never \nmake a nuisance of "
             "yourself!"],
        0.03 * draws);
}
