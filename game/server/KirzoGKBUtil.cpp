/*
 * Connects the game with the Java side. Most methods just pass a question on, but the log-in keeps
 * state here: waiting callbacks, an error count, a pause and one timer. loginGKB() queues a
 * callback and starts an attempt, which the Java side answers through _onLoginGKBSuccess() or
 * _onLoginGKBError(). Success either continues with the account that the local store belongs to,
 * and calls the callbacks, or clears the store for a different one. An error leads to another
 * attempt, at once, after a pause or when the player agrees.
 */
#include "game/server/KirzoGKBUtil.h"

#include "game/phone/BoxedValues.h"
#include "game/phone/JavaBridge.h"
#include "game/phone/LanguageManager.h"
#include "game/phone/Texts.h"
#include "game/phone/ZTLocalDataManager.h"
#include "game/phone/ZTTimer.h"
#include "game/server/HttpConnector.h"
#include "game/server/User.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ReviewDialog.h"
#include "game/ui/RunningScreen.h"
#include "game/ui/TitleScreen.h"
#include "game/ui/ZTDialog.h"

#include <algorithm>

namespace kirzo {

namespace {

// The account that this phone's local store belongs to.
constexpr const char *memberNoKey = "sno", *authorizedKey = "isAuthorized";

constexpr int silentErrors = 1;     // after that the player is asked
constexpr int longestPause = 64;    // seconds between attempts during a run; starts at 1 and doubles
constexpr int maintenancePause = 30;

// The Java side's numbers. The game uses their index here, or the list's length for any other number.
constexpr int statuses[] = {0, 1, 2, 3}, launchingStates[] = {0, 1, 2, 3, 8, 10, 20, 91, 92, 98, 99, 255};

// Showing and cancelling must use the same number; as it is constant, nothing has to be remembered
// in between.
constexpr int notificationId = 738291;
constexpr double webViewOpens = 1;    // seconds
constexpr int webViewTag = 987655;

std::vector<Callback> loginCallbacks;
// Both are reset by loginGKB() alone, not by the attempts that follow from it.
int loginErrorCount = 0, pause = 1;
Ptr<ZTTimer> nextAttempt;
// Set by a successful log-in; a failed one leaves the old value.
bool accountAuthorized = false;

// In `launchingStates`, 8 gives 4 and 255 gives 11; a number that isn't listed, such as 5, gives
// 12.
template <size_t n> int placeOf(int value, const int (&values)[n]) {
    return int(std::find(values, values + n, value) - values);
}

// A node that has left the screen isn't called back.
bool isStillThere(const Callback& callback) {
    // A target that isn't a node, or no target at all, counts as still there.
    const auto* node = dynamic_cast<Node*>(callback.getTarget());
    return !node || node->isRunning();
}

}

// ---- Log-in

void KirzoGKBUtil::loginGKB(const Callback& callback) {
    if (callback) loginCallbacks.push_back(callback);
    loginErrorCount = 0;
    pause = 1;
    loginGKB2();
}

void KirzoGKBUtil::loginGKB2() {
    // An attempt may start while another waits for its timer, for example when a screen calls
    // loginGKB(). Stopping the timer keeps the two from both running.
    if (nextAttempt) std::exchange(nextAttempt, nullptr)->stopTimer();
    androidLoginGKB();
}

void KirzoGKBUtil::loginGKB2afterSeconds(int seconds) {
    if (nextAttempt) nextAttempt->stopTimer();
    nextAttempt = ZTTimer::startTimer(float(seconds), {_sharedInstance(), loginGKB2});
}

KirzoGKBUtil* KirzoGKBUtil::_sharedInstance() {
    static const Ptr<KirzoGKBUtil> instance = make<KirzoGKBUtil>();
    return instance;
}

void KirzoGKBUtil::endSession() {
    loginCallbacks.clear();
    ZTDialog::cleanRetryDialogQueue();
    HttpConnector::endSession();
    User::getInstance()->isRunUnsettled = false;    // its request has just ended, too
}

// An unreadable account is an error. Taking it for another player's would clear the phone's store.
void KirzoGKBUtil::_onLoginGKBSuccess() {
    const int64_t memberNo = getMemberNo();
    const std::optional<bool> authorized = androidIsAccountAuthorized();
    if (memberNo < 0 || !authorized) return _onLoginGKBError();

    accountAuthorized = *authorized;
    const Ptr<Ref> knownMemberNo = ZTLocalDataManager::loadData(memberNoKey);
    const Ptr<Ref> knownAuthorized = ZTLocalDataManager::loadData(authorizedKey);
    // Both the number and the authorized flag have to match. A phone with nothing stored has no
    // flag and so counts as a different account, as does a known number whose flag has changed.
    const bool isSameAccount = knownAuthorized && toText(knownMemberNo) == std::to_string(memberNo) &&
                               toInt(knownAuthorized) == int(*authorized);
    if (isSameAccount) continueWithAccount(memberNo);
    else startWithAccount(memberNo);
}

void KirzoGKBUtil::continueWithAccount(int64_t memberNo) {
    User::getInstance()->memberNo = std::to_string(memberNo);
    User::getInstance()->getPlayTicketRequest();
    // The list is emptied first, because a callback may call loginGKB() again and would otherwise
    // add to the vector during the loop.
    for (const Callback& callback : std::exchange(loginCallbacks, {})) {
        if (isStillThere(callback)) callback();
    }
}

void KirzoGKBUtil::startWithAccount(int64_t memberNo) {
    // Clearing comes before saving, or it would delete the two new entries. With them in place,
    // the next log-in to this account goes to continueWithAccount().
    ZTLocalDataManager::clearData();
    ZTLocalDataManager::saveData(String::create(std::to_string(memberNo)), memberNoKey);
    ZTLocalDataManager::saveData(BooleanValue::create(accountAuthorized), authorizedKey);
    User::refreshInstance();
    loginCallbacks.clear();
    // A title screen that is running and has finished loading stays as it is; in any other case it
    // is opened anew.
    if (!titleScreen.isRunning() || titleScreen.isLoading()) titleScreen.open();
}

// During a run the game keeps trying without asking the player.
void KirzoGKBUtil::_onLoginGKBError() {
    if (runningStage()) {
        // The pauses are 1, 2, 4, 8, 16, 32 and then 64 seconds for as long as it fails. Errors
        // during a run don't raise `loginErrorCount`.
        loginGKB2afterSeconds(pause);
        pause = std::min(2 * pause, longestPause);
    } else if (++loginErrorCount <= silentErrors) {
        // The first error since loginGKB() ends here and is retried at once; the second one raises
        // the count to 2 and brings up the dialog.
        loginGKB2();
    } else {
        auto dialog = ZTDialog::create();
        dialog->message = t00010;
        // This starts an attempt without resetting the count, so a further failure outside a run
        // asks the player again straight away.
        dialog->okSelector = {_sharedInstance(), loginGKB2};
        dialog->showRetryDialog(0);
    }
}

// The title screen waits until the maintenance is over.
void KirzoGKBUtil::onMaintenance() {
    // Opening the title screen is all that happens at first. If maintenance is reported again
    // while it is running, another attempt follows after 30 seconds, in place of one already
    // waiting.
    if (!titleScreen.isRunning()) titleScreen.open();
    else if (getGkbStatus() != loggedIn) loginGKB2afterSeconds(maintenancePause);
}

// ---- The account

int KirzoGKBUtil::getGkbStatus() { return placeOf(androidGetGkbStatus(), statuses); }
int KirzoGKBUtil::getGkbLaunchingState() { return placeOf(androidGetGkbLaunchingState(), launchingStates); }
int64_t KirzoGKBUtil::getMemberNo() { return androidGetMemberNo(); }
std::string KirzoGKBUtil::getAccessToken() { return androidGetAccessToken(); }
std::string KirzoGKBUtil::getGameVersion() { return androidGetGameVersion(); }
bool KirzoGKBUtil::isAccountAuthorized() { return accountAuthorized; }
// `accountAuthorized` doesn't change here. If linking turns the flag from false to true, the next
// log-in compares a stored 0 with 1 and goes to startWithAccount(), which clears the local store.
void KirzoGKBUtil::requestMappingToAccount() { androidRequestMappingToAccount(); }
void KirzoGKBUtil::showTerms() { androidShowTerms(); }

// ---- Gems

void KirzoGKBUtil::getBalance(const Answer<Integer>& callback) { androidGetBalance(callback); }
void KirzoGKBUtil::purchase(const std::string& productId, const Answer<Integer>& callback) {
    androidPurchase(productId, callback);
}

// ---- Pages and other apps

void KirzoGKBUtil::initNoticeMgr(const std::string& memberNo) {
    androidBrqSdkInit(false, memberNo, LanguageManager::getLanguage() == LanguageCode::japanese);
}

// Both kinds of terms are on the "terms" board and differ in the second argument. Without a
// default case, compilers can warn about a category that has been forgotten.
void KirzoGKBUtil::showBrqView(BRQCategory category) {
    switch (category) {
    case BRQCategory::notice: return androidBrqSdkShowBoard("notice", std::nullopt);
    case BRQCategory::help: return androidBrqSdkShowBoard("help", std::nullopt);
    case BRQCategory::paymentTerms: return androidBrqSdkShowBoard("terms", "MGKIRZO_sikin");
    case BRQCategory::tradingTerms: return androidBrqSdkShowBoard("terms", "MGAPP_ebiz_rules");
    }
}

// Blocks touches while the page slides in. Those already under way end on the page, so the game forgets them.
void KirzoGKBUtil::showWebView(const std::string& url) {
    // Without a running scene there is nothing to block, and the page opens all the same.
    if (Scene* scene = Director::shared().getRunningScene()) {
        auto blocker = NodeUtil::createTouchBlockLayer(0, INT_MIN);
        const Callback forget(blocker.get(), [] { TouchDispatcher::shared().forgetTouches(); });
        // The touches are forgotten before the blocker removes itself, as it is both the target of
        // that callback and the node that runs the sequence.
        blocker->runAction(sequence(delay(webViewOpens), call(forget), removeSelf()));
        scene->addChild(blocker, 0, webViewTag);
    }
    androidShowWebView(url);
}

void KirzoGKBUtil::showReviewPage(const Answer<Integer>& callback, int gold) {
    ReviewDialog::show(callback, gold);
}

bool KirzoGKBUtil::isMupoInstalled() { return androidIsMupoInstalled(); }
bool KirzoGKBUtil::isAppInstalled(const std::string& packageName) {
    return androidIsAppInstalled(packageName);
}
void KirzoGKBUtil::showStore(const std::string& packageName) { androidShowStore(packageName); }
void KirzoGKBUtil::runApp(const std::string& packageName) { androidRunApp(packageName); }

// ---- The phone

int64_t KirzoGKBUtil::getNow() { return androidGetNow(); }
int KirzoGKBUtil::getToday() { return androidGetToday(); }

void KirzoGKBUtil::showLocalNotification(const std::string& text, int value) {
    cancelLocalNotification();
    androidShowLocalNotification(text, value, notificationId);
}
void KirzoGKBUtil::cancelLocalNotification() { androidCancelLocalNotification(notificationId); }

float KirzoGKBUtil::getStringWidth(const std::string& text, int fontSize) {
    return androidGetStringWidth(text, fontSize);
}
std::string KirzoGKBUtil::getOmittedString(const std::string& text, const std::string& fontName, int fontSize,
                                           int width) {
    return androidGetOmittedString(text, fontName, fontSize, width);
}

}
