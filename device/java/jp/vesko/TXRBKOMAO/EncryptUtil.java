package jp.vesko.TXRBKOMAO;

/** The cipher that the game shares with its server. */
public final class EncryptUtil {
    public static native String encrypt(String text, int value);
    public static native String decrypt(String text, int value);
}
