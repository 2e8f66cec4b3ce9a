/*
 * Turns the game's requests into static calls on the app's Java classes, with callJava()
 * converting arguments and results. Getters return at once and put a fallback in place of a
 * missing answer. Requests answered later first store their callbacks through JavaAnswers or
 * CallbackWrapper, and most pass Java an id that comes back with the answer. If the call itself
 * fails, the answer is queued from here instead, so that no callback is left waiting.
 */
#include "game/phone/JavaBridge.h"

#include "game/phone/CallbackWrapper.h"
#include "game/phone/Display.h"
#include "game/phone/Java.h"
#include "game/phone/JavaAnswers.h"
#include "game/phone/Texts.h"

namespace kirzo {

namespace {

// LanguageManager casts these numbers to LanguageCode, so both must stay the same.
constexpr int japanese = 1, english = 2;
constexpr int failed = -1;    // returned if Java couldn't give a number

// Failures noticed while asking go through here, so that the request returns before its callback
// runs, just as with an answer that takes time.
void later(std::function<void()> answer) { Director::shared().runOnGameThread(std::move(answer)); }

// Empty if Java can't answer.
template <class... A> std::string callText(const char* className, const char* name, const A&... arguments) {
    return callJava<std::string>(className, name, arguments...).value_or("");
}

// Java gets the question's id as the last argument. If it can't be asked, the question fails.
template <class... A>
void ask(const char* method, const Callback& success, const Callback& failure, const A&... arguments) {
    // Registered before the call because Java needs the id. The C++ types decide which Java method
    // is found: two ints, two bools and the id look for "(IIZZI)V", so changing a type here means
    // changing it in Java too.
    const int id = askJava(success, failure);
    // False also if the method threw. Should it have answered before throwing, the id is already
    // forgotten and this failure is ignored.
    if (!callJava("GKBUtil", method, arguments..., id)) later([id] { answerQuestion(id, false); });
}

template <class... A> void showNativeDialog(const Callback& ok, const Callback& cancel, const A&... texts) {
    const int okId = CallbackWrapper::regist(ok), cancelId = cancel ? CallbackWrapper::regist(cancel) : -1;
    // A dialog that can't be shown counts as a "no": `cancel` runs if there is one, `ok` doesn't,
    // and both ids are released.
    if (!callJava("GKBUtil", "showNativeDialog", texts..., okId, cancelId))
        later([=] { answerNativeDialog(okId, cancelId, 0); });
}

}

// ---- Account

void androidLoginGKB() {
    // Log-in has no id, as its result goes to the shared listener. Its functions must be set
    // before this is called.
    if (!callJava("GKBUtil", "loginGKB")) later(loginListener.error);
}
int androidGetGkbStatus() { return callJava<int>("GKBUtil", "getGkbStatus").value_or(failed); }
int androidGetGkbLaunchingState() {
    return callJava<int>("GKBUtil", "getGkbLaunchingState").value_or(failed);
}
// The result type is part of the signature: int64_t looks for a method returning long, and int
// would not find it.
int64_t androidGetMemberNo() { return callJava<int64_t>("GKBUtil", "getMemberNo").value_or(failed); }
std::string androidGetAccessToken() { return callText("GKBUtil", "getAccessToken"); }
std::string androidGetGameVersion() { return callText("GKBUtil", "getGameVersion"); }
bool androidIsMupoInstalled() { return callJava<bool>("GKBUtil", "isMupoInstalled").value_or(false); }
// Passes the optional on, unlike isMupoInstalled above: false is Java's own answer, nothing means
// there was none, and the caller has to tell them apart.
std::optional<bool> androidIsAccountAuthorized() { return callJava<bool>("GKBUtil", "isAccountAuthorized"); }
void androidRequestMappingToAccount() { callJava("GKBUtil", "requestMappingToAccount"); }
void androidShowTerms() { callJava("GKBUtil", "showTerms"); }

// ---- Money

void androidGetBalance(const Callback& callback) {
    // Doesn't use ask(), which fails with null: here one callback takes both outcomes and expects
    // a number either way.
    const int id = askJava(callback, callback);
    if (!callJava("GKBUtil", "getBalance", id))
        later([id] { answerQuestion(id, false, Integer::create(failed)); });
}

void androidPurchase(const std::string& productId, const Callback& callback) {
    // A refused purchase still needs its answer. It becomes an ordinary question with its own id
    // and fails on a later turn, leaving the purchase under way and its callback untouched.
    if (!beginPurchase(callback)) {
        const int id = askJava(callback, callback);
        later([id] { answerQuestion(id, false); });
    } else if (!callJava("GKBUtil", "purchase", productId)) {
        // beginPurchase() has already filled the slot, so it must be emptied here; otherwise
        // further purchases would be refused until forgetSilentPurchase() gives this one up.
        later([] { answerPurchase(nullptr); });
    }
}

// ---- Players

void androidLoadRanking(int rankFrom, int count, bool isWeekly, bool isPrevious, const Callback& success,
                        const Callback& failure) {
    ask("loadRanking", success, failure, rankFrom, count, isWeekly, isPrevious);
}
void androidReportRankingScore(double score, const Callback& success, const Callback& failure) {
    ask("reportRankingScore", success, failure, score);
}
void androidRequestMupoFriends(int indexFrom, int count, const Callback& success, const Callback& failure) {
    ask("requestMupoFriends", success, failure, indexFrom, count);
}
void androidLoadProfiles(const std::vector<int64_t>& memberNos, const Callback& success,
                         const Callback& failure) {
    // The list becomes a long[], so Java's method has the signature "([JI)V".
    ask("loadProfiles", success, failure, memberNos);
}

// ---- Messages

void androidSendAppLinkMessageWithSno(int64_t memberNo, const std::string& message, const std::string& text1,
                                      const std::string& text2) {
    callJava("GKBUtil", "sendAppLinkMessageWithSno", memberNo, message, text1, text2);
}
void androidSendAppLinkMessageWithMid(const std::string& mid, const std::string& message,
                                      const std::string& text1, const std::string& text2) {
    callJava("GKBUtil", "sendAppLinkMessageWithMid", mid, message, text1, text2);
}
void androidRegisterMupoTimelineActivity(int64_t templateId, int64_t timelineParam) {
    // callJava() picks the Java type from the C++ type, so the texts are turned into std::string,
    // for which a JavaType exists.
    callJava("GKBUtil", "registerTimeline", templateId, timelineParam, std::string(t00233),
             std::string(t00231));
}
void androidShowLocalNotification(const std::string& text, int value, int id) {
    callJava("GKBUtil", "showLocalNotification", text, value, id);
}
void androidCancelLocalNotification(int id) { callJava("GKBUtil", "cancelLocalNotification", id); }

// ---- The phone's own dialogs and pages

void androidShowNativeDialog(const std::string& message, const Callback& ok, const Callback& cancel) {
    // The number of texts selects the Java overload: one text gives "(Ljava/lang/String;II)V", and
    // the version below has four strings before the two ids.
    showNativeDialog(ok, cancel, message);
}
void androidShowNativeDialog(const std::string& text1, const std::string& text2, const std::string& text3,
                             const std::string& text4, const Callback& ok, const Callback& cancel) {
    showNativeDialog(ok, cancel, text1, text2, text3, text4);
}
void androidShowWebView(const std::string& url) { callJava("GKBUtil", "showWebView", url); }
void androidShowReviewPage() { callJava("GKBUtil", "showReviewPage"); }
void androidShowStore(const std::string& packageName) { callJava("GKBUtil", "showStore", packageName); }
void androidRunApp(const std::string& packageName) { callJava("GKBUtil", "runApp", packageName); }
bool androidIsAppInstalled(const std::string& packageName) {
    return callJava<bool>("GKBUtil", "isAppInstalled", packageName).value_or(false);
}
void androidBrqSdkInit(bool flag, const std::string& memberNo, bool isJapanese) {
    // The member number is a text for this class, not an int64_t as in the calls to GKBUtil; the
    // signature depends on it.
    callJava("BRQSDKUtil", "initConfig", flag, memberNo, isJapanese);
}
void androidBrqSdkShowBoard(const std::string& category, const std::optional<std::string>& termId) {
    // Without a termId Java gets null, which stays distinct from an empty text.
    callJava("BRQSDKUtil", "showBoard", category, termId);
}

// ---- Time

int64_t androidGetNow() { return callJava<int64_t>("GKBUtil", "getNow").value_or(failed); }
int androidGetToday() { return callJava<int>("GKBUtil", "getToday").value_or(failed); }

// ---- What the phone keeps

void androidSaveData(const std::string& json, const std::string& key) {
    callJava("LocalDataManager", "saveData", json, key);
}
// Nothing stored, a null from Java and a failed call all come back as an empty text.
std::string androidLoadData(const std::string& key) { return callText("LocalDataManager", "loadData", key); }
void androidClearData() { callJava("LocalDataManager", "clearData"); }

void androidSaveProfileImage(const std::string& key, const std::string& bytes) {
    // Wrapped in Bytes to become a byte[]. As a plain std::string the picture would be converted
    // to UTF-16 like a text, which arbitrary bytes don't survive.
    callJava("ProfileImageManager", "save", key, Bytes{bytes});
}
std::string androidLoadProfileImage(const std::string& key) {
    return callJava<Bytes>("ProfileImageManager", "load", key).value_or(Bytes()).data;
}

// ---- Language and device

int androidGetLanguage() {
    // Compares the optional itself: a failed call equals no number, so it gives English, as does
    // any number other than 1.
    return callJava<int>("Localizer", "getLanguage") == japanese ? japanese : english;
}
void androidInitLanguageSetting(bool isJapanese) { callJava("Localizer", "initLanguageSetting", isJapanese); }
bool androidIsLowSpec() { return callJava<bool>("Localizer", "isLowSpec").value_or(false); }
std::string androidGetLocalizedImagePath(const std::string& name) {
    // Java's flag is the opposite of isHighResolution. If the call fails, the name comes back
    // unchanged, so the caller still has a path to try; a null from Java gives an empty text
    // instead.
    return callJava<std::string>("Localizer", "getLocalizedImagePath", name, !isHighResolution)
        .value_or(name);
}

// ---- Texts

float androidGetStringWidth(const std::string& text, int fontSize) {
    return callJava<float>("StringUtil", "getStringWidth", text, fontSize).value_or(0);
}
std::string androidGetCutString(const std::string& text, const std::string& fontName, int fontSize,
                                int width) {
    // If the call fails, this and the text functions below return an empty text, not the text they
    // were given.
    return callText("StringUtil", "getCutString", text, fontName, fontSize, width);
}
std::string androidGetOmittedString(const std::string& text, const std::string& fontName, int fontSize,
                                    int width) {
    return callText("StringUtil", "getOmittedString", text, fontName, fontSize, width);
}
std::string androidGetStringToSpecifiedChar(const std::string& text, const std::string& marker) {
    return callText("StringUtil", "getStringToSpecifiedChar", text, marker);
}
std::string androidToUpperCase(const std::string& text) {
    return callText("StringUtil", "toUpperCase", text);
}

// ---- The cipher of the game server

std::string androidEncrypt(const std::string& text, int value) {
    // An empty result can mean that Java failed, here and in androidDecrypt().
    return callText("EncryptUtil", "encrypt", text, value);
}
std::string androidDecrypt(const std::string& text, int value) {
    return callText("EncryptUtil", "decrypt", text, value);
}

// ---- The game thread

void runOnGLThread(const Callback& callback, const Ptr<Ref>& argument) {
    // The registration holds callback and argument until answerOnGLThread() runs them and drops
    // the id. If Java can't take the call, the same function is queued directly, so the callback
    // runs either way and there is no failure to report.
    const int id = CallbackWrapper::regist(callback, argument);
    if (!callJava("RunOnGLThread", "runOnGLThread", id)) later([id] { answerOnGLThread(id); });
}

}
