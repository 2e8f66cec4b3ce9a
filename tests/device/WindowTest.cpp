/*
 * Drives a real device::Window through SDL's offscreen driver and checks how input, focus,
 * monitors and sleep reach the game. The tests push SDL or X events, run frames and compare the
 * notes that the fixture takes as touch handler and application. Several SDL functions are defined
 * here, in place of the library's, and answer from global variables that the tests set; others
 * count or check the window's calls. Where the window works or waits on its own, a second thread
 * or a polling loop keeps the test in step.
 */
#include "device/Window.h"
#include "device/Phone.h"
#include "device/TemporaryFolder.h"
#include "engine/ColorLayer.h"
#include "engine/Director.h"
#include "engine/Format.h"
#include "engine/Log.h"
#include "engine/OffscreenSurface.h"
#include "engine/TouchDispatcher.h"
#include "tests/device/XServer.h"

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <functional>
#include <future>
#include <iterator>
#include <linux/input-event-codes.h>
#include <thread>

using namespace engine;
using testing::AnyOf;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int aWhile = 130;    // frames; a little over two seconds

std::atomic<int> monitors = 1;
SDL_Rect room;    // for windows
Uint32 windowFlags;
bool isFocusWanted;
std::atomic<int> openings = 0, closings = 0;    // of the sound card
std::atomic<bool> isCardSlow = false;           // it stays slow until this changes

// Waits for another thread or program. A busy computer may take its time.
bool happens(const std::function<bool()>& event) {
    // Tries for at least a minute, 60,000 times 1 ms, and then asks once more. event is called
    // again even after it was true, so it must not use anything up.
    for (int i = 0; i < 60'000 && !event(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return event();
}

// A red phone of 200 x 300 points in an offscreen window, without sound.
class Window : public testing::Test, TouchHandler, Application {
protected:
    // The members, and with them the device::Window, are built before this body. The values and
    // drivers set here still count for the window, since it opens only in window.open().
    Window() {
        monitors = 1;
        room = {0, 0, 1920, 1080};
        windowFlags = SDL_WINDOW_INPUT_FOCUS;
        isFocusWanted = false;
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        // Never closed, so that the leak checker can still identify the driver's library at the end.
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        SDL_GL_LoadLibrary(nullptr);
        window.open();
        director.setDesignSize({200, 300});
        director.launch(this, window.width, window.height);
        const auto scene = Scene::create();
        scene->addChild(ColorLayer::create({255, 0, 0, 255}));
        director.replaceScene(scene);
        TouchDispatcher::shared().add(this, 0, true);
        frame();
        notes.clear();
    }

    // Can block while the game is paused. Tests that wait for the end of a pause therefore bring
    // it about from another thread.
    void frame(int count = 1) {
        for (; count > 0; --count) {
            director.frame(window.waitForFrame());
            director.draw();
        }
    }
    void press(int x, int y) { mouse(SDL_MOUSEBUTTONDOWN, x, y); }
    void lift(int x, int y) { mouse(SDL_MOUSEBUTTONUP, x, y); }
    // x and y are pixels of the SDL window, from its top left corner. The frame that follows lets
    // the game take the event in, so its notes are there on return.
    void mouse(Uint32 type, int x, int y) {
        SDL_Event event{};
        event.type = type;
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x;
        event.button.y = y;
        SDL_PushEvent(&event);
        frame();
    }
    // SDL reports a finger as fractions of the window, so pixels are divided here: with a width of
    // 400, x = 50 gives 0.125. window.width is the width of the phone's picture, which is less
    // than the SDL window's where there are bars at the sides, and a test must then convert its
    // numbers.
    void touch(Uint32 type, int finger, int x, int y, SDL_TouchID screen = 1) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.touchId = screen;
        event.tfinger.fingerId = finger;
        event.tfinger.x = float(x) / float(window.width);
        event.tfinger.y = float(y) / float(window.height);
        SDL_PushEvent(&event);
        frame();
    }
    void tell(Uint8 what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        SDL_PushEvent(&event);
        frame();
    }
    bool isRed(const Picture& picture, int x, int y) {
        return picture.pixels[4 * (size_t(y) * picture.width + x)] == 255;
    }
    std::string size() {
        int width, height;
        SDL_GetWindowSize(SDL_GL_GetCurrentWindow(), &width, &height);
        return format("%d x %d", width, height);
    }
    std::vector<std::string> takeNotes() { return std::exchange(notes, {}); }

    Director& director = Director::shared();
    // The order matters: phone needs the path, and as members are destroyed in reverse, the phone
    // is gone before its folder.
    const device::TemporaryFolder folder;
    XServer xServer;
    device::Phone phone{{}, folder.path, std::make_unique<device::Window>(400, 600)};
    device::Surface& window = *phone.surface;

private:
    bool onTouchBegan(Touch* touch, TouchEvent*) override { return note("down", touch), true; }
    void onTouchMoved(Touch* touch, TouchEvent*) override { moved = touch->getLocation(); }
    void onTouchEnded(Touch* touch, TouchEvent*) override { note("up", touch); }
    void onTouchCancelled(Touch* touch, TouchEvent*) override { note("cancelled", touch); }
    Node* touchNode() override { return nullptr; }
    bool applicationDidFinishLaunching() override { return true; }
    void applicationDidEnterBackground() override { notes.push_back("left"); }
    void applicationWillEnterForeground() override { notes.push_back("back"); }
    // Notes whole points counted from the lower left corner. A press at pixel (50, 100) of the 400
    // x 600 window is 50 / 2 = 25 across and 300 - 100 / 2 = 250 up: "down 25 250".
    void note(const char* what, Touch* touch) {
        const Point at = touch->getLocation();
        notes.push_back(format("%s %d %d", what, int(at.x), int(at.y)));
    }

protected:
    std::vector<std::string> notes;
    Point moved;
};

}

