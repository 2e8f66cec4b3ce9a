/*
 * Connects C++ with Java through JNI: it converts texts and arrays in both directions and looks up
 * static methods to call. JNI_OnLoad() has to run first, since it stores the machine from which
 * each thread gets its environment. A lookup then attaches the thread if needed, opens a frame for
 * local references and fills in the method. After a call, threw() tells whether Java raised an
 * exception.
 */
#include "game/phone/Java.h"

#include "game/Engine.h"

#include <glib.h>

namespace kirzo {

namespace {

constexpr char32_t replacement = 0xFFFD;    // in place of invalid characters

constexpr const char* package = "jp/vesko/TXRBKOMAO/";
constexpr jint javaVersion = JNI_VERSION_1_4;
constexpr jint referencesInACall = 16;    // a minimum; Java makes room for more

JavaVM* vm = nullptr;    // the one that loaded the library

void appendUtf8(std::string& text, char32_t c) {
    if (c < 0x80) {
        text += char(c);
        return;
    }
    int following = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    // The shift leaves the length bits in the low byte: C0, E0 or F0 for one, two or three
    // following bytes. U+20AC has two, and so becomes E2 82 AC.
    text += char(0xFF00 >> (following + 1) | c >> 6 * following);
    while (following--) text += char(0x80 | (c >> 6 * following & 0x3F));
}

}

std::string fromJava(JNIEnv* env, jstring text) {
    std::string result;
    if (!text) return result;
    // Goes through UTF-16, because JNI's own UTF-8 functions use a modified form that writes
    // characters beyond U+FFFF as two surrogates. A null string gives an empty text.
    std::u16string units(env->GetStringLength(text), 0);
    env->GetStringRegion(text, 0, jsize(units.size()), reinterpret_cast<jchar*>(units.data()));
    for (size_t i = 0; i < units.size(); ++i) {
        char32_t c = units[i];
        // Surrogates lie from D800 to DFFF. A high one followed by a low one makes a single
        // character, D83D DE00 becoming U+1F600, and the second unit is skipped. One without its
        // partner becomes the replacement character.
        if ((c & ~0x7FF) == 0xD800) {
            bool pair = c < 0xDC00 && i + 1 < units.size() && (units[i + 1] & ~0x3FF) == 0xDC00;
            c = pair ? 0x10000 + ((c & 0x3FF) << 10) + (units[++i] & 0x3FF) : replacement;
        }
        appendUtf8(result, c);
    }
    return result;
}

jstring toJava(JNIEnv* env, const std::string& text) {
    glong length = 0;
    // GLib returns null for invalid UTF-8, hence validText(). The length of -1 means that the text
    // ends at its first zero byte, and the length received counts 16-bit units, as NewString()
    // expects.
    gunichar2* units = g_utf8_to_utf16(validText(text).c_str(), -1, nullptr, &length, nullptr);
    jstring result = env->NewString(units, jsize(length));
    g_free(units);
    return result;
}

// ---- Other types

std::vector<int64_t> JavaType<std::vector<int64_t>>::toCpp(JNIEnv* env, jlongArray array) {
    // A null array becomes an empty vector.
    std::vector<int64_t> values(array ? env->GetArrayLength(array) : 0);
    if (array)
        env->GetLongArrayRegion(array, 0, jsize(values.size()), reinterpret_cast<jlong*>(values.data()));
    return values;
}

jlongArray JavaType<std::vector<int64_t>>::toJava(JNIEnv* env, const std::vector<int64_t>& values) {
    const jsize length = jsize(values.size());
    jlongArray array = env->NewLongArray(length);
    // Java returns null if it has no memory for the array; that null is passed on.
    if (array) env->SetLongArrayRegion(array, 0, length, reinterpret_cast<const jlong*>(values.data()));
    return array;
}

Bytes JavaType<Bytes>::toCpp(JNIEnv* env, jbyteArray array) {
    std::string data(array ? env->GetArrayLength(array) : 0, 0);
    if (array) env->GetByteArrayRegion(array, 0, jsize(data.size()), reinterpret_cast<jbyte*>(data.data()));
    return {std::move(data)};
}

jbyteArray JavaType<Bytes>::toJava(JNIEnv* env, const Bytes& bytes) {
    const jsize length = jsize(bytes.data.size());
    jbyteArray array = env->NewByteArray(length);
    if (array) env->SetByteArrayRegion(array, 0, length, reinterpret_cast<const jbyte*>(bytes.data.data()));
    return array;
}

// ---- Calls

namespace {

// The environment of this thread, which stays attached once it has called Java.
JNIEnv* findEnvironment() {
    void* env = nullptr;
    if (!vm) return log("Failed to get JNIEnv. Java has not loaded the library"), nullptr;
    jint result = vm->GetEnv(&env, javaVersion);
    // A thread that Java doesn't know yet is attached here, which also fills in env.
    if (result == JNI_EDETACHED && vm->AttachCurrentThread(&env, nullptr) < 0)
        return log("Failed to get the environment using AttachCurrentThread()"), nullptr;
    if (result == JNI_EVERSION) log("JNI interface version 1.4 not supported");
    if (!env) log("Failed to get the environment using GetEnv()");
    return static_cast<JNIEnv*>(env);
}

}

bool findJavaStaticMethod(JavaStaticMethod& method, const std::string& className, const std::string& name,
                          const std::string& signature) {
    JNIEnv* env = findEnvironment();
    if (!env || env->PushLocalFrame(referencesInACall) < 0) return false;
    // Set only once the frame is pushed, so a method that came in empty and now has an env also
    // has a frame to pop, even if the lookup fails below.
    method.env = env;
    method.type = env->FindClass((package + className).c_str());
    if (method.type) method.id = env->GetStaticMethodID(method.type, name.c_str(), signature.c_str());
    if (method.id) return true;
    // A failed lookup leaves a Java exception pending, and most JNI calls are forbidden until it
    // is cleared.
    env->ExceptionClear();
    log(method.type ? "Failed to find static method id of " + name : "Failed to find class of " + className);
    return false;
}

bool JavaStaticMethod::threw() const {
    if (!env->ExceptionCheck()) return false;
    // Printed before it is cleared, as its details are gone afterwards.
    env->ExceptionDescribe();
    env->ExceptionClear();
    return true;
}

}

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    // The parameter hides the variable of the same name, so the namespace has to be spelled out.
    kirzo::vm = vm;
    return kirzo::javaVersion;
}
