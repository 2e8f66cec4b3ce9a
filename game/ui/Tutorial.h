#pragma once

#include "game/Engine.h"

namespace kirzo {

class ZTBlackoutLayer;

// What tutorials are made of: a hole in the dark, a hand that beckons, and a sheet with an explanation.
//
//     Node* page = addTutorialVeil(this);
//     addSpotlight(page, 160, 1, {4, 14});
//     addHand(page, "ico_cursor_02.png", {69, 209});
//     addSpeech(page, {.bottom = 325, .height = 38, .arrow = {134, 294}}, t00172);

// Only top-priority menus work above it.
Node* addTutorialVeil(Node* parent, int z = 0);

// See ZTBlackoutLayer: `place` is the hole's lower left corner.
ZTBlackoutLayer* addSpotlight(Node* parent, int width, float scale, Point place);

Action beckonDown();
Action beckonLeft();
Sprite* addHand(Node* parent, const std::string& picture, Point place, const Action& beckon = beckonDown());

// `tutorial` is blue; `newFeature` is orange and titled "New function" by default.
enum class SpeechLook { tutorial, newFeature };

struct Speech {
    SpeechLook look = SpeechLook::tutorial;
    float bottom = 0;             // the middle of the sheet's lower edge
    float height = 0;             // of the sheet without its edges
    Point arrow;                  // near its subject; points down
    Point arrowScale = {1, 1};    // {1, -1} points up
    float textTop = 0;            // 0: at the top of the sheet, or below the title
};

// The sheet with everything on it.
Node* addSpeech(Node* parent, const Speech& speech, const std::string& text, const std::string& title = {});

}
