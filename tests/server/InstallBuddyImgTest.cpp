// The pictures that the phone downloads from the server.
#include "game/screens/start/TitleMenu.h"
#include "game/server/InstallBuddyImgManager.h"
#include "tests/support/Screen.h"

#include <filesystem>
#include <fstream>
#include <set>

using namespace kirzo;
using testing::IsSupersetOf;
using testing::SizeIs;

namespace {

Start firstStart() { return {.width = 640, .height = 960, .english = true, .firstStart = true}; }

// Waits for the pictures.
struct Waiter : Ref {
    int steps = 0, ends = 0;

    // The callback for the end comes first, the one for each picture second. Pictures that are
    // already on the phone count as steps too.
    void begin() {
        InstallBuddyImgManager::beginInstall(Callback(this, [this] { ++ends; }),
                                             Callback(this, [this] { ++steps; }));
    }
};

// In the order in which they are fetched
std::vector<std::string> allPictures() {
    std::vector<std::string> names;
    for (int i = 0; i < InstallBuddyImgManager::getImageCnt(); ++i)
        names.push_back(InstallBuddyImgManager::getInstallBuddyImgFileNameByIndex(i));
    return names;
}

std::string onPhone(const std::string& file) { return Files::shared().getWritablePath() + file; }

int countFiles() {
    int count = 0;
    // An unfinished file such as buddy_0_2.png.new has the extension .new and so isn't counted.
    for (const auto& entry : std::filesystem::directory_iterator(Files::shared().getWritablePath()))
        count += entry.path().extension() == ".png";
    return count;
}

// Expects one step for each picture over the waiter's whole life, including steps from before this
// call, and a single end.
void finish(Game& game, const Ptr<Waiter>& waiter) {
    EXPECT_TRUE(game.stepUntil([&] { return waiter->ends > 0; }));
    EXPECT_EQ(waiter->steps, InstallBuddyImgManager::getImageCnt());
    EXPECT_EQ(waiter->ends, 1);
}

}

TEST(InstallBuddyImg, ListsThePicturesToDownloadWithoutRepeats) {
    const std::vector<std::string> names = allPictures();
    EXPECT_THAT(names,
                IsSupersetOf({"buddy/buddy_0_1.png", "buddy/buddy_0_4_01.png", "buddy/buddy_0_4.png",
                              "buddy/buddy_0_4_50.png", "buddy/buddy_f_0_1.png", "buddy/buddy_m_m_0_1.png",
                              "chara/img_chara_01_01.png", "gacha/img_gacha_05.png",
                              "result/img_result_boss01_01.png", "tutorial/img_buddy_info_0_3.png",
                              "tutorial/img_buddy_info_s_3_3.png"}));
    EXPECT_THAT(std::set(names.begin(), names.end()), SizeIs(names.size())) << "each once";
    EXPECT_TRUE(InstallBuddyImgManager::isExtraBuddyImg("buddy/buddy_0_1.png"));
    EXPECT_FALSE(InstallBuddyImgManager::isExtraBuddyImg("buddy_0_1.png"));
}

TEST(InstallBuddyImg, DownloadsEachPictureOnlyOnce) {
    Screen game(firstStart());
    auto waiter = make<Waiter>();
    waiter->begin();
    finish(game, waiter);
    // Two pictures with the same bare name in different folders would overwrite each other on the
    // phone and make this count too small.
    EXPECT_EQ(countFiles(), InstallBuddyImgManager::getImageCnt());
    for (int i = 0; i < InstallBuddyImgManager::getImageCnt(); ++i)
        EXPECT_TRUE(Files::shared().exists(InstallBuddyImgManager::getInstalledPath(i))) << allPictures()[i];

    auto next = make<Waiter>();
    next->begin();    // all are there
    // No step of the game lies in between: when nothing is missing, the callbacks run before
    // beginInstall returns.
    EXPECT_EQ(next->steps, InstallBuddyImgManager::getImageCnt());
    EXPECT_EQ(next->ends, 1);
}

