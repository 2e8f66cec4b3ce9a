package jp.vesko.TXRBKOMAO;

/** The platform: account, purchases, rankings, friends, dialogs. Answers come through the callbacks, on a later turn. */
public final class GKBUtil {
    public static native void loginGKB();
    public static native int getGkbStatus();
    public static native int getGkbLaunchingState();
    public static native long getMemberNo();
    public static native String getAccessToken();
    public static native String getGameVersion();
    public static native boolean isMupoInstalled();
    public static native boolean isAccountAuthorized();
    public static native void requestMappingToAccount();

    public static native void getBalance(int id);
    public static native void purchase(String productId);

    public static native void loadRanking(int rankFrom, int count, boolean weekly, boolean previous, int id);
    public static native void reportRankingScore(double score, int id);
    public static native void requestMupoFriends(int indexFrom, int count, int id);
    public static native void loadProfiles(long[] memberNos, int id);

    public static native long getNow();
    public static native int getToday();

    public static native void showNativeDialog(String message, int okId, int cancelId);
    public static native void showNativeDialog(String title, String message, String ok, String cancel, int okId,
                                               int cancelId);

    public static native boolean isAppInstalled(String packageName);
    public static native void runApp(String packageName);
    public static native void showStore(String packageName);
    public static native void showReviewPage();
    public static native void showTerms();
    public static native void showWebView(String url);

    public static native void sendAppLinkMessageWithSno(long memberNo, String message, String button, String link);
    public static native void sendAppLinkMessageWithMid(String mid, String message, String button, String link);
    public static native void registerTimeline(long templateId, long value, String title, String text);
    public static native void showLocalNotification(String text, int value, int id);
    public static native void cancelLocalNotification(int id);

    static native void callbackLogin(int code);
    static native void callbackGetBalance(long gems, int id);
    static native void callbackPurchase(int result);
    static native void callbackLoadRanking(Object ranking, int id);
    static native void callbackLoadRankingError(String message, int id);
    static native void callbackReportRankingScore(boolean ok, int id);
    static native void callbackRequestMupoFriends(Object[] friends, int id);
    static native void callbackLoadProfiles(Object[] friends, int id);
    static native void callbackLoadProfilesError(String message, int id);
    static native void callbackShowNativeDialog(int okId, int cancelId, int pressed);
}
