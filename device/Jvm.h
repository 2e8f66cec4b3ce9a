#pragma once

#include "device/Native.h"

#include <string>

namespace device {

// The one Java machine of the process, with the app's classes and their native methods. Started by the first call;
// belongs to the thread that starts it, the game thread.
JNIEnv* java();

// Local references made within its life are let go at its end.
class JavaFrame {
public:
    JavaFrame() { java()->PushLocalFrame(16); }
    ~JavaFrame() { java()->PopLocalFrame(nullptr); }
    JavaFrame(const JavaFrame&) = delete;
};

void registerNative(const NativeMethod& method);    // from now on Java calls this one
jclass findClass(const char* name);                 // of the app's package: "GKBUtil", "vo/Friend"
void callStatic(const char* className, const char* method, const std::string& signature,
                const jvalue* arguments);

// Calls a static method of an app class: callStatic("Timer", "callbackTimer", id).
template <class... A> void callJava(const char* className, const char* method, const A&... arguments) {
    JavaFrame frame;
    const jvalue values[] = {kirzo::toValue(JavaType<A>::toJava(java(), arguments))..., jvalue{}};
    callStatic(className, method, javaSignature<void, A...>(), values);
}

}
