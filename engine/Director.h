#pragma once

#include "engine/Node.h"

#include <functional>
#include <string>

namespace engine {

// The app that the director drives.
class Application {
public:
    virtual ~Application() = default;
    virtual bool applicationDidFinishLaunching() = 0;
    virtual void applicationDidEnterBackground() = 0;
    virtual void applicationWillEnterForeground() = 0;
};

// Runs scenes, frame by frame. Everything happens on the game thread, except runOnGameThread().
class Director {
public:
    static Director& shared();

    // Scenes. A change takes effect at the start of the next frame; of several asked for in one frame the last wins.
    void runScene(const Ptr<Scene>& scene) { replaceScene(scene); }
    void replaceScene(const Ptr<Scene>& scene);
    void pushScene(const Ptr<Scene>& scene);
    void popScene();
    void replaceAllScenes(const Ptr<Scene>& scene);    // also those covered by pushed ones
    Scene* getRunningScene() const;                    // null before the first

    // Display. One factor for both axes, the larger one; the overflow is cropped evenly.
    void setDesignSize(const Size& size);
    Size getWinSize() const;      // the design size; before it is set, the surface in pixels
    Size getFrameSize() const;    // the surface in pixels
    float getPixelsPerPoint() const;
    Point toDesign(Point pixel) const;          // pixel counted from the upper left corner of the surface
    Rect toPixels(const Rect& design) const;    // for clipping: from the lower left corner
    void setContentScaleFactor(float factor) { contentScale = factor; }    // pixels of a picture a point
    float getContentScaleFactor() const { return contentScale; }
    void keepLit(bool lit) { staysLit = lit; }    // also while nobody touches the screen
    bool isKeptLit() const { return staysLit; }

    // Time
    void setFrameInterval(double seconds) { frameInterval = seconds; }
    double getFrameInterval() const { return frameInterval; }
    double getTime() const;    // seconds of frames since the start: the one clock of a stepped run
    void startAnimation();
    void stopAnimation();
    void pause();
    void resume();
    void end();
    bool hasEnded() const { return ended; }

    // From any thread: runs in the next frame, in order, after the input.
    void runOnGameThread(std::function<void()> task);

    // What the device does.
    void launch(Application* application, int surfaceWidth, int surfaceHeight);
    void surfaceLost();                            // the GL context is gone ...
    void surfaceCreated(int width, int height);    // ... and there is a new one: everything of GL is rebuilt
    void surfaceResized(int width, int height);    // another size, the same shape and context
    void touchBegan(int finger, Point pixel);      // any number a finger; queued until the next frame
    void touchMoved(int finger, Point pixel);
    void touchEnded(int finger, Point pixel);
    void touchCancelled(int finger, Point pixel);
    void backKey();
    void enterBackground();
    void enterForeground();
    // One frame without its picture: a scene change, input, calls, then one step of actions and scheduled calls.
    void frame(double dt);
    // The same in 60 steps a second, so that what moves by the frame keeps its pace on a slow device.
    void frameInSteps(double dt);
    double getFrameLength() const;    // of the present one, in sixtieths of a second: 1 to 6
    void draw();                      // the picture of the present state, into the current GL context

private:
    Director();
    void frame(double dt, int steps);
    struct State;
    State* state;
    float contentScale = 1;
    double frameInterval = 1 / 60.0;
    bool ended = false, staysLit = false;
};

}
