#pragma once

#include "game/Engine.h"
#include "game/phone/BoxedValues.h"
#include "game/phone/RankingInfo.h"

namespace kirzo {

// The pages of the publisher's notice board.
enum class BRQCategory { notice, help, paymentTerms, tradingTerms };

// The game's one front to the publisher's platform, which lives on the Java side: account, gems, rankings, friends,
// messages. Answers come on a later turn, one for each question, and the one who asked lives until then.
class KirzoGKBUtil : public Ref {
public:
    // ---- Log-in. The callback comes once the player is logged in, and only while its screen is still there.
    static void loginGKB(const Callback& callback = {});
    // On the way to the title screen: whoever waits for an answer waits no longer.
    static void endSession();
    static constexpr int loggedIn = 1;
    static int getGkbStatus();            // 0 to 4
    static int getGkbLaunchingState();    // 0 to 12
    static void _onLoginGKBSuccess();     // what the Java side answers
    static void _onLoginGKBError();
    static void onMaintenance();

    // ---- The account
    static int64_t getMemberNo();    // -1 without Java
    static std::string getAccessToken();
    static std::string getGameVersion();
    static bool isAccountAuthorized();        // linked to the messenger, as of the last log-in
    static void requestMappingToAccount();    // links it; the next log-in starts over with it
    static void showTerms();

    // ---- Gems
    static void getBalance(const Answer<Integer>& callback);    // all gems, or -1
    // One at a time. 0 when it went through, null when the shop was not asked.
    static void purchase(const std::string& productId, const Answer<Integer>& callback);

    // ---- Other players. A question that fails is asked again when the player says so in the retry dialog;
    // `errorCallback` gets null when he gives up.
    static void loadRanking(int rankFrom, int count, bool isWeekly, bool isPrevious,
                            const Answer<RankingInfo>& callback, const Callback& errorCallback = {});
    static void reportRankingScore(double score, const Answer<BooleanValue>& callback);    // taken or not
    // FriendInfos; null when he gives up.
    static void requestMupoFriends(int indexFrom, int count, const Answer<Array>& callback);
    static void loadProfiles(const std::vector<int64_t>& memberNos, const Answer<Array>& callback,
                             const Callback& errorCallback = {});    // FriendInfos

    // ---- Messages to friends and posts on the player's timeline. With a `confirmText` the player is asked first;
    // `ok` means handed over, nothing comes back.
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

    // ---- The phone. The clock is that of all times that the server sends; without Java it says -1.
    static int64_t getNow();                                                  // seconds since 1970
    static int getToday();                                                    // the day's number
    static void showLocalNotification(const std::string& text, int value);    // in place of the one before
    static void cancelLocalNotification();
    static float getStringWidth(const std::string& text, int fontSize);
    static std::string getOmittedString(const std::string& text, const std::string& fontName, int fontSize,
                                        int width);    // "A long na…"

private:
    static KirzoGKBUtil* _sharedInstance();    // whom timers and dialogs call
    static void loginGKB2();                   // one attempt
    static void loginGKB2afterSeconds(int seconds);
    static void continueWithAccount(int64_t memberNo);
    static void startWithAccount(int64_t memberNo);
};

}
