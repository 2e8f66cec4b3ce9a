package jp.vesko.TXRBKOMAO;

/** Timers that run on while screens change. They count the game's time. */
public final class Timer {
    public static native void startTimer(int id, float seconds, boolean repeats);
    public static native void stopTimer(int id);
    public static native void suspendTimer();
    public static native void resumeTimer();

    static native void callbackTimer(int id);

    /** Hands the ticks that fall due within the coming frame to the game thread. */
    static native void advance(double seconds);
}
