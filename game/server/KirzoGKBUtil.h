#pragma once

#include "game/Engine.h"
#include "game/phone/BoxedValues.h"
#include "game/phone/RankingInfo.h"

namespace kirzo {

// The pages of the publisher's notice board.
enum class BRQCategory { notice, help, paymentTerms, tradingTerms };

// The game's only access to the publisher's platform on the Java side: account, gems, rankings, friends,
// messages. Each question gets one answer, in a later frame; the callback's target is kept until then.
class KirzoGKBUtil : public Ref {
public:
    // ---- Log-in. Calls back once the player is logged in, unless the callback's screen is gone by then.
    static void loginGKB(const Callback& callback = {});
    // Called on the way to the title screen: drops pending log-ins, retry dialogs and requests.
    static void endSession();
    static constexpr int loggedIn = 1;
    static int getGkbStatus();            // 0 to 4
    static int getGkbLaunchingState();    // 0 to 12
    static void _onLoginGKBSuccess();     // called by the Java side
    static void _onLoginGKBError();
    static void onMaintenance();

    // ---- The account
    static int64_t getMemberNo();    // -1 without Java
    static std::string getAccessToken();
    static std::string getGameVersion();
    static bool isAccountAuthorized();        // linked to the messenger, as of the last log-in
    static void requestMappingToAccount();    // links it; the next log-in then starts afresh
    static void showTerms();

    // ---- Gems
    static void getBalance(const Answer<Integer>& callback);    // all gems; -1 on failure
    // One at a time. The callback gets 0 if it went through, null if the shop wasn't asked.
    static void purchase(const std::string& productId, const Answer<Integer>& callback);

    // ---- Other players. If a question fails, a dialog asks the player whether to try again; `errorCallback`
    // gets null if they give up.
    static void loadRanking(int rankFrom, int count, bool isWeekly, bool isPrevious,
                            const Answer<RankingInfo>& callback, const Callback& errorCallback = {});
    static void reportRankingScore(double score, const Answer<BooleanValue>& callback);    // accepted?
    // FriendInfos; null if the player gives up. Without a linked account, an empty list at once.
    static void requestMupoFriends(int indexFrom, int count, const Answer<Array>& callback);
    static void loadProfiles(const std::vector<int64_t>& memberNos, const Answer<Array>& callback,
                             const Callback& errorCallback = {});    // FriendInfos

    // ---- Messages to friends and posts on the player's timeline. With a `confirmText` the player is asked
    // first; `ok` doesn't mean that it has arrived.
    static void sendAppLinkMessageWithSno(int64_t memberNo, const std::string& message,
                                          const Callback& ok = {}, const Callback& cancel = {},
                                          const std::string& confirmText = {});
    static void sendAppLinkMessageWithMid(const std::string& mid, const std::string& message,
                                          const Callback& ok = {}, const Callback& cancel = {},
                                          const std::string& confirmText = {});
    static constexpr int64_t newLevelPost = 7000044, newScorePost = 7000054;
    static void registerMupoTimelineActivity(int64_t templateId, int64_t timelineParam,
                                             const Callback& ok = {}, const Callback& cancel = {},
                                             const std::string& confirmText = {});

    // ---- Pages and other apps
    static void initNoticeMgr(const std::string& memberNo);
    static void showBrqView(BRQCategory category);
    static void showWebView(const std::string& url);
    // Asks for a review of the game and offers gold for it; the callback gets a ReviewAnswer.
    static void showReviewPage(const Answer<Integer>& callback, int gold);
    static bool isMupoInstalled();    // the messenger
    static bool isAppInstalled(const std::string& packageName);
    static void showStore(const std::string& packageName);
    static void runApp(const std::string& packageName);

    // ---- The phone. Times from the server are compared with its clock, which reads -1 without Java.
    static int64_t getNow();                                                  // seconds since 1970
    static int getToday();                                                    // the number of the day
    static void showLocalNotification(const std::string& text, int value);    // replaces the previous one
    static void cancelLocalNotification();
    static float getStringWidth(const std::string& text, int fontSize);
    static std::string getOmittedString(const std::string& text, const std::string& fontName, int fontSize,
                                        int width);    // "A long na…"

private:
    static KirzoGKBUtil* _sharedInstance();    // a target for timers and dialogs
    static void loginGKB2();                   // one attempt
    static void loginGKB2afterSeconds(int seconds);
    static void continueWithAccount(int64_t memberNo);
    static void startWithAccount(int64_t memberNo);
};

}
