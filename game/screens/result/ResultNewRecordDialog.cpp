#include "game/screens/result/ResultNewRecordDialog.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/ZTExternalSprite.h"

namespace kirzo {

using namespace keyframes;

namespace {

constexpr float scoreRoom = 480;

// clang-format off
// A new best score: its logo springs up before the star and the hero unfolds from a narrow strip.
// Drawn over the celebration, in the same group. The dialog adds the hero's picture, which was downloaded.
const Part newRecordParts[] = {
    {"logo",      "logo_new_record_01.png",    "figure", 0, {0.5, 0.5}, {.at = {319.8, 698}, .opacity = 0}},
    {"logoFlash", "eff_newrecord_logo_01.png", "figure", 0, {0.5, 0.5},
        {.at = {321, 761}, .opacity = 0, .additive = true}},
    {"hero",      nullptr,                     "figure", 2, {0.5, 0.5}, {.at = {310, 606}, .opacity = 0}},
};

// Played with the celebration; the loops start after 29 frames.
const State newRecord{.rate = 30, .rows = {
    {"star", keep, 0.438,    keep, keep, "scale t10 0.999; turn t10 30.6 t19 56.9; fade j10 204"},
    {"logo", keep, 0.781,    keep, keep, "move t4 0,60; scale t4 1; fade t4 255; then d29 call"},
    {"hero", keep, {0.4, 1}, keep, keep, "scale t5 1.02 t2 0.99 t1 1; fade t5 140 t2 227 t1 255"},
}};

// With the celebration's late loop: the rays dim and flash once in each round.
const State newRecordLoop{.rate = 30, .loop = true, .rows = {
    {"star", keep, keep, keep, keep, "turn t60 180; fade t1 163 j58 204 d1"},
}};

// The words NEW RECORD spring up under the top edge while the score still counts, in light and sparkles.
// Placed from the result screen's upper left corner. The words stay; the rest is gone within 39 frames.
const Part newRecordBannerParts[] = {
    {"logo",     "logo_new_record_l_01.png", "figure", 0, {0.5, 0.5}},
    {"burst",    "eff_new_record_l_03.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"ring",     "eff_new_record_l_02.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle1", "eff_new_record_l_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle2", "eff_new_record_l_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle3", "eff_new_record_l_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle4", "eff_new_record_l_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle5", "eff_new_record_l_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
    {"sparkle6", "eff_new_record_l_01.png",  "figure", 0, {0.5, 0.5}, {.additive = true}},
};

const State newRecordBanner{.rate = 30, .rows = {
    {"logo",     {319, -146},     0.7,   0, 0, "move t6 0,22 t2 0,-4 t1 0,2; scale t6 1.04 t2 0.99 t1 1;"
                                               "fade t6 255"},
    {"burst",    {318, -126},     1,     0, 0, "scale t9 1.948 t10 3.001; fade t9 153 t10 0;"
                                               "then d19 remove"},
    {"ring",     {319, -123},     1,     0, 0, "scale d9 t10 1.2 t10 1.4; fade d9 t10 153 t10 0;"
                                               "then d29 remove"},
    {"sparkle1", {201, -132},     0.611, 0, 0, "scale d9 t5 1.111 t5 1.611; fade d9 t5 227 t5 0;"
                                               "then d19 remove"},
    {"sparkle2", {436.1, -116},   0.653, 0, 0, "scale d13 t5 1.188 t5 1.722; fade d13 t5 227 t5 0;"
                                               "then d23 remove"},
    {"sparkle3", {303.5, -113.1}, 0.474, 0, 0, "scale d17 t5 0.862 t5 1.25; fade d17 t5 227 t5 0;"
                                               "then d27 remove"},
    {"sparkle4", {333.5, -136.5}, 0.453, 0, 0, "scale d21 t5 0.824 t5 1.194; fade d21 t5 227 t5 0;"
                                               "then d31 remove"},
    {"sparkle5", {390, -112},     0.421, 0, 0, "scale d25 t5 0.766 t5 1.111; fade d25 t5 227 t5 0;"
                                               "then d35 remove"},
    {"sparkle6", {242, -111},     0.443, 0, 0, "scale d29 t5 0.805 t5 1.167; fade d29 t5 227 t5 0;"
                                               "then d39 remove"},
}};
// clang-format on

Ptr<Node> makeHero() {
    return ZTExternalSprite::create(User::getInstance()->getActiveCharacterPicture("img_chara_"));
}

}

void ResultNewRecordDialog::show() {
    ResultDialog::show();
    addToldButton({this, &ResultNewRecordDialog::onClickSendNewRecord});
    addSprite(base, "logo_title_new_record_01.png", {147, 367});
    addSprite(base, "num_distance_l_bg_01.png", {321, 298});
    addNumber(base, score, {largeDistanceDigits, NumAlign::center}, {321, 296})->fitInto(scoreRoom);
    addLights(newRecordParts, {{"hero", makeHero()}});
    playOpening(newRecord);
}

void ResultNewRecordDialog::showLoopAnimation() {
    lights->play(celebrationLateLoop);
    lights->play(newRecordLoop);
}

void ResultNewRecordDialog::onClickSendNewRecord() {
    startTelling();
    KirzoGKBUtil::registerMupoTimelineActivity(KirzoGKBUtil::newScorePost, score,
                                               {this, &ResultDialog::enableCloseMenu},
                                               {this, &ResultDialog::enableCloseAndToldMenu}, t00220);
}

void ResultNewRecordDialog::showNewRecordMini(Node* board) {
    playEffect(board, {0, float(winHeight)}, 0, newRecordBannerParts, newRecordBanner);
}

}
