/*
 * Shows that the player has passed a friend by letting two ranking cards trade places, then sets
 * off the celebration. One helper builds both cards from ranking rows, and they join the shared
 * lights under their part names. From there calls inside the animation tables drive the order: the
 * swap starts the opening, and the opening leads on to the loops. A button sends the friend a
 * message that carries the player's nickname.
 */
#include "game/screens/result/ResultRankUpDialog.h"

#include "game/phone/Texts.h"
#include "game/screens/social/PeopleRows.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/server/User.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"

namespace kirzo {

using namespace keyframes;

namespace {

// clang-format off
// Two ranking cards swap places: the overtaken friend's goes down on the left, the player's up on the right.
// Drawn over the celebration, in the same group. The dialog adds the cards by their lower left corner.
const Part rankUpParts[] = {
    {"logo",       "logo_rank_up_01.png",    "figure", 0, {0.5, 0.5}, {.at = {322.9, 729}, .opacity = 0}},
    {"logoFlash",  "eff_rankup_logo_01.png", "figure", 0, {0.5, 0.5},
        {.at = {322, 790}, .opacity = 0, .additive = true}},
    {"friendCard", nullptr,                  "figure", 0, {0, 0},     {.at = {58, 494}}},
    {"playerCard", nullptr,                  "figure", 0, {0, 0},     {.at = {58, 248}}},
    {"downArrow",  "arrow_rank_down_01.png", "figure", 0, {0.5, 0.5}, {.at = {85, 515}}},
    {"upArrow",    "arrow_rank_up_01.png",   "figure", 0, {0.5, 0.5}, {.at = {565, 431}}},
};

// The cards start at once. After 15 frames, when they are almost in place, the celebration and rankUp start.
const State rankSwap{.rate = 30, .rows = {
    {"friendCard", keep, keep, keep, keep, "move t4 -45.7,-45.2 t5 -14.3,-60.3 t5 5.7,-60.2 t5 54.3,-80.3;"
                                           "then d15 call"},
    {"playerCard", keep, keep, keep, keep, "move t4 45.7,45.2 t5 14.3,60.3 t5 -5.7,60.3 t5 -54.3,80.3"},
    {"downArrow",  keep, keep, keep, keep, "move t4 -45.7,-45.2 t5 -14.3,-60.3 t5 5.7,-60.2 t5 54.3,-80.3;"
                                           "fade t14 0 t15 255 t15 0 t15 240"},
    {"upArrow",    keep, keep, keep, keep, "move t4 45.7,45.2 t5 14.3,60.3 t5 -5.7,60.3 t5 -54.3,80.3;"
                                           "fade t14 0 t15 255 t15 0 t15 240"},
}};

// Played with the celebration; the loops start after 39 frames.
const State rankUp{.rate = 30, .rows = {
    {"star",     keep,           keep, keep, keep, "turn d10 t10 30.6 t19 56.9; fade d10 t10 204"},
    {"logo",     keep,           keep, keep, keep, "move t4 0,60; fade t4 255; then d39 call"},
    {"sparkle5", {386.1, 808.4}},
}};

// With the celebration's late loop: the arrows blink.
const State rankUpLoop{.rate = 30, .loop = true, .rows = {
    {"downArrow", keep, keep, keep, keep, "fade t14 0 t15 255 t15 0 t15 240 t1 255"},
    {"upArrow",   keep, keep, keep, keep, "fade t14 0 t15 255 t15 0 t15 239 t1 255"},
}};
// clang-format on

Ptr<Node> createRankUpUserCard(const Dictionary* row) {
    auto card = ZTSpriteCluster::create();
    addSprite(card, "list_rank_bg_l_02.png", {182, 112})->setScale(28);
    // Starts as an empty sprite to hold its place between background and frame. Children of equal
    // depth are drawn in the order they were added, so adding the photo later would cover the
    // frame.
    auto photo = Sprite::create();
    add(card.get(), photo, {182, 112});
    addSprite(card, "list_rank_bg_l_01.png", {0, 206}, upperLeft);
    addNumber(card, row->getInt("score"), {shopDigits, NumAlign::left}, {274, 94});
    addLabel(card, row->getText("nickName"), 24, {266, 144}, upperLeft, softText)->cutString(nameWidth);
    const int grade = row->getInt("grade");
    // Grades up to `medals` have a picture, with grade 1 as ico_deco_01.png; higher ones are
    // written in digits.
    if (grade <= medals) addSprite(card, format("ico_deco_%02d.png", grade), {75, 111});
    else addNumber(card, grade, {rankDigits, NumAlign::center, upperLeft}, {52, 130});
    NodeUtil::setImageFromURL(photo, row->getText("photoURL"), photoSize, photoSize, true);
    return card;
}

}

void ResultRankUpDialog::show() {
    ResultDialog::show();
    board->setPlate("dialog_bg_04.png");
    addToldButton({this, &ResultRankUpDialog::toldRankUp});
    addLights(rankUpParts,
              {{"friendCard", createRankUpUserCard(friendRow)}, {"playerCard", createRankUpUserCard(myRow)}});
    // The four moves of a card add up to the gap between the two places: the friend's sinks 45.2 +
    // 60.3 + 60.2 + 80.3 = 246, from 494 to 248, and the sideways parts cancel out. If a card's
    // place in rankUpParts changes, these moves must change too.
    lights->play(rankSwap, {this, &ResultRankUpDialog::showLogo});
}

// Called half a second into the swap, whose moves take 4 + 5 + 5 + 5 = 19 frames, so the cards are
// still moving when the opening starts.
void ResultRankUpDialog::showLogo() { playOpening(rankUp); }

// One round of the arrows takes 14 + 15 + 15 + 15 + 1 = 60 frames and ends at full opacity, where
// the next begins.
void ResultRankUpDialog::showLoopAnimation() {
    lights->play(celebrationLateLoop);
    lights->play(rankUpLoop);
}

void ResultRankUpDialog::toldRankUp() {
    startTelling();
    const std::string words =
        User::getInstance()->getSingleMessageFromMessageList(MessageMastType::outranked);
    // The friend receives the message, but the name in it is the player's. startTelling() has
    // already run, so neither callback can come before it.
    KirzoGKBUtil::sendAppLinkMessageWithSno(
        friendRow->getInt64("memberNo"), format(words, myRow->getText("nickName")),
        {this, &ResultDialog::enableCloseMenu}, {this, &ResultDialog::enableCloseAndToldMenu}, t00219);
}

}
