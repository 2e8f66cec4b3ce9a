/*
 * Builds the frame shared by the celebration dialogs and runs the light behind their logos. A
 * dialog's own show() calls ResultDialog::show() first, because that creates the base layer and
 * the close button on which the other helpers work. addLights() then fills the player that
 * playOpening() and showLoopAnimation() use, so it has to come before either of them. The opening
 * hands over to the loop through a callback, and the loop goes on until closeDialog() takes the
 * dialog away and reports to its owner.
 */
#include "game/screens/result/ResultDialog.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/screens/result/RedBoard.h"
#include "game/server/KirzoGKBUtil.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/Figure.h"
#include "game/ui/NodeUtil.h"

namespace kirzo {

using namespace keyframes;

namespace {

// Shared by both buttons, so that they stay in one row when addToldButton() moves the close button
// aside.
constexpr float buttonY = 130;

// clang-format off
// Light for the celebrating result dialogs: a star of rays, a flash and seven sparkles round the logo.
// Drawn over the panel, in a group raised by half the screen's extra height. Each dialog adds its logo.
const Part celebrationParts[] = {
    {"star",     nullptr,               "figure",   0, {0, 0},     {.at = {320, 645}, .opacity = 0}},
    {"ray1",     "eff_up_light_03.png", "star",     0, {0.5, 0.5}, {.additive = true}},
    {"ray2",     "eff_up_light_03.png", "star",     0, {0.5, 0.5}, {.turn = 90, .additive = true}},
    {"ray3",     "eff_up_light_03.png", "star",     0, {0.5, 0.5}, {.turn = 30, .additive = true}},
    {"ray4",     "eff_up_light_03.png", "star",     0, {0.5, 0.5}, {.turn = 120, .additive = true}},
    {"ray5",     "eff_up_light_03.png", "star",     0, {0.5, 0.5}, {.turn = 60, .additive = true}},
    {"ray6",     "eff_up_light_03.png", "star",     0, {0.5, 0.5}, {.turn = 150, .additive = true}},
    {"flash",    "eff_up_light_02.png", "figure",   0, {0.5, 0.5},
        {.at = {320, 642}, .opacity = 0, .additive = true}},
    {"sparkles", nullptr,               "figure",   1, {0, 0},     {.opacity = 0}},
    {"sparkle1", "eff_up_light_01.png", "sparkles", 0, {0.5, 0.5}, {.at = {445, 770}, .additive = true}},
    {"sparkle2", "eff_up_light_01.png", "sparkles", 0, {0.5, 0.5}, {.at = {262, 796}, .additive = true}},
    {"sparkle3", "eff_up_light_01.png", "sparkles", 0, {0.5, 0.5}, {.at = {407, 860}, .additive = true}},
    {"sparkle4", "eff_up_light_01.png", "sparkles", 0, {0.5, 0.5}, {.at = {148.9, 820}, .additive = true}},
    {"sparkle5", "eff_up_light_01.png", "sparkles", 0, {0.5, 0.5}, {.at = {396.1, 798.4}, .additive = true}},
    {"sparkle6", "eff_up_light_01.png", "sparkles", 0, {0.5, 0.5}, {.at = {121.5, 707.5}, .additive = true}},
    {"sparkle7", "eff_up_light_01.png", "sparkles", 0, {0.5, 0.5}, {.at = {514, 808}, .additive = true}},
};

// The flash bursts behind the logo, the logo lights up, the sparkles go off one after another. 29 frames.
// Each dialog's own state opens the star.
const State celebration{.rate = 30, .rows = {
    {"flash",     keep, 0.78,  keep, keep, "scale d4 t4 1.564 t5 2.27; fade d4 t4 99 t5 0; then d14 remove"},
    {"logoFlash", keep, keep,  keep, keep, "fade d3 t1 255 t5 0"},
    {"sparkle1",  keep, 0.333, keep, keep, "scale d3 t4 0.469 t5 0.64; fade d3 t4 204 t5 0"},
    {"sparkle2",  keep, 0.385, keep, keep, "scale d6 t4 0.543 t5 0.74; fade d6 t4 204 t5 0"},
    {"sparkle3",  keep, 0.385, keep, keep, "scale d9 t4 0.543 t5 0.74; fade d9 t4 204 t5 0"},
    {"sparkle4",  keep, 0.426, keep, keep, "scale d12 t4 0.601 t5 0.82; fade d12 t4 204 t5 0"},
    {"sparkle5",  keep, 0.411, keep, keep, "scale d15 t4 0.579 t5 0.79; fade d15 t4 204 t5 0"},
    {"sparkle6",  keep, 0.411, keep, keep, "scale d18 t4 0.579 t5 0.79; fade d18 t4 204 t5 0"},
    {"sparkle7",  keep, 0.406, keep, keep, "scale d20 t4 0.572 t5 0.78; fade d20 t4 204 t5 0"},
}};

// Until the dialog closes: the star turns, logo and sparkles go on twinkling. 60 frames.
const State celebrationLoop{.rate = 30, .loop = true, .rows = {
    {"star",      keep, keep,  keep, keep, "turn t60 180"},
    {"logoFlash", keep, keep,  keep, 0,    "fade d3 t1 255 t5 0 d51"},
    {"sparkle1",  keep, 0.333, keep, 0,    "scale d3 t4 0.469 t5 0.64 j48 0.333; fade d3 t4 204 t5 0 d48"},
    {"sparkle2",  keep, 0.385, keep, 0,    "scale d6 t4 0.543 t5 0.74 j45 0.385; fade d6 t4 204 t5 0 d45"},
    {"sparkle3",  keep, 0.385, keep, 0,    "scale d9 t4 0.543 t5 0.74 j42 0.385; fade d9 t4 204 t5 0 d42"},
    {"sparkle4",  keep, 0.426, keep, 0,    "scale d12 t4 0.601 t5 0.82 j39 0.426; fade d12 t4 204 t5 0 d39"},
    {"sparkle5",  keep, 0.411, keep, 0,    "scale d15 t4 0.579 t5 0.79 j36 0.411; fade d15 t4 204 t5 0 d36"},
    {"sparkle6",  keep, 0.411, keep, 0,    "scale d18 t4 0.579 t5 0.79 j33 0.411; fade d18 t4 204 t5 0 d33"},
    {"sparkle7",  keep, 0.406, keep, 0,    "scale d20 t4 0.572 t5 0.78 j31 0.406; fade d20 t4 204 t5 0 d31"},
}};
// clang-format on

}

// clang-format off
// The same with a pause before the first sparkle and a softer light on the logo.
const State celebrationLateLoop{.rate = 30, .loop = true, .rows = {
    {"star",      keep, keep,  keep, keep, "turn t60 180"},
    {"logoFlash", keep, keep,  keep, 0,    "fade d29 t5 255 t5 0 d21"},
    {"sparkle1",  keep, 0.333, keep, 0,    "scale d33 t4 0.469 t5 0.64 j18 0.333; fade d33 t4 204 t5 0 d18"},
    {"sparkle2",  keep, 0.385, keep, 0,    "scale d36 t4 0.543 t5 0.74 j15 0.385; fade d36 t4 204 t5 0 d15"},
    {"sparkle3",  keep, 0.385, keep, 0,    "scale d39 t4 0.543 t5 0.74 j12 0.385; fade d39 t4 204 t5 0 d12"},
    {"sparkle4",  keep, 0.426, keep, 0,    "scale d42 t4 0.601 t5 0.82 j9 0.426; fade d42 t4 204 t5 0 d9"},
    {"sparkle5",  keep, 0.411, keep, 0,    "scale d45 t4 0.579 t5 0.79 j6 0.411; fade d45 t4 204 t5 0 d6"},
    {"sparkle6",  keep, 0.411, keep, 0,    "scale d48 t4 0.579 t5 0.79 j3 0.411; fade d48 t4 204 t5 0 d3"},
    {"sparkle7",  keep, 0.406, keep, 0,    "scale d50 t4 0.572 t5 0.78 j1 0.406; fade d50 t4 204 t5 0 d1"},
}};
// clang-format on

void ResultDialog::show() {
    // Added first, so it is drawn behind everything that follows. It belongs to the dialog and not
    // to the base layer, so lift() does not shift it.
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity));
    base = add(this, Layer::create(), {0, lift()}, lowerLeft);

    addRedBoard(base, 460);
    board = add(base, Board::create(320), {0, 66}, lowerLeft);
    board->setPlate("dialog_bg_05.png");    // hero, boss and chest stand on it
    closeButton = addButton<TopPriorityMenu>(base, "btn_close_01.png", {319, buttonY},
                                             {this, &ResultDialog::closeDialog});
}

