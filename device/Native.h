#pragma once

#include "game/phone/Java.h"

#include <json/json.h>

#include <algorithm>
#include <cstdint>
#include <exception>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

// Java objects that are passed on as they are. Only the phone makes them.
template <class J> struct PlainJavaObject {
    using Type = J;
    static J toCpp(JNIEnv*, J object) { return object; }
    static J toJava(JNIEnv*, J object) { return object; }
};
template <> struct kirzo::JavaType<jobject> : PlainJavaObject<jobject> {
    static constexpr char signature[] = "Ljava/lang/Object;";
};
template <> struct kirzo::JavaType<jobjectArray> : PlainJavaObject<jobjectArray> {
    static constexpr char signature[] = "[Ljava/lang/Object;";
};
template <> struct kirzo::JavaType<std::optional<kirzo::Bytes>> {    // null if there are none
    using Type = jbyteArray;
    static constexpr char signature[] = "[B";
    static jbyteArray toJava(JNIEnv* env, const std::optional<Bytes>& bytes) {
        return bytes ? JavaType<Bytes>::toJava(env, *bytes) : nullptr;
    }
};

namespace device {

using kirzo::Bytes, kirzo::JavaType, kirzo::javaSignature;

// One argument as the record of calls keeps it.
inline Json::Value toRecord(int64_t value) { return Json::Int64(value); }
template <class T> Json::Value toRecord(const T& value) { return value; }
Json::Value toRecord(const std::vector<int64_t>& values);
Json::Value toRecord(const Bytes& value);

// full: name and arguments; logged: also a line in the log, for what a phone would show outside the game;
// nameOnly: the arguments are secret.
enum class Recording { full, logged, nameOnly, none };
void recordCall(const std::string& name, Recording recording, Json::Value arguments);
void reportFailure(const std::string& name, const std::exception& failure);

// A native method of a Java class: its name with the class before it, "Timer.stopTimer".
struct NativeMethod {
    std::string name, signature;
    void* function;
};

template <size_t N> struct FixedText {
    char text[N];
    constexpr FixedText(const char (&from)[N]) { std::copy_n(from, N, text); }
};

// Lets Java call a plain C++ function; the signature follows from the function's type, and every call is
// recorded.
template <FixedText name, auto function, Recording recording = Recording::full> struct NativeCall;
template <FixedText name, class R, class... A, R (*function)(A...), Recording recording>
struct NativeCall<name, function, recording> {
    template <class T> using Plain = std::remove_cvref_t<T>;

    static typename JavaType<R>::Type JNICALL call(JNIEnv* env, jclass,
                                                   typename JavaType<Plain<A>>::Type... arguments) {
        try {
            return run(env, JavaType<Plain<A>>::toCpp(env, arguments)...);
        } catch (const std::exception& e) {    // must not pass through Java
            reportFailure(name.text, e);
            return typename JavaType<R>::Type();
        }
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

// A method that only leaves a line in the log: showStore on a phone without an app store.
template <class... A> void doNothing(A...) {}
template <FixedText name, class... A> NativeMethod logged() {
    return native<name, doNothing<A...>, Recording::logged>();
}

}
