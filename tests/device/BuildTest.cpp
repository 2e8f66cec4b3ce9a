// tools/build as a player starts it, through ./play.
#include "device/TemporaryFolder.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <unistd.h>

TEST(Build, SaysWhatToDoWhenSomeoneElseOwnsTheFolder) {
    if (geteuid() != 0) GTEST_SKIP() << "Only root can give files away.";
    // chown and setresuid take bare numbers, so no accounts with these numbers have to exist.
    constexpr uid_t player = 65534, neighbour = 65533;
    const device::TemporaryFolder copy;
    std::filesystem::create_directory(copy.path + "/tools");
    std::filesystem::copy(SOURCES "/tools/build", copy.path + "/tools");
    std::filesystem::create_directory(copy.path + "/build");    // owned by root
    // The neighbour's folder must still let the player in to start the script, though not to
    // write.
    std::filesystem::permissions(copy.path, std::filesystem::perms(0755));
    for (const auto& [owner, advice] : {std::pair(player, "sudo chown"),
                                        std::pair(neighbour, "Copy the project to a folder of your own")}) {
        // This changes the owner of the folder itself but not of its content, so "build" stays
        // root's in both rounds.
        EXPECT_EQ(chown(copy.path.c_str(), owner, owner), 0);
        // The block runs in a child process, so the parent stays root for the next round. Exit
        // code 2 keeps a failed change of user apart from the expected 1, and the advice is looked
        // for in the error output.
        EXPECT_EXIT(
            {
                if (setresuid(player, player, player) != 0) _exit(2);
                execl((copy.path + "/tools/build").c_str(), "build", "play", nullptr);
            },
            testing::ExitedWithCode(1), testing::HasSubstr(advice));
    }
}

TEST(Build, RepeatsTheFontDownloadOnlyIfItWasIncomplete) {
    const device::TemporaryFolder copy;
    std::filesystem::create_directory(copy.path + "/tools");
    std::filesystem::copy(SOURCES "/tools/build", copy.path + "/tools");
    // Opening the stream is enough to create an empty file.
    const std::ofstream noPackages(copy.path + "/tools/packages");
    // Exported bash functions take the place of the real programs, so nothing is downloaded.
    // "online" is itself run as a command: with "false", apt-get stops after the first font and
    // fails.
    const auto build = [&](const std::string& online) {
        // Without a connection, the first font still arrives.
        const std::string programs = R"(
            apt-get() { touch fonts-reggae_1.deb && $online && touch fonts-{mplus,aoyagi-kouzan-t}_1.deb; }
            dpkg-deb() { mkdir "$3"; }
            cmake() { :; }
            export -f apt-get dpkg-deb cmake
        )";
        // The whole text stands between single quotes for bash -c, so it must not contain one
        // itself.
        const std::string command =
            "export online=" + online + programs + '"' + copy.path + "/tools/build\" play";
        return std::system(("bash -c '" + command + "'").c_str()) == 0;
    };
    EXPECT_FALSE(build("false"));
    // A folder left behind here would make the next call take the fonts for complete.
    EXPECT_FALSE(std::filesystem::exists(copy.path + "/build/fonts"));
    EXPECT_TRUE(build("true"));
    EXPECT_TRUE(std::filesystem::exists(copy.path + "/build/fonts/fonts-mplus"));
    // With the fonts in place, the build succeeds without a connection.
    EXPECT_TRUE(build("false"));
}
