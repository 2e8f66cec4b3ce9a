/*
 * Plays the reveal of a draw from smoke to buttons, driven by the Plan that `create` copies in.
 * The steps run one way: the smoke, then the light of the rank for a single obtained buddy above
 * rank 1, then the cards, then the buttons. A timer or a callback leads from one step to the next,
 * and a skip after a draw cancels the timer and goes straight to the cards. A round of candidates
 * has no button but skip, and calls `plan.done` by a timer instead.
 */
#include "game/screens/gacha/reveal/GachaReveal.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/gacha/reveal/BuddyCard.h"
#include "game/screens/gacha/reveal/FiveCards.h"
#include "game/screens/gacha/reveal/GachaSmoke.h"
#include "game/screens/gacha/reveal/RankIntro.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"

#include <algorithm>

namespace kirzo {

namespace {

// Seconds from the smoke to what it reveals
constexpr double singleSmoke = 2.1, fiveSmoke = 1.5, redrawSmoke = 2, candidateSmoke = 0.5;
// Seconds for which a round of candidates is shown. The first, with the smoke, lasts as long as its jingle.
constexpr double firstRound = 3, secondRound = 2, moreForFive = 0.5;

constexpr int veilPriority = secondPriority + 1;    // below its own buttons, which are below dialogs
constexpr int effectDepth = 0, middleDepth = 1, buttonDepth = 2;
constexpr Point skipPlace = {553, 69}, skipPlaceAboveRetry = {553, 227};
constexpr Point keepOffset = {-18, 10};    // from the middle of the picture

}

// The plan is set before `begin`, which reads it. It is a copy, so the ranks clamped and the keep
// marks changed here reach the caller only through `drawn()`.
Ptr<GachaReveal> GachaReveal::create(const Plan& plan) {
    auto reveal = make<GachaReveal>();
    reveal->plan = plan;
    reveal->begin();
    return reveal;
}

void GachaReveal::begin() {
    // A rank out of range becomes the nearest valid one: 0 becomes 1.
    for (DrawnBuddy& buddy : plan.drawn) buddy.rank = std::clamp(buddy.rank, 1, BUDDY_RANKS);
    addChild(NodeUtil::createTouchBlockLayer(0, veilPriority));
    if (plan.hasSmoke || !isObtained()) addSkipButton();
    if (!plan.hasSmoke) return showCards();

    playSmoke();
    // The first match wins: a redraw of five waits 2 seconds, not the 1.5 of a first draw of five.
    const double smoke = plan.isRedraw   ? redrawSmoke
                         : !isObtained() ? candidateSmoke
                         : isFive()      ? fiveSmoke
                                         : singleSmoke;
    nextStep = runAction(sequence(delay(smoke), call(this, &GachaReveal::showRank)));
}

void GachaReveal::addSkipButton() {
    // After a draw, skip only jumps to the cards of this reveal. For candidates the tap goes to
    // `plan.skip` and leaves the timers here alone.
    skipButton = addButton<SecondPriorityMenu>(
        this, "btn_skip_01.png", plan.end == RevealEnd::decide ? skipPlaceAboveRetry : skipPlace,
        isObtained() ? Callback(this, &GachaReveal::skip) : plan.skip, center, buttonDepth);
}

void GachaReveal::playSmoke() {
    auto smoke = Node::create();
    addChild(smoke, effectDepth);
    if (!isFive()) return playDrawSmoke(smoke);
    playFiveDrawSmoke(smoke);
    if (!plan.isRedraw) return;
    std::vector<Point> newPlaces;
    for (int slot = 0; slot < int(plan.drawn.size()); ++slot) {
        // Kept cards are already there while the smoke bursts on the other places.
        if (plan.drawn[slot].isKept) showKeptCard(this, slot, plan.drawn[slot]);
        else newPlaces.push_back(placeOfFive(slot));
    }
    playCardSmoke(smoke, newPlaces);
}

void GachaReveal::skip() {
    // Without this, the timer would still reach `showRank` and show the cards a second time.
    endAction(nextStep);
    showCards();
}

// `skipButton` needs no null check: only the smoke leads here, and `begin` adds the button
// whenever there is smoke.
void GachaReveal::showRank() {
    const int rank = plan.drawn[0].rank;
    if (isFive() || rank == 1 || !isObtained()) return showCards();
    skipButton->setVisible(false);
    playRankIntro(this, rank, {this, &GachaReveal::showCards});
}

void GachaReveal::showCards() {
    if (skipButton && isObtained()) skipButton->setVisible(false);
    if (plan.end == RevealEnd::decide) showButtons();    // the player needn't wait for the cards
    // For `decide` this is the second call, which returns at once because `buttons` is set. For
    // `close` it is the first.
    const Callback areOpen = {this, &GachaReveal::showButtons};
    if (isFive()) playFiveCards(this, plan.drawn, isObtained(), plan.isRedraw, areOpen);
    else showCard(areOpen);
    if (isFive() && isObtained() && plan.hasGlitter) playFiveGlitter(this, plan.drawn);
    if (isObtained() || !isFive()) playJingle("KT_kirzobgm011.m4a", 3);
    if (isObtained()) return;
    // Five candidates without smoke stay for 2 + 0.5 = 2.5 seconds.
    const double round = (plan.hasSmoke ? firstRound : secondRound) + (isFive() ? moreForFive : 0);
    runAction(sequence(delay(round), call(plan.done)));
}

void GachaReveal::showCard(const Callback& isOpen) {
    auto single = BuddyCard::create(plan.drawn[0], isObtained());
    addChild(single, middleDepth);
    card = single;
    card->play(isOpen);
}

void GachaReveal::resetCard() {
    if (card) card->reset();
    if (closeButton) closeButton->tint()->setOpacity(0);
}

// ---- Buttons

void GachaReveal::showButtons() {
    if (!isObtained() || buttons) return;
    auto layer = Node::create();
    addChild(layer, buttonDepth);
    buttons = layer;
    if (plan.end == RevealEnd::close) {
        closeButton = addButton<SecondPriorityMenu>(layer, "btn_close_l_01.png", {324, 92}, plan.done);
        return;
    }
    againButton =
        addButton<SecondPriorityMenu>(layer, isFive() ? "btn_retry_keep_l_01.png" : "btn_retry_l_01.png",
                                      {480, 92}, plan.again, center, 0, 3);
    addButton<SecondPriorityMenu>(layer, isFive() ? "btn_get_l_all_01.png" : "btn_get_l_01.png", {164, 92},
                                  plan.done);
    if (isFive()) addKeepButtons();
}

void GachaReveal::addKeepButtons() {
    addSprite(buttons, "num_money_bg_02.png", {320, belowTop(46)});
    addLabel(buttons, t00367, 20, {320, belowTop(46)});
    for (int slot = 0; slot < int(plan.drawn.size()); ++slot) {
        const Point place = placeOfFive(slot) + keepOffset;
        keepButtons.push_back(addButton<SecondPriorityMenu>(buttons, "btn_keep_01.png", place,
                                                            {this, [=, this] { keep(slot, true); }}));
        keptButtons.push_back(addButton<SecondPriorityMenu>(buttons, "btn_keep_02.png", place,
                                                            {this, [=, this] { keep(slot, false); }}));
        // Runs after both buttons of the slot are stored, since `keep` indexes both lists, and
        // needs the `againButton` that `showButtons` made before. Marks set in the plan show at
        // once.
        keep(slot, plan.drawn[slot].isKept);
    }
}

// With all of them kept there is nothing to draw again.
void GachaReveal::keep(int slot, bool isKept) {
    plan.drawn[slot].isKept = isKept;
    keepButtons[slot]->setVisible(!isKept);
    keptButtons[slot]->setVisible(isKept);
    againButton->setVisible(!std::ranges::all_of(plan.drawn, &DrawnBuddy::isKept));
}

void GachaReveal::hideButtons() {
    if (buttons) buttons->setVisible(false);
}

}
