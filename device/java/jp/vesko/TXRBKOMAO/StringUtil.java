package jp.vesko.TXRBKOMAO;

/** Measures and cuts texts exactly as the game's labels draw them. */
public final class StringUtil {
    public static native float getStringWidth(String text, int size);
    public static native String getCutString(String text, String font, int size, int width);
    public static native String getOmittedString(String text, String font, int size, int width);
    public static native String getStringToSpecifiedChar(String text, String marker);
    public static native String toUpperCase(String text);
}