// These definitions take the place of SDL's functions of the same names, so the window code sees
// what the variables above say.
extern "C" int SDL_GetNumVideoDisplays() { return monitors; }
extern "C" int SDL_GetDisplayUsableBounds(int, SDL_Rect* bounds) { return *bounds = room, 0; }
// This and the next two do nothing except fail the test if they are called while no monitor is
// connected.
extern "C" void SDL_GL_SwapWindow(SDL_Window*) { EXPECT_GT(monitors, 0); }
extern "C" void SDL_HideWindow(SDL_Window*) { EXPECT_GT(monitors, 0); }
extern "C" void SDL_DestroyWindow(SDL_Window*) { EXPECT_GT(monitors, 0); }

// The offscreen display never gives a window the focus.
extern "C" Uint32 SDL_GetWindowFlags(SDL_Window*) { return windowFlags; }
extern "C" int SDL_SetWindowInputFocus(SDL_Window*) { return isFocusWanted = true, 0; }

extern "C" SDL_AudioDeviceID SDL_OpenAudioDevice(const char*, int, const SDL_AudioSpec*, SDL_AudioSpec*,
                                                 int) {
    // Counted before the wait, so a test can see that opening has begun while the card is still
    // slow.
    ++openings;
    isCardSlow.wait(true);
    return 2;
}
extern "C" void SDL_CloseAudioDevice(SDL_AudioDeviceID) { ++closings; }
extern "C" SDL_AudioStatus SDL_GetAudioDeviceStatus(SDL_AudioDeviceID device) {
    return device ? SDL_AUDIO_PLAYING : SDL_AUDIO_STOPPED;
}

TEST_F(Window, CentresThePhoneAtEverySize) {
    struct Case {
        int width, height, left, top, pixelsPerPoint;
    };
    // The smaller ratio wins: 400 x 300 gives min(400 / 200, 300 / 300) = 1 pixel a point, so the
    // phone is 200 wide and leaves (400 - 200) / 2 = 100 on each side.
    for (const Case& c : {Case{400, 600, 0, 0, 2}, Case{400, 300, 100, 0, 1}, Case{200, 600, 0, 150, 1}}) {
        SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), c.width, c.height);
        frame(2);
        const Picture picture = readScreen(c.width, c.height);
        EXPECT_TRUE(isRed(picture, c.left, c.top));
        EXPECT_TRUE(isRed(picture, c.width - c.left - 1, c.height - c.top - 1));
        // Looks at the pixels just outside the phone. The tests of left and top skip sides without
        // a bar, where the position would be -1.
        EXPECT_FALSE(c.left && (isRed(picture, c.left - 1, 150) || isRed(picture, c.width - c.left, 150)));
        EXPECT_FALSE(c.top && (isRed(picture, 100, c.top - 1) || isRed(picture, 100, c.height - c.top)));

        const int x = c.left + 50 * c.pixelsPerPoint, y = c.top + 100 * c.pixelsPerPoint;
        press(x, y);
        lift(x, y);
        EXPECT_THAT(takeNotes(), ElementsAre("down 50 200", "up 50 200"));
        if (c.left) press(c.left - 20, 150);
        EXPECT_THAT(takeNotes(), IsEmpty());    // the press was beside the phone
    }
}

