/*
 * Draws the gauge in two forms that share one place, one for normal running and one for a warp,
 * and shows one at a time. When energy arrives, a burst plays over the normal form and its bar
 * moves to the party's current share of experience. A warp swaps the forms and empties the other
 * bar over the length of the warp; its end brings back the normal form at zero. init has to run
 * first, since the other methods use both bars unchecked.
 */
#include "game/stage/hud/GameWarpGauge.h"

#include "game/stage/GameObjectManager.h"
#include "game/stage/course/DistanceManager.h"
#include "game/stage/party/PlayerController.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// The gauge outside a warp, at (0, 0) in the HUD layer.
// "bar" is a progress bar, which code fills to its new length in 0.17 s.
const Part feverGaugeParts[] = {
    {"bar",    nullptr,                "figure", 0,   {0.5, 0.5},     {.at = {133, 922}}},
    {"trough", "fever_bg_01.png",      "figure", -10, {0.5, 0.5},     {.at = {116, 922}}},
    {"icon",   "ico_fever_01.png",     "figure", 0,   {0.5, 0.5},     {.at = {36, 922}}},
};

// A flame arrives: the icon bursts, the bar flashes, sparks run along it. 29 frames, one effect each.
const Part feverGainParts[] = {
    {"burst",  "eff_get_fever_03.png", "figure", 0,   {0.5, 0.5},     {.opacity = 0}},
    {"flash",  "eff_get_fever_02.png", "figure", 0,   {0.5, 0.5},     {.opacity = 0}},
    {"ring",   "eff_get_fever_01.png", "figure", 0,   {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark1", "eff_get_fever_04.png", "figure", 0,   {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark2", "eff_get_fever_04.png", "figure", 0,   {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark3", "eff_get_fever_04.png", "figure", 0,   {0.5, 0.501},   {.opacity = 0, .additive = true}},
    {"spark4", "eff_get_fever_04.png", "figure", 0,   {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark5", "eff_get_fever_04.png", "figure", 0,   {0.502, 0.5},   {.opacity = 0, .additive = true}},
    {"spark6", "eff_get_fever_04.png", "figure", 0,   {0.498, 0.5},   {.opacity = 0, .additive = true}},
    {"spark7", "eff_get_fever_04.png", "figure", 0,   {0.503, 0.5},   {.opacity = 0, .additive = true}},
    {"spark8", "eff_get_fever_04.png", "figure", 0,   {0.497, 0.501}, {.opacity = 0, .additive = true}},
};

// The last row removes the whole effect after 29 frames, which is when spark8 ends: 20 frames of
// delay, then 5 and 4. At 30 frames a second that is just under a second. A row that runs longer
// needs a later removal, or it is cut off.
const State feverGain{.rate = 30, .rows = {
    {"burst",  {36, 922},    1,     keep, 0, "scale t4 1.254 t5 1.571; fade t4 255 t5 0"},
    {"flash",  {132, 922},   keep,  keep, 0, "fade t5 255 t4 0"},
    {"ring",   {37, 923},    1,     keep, 0, "scale d4 t5 1.4; fade t4 227 t5 0"},
    {"spark1", {26, 934},    1,     keep, 0, "scale t5 1.347 t4 1.625; fade t5 204 t4 0"},
    {"spark2", {46, 914},    0.615, keep, 0, "scale d4 t5 0.829 t4 1; fade d4 t5 204 t4 0"},
    {"spark3", {66, 935},    0.829, keep, 0, "scale d7 t5 1.117 t4 1.347; fade d7 t5 204 t4 0"},
    {"spark4", {122, 924},   0.615, keep, 0, "scale d10 t5 0.829 t4 1; fade d10 t5 204 t4 0"},
    {"spark5", {46, 934},    0.477, keep, 0, "scale d13 t5 0.643 t4 0.775; fade d13 t5 204 t4 0"},
    {"spark6", {178, 936},   0.423, keep, 0, "scale d16 t5 0.57 t4 0.688; fade d16 t5 204 t4 0"},
    {"spark7", {159.1, 915}, 0.615, keep, 0, "scale d18 t5 0.829 t4 1; fade d18 t5 204 t4 0"},
    {"spark8", {99.9, 926},  0.521, keep, 0, "scale d20 t5 0.702 t4 0.847; fade d20 t5 204 t4 0"},
    {"figure", keep,         keep,  keep, keep, "then d29 remove"},
}};

// Fever: the gauge flashes and sparkles, its outline and the word FEVER blink, and the word stays. 59 frames.
// The gauge during a warp, at (0, 0) in the HUD layer in place of the usual one. Every warp restarts it.
// "bar" is a progress bar, which code empties, from 99 % to nothing, during the warp.
const Part feverLookParts[] = {
    {"trough", "fever_bg_01.png",      "figure", 0, {0.5, 0.5},     {.at = {116, 922}}},
    {"icon",   "ico_fever_01.png",     "figure", 0, {0.5, 0.5},     {.at = {36, 922}}},
    {"glow",   "eff_fever_01.png",     "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"bar",    nullptr,                "figure", 0, {0.5, 0.5},     {.at = {133, 922}}},
    {"logo",   "logo_fever_01.png",    "figure", 0, {0.5, 0.5},     {.opacity = 0}},
    {"burst",  "eff_get_fever_06.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"flash",  "eff_get_fever_05.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"fringe", "eff_get_fever_07.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"ring",   "eff_get_fever_01.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark1", "eff_get_fever_04.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark2", "eff_get_fever_04.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark3", "eff_get_fever_04.png", "figure", 0, {0.5, 0.501},   {.opacity = 0, .additive = true}},
    {"spark4", "eff_get_fever_04.png", "figure", 0, {0.5, 0.5},     {.opacity = 0, .additive = true}},
    {"spark5", "eff_get_fever_04.png", "figure", 0, {0.502, 0.5},   {.opacity = 0, .additive = true}},
    {"spark6", "eff_get_fever_04.png", "figure", 0, {0.498, 0.5},   {.opacity = 0, .additive = true}},
    {"spark7", "eff_get_fever_04.png", "figure", 0, {0.503, 0.5},   {.opacity = 0, .additive = true}},
    {"spark8", "eff_get_fever_04.png", "figure", 0, {0.497, 0.501}, {.opacity = 0, .additive = true}},
};

// glow and logo set the length: 9 frames to appear, two rounds of 10 down and 10 up, then 10 more,
// so 9 + 40 + 10 = 59. The word ends at opacity 153 of 255, which is 60 %, while the glow ends at
// 0. Unlike the gain effect, this state has no row that removes the figure, because the parts
// belong to the gauge and are played again at the next warp. trough, icon and bar have no row and
// stay where the parts table puts them.
const State feverStart{.rate = 30, .rows = {
    {"glow",   {135, 922},   keep,  keep, 0, "fade t9 255 (t10 0 t10 255)2 t10 0"},
    {"logo",   {97, 914},    keep,  keep, 0, "fade t9 255 (t10 0 t10 255)2 t10 153"},
    {"burst",  {36, 922},    1,     keep, 0, "scale t4 1.392 t5 1.881; fade t4 204 t5 0"},
    {"flash",  {134, 922},   keep,  keep, 0, "fade t5 255 t4 0"},
    {"fringe", {134, 921},   keep,  keep, 0, "fade t4 204 t5 0"},
    {"ring",   {37, 923},    1,     keep, 0, "scale d4 t5 1.4; fade t4 227 t5 0"},
    {"spark1", {26, 934},    1,     keep, 0, "scale t5 1.347 t4 1.625; fade t5 204 t4 0"},
    {"spark2", {46, 914},    0.615, keep, 0, "scale d2 t5 0.829 t4 1; fade d2 t5 204 t4 0"},
    {"spark3", {66, 935},    0.829, keep, 0, "scale d5 t5 1.117 t4 1.347; fade d5 t5 204 t4 0"},
    {"spark4", {122, 924},   0.615, keep, 0, "scale d8 t5 0.829 t4 1; fade d8 t5 204 t4 0"},
    {"spark5", {46, 934},    0.477, keep, 0, "scale d11 t5 0.643 t4 0.775; fade d11 t5 204 t4 0"},
    {"spark6", {178, 936},   0.423, keep, 0, "scale d14 t5 0.57 t4 0.688; fade d14 t5 204 t4 0"},
    {"spark7", {159.1, 915}, 0.615, keep, 0, "scale d17 t5 0.829 t4 1; fade d17 t5 204 t4 0"},
    {"spark8", {99.9, 926},  0.521, keep, 0, "scale d20 t5 0.702 t4 0.847; fade d20 t5 204 t4 0"},
}};

// clang-format on

constexpr const char* barPicture = "fever_pb_01.png";
constexpr float fillSeconds = 0.17;

}

bool GameWarpGauge::init() {
    // The parts table has no picture for "bar", so the progress bar is handed over under that name
    // before build sets up the parts. The pointer is kept as well, because the fill is driven from
    // code and not by a keyframe row.
    usualParts.give("bar", usualBar = ProgressBar::create(Sprite::createOrEmpty(barPicture)));
    usualParts.build(feverGaugeParts);
    feverParts.give("bar", feverBar = ProgressBar::create(Sprite::createOrEmpty(barPicture)));
    feverParts.build(feverLookParts);
    addChild(usual);
    addChild(fever);
    // Both forms are children at the same place, so without this they would be drawn over each
    // other until the first reset or warp.
    showFever(false);
    return true;
}

void GameWarpGauge::showFever(bool isFever) {
    usual->setVisible(!isFever);
    fever->setVisible(isFever);
}

void GameWarpGauge::reset() {
    showFever(false);
    // A fill that is still running would go on setting its own percentage and lift the bar off
    // zero again, so it has to end before the value is set.
    usualBar->endAllActions();
    usualBar->setPercentage(0);
}

void GameWarpGauge::startFvGuageIncrement() {
    // The burst hangs on the normal form, so it is hidden along with it if a warp starts while it
    // plays.
    playEffect(usual, {}, 0, feverGainParts, feverGain);
    const PlayerController& party = *gameObjectManager->playerController;
    // The target is worked out once, here, so the party must already hold the new energy when this
    // is called. The factor 100.0f comes first and keeps the division in floating point: 30 of 120
    // gives 25 %, not 0.
    usualBar->runAction(progressTo(fillSeconds, 100.0f * party.getExp() / party.getMaxExp()));
}

void GameWarpGauge::startFever() {
    showFever(true);
    feverParts.play(feverStart);
    // reset stops only the normal bar, so a countdown left from an earlier warp is ended here,
    // before it can pull against the new one.
    feverBar->endAllActions();
    feverBar->setPercentage(99);
    // The warp time is read once and becomes the length of the countdown, so it must be set before
    // this call. With a warp of 5.5 s the bar would fall by 18 points a second.
    feverBar->runAction(progressTo(gameObjectManager->distanceManager->getWarpTime(), 0));
}

void GameWarpGauge::finishFever() { reset(); }

}
