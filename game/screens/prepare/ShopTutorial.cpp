/*
 * Shows one explanation page at a time, drawn from a table indexed by Page. showTutorial replaces
 * the whole content with a veil, a spotlight, a speech and the page's buttons. A button either
 * leads to another page, as between powerUp1 and powerUp2, or closes the layer, which then calls
 * `finished`. Going from page to page doesn't call it.
 */
#include "game/screens/prepare/ShopTutorial.h"

#include "game/phone/Display.h"
#include "game/phone/Texts.h"
#include "game/ui/Add.h"
#include "game/ui/NodeUtil.h"
#include "game/ui/Tutorial.h"

namespace kirzo {

namespace {

constexpr SpeechLook orange = SpeechLook::newFeature;
constexpr Point up{-1, -1}, mirrored{-1, 1};
// Marks a button that leads to no page. It is the default, so a button without a page closes the
// tutorial.
constexpr int nobody = -1;

}

// A button opens another page or closes the tutorial.
struct ShopTutorial::Button {
    const char* picture = nullptr;
    float x = 0;
    int page = nobody;
};

// The texts are pointers to the text variables, so the strings are read when the page is shown,
// not when the table is built. Unused button entries keep a null picture and are skipped.
struct ShopTutorial::Look {
    int holeWidth;
    float holeScale;
    Point hole;
    Speech speech;
    bool isAtTop;    // on tall screens the speech moves up with the top edge, otherwise with the middle
    const char* const* text;
    bool isTapEnough;    // a tap anywhere closes the page
    Button buttons[2];
    const char* const* title = nullptr;
};

// clang-format off
// In the order of Page
const ShopTutorial::Look ShopTutorial::looks[] = {
    {640, 4, {0, 174}, {.bottom = 732, .height = 160, .arrow = {336, 699}, .textTop = 841}, false,
     &t00026, true, {{"btn_tutorial_next_01.png", 554}}},
    {160, 1, {316, 420}, {.bottom = 622, .height = 38, .arrow = {416, 589}}, false,
     &t00027, true, {}},
    {464, 1.8, {90, 284}, {.bottom = 640, .height = 152, .arrow = {336, 607}}, false,
     &t00173, true, {{"btn_tutorial_start_01.png", 321}}},
    {240, 1.5, {400, 556}, {.bottom = 349, .height = 76, .arrow = {504, 502}, .arrowScale = up}, false,
     &t00406, false, {{"btn_tutorial_next_01.png", 554, int(Page::powerUp2)}}},
    {240, 1.5, {400, 556}, {.bottom = 349, .height = 76, .arrow = {504, 502}, .arrowScale = up}, false,
     &t00407, false,
     {{"btn_tutorial_start_01.png", 321}, {"btn_tutorial_back_01.png", 88, int(Page::powerUp1)}}},
    {336, 2.1, {240, 124}, {orange, 527, 76, {394, 496}, mirrored}, true,
     &t00452, false, {{"btn_tutorial_next_01.png", 554, int(Page::startDash2)}}, &t00451},
    {336, 2.1, {240, 124}, {orange, 527, 76, {394, 496}, mirrored}, true,
     &t00453, false, {{"btn_tutorial_start_01.png", 321}}, &t00451},
    {640, 4, {0, 174}, {orange, 765, 110, {304, 734}, mirrored}, false,
     &t00508, true, {{"btn_tutorial_start_01.png", 321}}},
};
// clang-format on

ShopTutorial::ShopTutorial(Page page, const Callback& finished) : finished(finished) {
    setContentSize(640, float(winHeight));
    showTutorial(page);
}

void ShopTutorial::showTutorial(Page page) {
    removeAllChildren();
    // The cast turns a negative page into a huge number, so this one test catches both ends. The
    // old page is already gone by then, and the layer stays empty.
    if (size_t(page) >= std::size(looks)) return;
    const Look& look = looks[int(page)];
    Node* veil = addTutorialVeil(this);
    addSpotlight(veil, look.holeWidth, look.holeScale, look.hole + Point{0, lift()});
    if (page == Page::firstCompanion) addHand(veil, "ico_cursor_03.png", {545, 467 + lift()}, {});
    addSpeech(veil, look.speech, *look.text, look.title ? *look.title : "")
        ->setPosition(0, look.isAtTop ? 2 * lift() : lift());
    if (page == Page::party) addSprite(veil, "logo_tutorial_menu_01.png", {312, 895 + lift()});
    if (look.isTapEnough)
        veil->addChild(NodeUtil::createDisplayAllCoverBtn(true, {this, &ShopTutorial::close}));
    addButtons(veil, look);
}

void ShopTutorial::addButtons(Node* veil, const Look& look) {
    for (const Button& button : look.buttons) {
        if (!button.picture) continue;
        const auto press = [this, page = button.page] {
            if (page == nobody) close();
            else showTutorial(Page(page));
        };
        // The height of 73 has no lift() added, so the buttons keep their distance from the bottom
        // edge while the spotlight and speech move up on tall screens.
        addButton<TopPriorityMenu>(veil, button.picture, {button.x, 73}, {this, press});
    }
}

void ShopTutorial::close() {
    // Leaving the parent may drop the last reference to this layer. Holding one here keeps the
    // `finished` member alive until its call returns.
    const Ptr<Node> self(this);
    removeFromParent();
    finished();
}

}