TEST_F(Window, SwitchingToAnotherWindowCountsAsLeavingTheApp) {
    press(50, 100);
    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    EXPECT_THAT(takeNotes(), ElementsAre("down 25 250", "cancelled 25 250", "left"));
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    lift(50, 100);    // the button was held all along
    EXPECT_THAT(takeNotes(), ElementsAre("back"));
    press(60, 100);
    lift(60, 100);
    EXPECT_THAT(takeNotes(), ElementsAre("down 30 250", "up 30 250"));
}

TEST_F(Window, ResumesTheGameWhenRestoredOnlyIfItHasTheFocus) {
    windowFlags = 0;
    tell(SDL_WINDOWEVENT_MINIMIZED);
    tell(SDL_WINDOWEVENT_RESTORED);
    EXPECT_THAT(takeNotes(), ElementsAre("left")) << "another window has the focus";
    windowFlags = SDL_WINDOW_INPUT_FOCUS;
    tell(SDL_WINDOWEVENT_RESTORED);
    EXPECT_THAT(takeNotes(), ElementsAre("back"));
}

// As behind a lock screen, or on KDE without a keyboard, where a click is the only sign of the player.
TEST_F(Window, WaitsForAClickIfItNeverGetsTheFocus) {
    windowFlags = 0;
    frame(aWhile);
    EXPECT_THAT(takeNotes(), ElementsAre("left"));
    // The click asks for the focus, and the SDL function above says yes without giving it. The
    // game goes on all the same, and the second wait shows that it isn't paused again.
    press(50, 100);
    EXPECT_TRUE(isFocusWanted);
    lift(50, 100);
    frame(aWhile);
    EXPECT_THAT(takeNotes(), ElementsAre("back")) << "for good, and the click isn't a tap";
}

TEST_F(Window, LockingTheScreenCountsAsLeavingTheApp) {
    // Acts like a program that grabs the keyboard. The key held at that moment tells the cases
    // apart: a volume key leaves the game running, while Alt, Meta or no key at all pauses it.
    const auto takeKeyboard = [this](int heldKey) {
        xServer.heldKey = heldKey;
        xServer.tell(XCB_FOCUS_OUT, XCB_NOTIFY_MODE_GRAB);
        frame(32);    // a little over half a second
    };
    const auto giveBack = [this] {
        xServer.heldKey = 0;
        xServer.tell(XCB_FOCUS_IN, XCB_NOTIFY_MODE_UNGRAB);
    };
    // X numbers keys 8 higher than Linux's input codes.
    takeKeyboard(8 + KEY_VOLUMEUP);
    giveBack();
    frame();
    EXPECT_THAT(takeNotes(), IsEmpty()) << "one of the desktop's own keys was held";
    for (const int key : {KEY_LEFTALT, KEY_LEFTMETA}) {
        takeKeyboard(8 + key);
        giveBack();
        frame();
        EXPECT_THAT(takeNotes(), ElementsAre("left", "back")) << "the window switcher was open";
    }

    takeKeyboard(0);
    EXPECT_THAT(takeNotes(), ElementsAre("left"));
    // None of these messages means that the screen is unlocked: the pointer's focus, a focus
    // during the grab and SDL's own report must leave the game paused.
    xServer.heldKey = 8 + KEY_A;    // part of the password
    xServer.tell(XCB_FOCUS_IN, XCB_NOTIFY_MODE_NORMAL, XCB_NOTIFY_DETAIL_POINTER);
    frame();
    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    xServer.tell(XCB_FOCUS_IN, XCB_NOTIFY_MODE_WHILE_GRABBED);
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_THAT(takeNotes(), IsEmpty()) << "a message came and went behind the lock screen";
    window.showFrame();    // the app goes idle once its last picture is shown
    // The frame below waits until the game may go on, so the keyboard must come back from another
    // thread. The future's destructor waits for that thread, which keeps the captured variables
    // valid.
    const auto unlocked = std::async(std::launch::async, [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        giveBack();
    });
    frame();
    EXPECT_THAT(takeNotes(), ElementsAre("back"));
}

