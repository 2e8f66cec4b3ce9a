package jp.vesko.TXRBKOMAO;

/** The game on its surface. Both methods are in the game library. */
final class GameRenderer {
    /** A new surface, at the start and whenever the graphics context was lost. */
    static native void nativeInit(int width, int height);
    /** One frame: input, calls, movement, picture. */
    static native void nativeRender(double seconds);
}
