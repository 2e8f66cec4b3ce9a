/*
 * Java does the timing, while the ZTTimer objects stay here in a map by id. Each tick from Java
 * brings an id, which tick() looks up before calling the timer back.
 */
#include "game/phone/Java.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/ZTTimer.h"

#include <map>

namespace kirzo {

namespace {

std::map<int, Ptr<ZTTimer>>& runningTimers() {
    static auto* timers = new std::map<int, Ptr<ZTTimer>>;    // never destroyed
    return *timers;
}

// A tick that was already on its way when its timer was stopped finds no timer.
void tick(int id) {
    auto found = runningTimers().find(id);
    if (found == runningTimers().end()) return;
    // The callback may stop this very timer and erase its entry, so hold the timer here and don't
    // use `found` afterwards.
    const Ptr<ZTTimer> timer = found->second;
    timer->doCallback();
    if (!timer->isRepeating()) runningTimers().erase(id);
}

}

void androidStartTimer(const Ptr<ZTTimer>& timer, float seconds) {
    callJava("Timer", "startTimer", timer->getId(), seconds, timer->isRepeating());
    runningTimers()[timer->getId()] = timer;
}

void androidStopTimer(int id) {
    // Stopping an unknown or finished timer doesn't reach Java.
    if (runningTimers().erase(id)) callJava("Timer", "stopTimer", id);
}

void androidSuspendTimer() { callJava("Timer", "suspendTimer"); }
void androidResumeTimer() { callJava("Timer", "resumeTimer"); }

}

extern "C" JNIEXPORT void JNICALL Java_jp_vesko_TXRBKOMAO_Timer_callbackTimer(JNIEnv*, jclass, jint id) {
    kirzo::tick(id);
}