// The process can end at any moment.
TEST(InstallBuddyImg, ARestartDownloadsOnlyMissingOrDamagedPictures) {
    Screen game(firstStart());
    auto waiter = make<Waiter>();
    waiter->begin();
    finish(game, waiter);
    Files::shared().remove(onPhone("buddy_0_1.png"));
    Files::shared().remove(onPhone("img_gacha_07.png"));
    // Downloads are written under the name ending in .new, so this is what remains if the process
    // ends before the file gets its final name.
    std::filesystem::rename(onPhone("buddy_0_2.png"), onPhone("buddy_0_2.png.new"));
    // One file becomes empty and the other keeps its first half, so a check that the file exists
    // would accept both.
    for (const auto& [file, share] : {std::pair{"buddy_0_3.png", 0.0}, {"buddy_0_4.png", 0.5}})    // blackout
        std::filesystem::resize_file(onPhone(file),
                                     size_t(share * std::filesystem::file_size(onPhone(file))));
    Files::shared().remove(onPhone("buddy_0_5.png"));
    // Opening a pipe to read it waits until someone writes, so a check that simply opened this
    // file would hang the game.
    mkfifo(onPhone("buddy_0_5.png").c_str(), 0600);    // a pipe, in a folder from someone else
    std::ofstream(onPhone("buddy_0_6.png"), std::ios::app) << '\n';    // complete, as some servers send it
    game.world().reset("advanced");

    auto next = make<Waiter>();
    next->begin();
    // Intact pictures are reported at once. The six others are buddy_0_1 to buddy_0_5 and
    // img_gacha_07; buddy_0_6 counts as intact despite its extra line break.
    EXPECT_EQ(next->steps, InstallBuddyImgManager::getImageCnt() - 6);
    finish(game, next);
    // The first download's requests are no longer counted after the reset, so this is the repair
    // alone.
    EXPECT_THAT(game.requests("img/gacha/img_gacha_07.png"), SizeIs(1));
}

TEST(InstallBuddyImg, ANewScreenTakesOverARunningDownload) {
    Screen game(firstStart());
    game.world().fault({.name = "img/buddy/buddy_f_0_1.png", .delay = 1});
    auto first = make<Waiter>();
    first->begin();
    game.step(0.5);
    // Pictures are fetched one after another in list order, so the number of finished ones is also
    // the index of the one being fetched.
    const int seen = first->steps;
    EXPECT_EQ(allPictures()[seen], "buddy/buddy_f_0_1.png") << "the one that is late";
    auto second = make<Waiter>();
    second->begin();
    // The second waiter gets the full number of steps, including those for pictures the first one
    // had already received. From then on the first hears nothing, not even about the late picture.
    finish(game, second);
    EXPECT_EQ(first->steps, seen);
    EXPECT_EQ(first->ends, 0);
}

TEST(InstallBuddyImg, FinishesTheDownloadAfterServerAndNetworkErrors) {
    Screen game(firstStart());
    game.world().fault({.name = "img/buddy/buddy_0_1.png", .status = 500});
    // Eight cuts are more than the six attempts of one silent request, so a single such request
    // wouldn't be enough.
    game.world().fault({.name = "img/buddy/buddy_0_2.png", .times = 8, .cut = true});
    game.world().fault({.name = "img/buddy/buddy_0_3.png", .text = "<p>Log in to our network"});
    auto waiter = make<Waiter>();
    waiter->begin();
    game.step(0.5);
    game.tap("btn_close_01.png");    // a system error
    game.step(0.1);
    EXPECT_TRUE(TitleMenu::isRunning());
    game.open();

    auto next = make<Waiter>();
    next->begin();
    finish(game, next);
    // The log-in page came with a successful answer, so the content has to be checked before it is
    // kept. A width above zero shows that a real picture was stored in the end.
    EXPECT_TRUE(Picture::decodeSize(*Files::shared().read(onPhone("buddy_0_3.png"))).width);
}

TEST(InstallBuddyImg, AsksThePlayerToFreeUpSpaceAndThenFinishes) {
    Screen game(firstStart());
    // A file can't be created where a folder has its name, so just these two pictures can't be
    // saved.
    const std::string blocked[] = {onPhone("buddy_0_1.png.new"), onPhone("buddy_0_2.png.new")};
    for (const std::string& file : blocked)
        std::filesystem::create_directory(file);    // nothing can be written
    auto waiter = make<Waiter>();
    waiter->begin();
    game.step(60);
    // The blocked pictures don't hold up the others, and they aren't reported as steps until they
    // are stored.
    EXPECT_EQ(waiter->steps, InstallBuddyImgManager::getImageCnt() - 2);
    EXPECT_TRUE(game.shows("Please free up some space."));
    for (const std::string& file : blocked) std::filesystem::remove(file);
    // Closing the message starts another attempt. The same waiter then gets its last two steps and
    // its end.
    game.tap("btn_close_01.png");
    finish(game, waiter);
}

TEST(InstallBuddyImg, AWeakPhoneGetsSmallPictures) {
    Start start = firstStart();
    start.lowSpec = true;
    Screen game(start);
    auto waiter = make<Waiter>();
    waiter->begin();
    finish(game, waiter);
    // The small picture has a name of its own, so the list of names depends on the phone as well.
    EXPECT_TRUE(Files::shared().exists(onPhone("img_chara_01_3g.png")));
    EXPECT_FALSE(Files::shared().exists(onPhone("img_chara_01.png")));
    InstallBuddyImgManager::clear();
    EXPECT_EQ(countFiles(), 0);
}
