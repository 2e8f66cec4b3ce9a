#pragma once

#include <jni.h>

#include <string>
#include <string_view>

namespace kirzo {

// The machine that loaded the library; null before that.
JavaVM* javaVm();

// Texts cross to Java and back by way of UTF-16: JNI's own text functions break emoji. Null reads as the empty text.
std::string fromJava(JNIEnv* env, jstring text);
jstring toJava(JNIEnv* env, std::string_view text);

}
