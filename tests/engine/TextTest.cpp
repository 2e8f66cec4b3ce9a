/*
 * Checks that text is measured, cut and drawn consistently. Measured widths are compared with the
 * size of a Label and serve as limits for cutText and omitText. Drawing is judged by the ink found
 * on a Canvas after each draw, with y growing upwards, so most tests allow for a few points
 * instead of comparing whole pictures.
 */
#include "engine/engine.h"
#include "tests/support/Canvas.h"

using namespace engine;

namespace {

const std::string latin = "New function", japanese = "新しい機能", mixed = "“Kirzo” ×3 → 銀河";

TEST(Text, MeasuredWidthMatchesTheLabel) {
    // The text with a line break shows that the longest line sets the width, not the sum of the
    // lines.
    for (const auto& text : {latin, japanese, mixed, std::string("a\nlonger line")}) {
        for (float size : {13.f, 26.f}) {
            auto label = Label::create(text, "DroidSans", size);
            EXPECT_EQ(measureTextWidth(text, size), label->getContentSize().width) << text;
        }
    }
    EXPECT_NEAR(measureTextWidth(latin, 26), 162, 2);
    EXPECT_NEAR(measureTextWidth(latin, 26), 2 * measureTextWidth(latin, 13), 0.1);
}

TEST(Text, IsCutToFitTheGivenWidth) {
    EXPECT_EQ(cutText(latin, 26, 1000), latin);
    // The limit is inclusive: text that fits exactly keeps its end and gets no ellipsis.
    EXPECT_EQ(omitText(latin, 26, measureTextWidth(latin, 26)), latin);
    // The last text holds the first two bytes of a three-byte UTF-8 letter, so cutting must also
    // cope with an incomplete one.
    for (const auto& text : {latin, japanese, mixed, std::string("broken \xe6\x96 letter")}) {
        std::string cut = cutText(text, 26, 70), omitted = omitText(text, 26, 70);
        EXPECT_LE(measureTextWidth(cut, 26), 70);
        // The lower bound catches a cut that throws away much more than it has to.
        EXPECT_GT(measureTextWidth(cut, 26), 40) << cut;
        // The ellipsis counts towards the width, so omitText has to leave room for it.
        EXPECT_LE(measureTextWidth(omitted, 26), 70);
        EXPECT_TRUE(omitted.ends_with("…")) << omitted;
    }
    EXPECT_EQ(cutText(latin, 26, 0), "");
}

TEST(Text, ShowsLatinLettersJapaneseAndSymbols) {
    Canvas canvas(100, 60);
    for (std::string letter : {"A", "新", "カ", "“", "”", "→", "×", "…"}) {
        auto label = Label::create(letter, "DroidSans", 40);
        label->setPosition(50, 30);
        canvas.draw(label);
        // A letter that the font lacks and that is drawn as nothing would fail here.
        EXPECT_GT(canvas.inked().width, 3) << letter;
    }
}

// A label has one colour, so the light and dark parts of an emoji differ in how much ink they get.
TEST(Text, EmojiKeepTheirLightAndDarkParts) {
    const auto inkAmid = [](const char* emoji) {
        const Picture picture = drawText(emoji, {.size = 40}, 1).picture;
        // Four bytes make a pixel, and the first one of the middle pixel is read. In a picture of
        // 40 x 40 that is byte (20 * 40 + 20) * 4 = 3280.
        return picture.pixels[(size_t(picture.height / 2) * picture.width + picture.width / 2) * 4];
    };
    const int light = inkAmid("⬜"), dark = inkAmid("⬛");
    EXPECT_GT(light, 50) << "white shows on paper, too";
    EXPECT_GT(dark, light + 50);
}

// Each case says where the letters of a label in the middle of the canvas must be.
TEST(Text, IsAlignedAndWrappedInItsBox) {
    struct Case {
        Size box;
        Align align;
        VerticalAlign verticalAlign;
        float left, right, top, bottom;    // within 4 points
    };
    // The widths of the whole line and of its second word. The line is 23 points high, its capitals 14.
    const float width = measureTextWidth(latin, 20), half = width / 2;
    const float word = measureTextWidth("function", 20);
    const auto left = Align::left, center = Align::center, right = Align::right;
    const auto top = VerticalAlign::top, middle = VerticalAlign::center, bottom = VerticalAlign::bottom;
    // The box is centred on (150, 100), so one of 200 x 60 spans 50 to 250 across and 70 to 130
    // upwards. A line at the top fills 107 to 130, with its capitals from 111 to about 126. In the
    // box 10 high the line still hangs from the top edge, 105, and runs out below. In the box 100
    // wide the second word drops by one line, from 111 to 88, and as the wider one it sets the
    // right edge.
    const Case cases[] = {
        {{200, 60}, left, top, 50, 50 + width, 126, 111},
        {{200, 60}, right, bottom, 250 - width, 250, 89, 75},
        {{200, 60}, center, middle, 150 - half, 150 + half, 107, 93},
        {{200, 10}, left, top, 50, 50 + width, 101, 86},     // not as high as the font
        {{100, 60}, left, top, 100, 100 + word, 126, 88},    // two lines
    };
    Canvas canvas(300, 200);
    for (const Case& each : cases) {
        auto label = Label::create(latin, "DroidSans", 20, each.box, each.align, each.verticalAlign);
        label->setPosition(150, 100);
        EXPECT_EQ(label->getContentSize(), each.box);
        canvas.draw(label);
        Rect ink = canvas.inked();
        std::string name = testing::PrintToString(&each - cases);
        EXPECT_NEAR(ink.x, each.left, 4) << name;
        EXPECT_NEAR(ink.maxX(), each.right, 4) << name;
        EXPECT_NEAR(ink.maxY(), each.top, 4) << name;
        EXPECT_NEAR(ink.y, each.bottom, 4) << name;
    }
}

TEST(Text, StaysSharpBetweenPixels) {
    Canvas canvas(100, 40);
    auto label = Label::create("Il", "DroidSans", 20);
    label->setPosition(50, 20);
    Picture sharp = canvas.draw(label);
    // A shift by a fraction of a pixel must give the very same picture, or the letters would blur.
    label->setPosition(50.2f, 20.1f);
    EXPECT_EQ(canvas.draw(label).pixels, sharp.pixels);
    // The rotated label must differ, which shows that snapping to pixels doesn't swallow a real
    // change.
    label->setRotation(1);
    EXPECT_NE(canvas.draw(label).pixels, sharp.pixels);
}

TEST(Text, IsRedrawnWhenItsLabelChanges) {
    Canvas canvas(200, 80);
    auto label = Label::create("I", "DroidSans", 60);
    label->setPosition(100, 40);
    canvas.draw(label);
    float before = canvas.inked().width;
    // Three letters put the middle one on the label's centre, so the pixel read there has the
    // text's colour.
    label->setString("III");
    label->setColor({255, 0, 0});
    canvas.draw(label);
    EXPECT_GT(canvas.inked().width, 2 * before);
    EXPECT_THAT(canvas.at(100, 40), looksLike(255, 0, 0));
    label->setString("");
    canvas.draw(label);
    EXPECT_EQ(canvas.inked(), Rect()) << "nothing to see";
}

}
