/*
 * Checks how the root layer of a screen fits itself to displays of different shapes, what the back
 * key does, and how several fingers are handled. The layout test runs once for each Fit and
 * compares the layer's position and the sprites that fill the uncovered borders. The other tests
 * send keys and touches through a Screen and look at dialogs, notes and calls to Java.
 */
#include "game/ui/AtlasLoadManager.h"
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A display, the kind of layer, and the expected outcome. The place is the layer's position, while
// the fills are areas of the screen and don't move with the layer.
struct Fit {
    const char* name;
    int width, height;    // pixels
    bool menu;
    Point place;
    std::vector<Rect> fills;
};

class ScreenLayout : public testing::TestWithParam<Fit> {};

std::vector<Rect> fillsOf(Layer* screen) {
    std::vector<Rect> fills;
    for (const Ptr<Node>& child : screen->getChildren()) {
        // The layer under test is given no sprites of its own, so those found among its children
        // are the fills.
        if (dynamic_cast<Sprite*>(child.get())) fills.push_back(NodeUtil::getNodeRect(child));
    }
    return fills;
}

// Records the touches that the layer passes on as part of a gesture with several fingers.
class Fingers : public ZTRootLayer {
public:
    Fingers() : ZTRootLayer(true) {}
    void onMultiTouchGesture(Touch* touch) override { told.push_back(touch->getId()); }
    std::vector<int> told;
};

}

TEST_P(ScreenLayout, FitsTheDisplayWheneverTheScreenIsShown) {
    const Fit& fit = GetParam();
    Game game({.width = fit.width, .height = fit.height});
    auto scene = Scene::create();
    auto layer = make<ZTRootLayer>(fit.menu);
    scene->addChild(layer);
    game.show(scene);
    EXPECT_EQ(layer->getPosition(), fit.place);
    EXPECT_EQ(fillsOf(layer), fit.fills);

    // Covers the scene and shows it again. The layer must not be moved twice, from 176 to 352 for
    // instance, nor get a second set of fills.
    Director::shared().pushScene(Scene::create());
    game.step();
    Director::shared().popScene();
    game.step();
    EXPECT_EQ(layer->getPosition(), fit.place);
    EXPECT_EQ(fillsOf(layer), fit.fills);
}

// The layout is 640 by 960. A stage on a display 1136 high moves up by 1136 - 960 = 176 and the
// gap below is filled, while a menu stays at 0. On a display 720 wide both move right by (720 -
// 640) / 2 = 40, which leaves a strip of 40 on either side. The function at the end names each
// test after its Fit, and such names must be unique.
INSTANTIATE_TEST_SUITE_P(
    Displays, ScreenLayout,
    testing::Values(
        Fit{"MenuOnNormalDisplay", 640, 960, true, {0, 0}, {}},
        Fit{"MenuOnTallDisplay", 640, 1136, true, {0, 0}, {}},
        Fit{"StageOnTallDisplay", 640, 1136, false, {0, 176}, {{0, 0, 640, 176}}},
        Fit{"MenuOnWideDisplay", 720, 960, true, {40, 0}, {{0, 0, 40, 960}, {680, 0, 40, 960}}},
        Fit{"StageOnWideDisplay", 720, 960, false, {40, 0}, {{0, 0, 40, 960}, {680, 0, 40, 960}}}),
    [](const auto& info) { return info.param.name; });

TEST(RootLayer, PressingTheBackKeyTwiceAsksOnceWhetherToCloseTheApp) {
    Screen screen;
    screen.pressBack();
    screen.pressBack();
    EXPECT_EQ(screen.count("Close the app?"), 1);

    screen.tap("btn_no_01.png");
    EXPECT_FALSE(screen.shows("Close the app?"));
    // Answering no must leave the key working, so that the question can be opened again.
    screen.pressBack();
    screen.tap("btn_yes_01.png");
    EXPECT_TRUE(Director::shared().hasEnded());
}

TEST(RootLayer, TheBackKeyOpensThePhonesOwnDialogUntilPicturesAreLoaded) {
    Screen screen;
    AtlasLoadManager::setAtlasLoaded(false);
    screen.pressBack();
    EXPECT_FALSE(screen.shows("Close the app?"));
    // The app's own dialog needs its pictures, so exactly one call goes to the phone instead.
    EXPECT_EQ(screen.javaCalls("GKBUtil.showNativeDialog").size(), 1u);
}

TEST(RootLayer, OnlyOneFingerAtATimeCanPressButtons) {
    Screen screen;
    auto scene = Scene::create();
    auto layer = make<Fingers>();
    scene->addChild(layer);
    screen.show(scene);
    addButton(layer, "btn_yes_01.png", {320, 700}, screen.note("yes"));
    addButton(layer, "btn_no_01.png", {320, 300}, screen.note("no"));

    screen.fingerDown({320, 700}, 5);
    screen.step();
    // The first finger is still down, so this one must not press its button, not even when it is
    // lifted there.
    screen.fingerDown({320, 300}, 6);
    screen.step();
    screen.fingerUp({320, 300}, 6);
    screen.step();
    EXPECT_THAT(screen.takeNotes(), IsEmpty());
    // Only the second finger is passed on, once, and with the id 1 instead of the 6 given above.
    EXPECT_THAT(layer->told, ElementsAre(1));

    // The first finger keeps its button in spite of the second one.
    screen.fingerUp({320, 700}, 5);
    screen.step();
    EXPECT_THAT(screen.takeNotes(), ElementsAre("yes"));
}
