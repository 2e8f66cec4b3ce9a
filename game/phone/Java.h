#pragma once

#include <jni.h>

#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

// How the game and the Java side talk: which C++ type becomes which Java type, and how to call a method.
namespace kirzo {

// Texts are passed as UTF-16, as JNI's own text functions break emoji. Null becomes an empty text.
std::string fromJava(JNIEnv* env, jstring text);
jstring toJava(JNIEnv* env, const std::string& text);

// Bytes of a picture, as opposed to a text.
struct Bytes {
    std::string data;
};

template <class T> struct JavaType;

template <class J, char letter, auto callMethod, auto readField> struct PlainJavaType {
    using Type = J;
    static constexpr char signature[] = {letter, 0};
    static constexpr auto call = callMethod;
    static constexpr auto read = readField;
    static J toCpp(JNIEnv*, J value) { return value; }
    static J toJava(JNIEnv*, J value) { return value; }
};
template <>
struct JavaType<int> : PlainJavaType<jint, 'I', &JNIEnv::CallStaticIntMethodA, &JNIEnv::GetIntField> {};
template <>
struct JavaType<int64_t> : PlainJavaType<jlong, 'J', &JNIEnv::CallStaticLongMethodA, &JNIEnv::GetLongField> {
};
template <>
struct JavaType<float> : PlainJavaType<jfloat, 'F', &JNIEnv::CallStaticFloatMethodA, &JNIEnv::GetFloatField> {
};
template <>
struct JavaType<double>
    : PlainJavaType<jdouble, 'D', &JNIEnv::CallStaticDoubleMethodA, &JNIEnv::GetDoubleField> {};
template <>
struct JavaType<bool>
    : PlainJavaType<jboolean, 'Z', &JNIEnv::CallStaticBooleanMethodA, &JNIEnv::GetBooleanField> {};

template <class J> struct JavaObjectType {
    using Type = J;
    static constexpr auto call = &JNIEnv::CallStaticObjectMethodA;
    static constexpr auto read = &JNIEnv::GetObjectField;
};
template <> struct JavaType<std::string> : JavaObjectType<jstring> {
    static constexpr char signature[] = "Ljava/lang/String;";
    static std::string toCpp(JNIEnv* env, jstring text) { return fromJava(env, text); }
    static jstring toJava(JNIEnv* env, const std::string& text) { return kirzo::toJava(env, text); }
};
template <> struct JavaType<std::optional<std::string>> : JavaObjectType<jstring> {    // nullopt is null
    static constexpr char signature[] = "Ljava/lang/String;";
    static jstring toJava(JNIEnv* env, const std::optional<std::string>& text) {
        return text ? kirzo::toJava(env, *text) : nullptr;
    }
};
template <> struct JavaType<Bytes> : JavaObjectType<jbyteArray> {    // null becomes no bytes
    static constexpr char signature[] = "[B";
    static Bytes toCpp(JNIEnv* env, jbyteArray array);
    static jbyteArray toJava(JNIEnv* env, const Bytes& bytes);
};
template <> struct JavaType<std::vector<int64_t>> : JavaObjectType<jlongArray> {
    static constexpr char signature[] = "[J";
    static std::vector<int64_t> toCpp(JNIEnv* env, jlongArray array);
    static jlongArray toJava(JNIEnv* env, const std::vector<int64_t>& values);
};

template <> struct JavaType<void> {
    using Type = void;
    static constexpr char signature[] = "V";
};

// The signature of a method with this result and these arguments: "(IZ)V".
template <class R, class... A> std::string javaSignature() {
    std::string text = "(";
    ((text += JavaType<A>::signature), ...);
    text += ")";
    text += JavaType<R>::signature;
    return text;
}

inline jvalue toValue(jint value) { return {.i = value}; }
inline jvalue toValue(jlong value) { return {.j = value}; }
inline jvalue toValue(jfloat value) { return {.f = value}; }
inline jvalue toValue(jdouble value) { return {.d = value}; }
inline jvalue toValue(jboolean value) { return {.z = value}; }
inline jvalue toValue(jobject value) { return {.l = value}; }

// A static method of the app's Java side, looked up for one call. It releases what the call creates in Java.
struct JavaStaticMethod {
    JavaStaticMethod() = default;
    JavaStaticMethod(const JavaStaticMethod&) = delete;
    ~JavaStaticMethod() {
        if (env) env->PopLocalFrame(nullptr);
    }
    bool threw() const;    // if so, logs and clears the exception

    JNIEnv* env = nullptr;
    jclass type = nullptr;
    jmethodID id = nullptr;
};
bool findJavaStaticMethod(JavaStaticMethod& method, const std::string& className, const std::string& name,
                          const std::string& signature);    // false (and logged) if it is missing

// Calls a static method. Returns its answer, or nothing if it is missing or threw; if void, whether it ran.
//
//     int status = callJava<int>("GKBUtil", "getGkbStatus").value_or(-1);
template <class R = void, class... A>
auto callJava(const char* className, const char* name, const A&... arguments) {
    constexpr bool returnsNothing = std::is_void_v<R>;
    std::conditional_t<returnsNothing, bool, std::optional<R>> answer{};
    JavaStaticMethod method;
    if (!findJavaStaticMethod(method, className, name, javaSignature<R, A...>())) return answer;
    JNIEnv* env = method.env;
    const jvalue values[] = {toValue(JavaType<A>::toJava(env, arguments))..., jvalue{}};
    if constexpr (returnsNothing) {
        env->CallStaticVoidMethodA(method.type, method.id, values);
        answer = !method.threw();
    } else {
        auto result = (env->*JavaType<R>::call)(method.type, method.id, values);
        if (!method.threw())
            answer = JavaType<R>::toCpp(env, static_cast<typename JavaType<R>::Type>(result));
    }
    return answer;
}

// Reads a public field of a Java object; 0 or empty if there is no such field.
template <class T> T readField(JNIEnv* env, jobject object, const char* name) {
    jfieldID id = env->GetFieldID(env->GetObjectClass(object), name, JavaType<T>::signature);
    if (!id) return env->ExceptionClear(), T{};
    auto value = (env->*JavaType<T>::read)(object, id);
    return JavaType<T>::toCpp(env, static_cast<typename JavaType<T>::Type>(value));
}

}
