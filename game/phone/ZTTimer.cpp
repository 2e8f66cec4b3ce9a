/*
 * Links a timer on the Java side to a registered callback through an id. startTimer registers and
 * starts, each tick comes back through doCallback, and the registration ends with stopTimer or
 * after the single tick.
 */
#include "game/phone/ZTTimer.h"

#include "game/phone/CallbackWrapper.h"
#include "game/phone/JavaBridge.h"

namespace kirzo {

Ptr<ZTTimer> ZTTimer::startTimer(float seconds, const Callback& callback, bool repeat,
                                 const Ptr<Ref>& argument) {
    auto timer = make<ZTTimer>();
    timer->id = CallbackWrapper::regist(callback, argument);
    timer->repeat = repeat;
    // Last, because the bridge can read the id and the repeat flag from the timer.
    androidStartTimer(timer, seconds);
    return timer;
}

void ZTTimer::stopTimer() {
    androidStopTimer(id);
    CallbackWrapper::unregist(id);
}

void ZTTimer::suspend() { androidSuspendTimer(); }

void ZTTimer::resume() { androidResumeTimer(); }

void ZTTimer::doCallback() {
    CallbackWrapper::doCallback(id);
    if (!repeat) CallbackWrapper::unregist(id);
}

}
