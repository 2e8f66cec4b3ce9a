package jp.vesko.TXRBKOMAO;

/** The device's language and the pictures that belong to it. */
public final class Localizer {
    public static native void initLanguageSetting(boolean flag);
    public static native int getLanguage();
    public static native boolean isLowSpec();
    public static native String getLocalizedImagePath(String name, boolean lowResolution);
}
