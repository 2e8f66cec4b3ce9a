#pragma once

#include "tests/engine/RunningScene.h"

// A running scene that fingers can touch. Places are design points; every move takes a frame.
class Fingers : public RunningScene {
protected:
    Fingers() {
        director.surfaceCreated(640, 960);
        step(20);    // another test's tap might begin a double click
    }
    ~Fingers() override {
        engine::TouchDispatcher::shared().forgetTouches();
        scene->removeAllChildren();    // their destructors may write notes
    }

    void press(engine::Point at, int finger = 0) {
        director.touchBegan(finger, pixel(at));
        step();
    }
    void slide(engine::Point to, int finger = 0) {
        director.touchMoved(finger, pixel(to));
        step();
    }
    void lift(engine::Point at, int finger = 0) {
        director.touchEnded(finger, pixel(at));
        step();
    }
    void tap(engine::Point at, int finger = 0) {
        press(at, finger);
        lift(at, finger);
    }

    // What happened, in order.
    std::vector<std::string> notes;
    std::vector<std::string> takeNotes() { return std::exchange(notes, {}); }

private:
    static engine::Point pixel(engine::Point design) { return {design.x, 960 - design.y}; }
};
