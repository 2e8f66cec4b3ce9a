package jp.vesko.TXRBKOMAO;

/** Keeps downloaded pictures by key. */
public final class ProfileImageManager {
    public static native void save(String key, byte[] data);
    public static native byte[] load(String key);
}
