/*
 * Explains fusion in six pages, on a working copy of the fusion screen at 0.7 of its size. The
 * constructor builds the board, the small screen and the buttons, then shows page 0; turn changes
 * the page number, and showPage rebuilds the page layer from that page's row in the table. Where
 * the hand drags a companion, its repeated actions press the cell in the small grid and fill and
 * empty the small slots through the same select and deselect calls that real touches lead to.
 */
#include "game/screens/fusion/TutorialGoseiMenu.h"

#include "game/phone/Display.h"
#include "game/phone/SoundManager.h"
#include "game/phone/Texts.h"
#include "game/screens/fusion/FusionDesk.h"
#include "game/server/BuddyMaster.h"
#include "game/ui/Add.h"
#include "game/ui/Board.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/TextColors.h"
#include "game/ui/Tutorial.h"
#include "game/ui/ZTBlackoutLayer.h"

namespace kirzo {

namespace {

constexpr float screenScale = 0.7f;    // the screen within the screen
constexpr Point screenPlace{96, 188};
constexpr float footerSize = 30;
constexpr Point footerPlace{316, 288};
constexpr int buttonDepth = 10, pageDepth = 20;
// The index of the last row in pages, so it has to change when a page is added or removed. none
// stands for an empty slot as well as for a page without a drag.
constexpr int lastPage = 5, none = -1;
constexpr Point up{-1, -1};
constexpr float cellY = 490.4f;    // of the dummies in the grid, unless the real screen is tall

// How far up the slots move in the small screen when the real one is tall.
float riseOfSlots() { return 2 * lift() * screenScale; }

const Anticipation example{.rank = 1, .level = 5, .needcost = 100};

}

struct TutorialGoseiMenu::Page {
    bool isHigh;    // on tall screens it moves up with the upper part of the small screen
    // A width of 0 marks an unused entry and ends the loop in addSpotlights.
    struct Spotlight {
        int width;
        float scale;
        Point place;
    } spotlights[2];    // the lower one first
    Speech speech;
    // Points to the text variable, not to the text, so a page shows what the variable holds when
    // the page is opened. The same goes for the lines and the footer.
    const char* const* title;
    const char* const* lines[2];
    int base, material;    // dummies in the slots
    bool isReady;          // shows the expected result
    // Dummy 0 is dragged to the base and dummy 1 to the materials. With none, the hand just points
    // at its place, and without a place there is no hand.
    struct Drag {
        int dummy;
        Point hand = {}, way = {};
    } drag;
    const char* const* footer = nullptr;    // a separate text below the lines
};

// clang-format off
const TutorialGoseiMenu::Page TutorialGoseiMenu::pages[] = {
    {true,  {{350, 2.188f, {66, 438}}}, {.bottom = 243, .height = 76, .arrow = {304, 396}, .arrowScale = up},
     &t00185, {&t00186, &t00191}, none, none, false, {0, {307, 479}, {-36, 234}}},
    {true,  {{350, 2.188f, {96, 386}}}, {.bottom = 243, .height = 76, .arrow = {304, 396}, .arrowScale = up},
     &t00185, {&t00186, &t00192}, 0, none, false, {1, {415, 481}, {-162, 104}}},
    {true,  {{220, 1.375f, {365, 613}}}, {.bottom = 479, .height = 40, .arrow = {464, 596}, .arrowScale = up},
     nullptr, {&t00187}, 0, 1, true, {none}},
    {false, {{221, 0.7f, {209.4f, 198}}, {220, 1.375f, {365, 613}}}, {.bottom = 449, .height = 42, .arrow = {336, 420}},
     nullptr, {&t00188}, 0, 1, true, {none, {311, 335}}},
    {false, {{221, 0.7f, {209.4f, 198}}, {220, 1.375f, {365, 613}}}, {.bottom = 429, .height = 42, .arrow = {356, 400}},
     nullptr, {&t00189}, 0, 1, true, {none, {311, 335}}},
    {true,  {{448, 2.8f, {96.2f, 411.9f}}}, {.bottom = 207, .height = 230, .arrow = {304, 515}, .arrowScale = up},
     &t00190, {&t00193}, none, none, false, {none}, &t00194},
};
// clang-format on

TutorialGoseiMenu::TutorialGoseiMenu() {
    playSoundEffect(buttonSound);
    addChild(NodeUtil::createTouchBlockLayer(veilOpacity));
    add(this, Board::create(float(winHeight - 160), 247), {0, 64}, lowerLeft)
        ->setPlate("dialog_tutorial_bg_01.png");
    tutorialScreen = add(this, FusionDesk::createDummy(), screenPlace, lowerLeft);
    tutorialScreen->setScale(screenScale);
    addButtons();
    addChild(pageLayer, pageDepth);
    // Comes last, because it reads the small screen's grid, fills its slots and shows or hides the
    // buttons.
    showPage(pages[0]);
}

void TutorialGoseiMenu::addButtons() {
    const auto addTop = [this](const char* picture, Point place, const Callback& callback) {
        return addButton<TopPriorityMenu>(this, picture, place, callback, center, buttonDepth);
    };
    const Callback close(this, &TutorialGoseiMenu::closeTutorial);
    nextButton = addTop("btn_tutorial_next_01.png", {516, 123}, {this, [this] { turn(1); }});
    endButton = addTop("btn_tutorial_end_01.png", {319, 123}, close);
    backButton = addTop("btn_tutorial_back_01.png", {126, 123}, {this, [this] { turn(-1); }});
    addTop("btn_close_xs_01.png", {578, belowTop(72)}, close);
}

void TutorialGoseiMenu::turn(int by) {
    playSoundEffect(buttonSound);
    // The range isn't tested here: it rests on showPage, which hides the back button on page 0 and
    // the next button on page 5.
    currentPage += by;
    showPage(pages[currentPage]);
}

void TutorialGoseiMenu::closeTutorial() {
    playSoundEffect(buttonSound);
    removeFromParent();
}

// ---- A page

void TutorialGoseiMenu::showPage(const Page& page) {
    // Also takes away the last page's hand, whose repeated actions would go on filling and
    // emptying the slots.
    pageLayer->removeAllChildren();
    const float gap = page.drag.dummy == none ? 0 : gapAboveGrid();
    // On a page with a drag the layer follows the grid, not the slots. If the slots rise by 70 and
    // the grid by 50, the gap is 20 and the layer moves up by 50; the hand then starts on its
    // cell, and addDrag makes its way 20 longer.
    pageLayer->setPosition(0, (page.isHigh ? riseOfSlots() : 0) - gap);
    addSpotlights(page, gap);
    addDrag(page, gap);
    std::string text = *page.lines[0];
    if (page.lines[1]) text += std::string("\n") + *page.lines[1];
    addSpeech(pageLayer, page.speech, text, page.title ? *page.title : "");
    if (page.footer) addLabel(pageLayer, *page.footer, footerSize, footerPlace, upperCenter, darkText);
    setSlots(page);
    nextButton->setVisible(currentPage < lastPage);
    endButton->setVisible(currentPage == lastPage);
    backButton->setVisible(currentPage > 0);
}

// How much less the grid moves up than the slots.
float TutorialGoseiMenu::gapAboveGrid() const {
    const float rise = convertToNodeSpace(getCell(0)->convertToWorldSpace({})).y - cellY;
    return riseOfSlots() - rise;
}

void TutorialGoseiMenu::addSpotlights(const Page& page, float gap) {
    ZTBlackoutLayer* lights[2] = {};
    for (int i = 0; i < 2 && page.spotlights[i].width; ++i) {
        const auto& [width, scale, place] = page.spotlights[i];
        const float rise = i == 1 ? riseOfSlots() : 0;    // the upper one is on the expected result
        lights[i] = addSpotlight(pageLayer, width, scale, place + Point{-gap / 2, rise});
        // With a width of 350 and a gap of 35 the scale is 1.1, which adds 35 to the width. The
        // shift by half the gap, 17.5 to the left, shares that between both sides.
        lights[i]->setScale(1 + gap / float(width));    // still reaches from the grid to the slots
        lights[i]->setRect({screenPlace.x, screenPlace.y, 640 * screenScale, float(winHeight) * screenScale});
    }
    // The entries are filled in order, so if the second light exists, the first does too.
    for (ZTBlackoutLayer* light : lights)
        if (lights[1]) light->setBrother(lights[1], lights[0]);
}

// The hand drags a companion from the grid to its slot every two seconds, or points at the button.
void TutorialGoseiMenu::addDrag(const Page& page, float gap) {
    const auto& [dummy, place, shortWay] = page.drag;
    if (place == Point{}) return;
    if (dummy == none) {
        addHand(pageLayer, "ico_cursor_04.png", place);
        return;
    }
    const bool isMaterial = dummy == 1;
    const auto press = [this, dummy] {
        if (BuddyTableCell* cell = getCell(dummy)) cell->pushed();
    };
    // Needs this->, because the place taken from page.drag hides the method of that name.
    const auto drop = [this, dummy, isMaterial] { this->place(dummy, isMaterial); };
    const auto putBack = [this, isMaterial] {
        tutorialScreen->getArea()->deselectAllActiveBuddy(isMaterial);
    };
    // back is the exact opposite of way, so that every round starts from the same point.
    const Point way = shortWay + Point{0, gap}, back{-way.x, -way.y};
    if (BuddyTableCell* cell = getCell(dummy)) {
        if (Sprite* icon = add(pageLayer.get(), createBuddyIcon(BuddyFileType::medium, cell->buddyData),
                               place + Point{-83, 6.6f})) {
            icon->setScale(screenScale);
            icon->setOpacity(0);
            // One round is 14 + 30 + 5 + 11 = 60 frames, the same as the hand's 6 + 3 + 5 + 30 + 5
            // + 7 + 3 + 1, or the two would drift apart. The icon appears at frame 14, when the
            // hand sets off, and vanishes at 49, when drop fills the slot.
            icon->runAction(
                forever(sequence(delay(14 / 30.0), setOpacityTo(255), moveBy(1, way), delay(5 / 30.0),
                                 setOpacityTo(0), delay(11 / 30.0), moveBy(0, back))));
        }
    }
    addHand(pageLayer, "ico_cursor_05.png", place,
            forever(sequence(moveBy(6 / 30.0, {-26, 0}), moveBy(3 / 30.0, {-4, 0}), call({this, press}),
                             delay(5 / 30.0), moveBy(1, way), delay(5 / 30.0), call({this, drop}),
                             moveBy(7 / 30.0, {25, 0}), moveBy(3 / 30.0, {5, 0}), moveBy(1 / 30.0, back),
                             call({this, putBack}))));
}

// ---- The small screen

BuddyTableCell* TutorialGoseiMenu::getCell(int dummy) const {
    return tutorialScreen->getTable()->getBuddyTableCell(dummy);
}

// setSlots passes none here for an empty slot, so this relies on the grid giving no cell for -1.
void TutorialGoseiMenu::place(int dummy, bool isMaterial) {
    if (BuddyTableCell* cell = getCell(dummy)) tutorialScreen->getArea()->select(isMaterial, cell->buddyData);
}

void TutorialGoseiMenu::setSlots(const Page& page) {
    MaterialSetArea* slots = tutorialScreen->getArea();
    slots->deselectAllActiveBuddy(true);
    slots->deselectAllActiveBuddy(false);
    for (const int dummy : {0, 1})    // the hand may have been pressing one
        if (BuddyTableCell* cell = getCell(dummy)) cell->canselPushed();
    // The base goes first, since selecting one that can evolve empties the materials.
    place(page.base, false);
    place(page.material, true);
    // Has to follow the emptying above, which hides the expected result and disables fusion.
    if (page.isReady) slots->showAnticipation(example, true);
}

}
