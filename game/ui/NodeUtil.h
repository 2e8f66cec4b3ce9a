#pragma once

#include "game/Engine.h"
#include "game/ui/TouchPriority.h"

namespace kirzo {

class ZTMenuItemSprite;
class ZTNumberLayer;

inline constexpr uint8_t veilOpacity = 153;    // of the black veil behind a dialog

enum class SelectStatus { normal, pressed, selected, disabled };    // the columns of a button's picture

// Helpers for screens.
class NodeUtil {
public:
    // Other names for the engine's removeSelf(), setBlendOf() and Sprite::setPicture()
    static Action createRemoveAction() { return removeSelf(); }
    static Action createSetBlendFuncAction(const Ptr<Sprite>& sprite, Blend blend) {
        return setBlendOf(sprite, blend);
    }
    static void setSpriteImage(Sprite* sprite, const std::string& name) { sprite->setPicture(name); }
    // A part of a picture, as a picture of its own; null if there is no such picture.
    static Ptr<SpriteFrame> getSpriteFrameInstance(const std::string& name, const Rect& rect);

    // A black veil of this opacity, which swallows every touch that nothing with an earlier priority claims,
    // and a button as large as the screen.
    static Ptr<Layer> createTouchBlockLayer(uint8_t opacity, int priority = dialogPriority);
    static Ptr<Menu> createDisplayAllCoverBtn(bool topPriority, const Callback& callback);

    static Rect getNodeRect(const Node* node);    // on the design screen; for a scroll view, its visible part
    static void stopParticleSystem(Particles* particles, float stopDelay, float removeDelay);
    static void setTextureRectForSelectStatus(Sprite* sprite, SelectStatus status);

    // Counts up or down to a number in 30 steps. Ends the layer's other actions.
    static void countUpZTNumberLayer(ZTNumberLayer* layer, int from, int to, float seconds);
    static void setExpGauge(Sprite* gauge, Label* label, int percent, int fullWidth = 0);
    // Makes a "+" react to taps on its whole counter, which ends at `right`.
    static void expandButton(ZTMenuItemSprite* item, Point right);
    static void expandGemButton(ZTMenuItemSprite* item);    // the same in the header

    // Shows the picture at a URL, fitted into a box. The texture cache and the phone keep downloads by URL.
    static void setImageFromURL(const Ptr<Sprite>& sprite, const std::string& url, float width, float height,
                                bool isProfile);
    static inline void (*downloadPicture)(const std::string& url, const Callback& success,
                                          const Callback& failure);
    static void setFinishingPreparationForBinaryLoad();    // the title screen is ready: downloads start
};

}