// The dialog leaves its parent before the callback runs, so whatever the callback shows next does
// not share the screen with it.
void ResultDialog::closeDialog() {
    removeFromParent();
    // The exchange empties the member before the call, so onClose is already blank while the
    // callback runs.
    std::exchange(onClose, {})();
}

// ---- Telling friends

void ResultDialog::addToldButton(const Callback& tell) {
    // Without a linked account the close button stays in the middle and toldButton stays null.
    // startTelling() and the two enable methods need both buttons, so they may only be used once
    // this line has been passed.
    if (!KirzoGKBUtil::isAccountAuthorized()) return;
    closeButton->setPosition(197, buttonY);
    toldButton = addButton<TopPriorityMenu>(base, "btn_told_01.png", {449, buttonY}, tell, center, 0, 3);
}

// Locks both buttons while the answer is pending, so the player can neither tell twice nor close
// the dialog under the question. One of the two enable methods has to follow, or the close button
// stays dead.
void ResultDialog::startTelling() {
    playSoundEffect(buttonSound);
    setMenusEnabled(false);
}

// Both menus come back, but the told button is then disabled by itself, which leaves closing as
// the one thing to do.
void ResultDialog::enableCloseMenu() {
    setMenusEnabled(true);
    toldButton->setEnabled(false);
}

