/*
 * Fills the experience bar from the level and percent before a fusion up to those after it, one
 * level at a time. After a rest fill begins a round, in which count moves the percent towards the
 * goal of the current level. When a level is full, showLevelUp raises the level, starts again from
 * zero and plays the title, whose end runs fill for the next round. In the last level the `filled`
 * callback follows after another rest instead.
 */
#include "game/screens/fusion/FusionGauge.h"

#include "game/ui/KeyframePlayer.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// The fused buddy's experience gauge, whose bar blinks while it fills.
// On the fusion screen at (0, winHeight / 2 - 480), until the result appears.
// The code starts counting at frame 18 and sets the width of both bars, 0 to 436.
const Part expGaugeParts[] = {
    {"plate", "buddy_info_exp_l_bg_01.png", "figure", 0, {0.5, 0.5}, {.at = {320, 358}}},
    {"bar",   "buddy_info_exp_l_pb_01.png", "figure", 0, {0, 0.5},   {.at = {128, 358}}},
    {"blink", "buddy_info_exp_l_pb_02.png", "figure", 0, {0, 0.5},   {.at = {128, 358}}},
};

// One round lasts 9 + 10 + 2 * 20 + 1 = 60 frames, two seconds with three flashes.
const State expGauge{.rate = 30, .loop = true, .rows = {
    {"blink", keep, keep, keep, 0, "fade t9 255 t10 0 (t10 255 t10 0)2 d1"},
}};

