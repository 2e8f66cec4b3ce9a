/*
 * Turns a finger's sideways movement into a volume from 0 to 1. The state shared by all steps is
 * `x`: create() derives it from the stored volume, onTouchMoved() shifts it, slide() limits and
 * draws it, and both touch handlers divide it by `range`. Moves go straight to Sound, the end of a
 * touch to the setters of the phone layer.
 */
#include "game/ui/SlideButton.h"

#include "engine/Sound.h"
#include "game/phone/SoundManager.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr float range = 164, barWidth = 189, barHeight = 26;
constexpr Rect speakerCell{0, 0, 66, 68};
constexpr Point knobOffset{-18, 18};    // from the bar's corner to the knob's

}

Ptr<SlideButton> SlideButton::create(Point bar, SlideType type) {
    auto slider = make<SlideButton>();
    slider->type = type;
    slider->barX = bar.x;
    slider->empty = addSprite(slider, "sound_bg_01.png", bar, upperLeft);
    slider->filled = addSprite(slider, "sound_pb_01.png", bar, upperLeft);
    const Callback letGo(slider.get(), [] { playSoundEffect(clickSound); });    // to hear the volume
    slider->knob =
        add(slider.get(), ZTMenuItemSprite::create("btn_sound_01.png", letGo), bar + knobOffset, upperLeft);
    const SoundManager& sound = *SoundManager::sharedInstance();
    // Comes last, as slide() uses the knob and both bar parts. A stored volume of 0.5 gives x =
    // 82.
    slider->slide(range * (type == SlideType::music ? sound.getBgmVolume() : sound.getSeVolume()));
    return slider;
}

void SlideButton::slide(float x) {
    this->x = std::clamp(x, 0.0f, range);
    knob->setPositionX(barX + knobOffset.x + this->x);
    filled->setTextureRect({0, 0, this->x, barHeight});
    // The two parts meet under the knob: at x = 82 the filled one is 82 wide and the empty one
    // 107, together 189.
    empty->setTextureRect({this->x, 0, barWidth - this->x, barHeight});
    empty->setPositionX(barX + this->x);
    auto* speaker = dynamic_cast<Sprite*>(knob->getNormalImage());
    speaker->setPicture(this->x > 0 ? "btn_sound_01.png" : "btn_sound_02.png");
    speaker->setTextureRect(speakerCell);
}

void SlideButton::onTouchMoved(Touch* touch, TouchEvent* event) {
    // Uses the clamped `x`, so movement past an end is forgotten and the knob follows again as
    // soon as the finger turns back.
    slide(x + touch->getLocation().x - touch->getPreviousLocation().x);
    Sound& sound = Sound::shared();
    type == SlideType::music ? sound.setMusicVolume(x / range) : sound.setEffectsVolume(x / range);
    Menu::onTouchMoved(touch, event);
}

void SlideButton::onTouchCancelled(Touch* touch, TouchEvent* event) {
    type == SlideType::music ? setBackgroundMusicVolume(x / range) : setEffectsVolume(x / range);
    Menu::onTouchCancelled(touch, event);
}

}
