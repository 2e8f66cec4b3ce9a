#include "backend/Platform.h"
#include "device/Dialog.h"
#include "device/Jvm.h"
#include "device/Natives.h"
#include "device/Phone.h"
#include "device/Surface.h"
#include "engine/Log.h"
#include "game/server/ServerAddress.h"

namespace device::natives {

namespace {

using backend::Platform;

const std::string text = "Ljava/lang/String;";

Platform& platform() { return phone().platform; }

// ---- What the game reads field by field

jobject newObject(const char* className, const std::string& signature, std::vector<jvalue> arguments) {
    jclass type = findClass(className);
    return java()->NewObjectA(type, java()->GetMethodID(type, "<init>", signature.c_str()), arguments.data());
}

jvalue javaText(const std::string& text) { return {.l = kirzo::toJava(java(), text)}; }

jobject toJava(const Platform::Score& score) {
    return newObject("vo/RankingScore", "(JID" + text + text + ")V",
                     {{.j = score.memberNo},
                      {.i = score.grade},
                      {.d = score.score},
                      javaText(score.photoURL),
                      javaText(score.nickname)});
}

jobject toJava(const Platform::Friend& profile) {
    return newObject("vo/Friend", "(J" + text + text + text + ")V",
                     {{.j = profile.memberNo},
                      javaText(profile.displayName),
                      javaText(profile.photoURL),
                      javaText(profile.mid)});
}

template <class T> jobjectArray toJavaArray(const char* className, const std::vector<T>& rows) {
    jobjectArray array = java()->NewObjectArray(jsize(rows.size()), findClass(className), nullptr);
    for (size_t i = 0; i < rows.size(); ++i) {
        JavaFrame frame;
        java()->SetObjectArrayElement(array, jsize(i), toJava(rows[i]));
    }
    return array;
}

jobject toJava(const Platform::Ranking& ranking) {
    return newObject("vo/Ranking",
                     "(Ljp/vesko/TXRBKOMAO/vo/RankingScore;J[Ljp/vesko/TXRBKOMAO/vo/RankingScore;)V",
                     {{.l = toJava(ranking.mine)},
                      {.j = ranking.resetTime},
                      {.l = toJavaArray("vo/RankingScore", ranking.rows)}});
}

template <class... A> void callBack(const char* method, const A&... arguments) {
    answer([=] { callJava("GKBUtil", method, arguments...); });
}

// ---- Account

void loginGKB() { callBack("callbackLogin", platform().login()); }
int getGkbStatus() { return platform().status(); }
int getGkbLaunchingState() { return platform().phoneState().launchingState; }
int64_t getMemberNo() { return platform().memberNo(); }
std::string getAccessToken() { return platform().accessToken(); }
std::string getGameVersion() { return platform().phoneState().version; }
bool isMupoInstalled() { return platform().phoneState().messengerInstalled; }
bool isAccountAuthorized() { return platform().phoneState().linked; }
void requestMappingToAccount() {}    // nothing links an account here

// ---- Money

void getBalance(int id) { callBack("callbackGetBalance", platform().balance(), id); }
void purchase(const std::string& productId) {
    const int result = platform().purchase(productId);
    const backend::PhoneState shop = platform().phoneState();
    for (int i = 1; i <= shop.shopAnswers; ++i)
        answerAfter(i * shop.shopDelay, [result] { callJava("GKBUtil", "callbackPurchase", result); });
}

// ---- Rankings and friends

void loadRanking(int rankFrom, int count, bool weekly, bool previous, int id) {
    const auto ranking = platform().ranking(rankFrom, count, weekly, previous);
    if (!ranking) return callBack("callbackLoadRankingError", std::string("The ranking can't be loaded"), id);
    answer([=] {
        JavaFrame frame;
        callJava("GKBUtil", "callbackLoadRanking", toJava(*ranking), id);
    });
}

void reportRankingScore(double score, int id) {
    callBack("callbackReportRankingScore", platform().reportScore(score), id);
}

void requestMupoFriends(int indexFrom, int count, int id) {
    const auto friends = platform().friends(indexFrom, count);
    answer([=] {
        JavaFrame frame;
        callJava("GKBUtil", "callbackRequestMupoFriends",
                 friends ? toJavaArray("vo/Friend", *friends) : nullptr, id);
    });
}

void loadProfiles(const std::vector<int64_t>& memberNos, int id) {
    const auto profiles = platform().profiles(memberNos);
    if (!profiles)
        return callBack("callbackLoadProfilesError", std::string("The profiles can't be loaded"), id);
    answer([=] {
        JavaFrame frame;
        callJava("GKBUtil", "callbackLoadProfiles", toJavaArray("vo/Friend", *profiles), id);
    });
}

// ---- Time, dialogs, other apps

int64_t getNow() { return platform().now(); }
int getToday() { return platform().today(); }

void showTexts(const std::string& title, const std::string& message, const std::string& ok,
               const std::string& cancel, int okId, int cancelId) {
    auto answer = [=](int pressed) { callBack("callbackShowNativeDialog", okId, cancelId, pressed); };
    if (!phone().surface->hasPlayer()) return answer(platform().phoneState().dialogButton);
    Dialog::show(title.empty() ? message : title + "\n" + message, ok, cancelId < 0 ? "" : cancel, answer);
}
void showMessage(const std::string& message, int okId, int cancelId) {
    const bool japanese = platform().phoneState().language == 1;
    showTexts("", message, japanese ? "はい" : "Yes", japanese ? "いいえ" : "No", okId, cancelId);
}

// Only the game server's pages exist. Others just leave a line in the log.
void showWebView(const std::string& url) {
    if (url.starts_with(kirzo::serverAddress)) return phone().surface->openPage(url);
    engine::log("Not a page of the game server: " + backend::compact(url));
}

bool isAppInstalled(const std::string& packageName) {
    const auto apps = platform().phoneState().installedApps;
    return std::find(apps.begin(), apps.end(), packageName) != apps.end();
}

}

const std::vector<NativeMethod> GKBUtil = {
    native<"GKBUtil.loginGKB", loginGKB>(),
    native<"GKBUtil.getGkbStatus", getGkbStatus>(),
    native<"GKBUtil.getGkbLaunchingState", getGkbLaunchingState>(),
    native<"GKBUtil.getMemberNo", getMemberNo>(),
    native<"GKBUtil.getAccessToken", getAccessToken>(),
    native<"GKBUtil.getGameVersion", getGameVersion>(),
    native<"GKBUtil.isMupoInstalled", isMupoInstalled>(),
    native<"GKBUtil.isAccountAuthorized", isAccountAuthorized>(),
    native<"GKBUtil.requestMappingToAccount", requestMappingToAccount, Recording::logged>(),
    native<"GKBUtil.getBalance", getBalance>(),
    native<"GKBUtil.purchase", purchase>(),
    native<"GKBUtil.loadRanking", loadRanking>(),
    native<"GKBUtil.reportRankingScore", reportRankingScore>(),
    native<"GKBUtil.requestMupoFriends", requestMupoFriends>(),
    native<"GKBUtil.loadProfiles", loadProfiles>(),
    native<"GKBUtil.getNow", getNow>(),
    native<"GKBUtil.getToday", getToday>(),
    native<"GKBUtil.showNativeDialog", showMessage>(),
    native<"GKBUtil.showNativeDialog", showTexts>(),
    native<"GKBUtil.isAppInstalled", isAppInstalled>(),
    logged<"GKBUtil.runApp", std::string>(),
    logged<"GKBUtil.showStore", std::string>(),
    logged<"GKBUtil.showReviewPage">(),
    logged<"GKBUtil.showTerms">(),
    native<"GKBUtil.showWebView", showWebView>(),
    logged<"GKBUtil.sendAppLinkMessageWithSno", int64_t, std::string, std::string, std::string>(),
    logged<"GKBUtil.sendAppLinkMessageWithMid", std::string, std::string, std::string, std::string>(),
    logged<"GKBUtil.registerTimeline", int64_t, int64_t, std::string, std::string>(),
    logged<"GKBUtil.showLocalNotification", std::string, int, int>(),
    logged<"GKBUtil.cancelLocalNotification", int>(),
};

}
