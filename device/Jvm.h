#pragma once

#include "device/Native.h"

#include <string>

namespace device {

// The process's only Java VM, with the app's classes and their native methods. The first call starts it;
// it belongs to the thread that makes this call, the game thread.
JNIEnv* java();

// Frees the local references made during its lifetime.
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
