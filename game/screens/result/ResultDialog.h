#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTMenuItemSprite.h"

#include <optional>

namespace kirzo {

class Board;

// A dialog of the result screen that celebrates: two panels under a veil, a close button and, for players linked to the
// messenger, one that tells their friends. Behind its logo a star of light turns among sparkles.
class ResultDialog : public Layer {
public:
    explicit ResultDialog(const Callback& onClose) : onClose(onClose) {}
    virtual void show();    // the frame, to which each dialog adds
    void closeDialog();     // calls back, once

    // After the player was asked whether to tell
    void enableCloseMenu();           // he did, once and for all
    void enableCloseAndToldMenu();    // not now

protected:
    void addToldButton(const Callback& tell);
    void startTelling();    // the buttons wait for the player's answer

    // The light, with the dialog's own parts over it. Its opening goes over into the loops.
    void addLights(std::span<const keyframes::Part> own, GivenParts given = {});
    void playOpening(const keyframes::State& own);
    virtual void showLoopAnimation();

    Layer* base = nullptr;    // all but the veil, as of a screen 960 high
    Board* board = nullptr;
    std::optional<KeyframePlayer> lights;

private:
    Callback onClose;
    ZTMenuItemSprite *closeButton = nullptr, *toldButton = nullptr;
};

extern const keyframes::State celebrationLateLoop;    // in place of the usual loop

}
