#pragma once

#include "game/Engine.h"

namespace kirzo {

// The button of every screen. It clicks when the finger comes down.
class ZTMenuItemSprite : public SpriteMenuItem {
public:
    // Most buttons are one picture of equal cells side by side: normal, pressed and, with three cells,
    // disabled.
    static Ptr<ZTMenuItemSprite> create(const std::string& picture, const Callback& callback, int cells = 2);
    static Ptr<ZTMenuItemSprite> create(const Ptr<Node>& normal, const Ptr<Node>& selected,
                                        const Callback& callback);
    static Ptr<ZTMenuItemSprite> create(const Ptr<Node>& normal, const Ptr<Node>& selected,
                                        const Ptr<Node>& disabled, const Callback& callback);
    void setPicture(const std::string& picture);    // another strip of the same cells
    void selected() override;
};

}
