#pragma once

#include "game/app/Java.h"

#include <json/json.h>

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

namespace device {

// Bytes of a picture, as opposed to a text.
struct Bytes {
    std::string data;
};

// How a C++ type looks to Java, and how values cross.
template <class T> struct JavaType;

template <class J> struct PlainJavaType {
    using Type = J;
    static J toCpp(JNIEnv*, J value) { return value; }
    static J toJava(JNIEnv*, J value) { return value; }
};
template <> struct JavaType<int> : PlainJavaType<jint> { static constexpr const char* signature = "I"; };
template <> struct JavaType<int64_t> : PlainJavaType<jlong> { static constexpr const char* signature = "J"; };
template <> struct JavaType<float> : PlainJavaType<jfloat> { static constexpr const char* signature = "F"; };
template <> struct JavaType<double> : PlainJavaType<jdouble> { static constexpr const char* signature = "D"; };
template <> struct JavaType<bool> : PlainJavaType<jboolean> { static constexpr const char* signature = "Z"; };
template <> struct JavaType<jobject> : PlainJavaType<jobject> {
    static constexpr const char* signature = "Ljava/lang/Object;";
};
template <> struct JavaType<jobjectArray> : PlainJavaType<jobjectArray> {
    static constexpr const char* signature = "[Ljava/lang/Object;";
};
template <> struct JavaType<void> {
    using Type = void;
    static constexpr const char* signature = "V";
};
template <> struct JavaType<std::string> {
    using Type = jstring;
    static constexpr const char* signature = "Ljava/lang/String;";
    static std::string toCpp(JNIEnv* env, jstring text) { return kirzo::fromJava(env, text); }
    static jstring toJava(JNIEnv* env, const std::string& text) { return kirzo::toJava(env, text); }
};
template <> struct JavaType<std::vector<int64_t>> {
    using Type = jlongArray;
    static constexpr const char* signature = "[J";
    static std::vector<int64_t> toCpp(JNIEnv* env, jlongArray array);
};
template <> struct JavaType<Bytes> {
    using Type = jbyteArray;
    static constexpr const char* signature = "[B";
    static Bytes toCpp(JNIEnv* env, jbyteArray array);
};
template <> struct JavaType<std::optional<Bytes>> {    // none is null
    using Type = jbyteArray;
    static constexpr const char* signature = "[B";
    static jbyteArray toJava(JNIEnv* env, const std::optional<Bytes>& bytes);
};

// Of a method with that result and those arguments: "(IZ)V".
template <class R, class... A> std::string javaSignature() {
    std::string text = "(";
    ((text += JavaType<A>::signature), ...);
    text += ")";
    text += JavaType<R>::signature;
    return text;
}

// One argument as the record of calls keeps it.
inline Json::Value toRecord(int64_t value) { return Json::Int64(value); }
template <class T> Json::Value toRecord(const T& value) { return value; }
Json::Value toRecord(const std::vector<int64_t>& values);
Json::Value toRecord(const Bytes& value);

// full: name and arguments; logged: also a line in the log, for what a phone would show outside the game; nameOnly:
// the arguments are secret.
enum class Recording { full, logged, nameOnly, none };
void recordCall(const std::string& name, Recording recording, Json::Value arguments);

// A native method of a Java class: its name with the class before it, "Timer.stopTimer".
struct NativeMethod {
    std::string name, signature;
    void* function;
};

template <size_t N> struct FixedText {
    char text[N];
    constexpr FixedText(const char (&from)[N]) { std::copy_n(from, N, text); }
};

// Lets Java call a plain C++ function; the signature follows from the function's type, and every call is recorded.
template <FixedText name, auto function, Recording recording = Recording::full> struct NativeCall;
template <FixedText name, class R, class... A, R (*function)(A...), Recording recording>
struct NativeCall<name, function, recording> {
    template <class T> using Plain = std::remove_cvref_t<T>;

    static typename JavaType<R>::Type JNICALL call(JNIEnv* env, jclass, typename JavaType<Plain<A>>::Type... arguments) {
        return run(env, JavaType<Plain<A>>::toCpp(env, arguments)...);
    }
    static typename JavaType<R>::Type run(JNIEnv* env, const Plain<A>&... arguments) {
        if constexpr (recording != Recording::none) {
            Json::Value list(Json::arrayValue);
            (list.append(toRecord(arguments)), ...);
            recordCall(name.text, recording, std::move(list));
        }
        if constexpr (std::is_void_v<R>) function(arguments...);
        else return JavaType<R>::toJava(env, function(arguments...));
    }
    static std::string signature() { return javaSignature<R, Plain<A>...>(); }
};

template <FixedText name, auto function, Recording recording = Recording::full> NativeMethod native() {
    using Call = NativeCall<name, function, recording>;
    return {name.text, Call::signature(), reinterpret_cast<void*>(&Call::call)};
}

// A method that does nothing but leave its line in the log: showWebView on a phone without a browser.
template <class... A> void doNothing(A...) {}
template <FixedText name, class... A> NativeMethod logged() {
    return native<name, doNothing<A...>, Recording::logged>();
}

}