// SDL would crash in the calls that the window makes for each picture and for closing.
TEST_F(Window, PausesTheGameWhileNoMonitorIsConnected) {
    monitors = 0;
    frame();
    window.showFrame();
    EXPECT_THAT(takeNotes(), ElementsAre("left"));
    const auto plugged = std::async(std::launch::async, [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        monitors = 1;
    });
    frame();
    EXPECT_THAT(takeNotes(), ElementsAre("back"));
    // Stays 0 to the end, so the closing of the window after the test is checked as well.
    monitors = 0;
    window.hide();
}

TEST_F(Window, PuttingTheComputerToSleepCountsAsLeavingTheApp) {
    phone.world.clock().advance(600);    // runs on while the computer sleeps
    frame(2);
    EXPECT_THAT(takeNotes(), ElementsAre("left", "back"));

    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    phone.world.clock().advance(600);
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_THAT(takeNotes(), ElementsAre("left", "back")) << "only once";
}

TEST_F(Window, ReleasesTheSoundCardWhenThePlayerLeavesTheApp) {
    const auto isOpen = [] { return openings > closings; };
    const auto isClosed = [] { return openings == closings; };
    // The card is opened on another thread, so the test has to wait for it.
    EXPECT_TRUE(happens(isOpen));
    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    frame(aWhile);
    EXPECT_TRUE(happens(isClosed));

    // The opening now hangs, and the player leaves in the middle of it. The card then has to be
    // closed once it is open.
    isCardSlow = true;
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_TRUE(happens(isOpen));
    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    isCardSlow = false;
    isCardSlow.notify_all();
    EXPECT_TRUE(happens(isClosed)) << "the player left before it was open";
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_TRUE(happens(isOpen));
}