void ResultDialog::enableCloseAndToldMenu() { setMenusEnabled(true); }

// Switches the menu around each button and not the button. The cast relies on addButton() having
// put each of them directly into a Menu, so a button must not be moved to another kind of parent.
void ResultDialog::setMenusEnabled(bool enabled) {
    for (const auto& button : {closeButton, toldButton})
        static_cast<Menu*>(button->getParent())->setEnabled(enabled);
}

// ---- Light

void ResultDialog::addLights(std::span<const Part> own, GivenParts given) {
    // The figure joins the base layer after the panels, so the light is drawn over them. Sprites
    // that a dialog wants beneath the light must be added before this call.
    auto figure = Figure::create();
    base->addChild(figure);
    lights.emplace(*figure);
    // Handed over before the parts are built, so that a part without a picture, such as "level" in
    // the level-up dialog, can take the given node under its name.
    for (const auto& [name, node] : given) lights->give(name, node);
    lights->build(celebrationParts);
    // The two lists depend on each other: the shared states move "logoFlash", which only the
    // dialog's own parts define, while the dialog's opening moves "star" from the shared parts.
    // Both must be built before anything is played.
    lights->build(own);
}

// Plays two states side by side on the same parts. Only the second gets the callback, so the
// dialog's own state must contain a "call", placed where the shared one ends: its last sparkle
// takes 20 + 4 + 5 = 29 frames. As showLoopAnimation() is virtual, a dialog's override is what
// gets called.
void ResultDialog::playOpening(const State& own) {
    lights->play(celebration);
    lights->play(own, {this, &ResultDialog::showLoopAnimation});
}

// The looping rows stay in step because their lengths agree: the first sparkle takes 3 + 4 + 5 +
// 48 = 60 frames and the last 20 + 4 + 5 + 31 = 60. A change to one delay has to be balanced
// within the same row.
void ResultDialog::showLoopAnimation() { lights->play(celebrationLoop); }

}
