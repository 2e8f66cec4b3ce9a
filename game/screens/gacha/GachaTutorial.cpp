/*
 * Assembles the two lottery pages of the tutorial. Each starts with a veil, then gets its way out,
 * a spotlight, a hand and a speech bubble, and is returned for the caller to add to a screen.
 */
#include "game/screens/gacha/GachaTutorial.h"

#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Tutorial.h"

namespace kirzo {

namespace {

// The two moves cancel out, so the hand ends where it began, after 14/30 or about 0.47 seconds.
Action beckonOnce() { return sequence(moveBy(6 / 30.0, {-24, 40}), moveBy(8 / 30.0, {24, -40})); }

// A tap anywhere works. The button is added last, so it gets touches first and sinks when pressed.
void addEscape(Node* page, const std::string& button, Point place, const Callback& callback) {
    // The cover and the button share one callback, so a tap beside the button leads on just as the
    // button does.
    page->addChild(NodeUtil::createDisplayAllCoverBtn(true, callback));
    addButton<TopPriorityMenu>(page, button, place, callback);
}

}

Ptr<Node> makeDrawLesson(const Callback& draw) {
    auto page = Node::create();
    addTutorialVeil(page);
    addEscape(page, "btn_ticket_summon_01.png", {323, 293}, draw);
    addSpotlight(page, 298, 1.2f, {172, 200});
    addHand(page, "ico_cursor_01.png", {486, 148}, beckonOnce());
    addSpeech(page, {.bottom = 447, .height = 100, .arrow = {336, 416}}, "");
    addSprite(page, "logo_tutorial_menu_02.png", {318, 517});
    return page;
}

// Unlike the draw lesson, this one gives its hand no movement.
Ptr<Node> makeReturnLesson(const Callback& leave) {
    auto page = Node::create();
    addTutorialVeil(page);
    addEscape(page, "btn_close_s_01.png", {86, 90}, leave);
    addSpotlight(page, 160, 1, {4, 14});
    addHand(page, "ico_cursor_02.png", {69, 209});
    addSpeech(page, {.bottom = 325, .height = 0, .arrow = {336, 294}}, t00165);
    return page;
}

}
