/*
 * Plays the light effects of the attack panel: the gauge filling up, a better weapon arriving and
 * the MAX sign. Each effect is a pair of tables. The parts name the pictures and hang them under a
 * common figure, and the state gives their starting values and a timed script, matched to the
 * parts by name. The three functions at the end put these into the caller's layer. The timed
 * effects remove themselves when their frames are over, but the MAX sign stays until the layer is
 * emptied.
 */
#include "game/screens/character/WeaponEffects.h"

#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// Light and six sparks on a pip of the weapon's gauge. 39 frames.
// On all lit pips at once, in the hero screen's effect layer at (558, 1 above the pip), z 0.
const Part gaugePipParts[] = {
    {"glow",   "eff_scale_wepon_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"ring",   "eff_scale_wepon_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"spark1", "eff_scale_wepon_01.png", "figure", 0, {0.503, 0.497}, {.additive = true}},
    {"spark2", "eff_scale_wepon_01.png", "figure", 0, {0.505, 0.495}, {.additive = true}},
    {"spark3", "eff_scale_wepon_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"spark4", "eff_scale_wepon_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"spark5", "eff_scale_wepon_01.png", "figure", 0, {0.503, 0.5},   {.additive = true}},
    {"spark6", "eff_scale_wepon_01.png", "figure", 0, {0.503, 0.5},   {.additive = true}},
};

// Each row gives a part's starting place, scale, angle and opacity, where keep leaves a value as
// it is, and then its script. Times are in frames, 30 to the second: d waits and t changes a value
// gradually. Places are relative to the pip, so one table serves every pip. The sparks start 4
// frames apart, at 9, 13, 17, 21, 25 and 29, and each takes 5 frames to light up and 5 to fade.
// The last is done at 29 + 5 + 5 = 39, which is when the figure goes, so a longer script needs a
// later removal there too.
const State gaugePip{.rate = 30, .rows = {
    {"glow",   {0, 0},        1,     keep, 0,    "fade t4 153 t5 0; then d10 remove"},
    {"ring",   {0, 0},        1,     keep, 0,    "move t4 -0.0161,-0.0106 t15 0.0159,-0.451;"
                                                 "scale t4 1.219 t15 1.462; fade t4 153 t15 0;"
                                                 "then d20 remove"},
    {"spark1", {-18.5, 1.6},  0.563, keep, 0,    "move d9 t5 -0.0041,-0.0093 t5 0.0011,0.0124;"
                                                 "scale d9 t5 0.731 t5 0.9; fade d9 t5 229 t5 0;"
                                                 "then d20 remove"},
    {"spark2", {16.2, -6.1},  0.734, keep, 0,    "move d13 t5 -0.1181,0.0226 t5 0.0011,0.0444;"
                                                 "scale d13 t5 0.955 t5 1.175; fade d13 t5 229 t5 0;"
                                                 "then d24 remove"},
    {"spark3", {0.3, 5.9},    0.5,   keep, 0,    "move d17 t5 -0.0001,-0.0324 t5 0.0001,0.0324;"
                                                 "scale d17 t5 0.65 t5 0.8; fade d17 t5 229 t5 0;"
                                                 "then d28 remove"},
    {"spark4", {-12.4, -6.9}, 0.444, keep, 0,    "move d21 t5 0.01,-0.0023 t5 0.0023,-0.01;"
                                                 "scale d21 t5 0.577 t5 0.71; fade d21 t5 229 t5 0;"
                                                 "then d32 remove"},
    {"spark5", {18.4, 1.3},   0.609, keep, 0,    "move d25 t5 0.0371,-0.0676 t5 -0.0611,0.0611;"
                                                 "scale d25 t5 0.792 t5 0.975; fade d25 t5 229 t5 0;"
                                                 "then d36 remove"},
    {"spark6", {-12.9, 3.8},  0.459, keep, 0,    "move d29 t5 -0.0151,-0.0079 t5 -0.0015,0.0015;"
                                                 "scale d29 t5 0.597 t5 0.735; fade d29 t5 229 t5 0;"
                                                 "then d39 remove"},
    {"figure", keep,          keep,  keep, keep, "then d39 call remove"},
}};

