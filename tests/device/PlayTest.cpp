// kirzo-play as a player starts it, by its options.
#include "backend/World.h"
#include "device/Phone.h"
#include "device/TemporaryFolder.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace {

// The first second of the game on an English desktop. Returns what the terminal says.
std::string play(const std::string& folder, const std::string& options) {
    const std::string program = "'" + device::programFolder() + "kirzo-play' --shots '" + folder + "'";
    const std::string surroundings = "LC_ALL=en_US.UTF-8 ASAN_OPTIONS=detect_leaks=0 ";
    FILE* game = popen(
        (surroundings + program + " --seconds 1 --data '" + folder + "'" + options + " 2>&1").c_str(), "r");
    std::string words;
    for (int c; (c = std::fgetc(game)) != EOF;) words += char(c);
    pclose(game);
    return words;
}

}

TEST(Play, LeadsBackFromALookAround) {
    const device::TemporaryFolder folder;
    const backend::Settings settings{.database = folder.path + "/world.db"};
    play(folder.path, " --language ja");
    backend::World(settings).set(R"({"player": {"gold": {"free": 7}}})");

    const std::string words = play(folder.path, " --preset advanced");
    const backend::Ledger ledger = backend::World(settings).look();
    EXPECT_EQ(ledger.player.level, 20);
    EXPECT_EQ(ledger.phone.language, 1) << "the phone is the same one";

    const size_t command = words.find("\nmv ");
    ASSERT_NE(command, std::string::npos) << words;
    EXPECT_EQ(std::system(words.substr(command, words.find("\n\n", command) - command).c_str()), 0);
    EXPECT_EQ(backend::World(settings).look().count(backend::Goods::gold), 7);
}

TEST(Play, OffersNoNewWorldToWhoPlaysInAServers) {
    const device::TemporaryFolder folder;
    const std::string server = " --server http://127.0.0.1:9";
    EXPECT_THAT(play(folder.path, server + " --preset full"),
                testing::HasSubstr("kirzo-backend preset=full"));

    std::filesystem::create_directory(folder.path + "/127.0.0.1-9");
    std::ofstream(folder.path + "/127.0.0.1-9/world.db") << "no world";
    const std::string words = play(folder.path, server);
    EXPECT_THAT(words, testing::HasSubstr("no world that can be read"));
    EXPECT_THAT(words, testing::Not(testing::HasSubstr("--preset")));
}
