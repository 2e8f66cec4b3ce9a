/*
 * Connects the Java renderer to the director: one call for each new surface, one for each frame.
 * JNI finds these functions by their names, which must match the Java package, class and method.
 */
#include "game/app/GameApplication.h"

#include <jni.h>

// What the app's Java renderer calls, on the game thread.

using namespace kirzo;

extern "C" JNIEXPORT void JNICALL Java_jp_vesko_TXRBKOMAO_GameRenderer_nativeInit(JNIEnv*, jclass, jint width,
                                                                                  jint height) {
    static GameApplication* application = nullptr;
    // A later surface keeps the running app; launching again would start the game over.
    if (application) return Director::shared().surfaceCreated(width, height);
    application = new GameApplication;
    Director::shared().launch(application, width, height);
}

extern "C" JNIEXPORT void JNICALL Java_jp_vesko_TXRBKOMAO_GameRenderer_nativeRender(JNIEnv*, jclass,
                                                                                    jdouble seconds) {
    Director::shared().frameInSteps(seconds);
    Director::shared().draw();
}
