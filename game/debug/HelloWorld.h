#pragma once

#include "game/ui/ZTRootLayer.h"

namespace kirzo {

class ZTStopwatch;
class ZTTimer;

// Last week's ranking, with tests on top that strain the phone: downloads, pictures, timers, sounds, and
// enough companions to try out sorting.
class HelloWorld : public ZTRootLayer {
public:
    static Ptr<Scene> scene();
    static Ptr<HelloWorld> create() { return make<HelloWorld>(); }
    HelloWorld();
    bool init() override;
    void onExit() override;

    void sendInstallTest();    // measures how long the downloads take
    void test(Ref* sender);    // called for each picture and at the end
    void startSlideShow();
    void testBtnCall(float);    // shows the next picture
    void testBtnPush();         // opens a player's team
    void initSortListTest();    // adds 70 companions
    void ztTimerTest();         // starts 100 timers
    void testTimer(Ref* sender) {}
    void soundTest();

private:
    Node *imageLayer = nullptr, *pictureLayer = nullptr;
    ZTStopwatch* stopwatch = nullptr;
    int column = 0, row = 0, image = 0;    // where the slide show is
    std::vector<Ptr<ZTTimer>> timers;
};

}
