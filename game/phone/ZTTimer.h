#pragma once

#include "game/Engine.h"

namespace kirzo {

// A timer of the Java side, which goes on across scenes and stands still while the app is in the background.
// It holds the callback's target until its only tick or until it is stopped.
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
