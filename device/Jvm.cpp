#include "device/Jvm.h"

#include "device/Natives.h"
#include "device/Phone.h"
#include "engine/Files.h"
#include "engine/Log.h"

#include <cstdlib>
#include <map>
#include <unistd.h>

namespace device {

namespace {

const std::string package = "jp/vesko/TXRBKOMAO/";

std::string crashReport;    // path

void stop(const std::string& why) {
    engine::log(why);
    std::exit(1);
}

void reportException(JNIEnv* env) {
    if (!env->ExceptionCheck()) return;
    env->ExceptionDescribe();
    env->ExceptionClear();
}

// Java reports any crash, and refers the player to Java's own makers. This is printed after that.
void tellOfCrash() {
    dprintf(STDERR_FILENO, "\nThe game has crashed. Finished runs are kept. %s tells what happened.\n",
            crashReport.c_str());
}

JNIEnv* start() {
    crashReport = engine::Files::shared().getWritablePath() + "crash.log";
    // A small VM that starts fast and leaves no files behind; Ctrl+C is left to the program. Java only passes
    // calls on here, so it needs no compiler. The native library that it loads is the game. Options that this
    // version of Java doesn't know are ignored.
    std::vector<std::string> options = {
        "-Djava.class.path=" + programFolder() + "java",
        "--enable-native-access=ALL-UNNAMED",
        "-Xint",
        "-Xmx64m",
        "-Xrs",
        "-Xshare:auto",
        "-XX:+UseSerialGC",
        "-XX:-UsePerfData",
        "-XX:+DisableAttachMechanism",
        "-XX:ErrorFile=" + crashReport,
    };
    std::vector<JavaVMOption> list;
    for (std::string& option : options) list.push_back({option.data(), nullptr});
    char abort[] = "abort";
    list.push_back({abort, reinterpret_cast<void*>(tellOfCrash)});
    JavaVMInitArgs arguments{JNI_VERSION_1_8, jint(list.size()), list.data(), JNI_TRUE};
    JavaVM* vm = nullptr;
    JNIEnv* env = nullptr;
    // The process now takes its locale from the environment. One that isn't installed would keep Java from
    // reading a folder named ゲーム; a German one would write 0,5. The player's own options for Java could
    // contradict the ones above. All three variables are restored for later programs.
    std::map<const char*, std::string> own;
    for (const char* name : {"LC_ALL", "JAVA_TOOL_OPTIONS", "_JAVA_OPTIONS"}) {
        if (const char* value = std::getenv(name)) own[name] = value;
        unsetenv(name);
    }
    setenv("LC_ALL", "C.UTF-8", 1);
    const jint state = JNI_CreateJavaVM(&vm, reinterpret_cast<void**>(&env), &arguments);
    unsetenv("LC_ALL");
    for (const auto& [name, value] : own) setenv(name, value.c_str(), 1);
    if (state != JNI_OK) stop("Java does not start");
    return env;
}

void registerNatives() {
    using namespace natives;
    for (const auto* methods : {&BRQSDKUtil, &EncryptUtil, &GKBUtil, &LocalDataManager, &Localizer,
                                &MainActivity, &ProfileImageManager, &RunOnGLThread, &StringUtil, &Timer})
        for (const NativeMethod& method : *methods) registerNative(method);
}

}

JNIEnv* java() {
    static JNIEnv* env = nullptr;
    if (!env) {
        env = start();
        registerNatives();
    }
    return env;
}

void registerNative(const NativeMethod& method) {
    const size_t dot = method.name.find('.');
    std::string name = method.name.substr(dot + 1), signature = method.signature;
    const JNINativeMethod row{name.data(), signature.data(), method.function};
    jclass type = findClass(method.name.substr(0, dot).c_str());
    if (type && java()->RegisterNatives(type, &row, 1) == 0) return;
    reportException(java());
    stop("Java does not declare " + method.name + signature);
}

jclass findClass(const char* name) {
    jclass type = java()->FindClass((package + name).c_str());
    reportException(java());
    return type;
}

void callStatic(const char* className, const char* method, const std::string& signature,
                const jvalue* arguments) {
    JNIEnv* env = java();
    jclass type = findClass(className);
    jmethodID id = type ? env->GetStaticMethodID(type, method, signature.c_str()) : nullptr;
    if (id) env->CallStaticVoidMethodA(type, id, arguments);
    reportException(env);
}

}
