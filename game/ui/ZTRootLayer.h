#pragma once

#include "game/Engine.h"

namespace kirzo {

inline constexpr const char* menuMusic = "KT_kirzobgm002.m4a";    // of every menu without a tune of its own

// The base of every screen, the only layer of its scene. It plays the screen's music, fits the 640 wide
// design into wide and tall displays, asks before the back key closes the app, and on menu screens lets only
// one finger act at a time.
//
//     GemMenu::GemMenu() : ZTRootLayer(true, menuMusic) {}
class ZTRootLayer : public Layer {
public:
    ZTRootLayer(bool menuMode, std::string bgmFileName = {});    // no file: the music goes on
    void onEnterTransitionDidFinish() override;                  // screens that override it must call this

    bool isStage() const { return isStageLayout; }

    virtual void endApplication();
    virtual void onCloseDialog();    // the player has chosen to stay
    void keyBackClicked() override;
    virtual void onSuspend() {}                          // the app goes to the background ...
    virtual void onResume();                             // ... and is back
    virtual void onMultiTouchGesture(Touch* touch) {}    // an extra finger, otherwise ignored
    // For screens that end by themselves: waits until the player has decided whether to close the app.
    void leave(const Callback& next);

protected:
    bool coversSides = false;    // its picture also reaches the edges of wide displays

private:
    void fitToScreen();
    void addFill(Point place, Size size);

    bool isStageLayout;
    std::string bgmFileName;
    bool isCloseDialogShown = false, isFitted = false;
    Callback afterCloseDialog;
};

}
