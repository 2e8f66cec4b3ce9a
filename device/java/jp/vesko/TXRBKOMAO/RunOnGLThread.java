package jp.vesko.TXRBKOMAO;

/** Calls back on a later turn of the game thread. */
public final class RunOnGLThread {
    public static native void runOnGLThread(int id);

    static native void callbackRunOnGLThread(int id);
}
