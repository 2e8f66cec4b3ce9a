#pragma once

#include "game/Engine.h"

namespace kirzo {

// A timer on the Java side, which runs on across scenes and pauses while the app is in the background. It
// keeps the callback's target alive until it is stopped or, if it doesn't repeat, has ticked.
class ZTTimer : public Ref {
public:
    static Ptr<ZTTimer> startTimer(float seconds, const Callback& callback, bool repeat = false,
                                   const Ptr<Ref>& argument = nullptr);
    void stopTimer();
    static void suspend();    // all of them
    static void resume();

    // For the bridge
    int getId() const { return id; }
    bool isRepeating() const { return repeat; }
    void doCallback();

private:
    int id = 0;
    bool repeat = false;
};

}
