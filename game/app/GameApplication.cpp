#include "game/app/GameApplication.h"

#include "game/app/Display.h"
#include "game/debug/Crowd.h"

namespace kirzo {

bool GameApplication::applicationDidFinishLaunching() {
    Director& director = Director::shared();
    const Size surface = director.getWinSize();
    winHeight = surface.height * 640.f / surface.width;
    displayScale = surface.width / 640.f;
    int designWidth = 640;
    if (winHeight < 960) {
        winHeight = 960;
        designWidth = int(surface.width * 960.f / surface.height);
        displayScale = surface.height / 960.f;
        displayHorizontalMargin = (designWidth - 640) / 2;
    }
    director.setDesignSize({float(designWidth), float(winHeight)});
    director.runScene(Crowd::scene());
    return true;
}

void GameApplication::applicationDidEnterBackground() {
    Director::shared().stopAnimation();
    Director::shared().pause();
}

void GameApplication::applicationWillEnterForeground() {
    Director::shared().resume();
    Director::shared().startAnimation();
}

}