// The whole gauge flashes with them. In the same layer at (557, 732), z 1. 20 frames.
const Part gaugeFlashParts[] = {
    {"flash", "eff_scale_wepon_04.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

// The flash brightens for 9 frames to an opacity of 150 out of 255 and fades for 10. That makes
// 19, and the figure is removed at 20, well before the sparks on the pips have finished.
const State gaugeFlash{.rate = 30, .rows = {
    {"flash",  {0, 0}, keep, keep, 0,    "fade t9 150 t10 0"},
    {"figure", keep,   keep, keep, keep, "then d20 call remove"},
}};

// A better weapon drops into its place on the panel, in rings, bursts and stars of light. 39 frames.
// In the hero screen's effect layer, z 0, at levels 4, 7, 10 and 13. The code sets the weapon's picture. The
// panel shows the same one underneath, so nothing changes when this one is removed.
const Part weaponGradeUpParts[] = {
    {"ring1",  "eff_change_wepon_04.png", "figure",  0, {0.499, 0.5},   {.additive = true}},
    {"ring2",  "eff_change_wepon_04.png", "figure",  0, {0.499, 0.499}, {.additive = true}},
    {"ring3",  "eff_change_wepon_04.png", "figure",  0, {0.499, 0.5},   {.additive = true}},
    {"weapon", "{weapon}",              "figure",  0, {0.5, 0.5}},
    {"halo1",  "eff_change_wepon_03.png", "figure",  0, {0.5, 0.5},     {.additive = true}},
    {"halo2",  "eff_change_wepon_03.png", "figure",  0, {0.5, 0.5},     {.additive = true}},
    {"halo3",  "eff_change_wepon_03.png", "figure",  0, {0.5, 0.5},     {.additive = true}},
    {"burst1", "eff_change_wepon_02.png", "figure",  0, {0.5, 0.5},     {.additive = true}},
    {"burst2", "eff_change_wepon_02.png", "figure",  0, {0.5, 0.5},     {.additive = true}},
    {"burst3", "eff_change_wepon_02.png", "figure",  0, {0.499, 0.497}, {.additive = true}},
    {"burst4", "eff_change_wepon_02.png", "figure",  0, {0.504, 0.5},   {.additive = true}},
    {"star1",  "eff_change_wepon_01.png", "figure", -1, {0.503, 0.502}, {.additive = true}},
    {"star2",  "eff_change_wepon_01.png", "figure",  0, {0.5, 0.502},   {.additive = true}},
    {"star3",  "eff_change_wepon_01.png", "figure",  0, {0.497, 0.498}, {.additive = true}},
};

// Places here are those of the whole screen, so the figure itself is put at the origin. The weapon
// starts at double size and shrinks to 0.96, swells to 1.02 and settles at 1, in 6 + 2 + 1 = 9
// frames. The first burst begins at frame 9, just as it lands. Rings and halos go in pairs with
// the same start, at 4, 11 and 19. The weapon ends at full opacity at (455, 746), the place of the
// panel's own weapon sprite. If one of the two is moved, the other must follow, or the picture
// jumps when the effect is removed.
const State weaponGradeUp{.rate = 30, .rows = {
    {"ring1",  {455, 747.1},   1,     15,    0,    "move d4 t9 -0.0341,-0.0946 t10 0.1486,-0.0119;"
                                                   "turn d4 t9 7 t10 8; fade d4 t9 101 t10 0;"
                                                   "then d24 remove"},
    {"ring2",  {454.9, 747},   1,     53.7,  0,    "move d11 t10 0.1748,0.0783 t10 0.0382,0.1302;"
                                                   "turn d11 t10 7 t10 8; fade d11 t10 101 t10 0;"
                                                   "then d32 remove"},
    {"ring3",  {455.2, 747.1}, 1,     111.2, 0,    "move d19 t10 0.1103,0.1025 t10 -0.0615,-0.22;"
                                                   "turn d19 t10 7 t10 8; fade d19 t10 101 t10 0;"
                                                   "then d39 remove"},
    {"weapon", {455, 746},     2,     keep,  0,
        "move t6 0.0496,0.0004 t2 -0.0016,0.0016 t1 -0.0479,-0.0021; scale t6 0.96 t2 1.02 t1 1;"
        "fade t6 191 t2 224 t1 255; then d39 remove"},
    {"halo1",  {456, 746},     1,     0,     0,    "move d4 t9 -0.0969,-0.0458 t10 0.096,0.0467;"
                                                   "scale d4 t9 1.284 t10 1.6; fade d4 t9 50 t10 0;"
                                                   "then d24 remove"},
    {"halo2",  {456, 746},     1,     0,     0,    "move d11 t10 -0.0969,-0.0458 t10 0.096,0.0467;"
                                                   "scale d11 t10 1.284 t10 1.6; fade d11 t10 50 t10 0;"
                                                   "then d32 remove"},
    {"halo3",  {456, 746},     1,     0,     0,    "move d19 t10 -0.0969,-0.0458 t10 0.096,0.0467;"
                                                   "scale d19 t10 1.284 t10 1.6; fade d19 t10 50 t10 0;"
                                                   "then d39 remove"},
    {"burst1", {426, 772},     1,     0,     0,    "move d9 t5 -0.1005,0.0516 t5 0.1011,-0.2324;"
                                                   "scale d9 t5 1.265 t5 1.6; turn d9 t5 19.8 t5 25.2;"
                                                   "fade d9 t5 229 t5 0; then d20 remove"},
    {"burst2", {493.7, 716.2}, 0.662, 0,     0,    "move d13 t5 -0.1655,-0.0626 t5 0.1785,0.0223;"
                                                   "scale d13 t5 0.837 t5 1.059; turn d13 t5 19.8 t5 25.2;"
                                                   "fade d13 t5 229 t5 0; then d24 remove"},
    {"burst3", {484.2, 785.9}, 0.648, 0,     0,    "move d17 t5 -0.0327,0.0212 t5 0.0907,0.0401;"
                                                   "scale d17 t5 0.82 t5 1.037; turn d17 t5 19.8 t5 25.2;"
                                                   "fade d17 t5 229 t5 0; then d28 remove"},
    {"burst4", {416.8, 726.7}, 0.497, 0,     0,    "move d21 t5 -0.0925,0.0193 t5 0.0172,-0.0329;"
                                                   "scale d21 t5 0.629 t5 0.796; turn d21 t5 19.8 t5 25.2;"
                                                   "fade d21 t5 229 t5 0; then d32 remove"},
    {"star1",  {484.9, 742.2}, 0.643, 0,     0,    "move d17 t5 -0.023,-0.0165 t5 0.0273,0.0158;"
                                                   "scale d17 t5 0.863 t5 1.084; fade d17 t5 229 t5 0;"
                                                   "then d28 remove"},
    {"star2",  {464.7, 711.2}, 0.673, 0,     0,    "move d21 t5 0.0521,0.0094 t5 -0.0479,0.0094;"
                                                   "scale d21 t5 0.905 t5 1.136; fade d21 t5 229 t5 0;"
                                                   "then d32 remove"},
    {"star3",  {434.6, 743.9}, 0.553, 0,     0,    "move d25 t5 0.1198,0.0002 t5 -0.084,0.0469;"
                                                   "scale d25 t5 0.743 t5 0.933; fade d25 t5 229 t5 0;"
                                                   "then d36 remove"},
    {"figure", keep,           keep,  keep,  keep, "then d39 call remove"},
}};

// MAX shines when the hero's attack is at its maximum. 39 frames.
// In the hero screen's effect layer.
const Part weaponMaxParts[] = {
    {"flare", "eff_max_04.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"ring1", "eff_max_03.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"ring2", "eff_max_03.png", "figure", 0, {0.5, 0.501},   {.additive = true}},
    {"ring3", "eff_max_03.png", "figure", 0, {0.499, 0.501}, {.additive = true}},
    {"glow",  "eff_max_02.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
    {"spark", "eff_max_01.png", "figure", 0, {0.5, 0.5},     {.additive = true}},
};

// Also in screen places, centred close to the plate at (437, 568), so it has to move along with
// the plate. The three rings start 5 frames apart, at 4, 9 and 14, and each is removed one frame
// after its 20 frames of motion, for instance 4 + 10 + 10 = 24 and then 25. The flare is the last
// to fade, at 14 + 10 + 15 = 39, together with the figure.
const State weaponMax{.rate = 30, .rows = {
    {"flare",  {438, 570},     1,    0,     0,    "move d14 t10 -0.0325,-0.0418 t15 0.0328,0.0417;"
                                                  "scale d14 t10 1.24 t15 1.6; fade d14 t10 101 t15 0;"
                                                  "then d39 remove"},
    {"ring1",  {438, 570},     1,    0,     0,    "move d4 t10 -0.2445,0.1027 t10 0.1826,-0.1415;"
                                                  "scale d4 t10 1.094 t10 1.2; turn d4 t10 7 t10 8;"
                                                  "fade d4 t10 76 t10 0; then d25 remove"},
    {"ring2",  {438, 570.1},   1,    60,    0,    "move d9 t10 -0.1622,0.33 t10 0.0197,-0.2289;"
                                                  "scale d9 t10 1.094 t10 1.2; turn d9 t10 7 t10 8;"
                                                  "fade d9 t10 76 t10 0; then d30 remove"},
    {"ring3",  {438.2, 570.1}, 1,    113.9, 0,    "move d14 t10 -0.0716,0.1542 t10 -0.1817,-0.1554;"
                                                  "scale d14 t10 1.094 t10 1.2; turn d14 t10 7 t10 8;"
                                                  "fade d14 t10 76 t10 0; then d35 remove"},
    {"glow",   {438, 571.1},   1,    0,     0,    "fade d4 t5 153 t5 0; then d15 remove"},
    {"spark",  {436, 572},     1,    0,     0,    "move d9 t7 0.0099,0.0135 t8 0.1726,0.0491;"
                                                  "scale d9 t7 1.277 t8 1.597; turn d9 t7 20.8 t8 24.1;"
                                                  "fade d9 t7 204 t8 0; then d25 remove"},
    {"figure", keep,           keep, keep,  keep, "then d39 call remove"},
}};

// At the same time, MAX itself dips and springs back on the panel, and its plate blinks once.
const Part weaponMaxPanelParts[] = {
    {"maxFrame", "upgrade_max_bg_01.png", "figure", 0, {0.5, 0.5}, {.at = {437, 568}}},
    {"maxLogo",  "logo_max_01.png",       "figure", 0, {0.5, 0.5}, {.at = {437, 568}}},
};

// No row removes anything here, so the logo remains once its motion is over. It waits 1 frame,
// then shrinks to 0.96, grows to 1.02 and returns to 1 by frame 9. Its moves nearly cancel out,
// which leaves it where it was built.
const State weaponMaxPanel{.rate = 30, .rows = {
    {"maxFrame", keep, keep, keep, keep, "fade j1 255 j1 0"},
    {"maxLogo",  keep, keep, keep, keep, "move d1 t5 0.0088,-0.0404 t2 0.0113,0.0098 t1 -0.0189,0.03;"
                                         "scale d1 t5 0.96 t2 1.02 t1 1; fade d1 t5 255"},
}};
// clang-format on

}

// Lights the pips passed in, which the caller has already cut down to the hero's level. The flash
// over the whole gauge plays once, whatever their number, and lies above the sparks because its z
// is 1.
void playGaugeUp(Node* layer, const std::vector<Sprite*>& pips) {
    // The places assume that this layer and the upgrade panel have the same origin. The pips'
    // heights are taken over from the panel without conversion: a pip at 617 gets its light at
    // 618. Only the height is read, and only during this call.
    playEffect(layer, {557, 732}, 1, gaugeFlashParts, gaugeFlash);
    for (const Sprite* pip : pips)
        playEffect(layer, {558, pip->getPositionY() + 1}, 0, gaugePipParts, gaugePip);
}

// Takes the file name of the new weapon's picture, which should be the one the panel shows, so
// that the swap at the end goes unnoticed.
void playWeaponGradeUp(Node* layer, const std::string& weapon) {
    // The last argument fills in {weapon} in the parts table. Its key has to be spelled as it is
    // between the braces there.
    playEffect(layer, {}, 0, weaponGradeUpParts, weaponGradeUp, {}, {}, {{"weapon", weapon}});
}

// Puts the MAX sign over the price plate, in the room that the panel frees by hiding the price and
// button. Nothing here takes the sign away again, so the caller has to empty the layer before it
// shows another hero.
void showMaxSign(Node* layer, bool isShining) {
    // The sign has a node of its own in the layer, apart from the shine, which comes and goes as a
    // separate effect. The layer keeps the node once this function has returned.
    auto sign = Node::create();
    layer->addChild(sign);
    KeyframePlayer player(*sign);
    player.build(weaponMaxPanelParts);
    // Without the shine, the sign just stands there as it was built, with neither the spring of
    // the logo nor the rings of light.
    if (!isShining) return;
    player.play(weaponMaxPanel);
    // Started in the same call as the panel's own motion, so both run from frame 0: the logo has
    // settled by frame 9, when the spark and the second ring begin.
    playEffect(layer, {}, 0, weaponMaxParts, weaponMax);
}

}