// LEVEL UP!! jumps up letter by letter, a streak of light runs along it, and it sparkles. 2 s.
// On the fusion screen at (0, winHeight / 2 - 480), each time the gauge is full. Then the gauge goes on.
const Part levelUpParts[] = {
    {"mark2",    "logo_union_lvup_06.png", "figure", 0, {0.5, 0.5}},
    {"mark1",    "logo_union_lvup_06.png", "figure", 0, {0.5, 0.5}},
    {"p",        "logo_union_lvup_05.png", "figure", 0, {0.5, 0.5}},
    {"u",        "logo_union_lvup_04.png", "figure", 0, {0.5, 0.5}},
    {"l2",       "logo_union_lvup_01.png", "figure", 0, {0.5, 0.5}},
    {"e2",       "logo_union_lvup_02.png", "figure", 0, {0.5, 0.5}},
    {"v",        "logo_union_lvup_03.png", "figure", 0, {0.5, 0.5}},
    {"e1",       "logo_union_lvup_02.png", "figure", 0, {0.5, 0.5}},
    {"l1",       "logo_union_lvup_01.png", "figure", 0, {0.5, 0.5}},
    {"burst",    "eff_union_lv_up_04.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"star",     "eff_union_lv_up_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sweep",    "eff_union_lv_up_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle1", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle7", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle8", "eff_union_lv_up_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// The letters start a frame apart, from 0 to 8, and each takes 9 frames. The moves are relative:
// 114 up, 28.65 down and 4.65 up make 90, so a letter that starts at y 377 rests at 467. The last
// sparkle starts at frame 42 and ends at 52, well before the figure is removed. The steps of a
// longer row have to end before d60.3.
const State levelUp{.rate = 30, .rows = {
    {"mark2",    {551.5, 377}, 1,     0,    0,    "move d8 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d8 t6 255"},
    {"mark1",    {523.5, 377}, 1,     0,    0,    "move d7 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d7 t6 255"},
    {"p",        {482, 377},   1,     0,    0,    "move d6 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d6 t6 255"},
    {"u",        {418, 377},   1,     0,    0,    "move d5 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d5 t6 255"},
    {"l2",       {333, 377},   1,     0,    0,    "move d4 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d4 t6 255"},
    {"e2",       {281, 377},   1,     0,    0,    "move d3 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d3 t6 255"},
    {"v",        {214, 377},   1,     0,    0,    "move d2 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d2 t6 255"},
    {"e1",       {151, 377},   1,     0,    0,    "move d1 t6 0,114 t2 0,-28.65 t1 0,4.65; fade d1 t6 255"},
    {"l1",       {99, 377},    1,     0,    0,    "move t6 0,114 t2 0,-28.65 t1 0,4.65; fade t6 255"},
    {"burst",    {469, 442},   0.635, 0,    0,    "scale d10 t6 1.507 t7 2.378; fade d10 t6 201 t7 0"},
    {"star",     {468, 438},   0.581, 0,    0,    "scale d10 t6 1.29 t7 2; turn t19 90;"
                                                  "fade d10 t6 255 t7 0"},
    {"sweep",    {-173, 444},  1,     0,    0,    "move d6 t5 640,0; fade d6 t5 255 t5 0"},
    {"sparkle1", {81, 502},    0.679, 0,    0,    "scale d14 t5 1.118 t5 1.607; fade d14 t5 255 t5 0"},
    {"sparkle2", {351, 438},   0.513, 0,    0,    "scale d18 t5 0.845 t5 1.214; fade d18 t5 255 t5 0"},
    {"sparkle3", {514, 438},   0.513, 0,    0,    "scale d22 t5 0.846 t5 1.216; fade d22 t5 255 t5 0"},
    {"sparkle4", {225, 439},   0.558, 0,    0,    "scale d26 t5 0.92 t5 1.321; fade d26 t5 255 t5 0"},
    {"sparkle5", {324.4, 504}, 0.498, 0,    0,    "scale d30 t5 0.82 t5 1.179; fade d30 t5 255 t5 0"},
    {"sparkle6", {445, 502},   0.529, 0,    0,    "scale d34 t5 0.871 t5 1.252; fade d34 t5 255 t5 0"},
    {"sparkle7", {128, 460},   0.588, 0,    0,    "scale d38 t5 0.969 t5 1.393; fade d38 t5 255 t5 0"},
    {"sparkle8", {293, 504},   0.679, 0,    0,    "scale d42 t5 1.118 t5 1.607; fade d42 t5 255 t5 0"},
    {"figure",   keep,         keep,  keep, keep, "then d60.3 call remove"},
}};
// clang-format on

constexpr int gaugeWidth = 436, gaugeHeight = 40;
// An empty bar is full after three steps: 34, 68, then 102 cut to 100.
constexpr int quickStep = 34;    // percent a frame through whole levels
constexpr double rest = 0.6;     // seconds before and after it fills
constexpr int titleDepth = 1;

}

// Starts from the state before the fusion. bar and blink have to be set before showPercent, which
// crops them both. The panel may be null, and then only the gauge shows the new levels.
FusionGauge::FusionGauge(const FusionResult& result, LevelUpPanel* panel, const Callback& filled)
    : result(result), panel(panel), filled(filled), level(result.startLevel), percent(result.startPercent) {
    KeyframePlayer player(*this);
    player.build(expGaugeParts);
    player.play(expGauge);
    bar = player.part<Sprite>("bar");
    blink = player.part<Sprite>("blink");
    showPercent();
    runAction(sequence(delay(rest), call(this, &FusionGauge::fill)));
}

void FusionGauge::showPercent() {
    for (Sprite* each : {bar, blink})
        each->setTextureRect({0, 0, float(percent * gaugeWidth / 100), gaugeHeight});
}

// One step of the bar. From level 3 at 80 percent to level 5 at 40, it goes to 100 at once, as 114
// is cut off, and the title follows. Level 4 takes 34, 68 and 100, then the title again. Level 5
// is the last, so it climbs by 1 up to 40 and stops. If the end is 0 percent, the first step
// already reaches the goal.
void FusionGauge::count() {
    const bool isLast = level >= result.endLevel;
    const int goal = isLast ? result.endPercent : 100;
    const int step = goal < 100 ? 1 : isLast ? goal : quickStep;    // at the highest level it fills at once
    percent = std::min(percent + step, goal);
    showPercent();
    if (percent < goal) return;
    // Has to stop before the rest or the title, or counting would go on during them and reach the
    // goal again.
    unschedule({this, &FusionGauge::count});
    if (isLast) runAction(sequence(delay(rest), call(filled)));
    else showLevelUp();
}

// Prepares the next level but doesn't redraw the bar, which therefore stays full until showPercent
// runs again. The level has to be raised before the panel is told, as the panel shows the new one.
void FusionGauge::showLevelUp() {
    ++level;
    percent = 0;
    if (panel) panel->show(level);
    // The title lies above the gauge, and its end starts the next round, so counting and the title
    // take turns.
    playEffect(this, {}, titleDepth, levelUpParts, levelUp, {this, &FusionGauge::fill});
}

}
