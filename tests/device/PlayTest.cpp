// kirzo-play as a player starts it, with options.
#include "backend/World.h"
#include "device/Phone.h"
#include "device/TemporaryFolder.h"

#include <cstdio>
#include <filesystem>
#include <fstream>

namespace {

// Returns what the terminal shows.
std::string read(const std::string& command) {
    // Error messages join the ordinary output.
    FILE* program = popen((command + " 2>&1").c_str(), "r");
    std::string words;
    // c is an int so that EOF stays distinct from a byte of 255.
    for (int c; (c = std::fgetc(program)) != EOF;) words += char(c);
    pclose(program);
    return words;
}

// Plays the first second on an English desktop.
std::string play(const std::string& folder, const std::string& options) {
    const std::string program = "'" + device::programFolder() + "kirzo-play' --shots '" + folder + "'";
    // A report of leaks would get into the text that the tests compare.
    const std::string surroundings = "LC_ALL=en_US.UTF-8 ASAN_OPTIONS=detect_leaks=0 ";
    // The options go to the shell unquoted, so they may hold several words but must begin with a
    // space.
    return read(surroundings + program + " --seconds 1 --data '" + folder + "'" + options);
}

}

TEST(Play, APresetLeavesThePlayersOwnGameUnchanged) {
    const device::TemporaryFolder folder;
    // A preset's world lies in a subfolder named after the preset.
    const std::string own = folder.path + "/world.db", advanced = folder.path + "/advanced/world.db";
    const auto bytes = [](const std::string& file) {
        return std::string(std::istreambuf_iterator<char>(std::ifstream(file).rdbuf()), {});
    };
    EXPECT_THAT(play(folder.path, " --language ja"),
                testing::HasSubstr("Starting a new game in " + folder.path + "."));
    const std::string before = bytes(own);
    EXPECT_THAT(play(folder.path, " --preset advanced"), testing::HasSubstr("Starting a new game"));
    EXPECT_EQ(bytes(own), before);
    {
        // The world is a temporary and is gone at the end of this line, before kirzo-play opens
        // the same database again.
        const backend::Ledger ledger = backend::World(backend::Settings{.database = advanced}).look();
        EXPECT_EQ(ledger.player.level, 20);
        // The start with the preset named no language, and the ja of the player's own game must
        // not carry over.
        EXPECT_EQ(ledger.phone.language, 2) << "each world keeps its own language";
    }
    for (const char* options : {" --preset advanced", ""})
        EXPECT_THAT(play(folder.path, options), testing::Not(testing::HasSubstr("Starting a new game")));
}

TEST(Play, SaysWhichLinkToTheDataFolderIsBroken) {
    const device::TemporaryFolder folder;
    const std::string disk = folder.path + "/unmounted", link = folder.path + "/link";
    std::filesystem::create_symlink(disk, link);
    // The broken link must be named whether it is the data folder itself or lies above it.
    for (const char* below : {"", "/kirzo"})
        EXPECT_EQ(play(link + below, ""), link + " is a link to " + disk + ", which is missing.\n");
}

TEST(Play, RefusesAnUnusablePresetBeforeCreatingTheDataFolder) {
    const device::TemporaryFolder folder;
    // A preset's name becomes part of a path: with ../data, data/../data would be the player's own
    // folder again.
    const std::string data = folder.path + "/data";
    for (const char* options : {" --preset new", " --preset ../data"})
        EXPECT_THAT(play(data, options), testing::HasSubstr("invalid value"));
    EXPECT_FALSE(std::filesystem::exists(data));
}

// ./play itself refuses them, before it builds anything.
TEST(Play, ExplainsUnknownOptionsAndInvalidValues) {
    // The first has a known option with a bad value, the second a misspelt option, and each gets
    // its own message.
    for (const auto& [options, says] :
         {std::pair("--language de", "--language ja|en"), std::pair("--langauge ja", "unknown option")})
        EXPECT_THAT(read("'" SOURCES "/play' " + std::string(options)), testing::HasSubstr(says));
}
