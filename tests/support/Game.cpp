/*
 * Runs the whole game inside a test, on a simulated phone with its own world, and plays it as a
 * finger would. The constructor prepares the world and starts the app; after that the game moves
 * on frame by frame through frame or hang, on which the waiting, tapping and dragging methods are
 * built. Nodes are looked up in the running scene by pointer, picture, text or tag. The destructor
 * reports broken request rules and keeps a picture if the test has failed.
 */
#include "tests/support/Game.h"

#include "device/Jvm.h"
#include "device/Surface.h"
#include "engine/OffscreenSurface.h"
#include "engine/Sound.h"
#include "game/server/InstallBuddyImgManager.h"
#include "game/server/User.h"
#include "game/ui/ZTNumberLayer.h"
#include "tests/support/FilmStrip.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>

namespace kirzo {

namespace {

constexpr double frameTime = 1 / 60.0;
constexpr long randomSeed = 1;

Director& director() { return Director::shared(); }

// Allows half a pixel beyond each edge, since converting points to pixels may round: on a display
// 640 wide, x from -0.5 to about 640.5 counts.
bool isOnDisplay(Point point) {
    const Size display = director().getFrameSize();
    constexpr float rounding = 0.5;
    return Rect{-rounding, -rounding, display.width + 1, display.height + 1}.contains(
        director().toPixel(point));
}

std::string pictureOf(const Node* node) {
    auto* sprite = dynamic_cast<const Sprite*>(node);
    return sprite && sprite->getFrame() ? sprite->getFrame()->name : "";
}

std::string textOf(const Node* node) {
    if (auto* number = dynamic_cast<const ZTNumberLayer*>(node)) return std::to_string(number->getNum());
    auto* label = dynamic_cast<const Label*>(node);
    return label ? label->getString() : "";
}

bool isSeen(Node* node) {
    Tint* tint = node->tint();
    return node->isVisibleWithAncestors() && (!tint || tint->getOpacity() > 0);
}

void describeTree(Node* node, int depth, std::string& text) {
    const Point place = node->convertToWorldSpace({0, 0});
    text += std::string(2 * depth, ' ') + className(node) + format(" (%.0f, %.0f)", place.x, place.y);
    if (node->getTag() != invalidTag) text += format(" tag %d", node->getTag());
    for (const std::string& name : {pictureOf(node), textOf(node)})
        if (!name.empty()) text += " \"" + name + "\"";
    if (!node->isVisible()) text += " hidden";
    text += '\n';
    for (const Ptr<Node>& child : node->getChildren()) describeTree(child, depth + 1, text);
}

std::string describeBuddy(int attr, int rank, int level, int type) {
    return format("%d-%d of level %d, type %d", attr, rank, level, type);
}

backend::Settings settingsFor(const Start& start) {
    backend::Settings settings;
    if (!start.folder.empty()) settings.database = start.folder + "/world.db";
    settings.preset = start.preset;
    settings.pictures = device::assetsFolder() + "download";
    settings.standingAt = backend::testTime;
    settings.zone = backend::testZone;
    return settings;
}

}

// A node beats a name, and a name beats a tag. The name is compared with both picture and text, so
// one string can find either.
bool Wanted::matches(Node* candidate) const {
    if (node) return candidate == node;
    if (name.empty()) return candidate->getTag() == tag;
    return pictureOf(candidate) == name || textOf(candidate) == name;
}

std::string Wanted::describe() const {
    return node ? "the node" : name.empty() ? "tag " + std::to_string(tag) : "\"" + name + "\"";
}

// The order matters: language and lowSpec enter the world and the random numbers are fixed before
// startApp, so the app starts with them. Without a given folder, ownFolder is filled while phone
// is being initialized, so the class must declare ownFolder before phone.
Game::Game(const Start& start)
    : phone(settingsFor(start), start.folder.empty() ? ownFolder.emplace().path : start.folder,
            std::make_unique<device::Surface>(start.width, start.height)) {
    phone.world.change([&](backend::Ledger& ledger) {
        ledger.phone.language = start.english ? 2 : 1;
        ledger.phone.lowSpec = start.lowSpec;
    });
    fixRandom(randomSeed);
    phone.startApp();
    if (!start.firstStart) bringPictures();
}

Game::~Game() {
    // Violations come first, because each one is a failure that makes the next line save a
    // picture.
    for (const std::string& violation : phone.world.requests.violations()) ADD_FAILURE() << violation;
    if (testing::Test::HasFailure()) saveFailure();
}

void Game::saveFailure() const {
    const auto* test = testing::UnitTest::GetInstance()->current_test_info();
    if (!test) return;    // run by a tool, not by a test
    const std::string pictures = device::programFolder() + "failed/";
    std::filesystem::create_directories(pictures);
    const std::string file = pictures + test->test_suite_name() + "." + test->name() + ".png";
    if (savePicture(file)) std::printf("The last frame: %s\n", file.c_str());
}

// Links the served pictures to the paths of installed ones, so the game finds them without a
// download. The folder comes from the name and the file from the installed path: name "a/b.png"
// and path "/x/c.png" lead to download/a/c.png.
void Game::bringPictures() const {
    const std::string served = device::assetsFolder() + "download/";
    for (int i = 0; i < InstallBuddyImgManager::getImageCnt(); ++i) {
        const std::string name = InstallBuddyImgManager::getInstallBuddyImgFileNameByIndex(i);
        const std::string here = InstallBuddyImgManager::getInstalledPath(i);
        const std::string there = served + name.substr(0, name.find('/')) + here.substr(here.rfind('/'));
        // A link that an earlier game left in the same folder will do; any other error is thrown.
        if (symlink(there.c_str(), here.c_str()) != 0 && errno != EEXIST)
            throw std::system_error(errno, std::generic_category(), here);
    }
}

void Game::frame() { phone.drawFrame(phone.surface->waitForFrame()); }

void Game::step(double seconds) {
    // Rounds to whole frames but plays at least one: 0.35 s are 21 frames, and 0 s are one.
    for (int frames = std::max(1, int(std::lround(seconds / frameTime))); frames > 0; --frames) frame();
}

// Asks done before each frame and once more at the end, so a condition met by the last frame still
// counts. done may be called again after it has returned true, so it has to bear repetition.
bool Game::stepUntil(const std::function<bool()>& done, double atMost) {
    for (double left = atMost; left > 0 && !done(); left -= frameTime) frame();
    return done();
}

bool Game::hurryUntil(const std::function<bool()>& done, double atMost) {
    for (double left = atMost; left > 0 && !done(); left -= longestFrame) hang(longestFrame);
    return done();
}

// Draws a single frame of the full length, where step would play many short ones. The clock goes
// first, so the frame already sees the new time.
void Game::hang(double seconds) {
    phone.world.clock().advance(seconds);
    phone.drawFrame(seconds);
}

void Game::show(const Ptr<Scene>& scene) {
    director().replaceAllScenes(scene);
    frame();
}

void Game::tap(const Wanted& wanted) {
    Node* node = find(wanted);
    // find falls back to a hidden node, so being found isn't enough.
    if (!node || !isSeen(node)) {
        ADD_FAILURE() << "Nothing to tap: " << wanted.describe() << " is not on the screen\n"
                      << describeScreen();
        return;
    }
    const Size size = node->getContentSize();
    tap(node->convertToWorldSpace({size.width / 2, size.height / 2}));
}

void Game::tap(Point point) {
    if (!isOnDisplay(point)) {
        ADD_FAILURE() << format("(%.0f, %.0f) is off the display", point.x, point.y);
        return;
    }
    // The frame in between lets the game run once with the finger down before it is lifted.
    fingerDown(point);
    frame();
    fingerUp(point);
    frame();
}

void Game::drag(Point from, Point to, double seconds) {
    const int frames = std::max(1, int(std::lround(seconds / frameTime)));
    fingerDown(from);
    // The finger moves by equal parts: 0.1 s give 6 frames and steps of a sixth of the way, the
    // last one at the end point. The frame after the loop runs with the finger there before it
    // lifts.
    for (int i = 1; i <= frames; ++i) {
        frame();
        fingerTo(from + (to - from) * (float(i) / frames));
    }
    frame();
    fingerUp(to);
    frame();
}

void Game::fingerDown(Point point, int finger) { director().touchBegan(finger, director().toPixel(point)); }
void Game::fingerTo(Point point, int finger) { director().touchMoved(finger, director().toPixel(point)); }
void Game::fingerUp(Point point, int finger) { director().touchEnded(finger, director().toPixel(point)); }

void Game::pressBack() {
    director().backKey();
    frame();
}

void Game::leaveApp() { director().enterBackground(); }

void Game::returnToApp() {
    director().enterForeground();
    frame();
}

void Game::loseSurface() {
    const Size size = director().getFrameSize();
    device::callJava("GameRenderer", "nativeInit", int(size.width), int(size.height));
}

// Searches from the back of the list, so the last of several matches wins. A hidden match is
// returned only if none is seen, and null means no match at all.
Node* Game::find(const Wanted& wanted) const {
    std::vector<Node*> nodes = nodesBelow(director().getRunningScene());
    Node* hidden = nullptr;
    for (auto node = nodes.rbegin(); node != nodes.rend(); ++node) {
        if (!wanted.matches(*node)) continue;
        if (isSeen(*node)) return *node;
        if (!hidden) hidden = *node;
    }
    return hidden;
}

bool Game::shows(const Wanted& wanted) const {
    Node* node = find(wanted);
    return node && isSeen(node);
}

int Game::count(const Wanted& wanted) const {
    std::vector<Node*> nodes = nodesBelow(director().getRunningScene());
    return int(std::count_if(nodes.begin(), nodes.end(),
                             [&](Node* node) { return wanted.matches(node) && isSeen(node); }));
}

std::string Game::describeScreen() const {
    std::string text;
    if (Scene* scene = director().getRunningScene()) describeTree(scene, 0, text);
    return text;
}

std::string Game::screenName() const { return kirzo::screenName(); }

std::string Game::lookOf(const Node* node) {
    const std::string picture = pictureOf(node);
    return picture.empty() ? textOf(node) : picture;
}

std::vector<backend::Recorded> Game::requests(const std::string& name, const std::string& action) {
    std::vector<backend::Recorded> found = phone.world.requests.recorded();
    std::erase_if(
        found, [&](const backend::Recorded& entry) { return entry.name != name || entry.action != action; });
    return found;
}

// Splits at the first dot: "A.b" asks for requests with name A and action b. Without a dot, the
// whole string would serve as both.
std::vector<Json::Value> Game::javaCalls(const std::string& name) {
    const size_t dot = name.find('.');
    std::vector<Json::Value> calls;
    for (const backend::Recorded& call : requests(name.substr(0, dot), name.substr(dot + 1)))
        calls.push_back(call.asked);
    return calls;
}

// Compares what the app's User holds with the world's ledger and returns one line for each
// mismatch, so an empty text means that they agree.
std::string Game::differences() {
    struct Row {
        const char* name;
        int64_t shown, owned;
    };
    using backend::Goods;
    const User& user = *User::getInstance();
    const backend::Ledger ledger = phone.world.look();
    std::vector<Row> rows = {
        {"gold", user.coin, ledger.count(Goods::gold)},
        {"gems", user.gem, ledger.count(Goods::gems)},
        {"tickets", user.ticketCnt, ledger.count(Goods::ticket)},
        {"frogs", user.bomItemCnt, ledger.count(Goods::frog)},
        {"scrolls", user.continueItemCnt, ledger.count(Goods::scroll)},
        {"leader changes", user.kawarimiItemCnt, ledger.count(Goods::leaderChange)},
        {"last runs", user.hiryuItemCnt, ledger.count(Goods::lastRun)},
        {"start dashes", user.startDashItemCnt, ledger.count(Goods::startDash)},
        {"gold rushes", user.multiGoldItemCnt, ledger.count(Goods::goldRush)},
        {"gold cheese", user.goldMaterialCnt, ledger.count(Goods::goldCheese)},
        {"silver cheese", user.silverMaterialCnt, ledger.count(Goods::silverCheese)},
        {"golden tickets", user.supergoldgachacnt, ledger.count(Goods::goldenTicket)},
        {"companions", user.getBuddyCount(), int64_t(ledger.player.buddies.size())},
    };
    std::string text;
    auto compare = [&](const std::string& name, const std::string& shown, const std::string& owned) {
        if (shown != owned) text += name + ": " + shown + " shown, " + owned + " owned\n";
    };
    for (const Row& row : rows) compare(row.name, std::to_string(row.shown), std::to_string(row.owned));
    // This walks only the owned companions; one that only the app has shows up just in the number
    // of companions above.
    for (const backend::Buddy& owned : ledger.player.buddies) {
        const Ptr<UserBuddyData> shown = user.getBuddy(owned.no);
        compare(format("companion %d", owned.no),
                shown ? describeBuddy(shown->attr, shown->rank, shown->level, shown->type) : "none",
                describeBuddy(owned.attr, owned.rank, owned.level, owned.type));
    }
    for (const auto& [key, count] : ledger.player.metal)
        compare(format("metal companion %d", key), std::to_string(user.getSubBuddyCnt(key)),
                std::to_string(count));
    return text;
}

std::vector<std::string> Game::takeSounds() { return Sound::shared().takePlayed(); }

bool Game::savePicture(const std::string& file) const {
    const Size size = director().getFrameSize();
    auto surface = OffscreenSurface::create(int(size.width), int(size.height));
    if (!surface) return false;
    director().draw();
    return surface->read().save(file);
}

bool Game::saveFilm(const std::string& file, double seconds, int every) {
    const Size size = director().getFrameSize();
    auto surface = OffscreenSurface::create(int(size.width), int(size.height));
    if (!surface) return false;
    FilmStrip film;
    // Plays before taking each picture, so the state at the call isn't in the film. A started
    // interval is played in full: 1 s with every 7 gives 9 pictures.
    for (double left = seconds; left > 0; left -= every * frameTime) {
        step(every * frameTime);
        director().draw();
        film.add(surface->read());
    }
    return film.save(file);
}

// Plays in a child process that ends by SIGKILL, so no destructor runs and nothing is tidied up,
// as when the system kills an app. What the child changes in memory is lost to the caller; only
// what it wrote outside, such as files in start.folder, remains.
bool playUntilKilled(const Start& start, const std::function<void(Game&)>& play) {
    // Output still in the buffers would be copied into the child and could be printed twice.
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        Game game(start);
        play(game);
        if (testing::Test::HasFailure()) _exit(1);    // its messages have been printed
        raise(SIGKILL);
    }
    int end = 0;
    waitpid(child, &end, 0);
    // A crash also ends by a signal, but not by SIGKILL, so it counts as a failure just like the
    // exit with 1.
    const bool wasKilled = WIFSIGNALED(end) && WTERMSIG(end) == SIGKILL;
    EXPECT_TRUE(wasKilled) << "the game failed before it was killed";
    return wasKilled;
}

}
