/*
 * Builds the pages of the tutorial from a table of positions and texts. init() makes the buttons
 * and the tap cover once, and dispTutorial() then empties `content` and fills it again for the
 * page to show. The next and back buttons and the cover lead back into dispTutorial(). The end and
 * start buttons set a flag instead, which isEnd() reports; the layer doesn't remove itself.
 */
#include "game/stage/GameTutorialManager.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/server/User.h"
#include "game/stage/items/Prison.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/ZTBlackoutLayer.h"

namespace kirzo {

namespace {

constexpr Color3 textColor{82, 67, 55}, titleColor{90, 175, 64};
constexpr float textSize = 30, titleSize = 26;
constexpr int buttonDepth = 10;
constexpr float frameX = 319;

// Where the parts of a page go
struct Label {
    // The address of the text variable, not the text itself, so a label shows what the variable
    // holds when the page is built.
    const char* const* text;
    Size box;
    Point top;
};
struct Page {
    int lightWidth;
    float lightScale;
    Point light;    // its lower left corner
    // From bottom to top: frame, box, plate. The plate lies 21.5 to 23.5 above the top of the box,
    // on page 4 at 759.5 over 664 + 74 = 738, so a change of boxHeight has to move plateY too.
    float frameY, boxY, boxHeight, plateY;
    Point pointer;
    Label title, text;
};
// clang-format off
const Page pages[] = {
    {640, 1,     {0, 160},   377,    400, 122, 545.5f, {336, 344}, {},                               {&t00013, {800, 30}, {320, 480}}},    // steering
    {298, 0.75f, {342, 864}, 729,    752, 36,  809.5f, {556, 841}, {&t00176, {248, 26}, {320, 800}}, {&t00014, {1028, 30}, {321, 764}}},   // the score
    {208, 0.75f, {14, 864},  691,    714, 74,  809.5f, {86, 841},  {&t00177, {444, 26}, {321, 800}}, {&t00015, {792, 30}, {318, 766}}},    // the fever gauge
    {144, 0.75f, {14, 814},  641,    664, 74,  759.5f, {86, 791},  {&t00178, {396, 26}, {321, 752}}, {&t00016, {740, 68}, {321, 716}}},    // gold
    {160, 1,     {-2, -4},   177,    199, 114, 334.5f, {86, 146},  {&t00179, {348, 26}, {321, 324}}, {&t00017, {572, 104}, {321, 290}}},   // the frog
    {640, 1,     {0, 680},   467.3f, 490, 110, 621.5f, {304, 652}, {&t00180, {332, 26}, {315, 614}}, {&t00018, {740, 106}, {319, 580}}},   // captured companions
};
// clang-format on
constexpr int steeringPage = 1, frogPage = 5, lastPage = 6;
constexpr float firstTextY = 450;    // in the very first run, when the page also shows the game's name

bool isFirstPlay() { return !User::getInstance()->getNotFirstPlayFlg(); }

void addLabel(Node* parent, const Label& label, float size, Color3 color) {
    // Page 1 has no title, so its label has a null text.
    if (!label.text) return;
    add(parent, ZTLabelTTF::create(*label.text, size, label.box), label.top, upperCenter)->setColor(color);
}

}

bool GameTutorialManager::init() {
    // Returns the button's parent, so hiding or moving the result acts on that node. The button
    // keeps its own place inside: on the frog page the back button ends up at 110 + 88 = 198.
    auto addMenu = [&](const char* picture, Point place, auto pressed) {
        return addButton(this, picture, place, {this, pressed}, center, buttonDepth)->getParent();
    };
    add(this, Node::create(), {0, 0});
    content = getChildren().back();
    auto cover =
        NodeUtil::createDisplayAllCoverBtn(false, {this, &GameTutorialManager::pushDisplayAllCoverBtn});
    // With a winHeight of 1136 the cover starts at -176; with 960 it starts at 0.
    cover->setPosition(0, 960 - float(winHeight));    // covers what a tall screen shows below the stage, too
    addChild(cover, 1);
    coverButton = cover;
    nextButton =
        addMenu("btn_tutorial_next_01.png", {554, 73}, &GameTutorialManager::nextCreateTutorialObject);
    backButton =
        addMenu("btn_tutorial_back_01.png", {88, 73}, &GameTutorialManager::backCreateTutorialObject);
    endButton = addMenu("btn_tutorial_end_01.png", {321, 73}, &GameTutorialManager::startGame);
    narrowEndButton = addMenu("btn_tutorial_end_02.png", {377, 73}, &GameTutorialManager::startGame);
    // Has to come after the buttons, the cover and `content` exist, because dispTutorial() uses
    // them without a null check.
    dispTutorial(1);
    return Layer::init();
}

void GameTutorialManager::pushDisplayAllCoverBtn() {
    if (page < lastPage) nextCreateTutorialObject();
    else startGame();
}

// The page must be from 1 to 6, since addFrame() and addTexts() look up row page - 1 unchecked.
// Hiding the back button on page 1 and the next button on page 6 keeps the steps in that range.
void GameTutorialManager::dispTutorial(int page) {
    this->page = page;
    // What belongs to a single page is a child of `content`, so this also clears the start button
    // and the cage when the player goes back from page 6.
    content->removeAllChildren();
    backButton->setVisible(page != steeringPage);
    backButton->setPositionX(page == frogPage ? 110 : 0);    // beside the frog
    coverButton->setVisible(page != steeringPage);
    nextButton->setVisible(page != lastPage);
    // In the very first run neither end button shows, so the player has to go through to page 6 to
    // start.
    endButton->setVisible(!isFirstPlay() && page != frogPage);
    narrowEndButton->setVisible(!isFirstPlay() && page == frogPage);
    if (page == lastPage)
        addButton(content, "btn_tutorial_start_01.png", {321, 73}, {this, &GameTutorialManager::startGame},
                  center, buttonDepth);
    addFrame();
    addTexts();
}

void GameTutorialManager::addFrame() {
    const Page& page = pages[this->page - 1];
    add(content, ZTBlackoutLayer::create(page.lightWidth, page.lightScale, true), page.light, lowerLeft);
    addSprite(content, "tutorial_info_bg_03.png", {frameX, page.frameY});
    addTile(content, "tile_tutorial_info_bg_02_01.png", {22, page.boxY}, {16, page.boxHeight});
    addTile(content, "tile_tutorial_info_bg_02_02.png", {38, page.boxY}, {562, page.boxHeight});
    addTile(content, "tile_tutorial_info_bg_02_03.png", {600, page.boxY}, {16, page.boxHeight});
    addSprite(content, "tutorial_info_bg_01.png", {frameX, page.plateY});
    Sprite* pointer = addSprite(content, "tutorial_info_bg_arrow_01.png", page.pointer);
    // The arrow is turned over when the lit part is above the box, as on page 2, where 864 is more
    // than 809.5. On pages 1 and 5 it stays as drawn.
    if (page.light.y > page.plateY) pointer->setRotation(180);
}

void GameTutorialManager::addTexts() {
    const Page& page = pages[this->page - 1];
    // A copy, because the table is constant and the first run moves this text down from 480 to
    // 450.
    Label text = page.text;
    if (this->page == steeringPage) {
        addSprite(content, "arrow_swipe_01.png", {320, 241});
        addSprite(content, "ico_cursor_01.png", {390, 166});
        addSprite(content, "logo_title_tutorial_01.png", {320, 745});
        if (isFirstPlay()) {
            addSprite(content, "logo_tutorial_game_01.png", {321, 508});
            text.top.y = firstTextY;
        }
    }
    if (this->page == lastPage) prisonAnime();
    addLabel(content, text, textSize, textColor);
    addLabel(content, page.title, titleSize, titleColor);
}

// A cage comes down the course, announced by a call for help.
void GameTutorialManager::prisonAnime() {
    Sprite* help = addSprite(content, "buddy_help.png", {0, 0}, upperCenter);
    help->setOpacity(0);
    const Action pulse = sequence(scaleTo(4 / 30.0, 1.1f), scaleTo(3 / 30.0, 1)), rest = delay(10 / 30.0);
    // Three tracks run side by side. The first and third last 4 + 64 + 4 = 72 frames of 1/30 s, so
    // the cry takes 2.4 s; the pulses are over after 58 frames.
    const Action cry =
        group(sequence(moveBy(4 / 30.0, {0, -10}), delay(64 / 30.0), moveBy(4 / 30.0, {0, -20})),
              sequence(scaleTo(4 / 30.0, 1.1f), scaleTo(2 / 30.0, 0.9f), scaleTo(2 / 30.0, 1),
                       delay(9 / 30.0), pulse, rest, pulse, rest, pulse),
              sequence(fadeTo(4 / 30.0, 255), delay(64 / 30.0), fadeTo(4 / 30.0, 0)));
    // 2.4 s of cry and 3.6 s of delay make 6 s, the same as the cage's 3 + 1.5 + 1 + 0.5. Change
    // both together, or the cry and the cage drift apart.
    help->runAction(forever(sequence(place({320, 768 + help->getContentSize().height / 2}), scaleTo(0, 0.5f),
                                     setOpacityTo(0), cry, delay(3.6))));

    auto cage = Prison::create(1);
    // The actions below move the cage, so its own update must not run beside them.
    cage->unscheduleUpdate();
    content->addChild(cage);
    const Action hide = place({320, 1110});
    cage->runAction(forever(sequence(hide, delay(3), moveTo(1.5, {320, 768}), delay(1), hide, delay(0.5))));
}

}
