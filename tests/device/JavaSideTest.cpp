/*
 * Checks through JNI that the Java classes still have the static methods and instance fields which
 * two tables name by class, name and signature. The tables shorten the string type to one letter,
 * so spellOut has to expand a signature before JNI can look it up. The single test walks first the
 * methods and then the fields, and it carries on after a miss, so one run reports the misses of
 * both tables.
 */
#include "device/Jvm.h"

namespace {

// Serves both tables. For a field, signature holds the type descriptor alone, without parentheses.
// The class name lacks the package that the object types in fields spell out in full.
struct Method {
    const char *className, *name, *signature;
};

// T stands for java.lang.String in all signatures here.
constexpr Method methods[] = {
    {"GKBUtil", "loginGKB", "()V"},
    {"GKBUtil", "showWebView", "(T)V"},
    {"GKBUtil", "getBalance", "(I)V"},
    {"GKBUtil", "purchase", "(T)V"},
    {"GKBUtil", "requestMappingToAccount", "()V"},
    {"GKBUtil", "getAccessToken", "()T"},
    {"GKBUtil", "getMemberNo", "()J"},
    {"GKBUtil", "getGkbStatus", "()I"},
    {"GKBUtil", "getGkbLaunchingState", "()I"},
    {"GKBUtil", "showTerms", "()V"},
    {"GKBUtil", "loadRanking", "(IIZZI)V"},
    {"GKBUtil", "reportRankingScore", "(DI)V"},
    {"GKBUtil", "isMupoInstalled", "()Z"},
    {"GKBUtil", "isAccountAuthorized", "()Z"},
    {"GKBUtil", "sendAppLinkMessageWithSno", "(JTTT)V"},
    {"GKBUtil", "sendAppLinkMessageWithMid", "(TTTT)V"},
    {"GKBUtil", "requestMupoFriends", "(III)V"},
    {"GKBUtil", "getGameVersion", "()T"},
    {"GKBUtil", "loadProfiles", "([JI)V"},
    {"GKBUtil", "getNow", "()J"},
    {"GKBUtil", "getToday", "()I"},
    {"GKBUtil", "registerTimeline", "(JJTT)V"},
    {"GKBUtil", "showNativeDialog", "(TII)V"},
    {"GKBUtil", "showNativeDialog", "(TTTTII)V"},
    {"GKBUtil", "showReviewPage", "()V"},
    {"GKBUtil", "isAppInstalled", "(T)Z"},
    {"GKBUtil", "showStore", "(T)V"},
    {"GKBUtil", "runApp", "(T)V"},
    {"GKBUtil", "showLocalNotification", "(TII)V"},
    {"GKBUtil", "cancelLocalNotification", "(I)V"},
    {"LocalDataManager", "clearData", "()V"},
    {"LocalDataManager", "saveData", "(TT)V"},
    {"LocalDataManager", "loadData", "(T)T"},
    {"RunOnGLThread", "runOnGLThread", "(I)V"},
    {"Localizer", "initLanguageSetting", "(Z)V"},
    {"Localizer", "getLanguage", "()I"},
    {"Localizer", "getLocalizedImagePath", "(TZ)T"},
    {"Localizer", "isLowSpec", "()Z"},
    {"Timer", "startTimer", "(IFZ)V"},
    {"Timer", "stopTimer", "(I)V"},
    {"Timer", "suspendTimer", "()V"},
    {"Timer", "resumeTimer", "()V"},
    {"ProfileImageManager", "save", "(T[B)V"},
    {"ProfileImageManager", "load", "(T)[B"},
    {"StringUtil", "getStringWidth", "(TI)F"},
    {"StringUtil", "getCutString", "(TTII)T"},
    {"StringUtil", "getOmittedString", "(TTII)T"},
    {"StringUtil", "getStringToSpecifiedChar", "(TT)T"},
    {"StringUtil", "toUpperCase", "(T)T"},
    {"EncryptUtil", "encrypt", "(TI)T"},
    {"EncryptUtil", "decrypt", "(TI)T"},
    {"BRQSDKUtil", "initConfig", "(ZTZ)V"},
    {"BRQSDKUtil", "showBoard", "(TT)V"},
};

// clang-format off
// What the game reads from the objects that Java passes to it.
constexpr Method fields[] = {
    {"vo/RankingScore", "memberNo", "J"},
    {"vo/RankingScore", "grade", "I"},
    {"vo/RankingScore", "score", "D"},
    {"vo/RankingScore", "photoURL", "T"},
    {"vo/RankingScore", "nickname", "T"},
    {"vo/Ranking", "myScore", "Ljp/vesko/TXRBKOMAO/vo/RankingScore;"},
    {"vo/Ranking", "resetTime", "J"},
    {"vo/Ranking", "ranking", "[Ljp/vesko/TXRBKOMAO/vo/RankingScore;"},
    {"vo/Friend", "memberNo", "J"},
    {"vo/Friend", "displayName", "T"},
    {"vo/Friend", "photoURL", "T"},
    {"vo/Friend", "mid", "T"},
};
// clang-format on

std::string spellOut(std::string signature) {
    // "(TT)V" becomes "(Ljava/lang/String;Ljava/lang/String;)V": the first T is found at 1, and
    // the search resumes at 1 + 18 = 19, where the second one now stands.
    for (size_t at = 0; (at = signature.find('T', at)) != std::string::npos;) {
        // A class of the game has a capital T in its package name, which must stay. The whole
        // signature is then left alone, so the short T can't be mixed with such a class in one
        // signature.
        if (signature.find("Ljp/") != std::string::npos) break;
        signature.replace(at, 1, "Ljava/lang/String;");
        at += std::strlen("Ljava/lang/String;");
    }
    return signature;
}

}

TEST(JavaSide, HasEveryMethodAndFieldThatTheGameLooksUp) {
    JNIEnv* env = device::java();
    for (const Method& method : methods) {
        jclass type = device::findClass(method.className);
        // An unknown class fails here without a lookup in a null class. The signature has to match
        // too, which keeps the two versions of showNativeDialog apart.
        EXPECT_TRUE(type && env->GetStaticMethodID(type, method.name, spellOut(method.signature).c_str()))
            << method.className << '.' << method.name << method.signature;
        // A failed lookup leaves a Java exception pending, and JNI allows hardly any calls until
        // it is cleared.
        env->ExceptionClear();
    }
    for (const Method& field : fields) {
        jclass type = device::findClass(field.className);
        // GetFieldID finds instance fields and not static ones.
        EXPECT_TRUE(type && env->GetFieldID(type, field.name, spellOut(field.signature).c_str()))
            << field.className << '.' << field.name;
        env->ExceptionClear();
    }
}
