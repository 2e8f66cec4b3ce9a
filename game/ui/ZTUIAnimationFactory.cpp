/*
 * Builds endless movements by nesting short actions in sequences that repeat. Each letter of the
 * word runs its own loop, and the wave holds together only because all these loops last the same
 * 60 frames.
 */
#include "game/ui/ZTUIAnimationFactory.h"

#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

namespace {

constexpr double frame = 1 / 30.0;    // seconds
constexpr int cycle = 60;             // frames

// The letters of the word: picture and place. Each hops 4 frames after the one before it.
constexpr struct {
    const char* picture;
    Point place;
} eventLetters[] = {
    {"logo_event_01.png", {0, 0}},      {"logo_event_02.png", {19, -0.5f}},
    {"logo_event_01.png", {40, -0.5f}}, {"logo_event_03.png", {58, -0.5f}},
    {"logo_event_04.png", {78, -0.5f}}, {"logo_event_05.png", {92, -0.5f}},
};
constexpr int betweenHops = 4, hopFrames = 11;
// The moves of a hop add up to -10.55 + 14 - 6 + 2 = -0.55, so without this correction the letters
// would sink a little further in each cycle.
constexpr float settling = 0.55f;    // the hop ends this much too low

Action hop() {
    return sequence(moveBy(4 * frame, {0, -10.55f}), moveBy(4 * frame, {0, 14}), moveBy(2 * frame, {0, -6}),
                    moveBy(frame, {0, 2}));
}

}

void ZTUIAnimationFactory::createAnimation_EventLogo(float x, float y, Node* parent) {
    int wait = 0;
    for (const auto& letter : eventLetters) {
        Sprite* sprite = addSprite(parent, letter.picture, Point{x, y} + letter.place);
        // The first letter has no wait to settle in, so it settles in one frame at the end: 11 +
        // 48 + 1 = 60. The others settle while they wait; the third takes 8 + 11 + 41 = 60.
        const Action settle = moveBy(std::max(wait, 1) * frame, {0, settling});
        if (wait == 0)
            sprite->runAction(forever(sequence(hop(), delay((cycle - hopFrames - 1) * frame), settle)));
        else sprite->runAction(forever(sequence(settle, hop(), delay((cycle - hopFrames - wait) * frame))));
        wait += betweenHops;
    }
}

Sprite* ZTUIAnimationFactory::createAnimation_NewLogo(float x, float y, Node* parent, int z) {
    Sprite* badge = addSprite(parent, "ico_new_01.png", {x, y}, center, z);
    // A beat takes 14 frames, so the loop is 14 + 15 + 14 + 17 = 60 frames, or two seconds.
    const Action beat = sequence(scaleTo(6 * frame, 1.3f), scaleTo(8 * frame, 1));
    badge->runAction(forever(sequence(beat, delay(15 * frame), beat, delay(17 * frame))));
    return badge;
}

}
