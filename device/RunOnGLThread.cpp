/*
 * Sends the id back through answer(), so the callback comes on a later turn and not inside the
 * call.
 */
#include "device/Jvm.h"
#include "device/Natives.h"
#include "device/Phone.h"

namespace device::natives {

namespace {

void runOnGLThread(int id) {
    answer([id] { callJava("RunOnGLThread", "callbackRunOnGLThread", id); });
}

}

const std::vector<NativeMethod> RunOnGLThread = {
    native<"RunOnGLThread.runOnGLThread", runOnGLThread>(),
};

}
