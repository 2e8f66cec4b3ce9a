#include "game/stage/hud/GameBonusStageUI.h"

#include "game/stage/effects/Notices.h"
#include "game/ui/Add.h"

#include <algorithm>

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// A plate shows the bonus stage's title and time limit. After 2.5 s, the call starts readyGo in front of it.
// At (0, 0) in the bonus stage's HUD.
// "limit" is a number layer; "title" and "subtitle" are labels.
const Part bonusPlateParts[] = {
    {"plate",    "bns_plate.png", "figure", 0, {0.5, 0.475}, {.at = {320, 620}}},
    {"limit",    nullptr,         "figure", 0, {0.5, 0.5},   {.at = {368, 518}, .scale = 1.2}},
    {"subtitle", nullptr,         "figure", 0, {0.5, 1},     {.at = {324, 600}}},
    {"title",    nullptr,         "figure", 0, {0.5, 1},     {.at = {323, 660}}},
};

const State bonusPlate{.rate = 100, .rows = {
    {"figure", keep, keep, keep, keep, "then d250 call d45 remove"},
}};

// "Ready ..." swells, "Go!" bursts out of it. 55 frames, then the call that begins the run.
// In the bonus stage's HUD at (320, 620), in front of the plate.
const Part readyGoParts[] = {
    {"ready", "bns_gtext1.png", "figure", 0, {0.5, 0.5}},
    {"go",    "bns_gtext2.png", "figure", 0, {0.5, 0.5}},
};

const State readyGo{.rate = 30, .rows = {
    {"ready",  keep, 1.6,  keep, 0,    "scale t5 2 t24 2.1; fade t5 255 d24 t5 0; then d35 remove"},
    {"go",     keep, 2.1,  keep, 0,    "move d40 t10 -0.05,0.05 t5 0.05,-0.05; scale d29 t5 2.4; "
                                       "fade d29 t5 255 d10 t5 0"},
    {"figure", keep, keep, keep, keep, "then d55 call remove"},
}};

// The last seconds of a bonus stage: a ring swells, the number pops up in it and fades, once a second.
// In the bonus stage's HUD at (320, 620). It begins on a whole second and is removed when the time is up.
// "number" is a number layer, which code counts down.
const Part bonusCountdownParts[] = {
    {"ring",   "bns_cd00.png", "figure", 0, {0.5, 0.5}},
    {"number", nullptr,        "figure", 0, {0.5, 0.5}},
};

const State bonusCountdown{.rate = 30, .loop = true, .rows = {
    {"ring",   keep, 1.6, keep, keep, "scale t29 2 t1 1.7"},
    {"number", keep, 2,   keep, keep, "scale t19 2 t10 1.8 t1 2.2; fade d19 t10 0 t1 255"},
}};

// "Time up" lands on the halted stage and stays for 1.2 s. 43 frames, then the call that opens the offers.
// In the bonus stage's HUD at (320, 620), which goes on while everything else is paused.
const Part timeUpParts[] = {
    {"words", "bns_gtext3.png", "figure", 0, {0.5, 0.5}},
};

const State timeUp{.rate = 30, .rows = {
    {"words",  keep, 2.1,  keep, 0,    "scale t3 1.86 t2 2 t1 1.94 t1 2; fade t3 255"},
    {"figure", keep, keep, keep, keep, "then d43 call remove"},
}};

// clang-format on

constexpr Digits countdownDigits{"bns_cd01.png", 78, 60, -40, 22};
constexpr int longestCountdown = 10;    // seconds
constexpr float fadeIn = 1 / 30.0f;     // seconds that a number takes to appear
constexpr Point middle{320, 620};

}

Ptr<GameBonusStageUI> GameBonusStageUI::create(float seconds, const std::string& title,
                                               const std::string& subTitle) {
    auto ui = make<GameBonusStageUI>(int(seconds));
    ui->createStartInfo(title, subTitle);
    return ui;
}

GameBonusStageUI::GameBonusStageUI(int limit)
    : limit(limit), countdownLength(std::min(limit, longestCountdown)) {
    noChildStatus = true;
}

void GameBonusStageUI::createStartInfo(const std::string& title, const std::string& subTitle) {
    addSprite(this, "bns_timer.png", {505, 716}, upperLeft);
    secondsLeft = addNumber(this, limit, {counterDigits}, {591, 680});
    auto titleLine = ZTLabelTTF::create(title, 36, {540, 34}, Align::center);
    auto subTitleLine = ZTLabelTTF::create(subTitle, 24, {520, 24}, Align::center);
    playEffect(this, {}, 0, bonusPlateParts, bonusPlate, {this, &GameBonusStageUI::createReadyGo},
               {{"limit", ZTNumberLayer::create(limit, {distanceDigits})},
                {"subtitle", subTitleLine},
                {"title", titleLine}});
    titleLine->setColor(black);    // the plate had set another colour
    subTitleLine->setColor({204, 204, 204});
}

void GameBonusStageUI::createReadyGo() {
    playEffect(this, middle, 0, readyGoParts, readyGo, {this, &GameBonusStageUI::finishReadyGo});
}

void GameBonusStageUI::update(float dt) {
    if (isUp || isPaused()) return;
    elapsed += dt;
    const float countdownStart = limit - countdownLength;
    if (!countdown && elapsed >= countdownStart) {
        elapsed = countdownStart;    // so that every number pops up on its second
        createCountDown();
    }
    const int left = limit - int(elapsed);
    secondsLeft->setNum(left);
    if (countdownNumber) {
        const int next = limit - int(elapsed + fadeIn);    // changes while it can't be seen
        countdownNumber->setNum(next);
        countdownNumber->setVisible(next > 0);
    }
    if (elapsed < limit) return;
    isUp = true;
    removeCountDown();
    createTimeUp();
}

void GameBonusStageUI::createCountDown() {
    countdownNumber =
        ZTNumberLayer::create(countdownLength, {.digits = countdownDigits, .align = NumAlign::center});
    countdown =
        playEffect(this, middle, 0, bonusCountdownParts, bonusCountdown, {}, {{"number", countdownNumber}});
}

void GameBonusStageUI::removeCountDown() {
    if (countdown) countdown->removeFromParent();
}

void GameBonusStageUI::createTimeUp() {
    announce(playEffect(this, middle, 0, timeUpParts, timeUp, {this, &GameBonusStageUI::finishTimeUp}),
             Notice::timeUp);
}

}
