// tools/build as a player starts it, through ./play.
#include "device/TemporaryFolder.h"

#include <filesystem>
#include <unistd.h>

TEST(Build, LeavesSomeoneElsesCopyToItsOwner) {
    if (geteuid() != 0) GTEST_SKIP() << "Only root can give files away.";
    constexpr uid_t player = 65534, neighbour = 65533;
    const device::TemporaryFolder copy;
    std::filesystem::create_directory(copy.path + "/tools");
    std::filesystem::copy(SOURCES "/tools/build", copy.path + "/tools");
    std::filesystem::create_directory(copy.path + "/build");    // owned by root
    std::filesystem::permissions(copy.path, std::filesystem::perms(0755));
    for (const auto& [owner, advice] : {std::pair(player, "sudo chown"),
                                        std::pair(neighbour, "Copy the project to a folder of your own")}) {
        EXPECT_EQ(chown(copy.path.c_str(), owner, owner), 0);
        EXPECT_EXIT(
            {
                if (setresuid(player, player, player) != 0) _exit(2);
                execl((copy.path + "/tools/build").c_str(), "build", "play", nullptr);
            },
            testing::ExitedWithCode(1), testing::HasSubstr(advice));
    }
}
