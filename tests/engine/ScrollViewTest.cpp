/*
 * Drives a scroll view with simulated fingers, mouse moves and direct calls, and checks where its
 * content comes to rest. The fixture is also the view's delegate: it gathers the reported offsets
 * and passes each report on to a callback if a test has set one. A column of height h in the
 * window of 400 scrolls between 400 - h and 0, so a height of 2000 gives -1600 to 0, and a finger
 * that moves up by 50 raises the offset by 50. Coasting and springing back get two seconds of
 * frames to finish before the offset is compared.
 */
#include "tests/engine/Fingers.h"
#include "tests/support/Canvas.h"

#include <cmath>

using namespace engine;
using testing::Each;
using testing::FloatNear;
using testing::Pointwise;

namespace {

class Scrolling : public Fingers, public ScrollViewDelegate {
protected:
    // A window of 200 x 400 at (100, 100) on a column of the given height.
    Ptr<ScrollView> addColumn(float height) {
        auto view = ScrollView::create({200, 400});
        view->setDirection(ScrollView::Direction::vertical);
        view->setContentSize(200, height);
        view->setPosition(100, 100);
        view->setDelegate(this);
        scene->addChild(view);
        return view;
    }
    void scrollViewDidScroll(ScrollView* view) override {
        offsets.push_back(view->getContentOffset().y);
        // Calling an empty std::function throws, and a test that doesn't react to scrolling leaves
        // it empty.
        if (whenScrolled) whenScrolled(view);
    }
    // Moves in equal parts, so 300 to 400 in 5 steps goes 20 at a time. The finger stays down
    // until the test lifts it.
    void drag(Point from, Point to, int steps = 1) {
        press(from);
        for (int i = 1; i <= steps; ++i) slide(from + (to - from) * (float(i) / steps));
    }
    void rest() { step(120); }