TEST_F(Window, TheBrowserRunsIndependentlyOfTheGame) {
    const std::string program = folder.path + "/xdg-open", report = folder.path + "/report";
    // Stands in for the desktop's xdg-open and reports how it was started. Fields 1 and 6 of its
    // stat file are its process and session numbers, and their difference is 0 if it leads a
    // session of its own. readlink lists its open files, which shows whether any of the game's
    // were passed on. mv makes the report appear complete. The last line lets the program succeed
    // for the news page and fail for others.
    std::ofstream(program) << R"(#!/bin/sh
cd "${0%/*}"
read -r id _ _ _ _ session _ </proc/$$/stat
echo "$1" session:$((session - id)) >draft
readlink /proc/$$/fd/* >>draft
mv draft report
[ "$1" = http://news ]
)";
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    setenv("PATH", (folder.path + ":" + std::getenv("PATH")).c_str(), 1);
    // A promise takes one value, so a second log line would throw.
    std::promise<std::string> line;
    setLogOutput([&](const std::string& said) { line.set_value(said); });

    window.openPage("http://news");
    ASSERT_TRUE(happens([&] { return std::filesystem::exists(report); }));
    std::ifstream words(report);
    EXPECT_THAT(std::vector<std::string>(std::istream_iterator<std::string>(words), {}),
                Each(AnyOf("http://news", "session:0", "/dev/null", program, folder.path + "/draft")));
    for (int click = 0; click < 2; ++click) window.openPage("http://help");    // opened once
    std::future<std::string> said = line.get_future();
    ASSERT_EQ(said.wait_for(std::chrono::minutes(1)), std::future_status::ready);
    EXPECT_EQ(said.get(), "Open this in your browser: http://help");
    setLogOutput({});
}

TEST_F(Window, TheMouseWheelScrollsAListWithoutTappingIt) {
    const auto turnWheel = [this] {
        SDL_Event event{};
        event.type = SDL_MOUSEWHEEL;
        event.wheel.y = -1;
        event.wheel.preciseY = -1;
        SDL_PushEvent(&event);
        frame();
    };
    turnWheel();
    // The wheel acts as a finger that goes on moving by itself after one turn, by more than 20
    // points within 60 frames. It ends as cancelled and not as up, so nothing under it is tapped.
    const float from = moved.y;
    frame(60);
    EXPECT_GT(moved.y, from + 20);
    ASSERT_EQ(notes.size(), 2);
    EXPECT_TRUE(takeNotes().back().starts_with("cancelled"));

    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    turnWheel();
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_THAT(takeNotes(), ElementsAre("left", "back")) << "turned while another window had the focus";
}

TEST_F(Window, FingersAndTheMouseCanTouchAtTheSameTime) {
    touch(SDL_FINGERDOWN, 0, 50, 100);
    press(300, 100);
    touch(SDL_FINGERDOWN, 1, 200, 300);
    touch(SDL_FINGERDOWN, 0, 10, 10, -1);    // the mouse again, reported as a touch
    EXPECT_THAT(takeNotes(), ElementsAre("down 25 250", "down 150 250", "down 100 150"));
    touch(SDL_FINGERMOTION, 1, 220, 300);
    EXPECT_EQ(moved.x, 110);
    touch(SDL_FINGERUP, 0, 50, 100);
    lift(300, 100);
    EXPECT_THAT(takeNotes(), ElementsAre("up 25 250", "up 150 250"));

    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    touch(SDL_FINGERUP, 1, 220, 300);
    touch(SDL_FINGERDOWN, 0, 50, 100);    // brings the game back, but isn't a tap in it
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    touch(SDL_FINGERUP, 0, 50, 100);
    EXPECT_THAT(takeNotes(), ElementsAre("cancelled 110 150", "left", "back"));
}

// Under Wayland, the first of these events tells the window on which display it has opened.
TEST_F(Window, FitsTheDisplayAtTheStart) {
    EXPECT_EQ(size(), "400 x 600");
    // The window shrinks to nine tenths of the tighter side and keeps its shape: 500 * 0.9 = 450
    // high and 450 * 2 / 3 = 300 wide, later 200 * 0.9 = 180 wide and 270 high.
    room = {0, 0, 1280, 500};
    tell(SDL_WINDOWEVENT_DISPLAY_CHANGED);
    EXPECT_EQ(size(), "300 x 450");
    room = {0, 0, 200, 1080};
    tell(SDL_WINDOWEVENT_DISPLAY_CHANGED);
    EXPECT_EQ(size(), "180 x 270");
    room = {0, 0, 1920, 1080};
    tell(SDL_WINDOWEVENT_DISPLAY_CHANGED);
    EXPECT_EQ(size(), "180 x 270") << "it would grow past the lower edge";

    // A press ends the fitting: from then on even a room lower than the window leaves its size
    // alone.
    press(50, 100);
    room = {0, 0, 1280, 200};
    tell(SDL_WINDOWEVENT_DISPLAY_CHANGED);
    EXPECT_EQ(size(), "180 x 270") << "the player has moved it there";
}

TEST_F(Window, TouchesBesideThePhoneCountOnlyDuringARun) {
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 400, 300);
    frame(2);
    // The bars are 100 pixels wide at 1 pixel a point, so pixel 20 is point 20 - 100 = -80.
    for (const bool isRun : {true, false}) {
        director.allowTouchesBeside(isRun);
        press(20, 150);
        lift(20, 150);
        // window.width is 200 here, the phone's width. 190 / 200 = 0.95 of the real 400 pixels is
        // 380, and less the bar of 100 this gives 280 points.
        touch(SDL_FINGERDOWN, 0, 190, 150);    // near the window's right edge
        touch(SDL_FINGERUP, 0, 190, 150);
        if (isRun)
            EXPECT_THAT(takeNotes(), ElementsAre("down -80 150", "up -80 150", "down 280 150", "up 280 150"));
        else EXPECT_THAT(takeNotes(), IsEmpty());
    }
}

TEST_F(Window, DoesntOpenTheOnScreenKeyboard) { EXPECT_FALSE(SDL_IsTextInputActive()); }

TEST(Display, IsReportedWhenUnusableButNotWhenMissing) {
    for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"}) unsetenv(name);
    setenv("SDL_VIDEODRIVER", "x11,wayland", 1);    // otherwise SDL might use a text console
    const auto look = [] {
        testing::internal::CaptureStderr();
        EXPECT_FALSE(device::Window::hasDisplay());
        return testing::internal::GetCapturedStderr();
    };
    // With none of the variables set, the computer simply has no display, and that is nothing to
    // report.
    EXPECT_EQ(look(), "");
    setenv("DISPLAY", "nowhere", 1);
    EXPECT_THAT(look(), testing::HasSubstr("The display nowhere can't be used."));
}
