/*
 * Tests two ways to call an object's method later: through the id that CallbackWrapper hands out,
 * and through a ZTTimer after some time. Listener keeps what it was told and how often it was
 * ticked, and the timer tests move time forward by stepping a Screen.
 */
#include "game/phone/CallbackWrapper.h"
#include "game/phone/ZTTimer.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;

namespace {

class Listener : public Ref {
public:
    void hear(Ref* said) { heard.push_back(toText(said, "nothing")); }
    void tick() { ++ticks; }
    std::vector<std::string> heard;
    int ticks = 0;
};

}

TEST(Callbacks, AreCalledUntilTheyAreUnregistered) {
    auto listener = make<Listener>();
    const Ptr<Ref> stored = String::create("stored"), answer = String::create("answer");
    const int id = CallbackWrapper::regist({listener, &Listener::hear}, stored);
    CallbackWrapper::doCallback(id);
    // An argument given with the call takes the place of the stored one.
    CallbackWrapper::doCallback(id, answer);
    CallbackWrapper::unregist(id);
    CallbackWrapper::doCallback(id, answer);
    // Neither an id that was removed nor one that was never given out may reach the listener.
    CallbackWrapper::doCallback(id + 1, answer);
    EXPECT_THAT(listener->heard, ElementsAre("stored", "answer"));
    EXPECT_EQ(CallbackWrapper::regist(listener), id + 1);
    EXPECT_EQ(CallbackWrapper::getWrapper(id + 1)->getTarget(), listener.get());
}

TEST(Timer, TicksOnceOrUntilItIsStopped) {
    Screen screen;
    auto once = make<Listener>(), often = make<Listener>();
    ZTTimer::startTimer(0.5f, {once, &Listener::tick});
    auto timer = ZTTimer::startTimer(1, {often, &Listener::tick}, true);
    screen.open();    // timers outlive a screen
    // The extra 0.1 s keeps the third tick, due at 3 s, clear of the last frame.
    screen.step(3.1);
    EXPECT_EQ(once->ticks, 1);
    EXPECT_EQ(often->ticks, 3);

    timer->stopTimer();
    screen.step(2);
    EXPECT_EQ(often->ticks, 3);
    // A timer that has finished or been stopped must let go of its listener, or the listener would
    // never be freed.
    EXPECT_TRUE(often.isOnlyHolder());
    EXPECT_TRUE(once.isOnlyHolder());
}

TEST(Timer, PausesWhileTheAppIsInTheBackground) {
    Screen screen;
    auto listener = make<Listener>();
    ZTTimer::startTimer(1, {listener, &Listener::tick});
    screen.step(0.5);
    ZTTimer::suspend();
    screen.step(5);
    EXPECT_EQ(listener->ticks, 0);
    ZTTimer::resume();
    // 0.5 s before the pause and 0.6 s after it make 1.1 s. Neither part is enough alone, so the
    // time before the pause must count and the 5 s within it must not.
    screen.step(0.6);
    EXPECT_EQ(listener->ticks, 1);
}
