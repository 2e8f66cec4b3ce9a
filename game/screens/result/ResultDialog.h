#pragma once

#include "game/ui/KeyframePlayer.h"
#include "game/ui/ZTMenuItemSprite.h"

#include <optional>

namespace kirzo {

class Board;

// A celebration on the result screen: two panels over a veil, a close button and, for players linked to the
// messenger, one that tells their friends. A star of light turns behind its logo, among sparkles.
class ResultDialog : public Layer {
public:
    explicit ResultDialog(const Callback& onClose) : onClose(onClose) {}
    virtual void show();    // the frame; each dialog adds its own parts
    void closeDialog();     // calls back, once

    // One of these is called when the player has answered whether to tell friends.
    void enableCloseMenu();           // yes; friends are only told once
    void enableCloseAndToldMenu();    // no; the player can still tell them

protected:
    void addToldButton(const Callback& tell);
    void startTelling();    // disables the buttons until the player has answered

    // The light, with the dialog's own parts on top. The loops start after the opening.
    void addLights(std::span<const keyframes::Part> own, GivenParts given = {});
    void playOpening(const keyframes::State& own);
    virtual void showLoopAnimation();

    Layer* base = nullptr;    // everything but the veil, laid out for a screen 960 high
    Board* board = nullptr;
    std::optional<KeyframePlayer> lights;

private:
    void setMenusEnabled(bool enabled);    // unlike a disabled button, a disabled menu looks as before

    Callback onClose;
    ZTMenuItemSprite *closeButton = nullptr, *toldButton = nullptr;
};

extern const keyframes::State celebrationLateLoop;    // replaces the usual loop

}
