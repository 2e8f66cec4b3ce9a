#include "game/screens/result/ResultEffects.h"

#include "game/phone/Display.h"
#include "game/ui/Figure.h"
#include "game/ui/KeyframePlayer.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// Three coins fly from the run's gold to the gold in the header, which glitters. 49 frames.
// Placed at the result screen's upper left corner, above everything else, when the counting starts.
// On taller screens, the code first lowers the coins by the extra height: they start 214 above the bottom.
const Part coinFlightParts[] = {
    {"coin1",  "ico_coin_01.png",     "figure", 0, {0.5, 0.5}, {.at = {116, -746}}},
    {"coin2",  "ico_coin_01.png",     "figure", 0, {0.5, 0.5}, {.at = {116, -746}}},
    {"coin3",  "ico_coin_01.png",     "figure", 0, {0.5, 0.5}, {.at = {116, -746}}},
    {"rays1",  "eff_buy_coin_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rays2",  "eff_buy_coin_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"flash",  "eff_buy_coin_02.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark1", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark2", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark3", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark4", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark5", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark6", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State coinFlight{.rate = 30, .rows = {
    {"coin1",  keep,          keep,  keep, 0,    "go d2 t16 68.8,-161 t3 59.9,-59.6; fade j2 76 d16 t3 0"},
    {"coin2",  keep,          keep,  keep, 0,    "go d1 t17 65.9,-128 t2 60,-60.4; fade j1 153 d17 t2 0"},
    {"coin3",  keep,          keep,  keep, 255,  "go t18 63,-94 t1 60,-60.2; fade d18 t1 0"},
    {"rays1",  {56, -56.9},   0.643, 0,    0,    "scale d17 t7 0.79 t10 1; turn d17 t7 9 t10 13.2;"
                                                 "fade d17 t7 153 t10 0"},
    {"rays2",  {56, -57.1},   0.64,  65.2, 0,    "scale d17 t7 0.786 t10 0.996; turn d17 t7 2.5 t10 3.4;"
                                                 "fade d17 t7 204 t10 0"},
    {"flash",  {53, -54.9},   0.479, keep, 0,    "scale d17 t7 0.976 t7 1.685; fade d17 t7 201 t7 0"},
    {"spark1", {41, -74},     1,     keep, 0,    "scale d22 t5 1.565; fade d17 t5 255 t5 0"},
    {"spark2", {71.6, -29.1}, 0.78,  keep, 0,    "scale d26 t5 1.222; fade d21 t5 255 t5 0"},
    {"spark3", {73, -87.5},   0.6,   keep, 0,    "scale d31 t5 0.939; fade d26 t5 255 t5 0"},
    {"spark4", {36.5, -26.7}, 0.66,  keep, 0,    "scale d35 t5 1.033; fade d30 t5 255 t5 0"},
    {"spark5", {66.3, -51.8}, 0.771, keep, 0,    "scale d39 t5 1.206; fade d34 t5 255 t5 0"},
    {"spark6", {57.1, -81.3}, 0.854, keep, 0,    "scale d43 t5 1.337; fade d38 t5 255 t5 0"},
    {"figure", keep,          keep,  keep, keep, "then d49 remove"},
}};

// Three stars whirl from the experience of the run to the gauge in the header, which glitters. 49 frames.
// Placed like the coins and at the same time, unless the highest level was reached before the run.
// On taller screens, the code first lowers the stars by the extra height: they start 214 above the bottom.
const Part starFlightParts[] = {
    {"star1",  "ico_star_01.png",     "figure", 0, {0.5, 0.5}, {.at = {368, -746}}},
    {"star2",  "ico_star_01.png",     "figure", 0, {0.5, 0.5}, {.at = {368, -746}}},
    {"star3",  "ico_star_01.png",     "figure", 0, {0.5, 0.5}, {.at = {368, -746}}},
    {"rays1",  "eff_buy_coin_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"rays2",  "eff_buy_coin_03.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"halo",   "eff_ico_star_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark1", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark2", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark3", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark4", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark5", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"spark6", "eff_buy_coin_01.png", "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State starFlight{.rate = 30, .rows = {
    {"star1",  keep,           keep,  0,     0,    "go d2 t16 331.6,-170 t1 329.1,-134;"
                                                   "turn t10 180 t9 162; fade j2 76 d16 t1 0"},
    {"star2",  keep,           keep,  0,     0,    "go d1 t17 329.1,-134 t1 326.6,-98;"
                                                   "turn t10 180 t9 162; fade j1 153 d17 t1 0"},
    {"star3",  keep,           keep,  0,     255,  "go t18 326.6,-98 t1 324.1,-62; turn t10 180 t9 162;"
                                                   "fade d18 t1 0"},
    {"rays1",  {321.8, -58.8}, 0.87,  11.5,  0,    "turn d17 t7 6.1 t10 8.9; fade d17 t7 255 t10 0"},
    {"rays2",  {319.8, -59.1}, 0.87,  -14.5, 0,    "turn d17 t7 6.1 t10 8.9; fade d17 t7 255 t10 0"},
    {"halo",   {321, -57},     1,     keep,  0,    "scale d17 t5 1.364 t5 1.727; fade d17 t5 204 t5 0"},
    {"spark1", {343.3, -75},   0.567, keep,  0,    "scale d17 t5 0.936 t5 1.304; fade d17 t5 255 t5 0"},
    {"spark2", {294.5, -40},   0.405, keep,  0,    "scale d21 t5 0.668 t5 0.932; fade d21 t5 255 t5 0"},
    {"spark3", {299.4, -79},   0.483, keep,  0,    "scale d26 t5 0.796 t5 1.11; fade d26 t5 255 t5 0"},
    {"spark4", {313.5, -37.9}, 0.487, keep,  0,    "scale d30 t5 0.803 t5 1.12; fade d30 t5 255 t5 0"},
    {"spark5", {342.3, -62},   0.567, keep,  0,    "scale d34 t5 0.936 t5 1.304; fade d34 t5 255 t5 0"},
    {"spark6", {298, -59.7},   0.486, keep,  0,    "scale d38 t5 0.802 t5 1.118; fade d38 t5 255 t5 0"},
    {"figure", keep,           keep,  keep,  keep, "then d49 remove"},
}};

// The experience gauge shines while it fills. Placed on the gauge, from its lower left corner.
const Part gaugeShineParts[] = {
    {"shine", "exp_pb_02.png", "figure", 0, {0, 0}},
};

const State shine{.rate = 100, .loop = true, .rows = {
    {"shine", {0, 0}, keep, keep, 0, "fade t15 255 t15 0"},
}};

// A number hops while it counts: the total, and the best score from the moment it is beaten.
const State hop{.rate = 100, .loop = true, .rows = {
    {"figure", keep, keep, keep, keep, "move t7.5 0,4 t7.5 0,-4"},
}};
// clang-format on

constexpr float flightStart = 214;    // above the lower edge, however tall the screen

// The `flying` parts start low on the board. All others are placed from its upper left corner.
void fly(Node* board, std::span<const Part> parts, const State& flight,
         std::initializer_list<const char*> flying) {
    auto figure = Figure::create();
    KeyframePlayer player(*figure);
    player.build(parts);
    for (const char* name : flying) player.part(name)->setPositionY(flightStart - float(winHeight));
    figure->setPosition(0, float(winHeight));
    board->addChild(figure);
    player.play(flight);
}

}

void flyCoins(Node* board) { fly(board, coinFlightParts, coinFlight, {"coin1", "coin2", "coin3"}); }

void flyStars(Node* board) { fly(board, starFlightParts, starFlight, {"star1", "star2", "star3"}); }

void startHopping(Node* number) { KeyframePlayer(*number).play(hop); }

Node* addShine(Node* gauge) {
    const auto shining = playEffect(gauge, {0, 0}, 0, gaugeShineParts, shine);
    return shining;
}

}
