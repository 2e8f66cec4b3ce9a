package jp.vesko.TXRBKOMAO;

/** The publisher's notice board. */
public final class BRQSDKUtil {
    public static native void initConfig(boolean flag, String memberNo, boolean japanese);
    public static native void showBoard(String category, String page);
}
