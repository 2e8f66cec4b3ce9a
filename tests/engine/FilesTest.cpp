/*
 * Checks on a real temporary folder that files are found through the search folders, and that a
 * save either replaces a file completely or leaves the old one as it was. Files is shared, so each
 * test sets the state it needs first.
 */
#include "engine/Files.h"

#include "device/TemporaryFolder.h"
#include "engine/Picture.h"

#include <csignal>
#include <gtest/gtest.h>
#include <sys/resource.h>

using namespace engine;

TEST(Files, AreFoundInSearchFoldersAndKeptWhenSavingFails) {
    const device::TemporaryFolder temporary;
    const std::string& folder = temporary.path;
    std::filesystem::create_directories(folder + "/first");
    std::filesystem::create_directories(folder + "/second/a.txt");
    Files& files = Files::shared();
    files.setWritablePath(folder);
    EXPECT_EQ(files.getWritablePath(), folder + "/");

    // The length is given because the text contains a zero byte, where a plain literal would end.
    const std::string data("a\0b", 3);
    ASSERT_TRUE(files.write(files.getWritablePath() + "first/a.txt", data));
    files.setSearchPaths({folder + "/second", folder + "/first"});    // in "second", a.txt is a folder
    EXPECT_EQ(files.read("a.txt"), data);
    EXPECT_EQ(files.read(folder + "/first/a.txt"), data);
    EXPECT_EQ(files.read("b.txt"), std::nullopt);
    EXPECT_FALSE(files.exists(""));

    // Writing past the limit set below raises this signal, which would end the process. Ignored,
    // it lets the write fail with an error instead.
    std::signal(SIGXFSZ, SIG_IGN);    // the disk is full
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{1, usual.rlim_max};    // byte a file
    setrlimit(RLIMIT_FSIZE, &full);
    const bool isWritten = files.write(folder + "/first/a.txt", "new");
    // The limit holds for the whole process, so it is lifted before a failing check might print
    // something.
    setrlimit(RLIMIT_FSIZE, &usual);
    EXPECT_FALSE(isWritten);
    EXPECT_EQ(files.read("a.txt"), data);

    EXPECT_FALSE(files.write(folder + "/nowhere/a.txt", data));
    EXPECT_FALSE(files.write(folder + "/second/a.txt", data));    // a folder has that name
    EXPECT_FALSE(std::filesystem::exists(folder + "/second/a.txt.new"));
    files.remove(folder + "/first/a.txt");
    EXPECT_FALSE(files.exists("a.txt"));
}

// A data folder may come from someone else.
TEST(Files, SavingOverALinkDoesntChangeTheLinkedFile) {
    const device::TemporaryFolder temporary;
    const std::string &folder = temporary.path, diary = folder + "/diary.txt";
    Files& files = Files::shared();
    ASSERT_TRUE(files.write(diary, "secret"));
    // One link has the name of the picture itself, the other the name with ".new" added. Writing
    // through either would replace the diary's text.
    for (const char* link : {"/one.png", "/two.png.new"})
        std::filesystem::create_symlink(diary, folder + link);
    for (const char* name : {"/one.png", "/two.png"}) {
        ASSERT_TRUE((Picture{1, 1, {9, 9, 9, 255}}.save(folder + name)));
        EXPECT_EQ(Picture::load(folder + name).width, 1);
    }
    EXPECT_EQ(files.read(diary), "secret");
}
