#pragma once

#include "game/Engine.h"

#include <optional>

namespace kirzo {

class ZTTimer;

// Every call to the app's Java side, in one place. If Java can't take a call, it is logged and returns the
// value given here, or nothing. Each question gets exactly one answer, on a later turn; if Java is missing,
// that is a failure. Callbacks keep their targets alive until then.

// ---- Account
// Gets the result of every log-in, whoever asked for it.
struct LoginListener {
    void (*success)();
    void (*error)();
    void (*maintenance)();
};
inline LoginListener loginListener;
void androidLoginGKB();
int androidGetGkbStatus();            // -1
int androidGetGkbLaunchingState();    // -1
int64_t androidGetMemberNo();         // -1
std::string androidGetAccessToken();
std::string androidGetGameVersion();
bool androidIsMupoInstalled();
std::optional<bool> androidIsAccountAuthorized();    // nothing: it couldn't be asked
void androidRequestMappingToAccount();
void androidShowTerms();

// ---- Money
void androidGetBalance(const Callback& callback);    // gets an Integer, -1 on failure
// `callback` gets an Integer, 0 if bought; null if the shop wasn't asked, as during another purchase.
void androidPurchase(const std::string& productId, const Callback& callback);

// ---- Players. `success` gets the value named here, `failure` null.
void androidLoadRanking(int rankFrom, int count, bool isWeekly, bool isPrevious, const Callback& success,
                        const Callback& failure);    // a RankingInfo
void androidReportRankingScore(double score, const Callback& success, const Callback& failure);    // null
void androidRequestMupoFriends(int indexFrom, int count, const Callback& success,
                               const Callback& failure);    // an Array of FriendInfo
void androidLoadProfiles(const std::vector<int64_t>& memberNos, const Callback& success,
                         const Callback& failure);    // an Array of FriendInfo

// ---- Messages. Nothing comes back.
void androidSendAppLinkMessageWithSno(int64_t memberNo, const std::string& message, const std::string& text1,
                                      const std::string& text2);
void androidSendAppLinkMessageWithMid(const std::string& mid, const std::string& message,
                                      const std::string& text1, const std::string& text2);
void androidRegisterMupoTimelineActivity(int64_t templateId, int64_t timelineParam);
void androidShowLocalNotification(const std::string& text, int value, int id);
void androidCancelLocalNotification(int id);

// ---- The phone's own dialogs and pages. `ok` gets the pressed button as an Integer, `cancel` null.
void androidShowNativeDialog(const std::string& message, const Callback& ok, const Callback& cancel = {});
void androidShowNativeDialog(const std::string& text1, const std::string& text2, const std::string& text3,
                             const std::string& text4, const Callback& ok, const Callback& cancel = {});
void androidShowWebView(const std::string& url);
void androidShowReviewPage();
void androidShowStore(const std::string& packageName);
void androidRunApp(const std::string& packageName);
bool androidIsAppInstalled(const std::string& packageName);
void androidBrqSdkInit(bool flag, const std::string& memberNo, bool isJapanese);
void androidBrqSdkShowBoard(const std::string& category, const std::optional<std::string>& termId);

// ---- Time
int64_t androidGetNow();                                             // seconds since 1970; -1
int androidGetToday();                                               // the day's number; -1
void androidStartTimer(const Ptr<ZTTimer>& timer, float seconds);    // keeps the timer while it runs
void androidStopTimer(int id);
void androidSuspendTimer();    // all of them
void androidResumeTimer();

// ---- What the phone stores. For texts, use ZTLocalDataManager.
void androidSaveData(const std::string& json, const std::string& key);
std::string androidLoadData(const std::string& key);    // empty when there is none
void androidClearData();
void androidSaveProfileImage(const std::string& key, const std::string& bytes);
std::string androidLoadProfileImage(const std::string& key);    // empty when there is none

// ---- Language and device
int androidGetLanguage();    // 1 Japanese, 2 English
void androidInitLanguageSetting(bool isJapanese);
bool androidIsLowSpec();
std::string androidGetLocalizedImagePath(const std::string& name);    // the variant for language and device

// ---- Texts, measured as labels draw them
float androidGetStringWidth(const std::string& text, int fontSize);
std::string androidGetCutString(const std::string& text, const std::string& fontName, int fontSize,
                                int width);
std::string androidGetOmittedString(const std::string& text, const std::string& fontName, int fontSize,
                                    int width);
std::string androidGetStringToSpecifiedChar(const std::string& text, const std::string& marker);
std::string androidToUpperCase(const std::string& text);

// ---- The cipher of the game server
std::string androidEncrypt(const std::string& text, int value);
std::string androidDecrypt(const std::string& text, int value);

// Calls back on the game thread, on a later turn; target and argument are kept alive until then.
void runOnGLThread(const Callback& callback, const Ptr<Ref>& argument = nullptr);

}
