package jp.vesko.TXRBKOMAO;

/** The phone's own store: texts by key, kept across restarts. */
public final class LocalDataManager {
    public static native void saveData(String json, String key);
    public static native String loadData(String key);
    public static native void clearData();
}
