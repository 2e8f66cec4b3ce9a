#pragma once

#include "engine/Node.h"

#include <functional>

namespace engine {

inline constexpr double longestFrame = 0.1;    // seconds; longer frames count as this long

// The app that the director drives.
class Application {
public:
    virtual ~Application() = default;
    virtual bool applicationDidFinishLaunching() = 0;
    virtual void applicationDidEnterBackground() = 0;
    virtual void applicationWillEnterForeground() = 0;
};

// Runs scenes, frame by frame. Use it only on the game thread, except for runOnGameThread().
class Director {
public:
    static Director& shared();

    // Scenes. A change takes effect at the start of the next frame; if there are several, the last one wins.
    void replaceScene(const Ptr<Scene>& scene);
    void pushScene(const Ptr<Scene>& scene);
    void popScene();
    void replaceAllScenes(const Ptr<Scene>& scene);    // including those under pushed ones
    Scene* getRunningScene() const;                    // null before the first

    // Display. Both axes use the same scale, the larger one; what doesn't fit is cropped evenly.
    void setDesignSize(const Size& size);
    Size getWinSize() const;      // the design size; before it is set, the surface in pixels
    Size getFrameSize() const;    // the surface in pixels
    float getPixelsPerPoint() const;
    Point toDesign(Point pixel) const;          // pixels count from the upper left corner
    Point toPixel(Point design) const;          // the reverse
    Rect toPixels(const Rect& design) const;    // for clipping: from the lower left corner
    void setContentScaleFactor(float factor) { contentScale = factor; }    // a picture's pixels per point
    float getContentScaleFactor() const { return contentScale; }
    void allowTouchesBeside(bool allowed) { touchesBeside = allowed; }    // they may begin beside the screen
    bool allowsTouchesBeside() const { return touchesBeside; }

    // Time
    double getTime() const;    // all frames so far, in seconds: the only clock of a stepped run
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
    void surfaceCreated(int width, int height);    // with a new GL context: everything in GL is rebuilt
    void surfaceResized(int width, int height);    // another size, the same shape and context
    void touchBegan(int finger, Point pixel);      // any id for each finger; queued until the next frame
    void touchMoved(int finger, Point pixel);
    void touchEnded(int finger, Point pixel);
    void touchCancelled(int finger, Point pixel);
    void backKey();
    void enterBackground();
    void enterForeground();
    // One frame without drawing: a scene change, input, calls, then one step of actions and scheduled calls.
    void frame(double dt);
    // The same in 60 steps a second, so that anything moved frame by frame keeps its pace on a slow device.
    void frameInSteps(double dt);
    double getFrameLength() const;    // of the current frame, in sixtieths of a second: 1 to 6
    void draw();                      // draws the current state into the current GL context

private:
    Director();
    void frame(double dt, int steps);
    struct State;
    State* state;
    float contentScale = 1;
    bool ended = false, touchesBeside = false;
};

}