    std::vector<float> offsets;
    std::function<void(ScrollView*)> whenScrolled;
};

TEST_F(Scrolling, CodeCanScrollBeyondTheEndsWithoutSpringingBack) {
    const auto ticker = ScrollView::create({620, 25});
    ticker->setDirection(ScrollView::Direction::horizontal);
    ticker->setContentSize(1024, 25);
    scene->addChild(ticker);
    // Content 1024 wide in a view of 620 ends at 620 - 1024 = -404, so 512 and -2048 lie beyond
    // the two ends.
    for (float x : {512.0f, 0.0f, -404.0f, -2048.0f}) {
        ticker->setContentOffset({x, 18});
        rest();
        EXPECT_EQ(ticker->getContentOffset(), (Point{x, 18}));
    }
}

TEST_F(Scrolling, AnimatedScrollingHasAConstantSpeedAndIsReportedEveryFrame) {
    const auto view = addColumn(2000);
    view->setContentOffsetInDuration({0, -600}, 0.1f);
    // 0.1 s is 6 frames of 100 each, and the 4 frames after the end must add no reports.
    step(10);
    EXPECT_THAT(offsets, Pointwise(FloatNear(0.01f), {-100, -200, -300, -400, -500, -600}));

    offsets.clear();
    view->setVisible(false);    // it scrolls even while hidden
    view->setContentOffsetInDuration({0, 0}, 1);
    step(31);
    EXPECT_EQ(offsets.size(), 30u);
    // The animation back to 0 has run for about half of its second. Left alone, it would carry the
    // offset away from the 300 set below.
    view->endAllActions();
    view->getContainer()->endAllActions();
    view->setContentOffset({0, 300});
    rest();
    EXPECT_EQ(view->getContentOffset().y, 300) << "nothing pulls it back";
}

TEST_F(Scrolling, OnlyAFingerOnTheViewDragsItsContent) {
    const auto view = addColumn(2000);
    view->setContentOffset({0, -800});
    // The window begins at x = 100, so a finger at 50 misses it.
    drag({50, 300}, {50, 350});
    lift({50, 350});
    EXPECT_EQ(view->getContentOffset().y, -800) << "beside the view";

    // The finger goes 40 across and 50 up, and a vertical view takes only the 50.
    drag({150, 300}, {190, 350});
    EXPECT_EQ(view->getContentOffset(), (Point{0, -750})) << "up and down only";
    EXPECT_TRUE(view->isDragging());
    EXPECT_EQ(view->getScrollDistance(), (Point{0, 50}));
    slide({190, 250});
    EXPECT_EQ(view->getContentOffset().y, -850);
}

TEST_F(Scrolling, AListCoastsAfterAFlickAndThenStops) {
    const auto view = addColumn(5000);
    view->setContentOffset({0, -3000});
    drag({150, 300}, {150, 400}, 5);
    lift({150, 400});
    const float released = view->getContentOffset().y;
    rest();
    const float stopped = view->getContentOffset().y;
    // The drag itself ended before the release, so these 100 must come from coasting alone.
    EXPECT_GT(stopped, released + 100);
    rest();
    EXPECT_EQ(view->getContentOffset().y, stopped);

    drag({150, 300}, {150, 400}, 5);
    step(30);    // a finger that rests before it lifts throws nothing
    lift({150, 400});
    rest();
    EXPECT_NEAR(view->getContentOffset().y, stopped + 100, 10);
}

// A mouse reports up to 1000 moves a second, and is released in the middle of a frame.
TEST_F(Scrolling, AFlickScrollsEquallyFarWithFewOrManyMouseMoves) {
    std::vector<float> ways;
    for (int movesPerFrame : {1, 16}) {
        const auto view = addColumn(5000);
        view->setContentOffset({0, -3000});
        press({150, 300});
        for (int i = 1; i <= 5 * movesPerFrame; ++i) {
            // The director measures y from the top of the 960 high design, so 660 is the height of
            // 300 pressed above. A frame covers 20, whether in one move or in 16.
            director.touchMoved(0, {150, 660 - 20.0f * i / movesPerFrame});
            if (i % movesPerFrame == 0) step();
        }
        // 559 from the top is 401 from below, where the finger lifts. This last move of 1 has no
        // frame after it, and mustn't be taken for the speed of the whole flick.
        if (movesPerFrame > 1) director.touchMoved(0, {150, 559});
        lift({150, 401});
        rest();
        ways.push_back(view->getContentOffset().y);
        view->removeFromParent();
    }
    // The drag gives the first 100 and coasting the rest. Without this check, two flicks that
    // throw nothing would pass as equal.
    EXPECT_GT(ways[0], -3000 + 100 + 100);
    EXPECT_NEAR(ways[0], ways[1], 15);
}

TEST_F(Scrolling, AFlickScrollsEquallyFarAtAnyFrameRate) {
    std::vector<float> ways;
    for (int framesPerSecond : {60, 50, 45, 40, 30}) {
        const auto view = addColumn(5000);
        view->setContentOffset({0, -3000});
        press({150, 300});
        for (int i = 1; i <= framesPerSecond; ++i) {
            // The finger covers 100 in 1/6 s at every rate: 10 frames at 60 per second, 5 at 30.
            // At 45 that is 7.5 frames, so it lifts in the 8th.
            const float way = 100 * std::min(1.0f, 6.0f * i / framesPerSecond);
            if (way < 100) director.touchMoved(0, {150, 660 - way});
            else director.touchEnded(0, {150, 560});
            director.frameInSteps(1.0 / framesPerSecond);
        }
        rest();
        ways.push_back(view->getContentOffset().y);
        view->removeFromParent();
    }
    EXPECT_GT(ways[0], -3000 + 100 + 100);
    EXPECT_THAT(ways, Each(FloatNear(ways[0], 15)));
}

TEST_F(Scrolling, ATouchStopsTheCoasting) {
    const auto view = addColumn(5000);
    view->setContentOffset({0, -3000});
    drag({150, 300}, {150, 400}, 5);
    lift({150, 400});
    // This press comes while the list still coasts. Lifting the finger without having moved it
    // mustn't set the list going again.
    press({150, 300});
    const float held = view->getContentOffset().y;
    step(10);
    lift({150, 300});
    rest();
    EXPECT_EQ(view->getContentOffset().y, held);
}

TEST_F(Scrolling, ContentDraggedTooFarSpringsBack) {
    struct Case {
        float height, start, drag, end;
    };
    // The columns of 2000 are pulled 200 past either end. The one of 100 is shorter than the
    // window and rests at 400 - 100 = 300, against the upper edge, so it must return there after
    // being pulled down.
    for (const Case& each : {Case{2000, 0, 200, 0}, {2000, -1600, -200, -1600}, {100, 300, -150, 300}}) {
        const auto view = addColumn(each.height);
        view->setContentOffset({0, each.start});
        drag({150, 300}, {150, 300 + each.drag}, 4);
        // Without this, a view that ignored the drag would pass too.
        EXPECT_NE(view->getContentOffset().y, each.start);
        lift({150, 300 + each.drag});
        rest();
        EXPECT_EQ(view->getContentOffset().y, each.end);
        view->removeFromParent();
    }
}

TEST_F(Scrolling, AScrollViewAcceptsTouchesPassedOnByItsOwner) {
    const auto view = addColumn(2000);
    // The view no longer takes touches by itself, so the calls below hand them over as an owner
    // would.
    view->setTouchEnabled(false);
    const Ptr<Touch> touch = Touch::create(0, {150, 300});
    EXPECT_TRUE(view->onTouchBegan(touch, nullptr));
    touch->moveTo({150, 260});
    view->onTouchMoved(touch, nullptr);
    EXPECT_EQ(view->getContentOffset().y, -40);
    // The end may come without a touch. After it, further moves of the same touch must not scroll.
    view->onTouchEnded(nullptr, nullptr);
    touch->moveTo({150, 100});
    view->onTouchMoved(touch, nullptr);
    rest();
    EXPECT_EQ(view->getContentOffset().y, -40);
}

TEST_F(Scrolling, ADelegateCanMakeACoastingListSnapToAPage) {
    const auto view = addColumn(4000);
    view->setContentOffset({0, -1000});
    bool snaps = false;
    whenScrolled = [&](ScrollView* view) {
        // Waits until the finger is up and the list has slowed to less than 10. The flag is set
        // before the new animation begins, because its reports come back here and would start it
        // again.
        if (snaps || view->isDragging() || std::abs(view->getScrollDistance().y) >= 10) return;
        snaps = true;
        // The coasting has to end first, or it would compete with the new animation for the
        // offset.
        view->getContainer()->endAllActions();
        view->setContentOffsetInDuration({0, -800}, 0.15f);
    };
    drag({150, 200}, {150, 300}, 5);
    lift({150, 300});
    rest();
    EXPECT_TRUE(snaps);
    EXPECT_EQ(view->getContentOffset().y, -800);
}

TEST_F(Scrolling, ContentOutsideTheViewIsHidden) {
    // Design and surface have the same size, so a unit is a pixel.
    director.setDesignSize({64, 96});
    director.surfaceCreated(64, 96);
    const auto block = Sprite::create();
    block->setTextureRect({0, 0, 300, 300});
    const auto view = ScrollView::create({20, 40});
    view->setPosition(10, 10);
    view->getContainer()->addChild(block);
    const auto screen = Layer::create();    // a screen in the middle of a wide device
    screen->setPosition(4, 0);
    screen->addChild(view);
    Canvas canvas(64, 96);
    canvas.draw(screen);
    // The block reaches past the view, so the inked area is the clip itself. Its x is 4 for the
    // screen plus 10 for the view: the clip must follow the parents' positions.
    EXPECT_EQ(canvas.inked(), (Rect{14, 10, 20, 40}));
}

TEST_F(Scrolling, DoesntCallADestroyedDelegate) {
    struct Owner : Node, ScrollViewDelegate {};
    const auto view = addColumn(2000);
    {
        const Ptr<Owner> owner = make<Owner>();
        view->setDelegate(owner.get());
    }
    // The block above held the only reference to the owner, so it is gone, while the view was
    // given a plain pointer. This scroll would be reported to it.
    view->setContentOffset({0, -100});
}

}
