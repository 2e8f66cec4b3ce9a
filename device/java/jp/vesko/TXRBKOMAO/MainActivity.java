package jp.vesko.TXRBKOMAO;

/** The app: loads the game library, opens the surface and asks for a frame whenever one is due. */
public final class MainActivity {
    static void run(String library) {
        start(library);
        for (double seconds = waitForFrame(); seconds >= 0; seconds = waitForFrame()) frame(seconds);
    }

    @SuppressWarnings("restricted") // the game is native code
    static void start(String library) {
        System.load(library);
        openSurface();
        GameRenderer.nativeInit(surfaceWidth(), surfaceHeight());
    }

    static void frame(double seconds) {
        Timer.advance(seconds);
        GameRenderer.nativeRender(seconds);
        showFrame();
    }

    private static native void openSurface();
    private static native int surfaceWidth();
    private static native int surfaceHeight();
    /** Passes on the input. Returns seconds since the last frame, below 0 if the player has left. */
    private static native double waitForFrame();
    private static native void showFrame();
}
