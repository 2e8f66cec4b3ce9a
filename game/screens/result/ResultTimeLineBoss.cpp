/*
 * Draws one boss on the run map and plays his fate once, either in motion or by jumping to its end
 * state. A boss who is still there is a single fixed picture without animated parts. For the
 * others the constructor hands over two pictures by name and then builds the parts, and `isShown`
 * makes sure that only the first of showAnimation() and skipAnimation() takes effect.
 */
#include "game/screens/result/ResultTimeLineBoss.h"

#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A boss on the run map, when the hero sets off towards him: he shakes and lies beaten, or darts away.
// The constructor supplies his two pictures, `boss` and `beaten`.
const Part bossMarkerParts[] = {
    {"boss",   nullptr,                 "figure", 0, {0.5, 0.5}},
    {"beaten", nullptr,                 "figure", 0, {0.5, 0.5}, {.opacity = 0}},
    {"flash",  "eff_result_map_02.png", "figure", 0, {0.5, 0.5}, {.opacity = 0, .additive = true}},
    {"spark1", "eff_result_map_01.png", "figure", 0, {0.5, 0.5}, {.opacity = 0}},
    {"spark2", "eff_result_map_01.png", "figure", 0, {0.5, 0.5}, {.opacity = 0}},
    {"spark3", "eff_result_map_01.png", "figure", 0, {0.5, 0.5}, {.opacity = 0}},
};

// Both pictures change over at frame 3, so the boss turns into his beaten self in one jump. The
// sparks start at frames 3, 4 and 5 and last ten each, so all is over by frame 15.
const State bossBeaten{.rate = 30, .rows = {
    {"boss",   keep,           keep,  keep, keep, "move t1 -10,10 t1 20,-20; fade j3 0"},
    {"beaten", keep,           keep,  keep, keep, "fade j3 255"},
    {"flash",  {-0.7, 0.7},    1,     keep, 0,    "scale t5 2 t5 3; fade t5 255 t5 0"},
    {"spark1", {-40.8, -51.3}, 0.96,  keep, 0,    "move d3 t5 -0.1,12 t5 0.1,12;"
                                                  "scale d3 t5 1.68 t5 0.96; fade d3 t5 227 t5 0"},
    {"spark2", {31.1, -38.9},  0.768, keep, 0,    "move d4 t5 0,9.6 t5 0,9.6; scale d4 t5 1.344 t5 0.768;"
                                                  "fade d4 t5 227 t5 0"},
    {"spark3", {-19.5, 8.4},   0.829, keep, 0,    "move d5 t5 -0.4,10.5 t5 0.4,10.3;"
                                                  "scale d5 t5 1.451 t5 0.829; fade d5 t5 227 t5 0"},
}};

// The fade covers the last seven of nine frames, while he ends 40 points to the left at his old
// height.
const State bossEscapes{.rate = 30, .rows = {
    {"boss", keep, keep, keep, keep, "move t1 -10,10 t1 20,-20 t7 -50,10; fade d2 t7 0"},
}};
// clang-format on

Ptr<Node> makePicture(int bossId, int number) {
    const Ptr<Sprite> picture =
        ZTExternalSprite::create(format("img_result_boss%02d_%02d.png", bossId, number));
    // An empty sprite stands in for a picture that can't be loaded, so callers get a node and
    // never null.
    return picture ? picture : Sprite::create();
}

}

ResultTimeLineBoss::ResultTimeLineBoss(int bossId, BossResult result) : result(result) {
    if (bossId <= 0) return;
    if (result == BossResult::stillThere) {
        addChild(makePicture(bossId, 3));
        return;
    }
    parts.give("boss", makePicture(bossId, 1));
    parts.give("beaten", makePicture(bossId, 2));
    parts.build(bossMarkerParts);
}

void ResultTimeLineBoss::showAnimation() {
    if (isShown) return;
    isShown = true;
    if (result == BossResult::killed) parts.play(bossBeaten);
    if (result == BossResult::escaped) parts.play(bossEscapes);
}

void ResultTimeLineBoss::skipAnimation() {
    // Without a "boss" part, as for one who is still there, there is nothing to skip.
    if (isShown || !parts.part("boss")) return;
    isShown = true;
    parts.part("boss")->tint()->setOpacity(0);
    // The same end as bossBeaten; an escaped boss leaves nothing visible.
    if (result == BossResult::killed) parts.part("beaten")->tint()->setOpacity(255);
}

}
