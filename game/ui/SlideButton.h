#pragma once

#include "game/ui/ZTMenuItemSprite.h"

namespace kirzo {

enum class SlideType { music, effects };

// A volume slider: a speaker on a bar. Sliding it sets the volume at once. The phone stores it only when the
// finger lets go, as saving on every move would delay frames.
class SlideButton : public Menu {
public:
    // `bar` is the bar's upper left corner.
    static Ptr<SlideButton> create(Point bar, SlideType type);

    void slide(float x);    // the knob's distance from the left end, 0 to 164
    void onTouchMoved(Touch* touch, TouchEvent* event) override;
    void onTouchCancelled(Touch* touch, TouchEvent* event) override;    // called at the end of every touch

private:
    SlideType type = SlideType::music;
    float x = 0, barX = 0;
    Sprite *empty = nullptr, *filled = nullptr;    // the two parts of the bar
    ZTMenuItemSprite* knob = nullptr;
};

}
