// What the player sees through the dark.
#include "engine/OffscreenSurface.h"
#include "game/ui/ZTBlackoutLayer.h"
#include "tests/support/Screen.h"

using namespace kirzo;

namespace {

// The brightness of a white screen at a point, 0 to 255.
int lightAt(const Picture& picture, Point point) {
    // Points count from the bottom and rows from the top: in a picture 960 high, y 0 is row 959.
    // One of the four bytes of a pixel is enough for shades of grey.
    return picture.pixels[4 * (size_t(picture.height - 1 - point.y) * picture.width + size_t(point.x))];
}

Picture draw() {
    auto surface = OffscreenSurface::create(640, 960);
    Director::shared().draw();
    return surface->read();
}

}

TEST(Blackout, DarkensTheScreenExceptForItsHoles) {
    Screen screen;
    screen.layer->addChild(ColorLayer::create({255, 255, 255, 255}));
    auto lower = ZTBlackoutLayer::create(260, 1), upper = ZTBlackoutLayer::create(160, 1);
    lower->setPosition(100, 100);
    upper->setPosition(400, 600);
    screen.layer->addChild(lower);
    constexpr Point inLower{230, 180}, inUpper{480, 680}, corner{103, 103}, between{320, 480};

    for (double time : {0.0, 0.5}) {    // small and large
        screen.step(time);
        const Picture one = draw();
        EXPECT_EQ(lightAt(one, inLower), 255);
        // 102 is 40 % of 255, the part of the white that the dark lets through.
        for (Point dark : {inUpper, between, Point{5, 955}}) EXPECT_NEAR(lightAt(one, dark), 102, 2);
    }
    screen.step(0.5);
    EXPECT_NEAR(lightAt(draw(), corner), 102, 2);    // the hole has round ends

    screen.layer->addChild(upper);
    lower->setBrother(upper, lower);
    upper->setBrother(upper, lower);
    const Picture both = draw();
    EXPECT_EQ(lightAt(both, inLower), 255);
    EXPECT_EQ(lightAt(both, inUpper), 255);
    // Two layers, each with its own dark, would leave only about 41 here; as brothers they darken
    // the screen once.
    EXPECT_NEAR(lightAt(both, between), 102, 2);

    // The hole must go with its layer, though the lower one still had it as a brother.
    upper->removeFromParent();
    EXPECT_NEAR(lightAt(draw(), inUpper), 102, 2);

    // Counted from the layer's place at (100, 100), the hole now reaches up to y 500 and takes in
    // the point at 480.
    lower->setRect({0, 0, 640, 400});
    EXPECT_EQ(lightAt(draw(), between), 255);
}
