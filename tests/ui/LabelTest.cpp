/*
 * Checks how a label with several lines of text is laid out, coloured, moved and narrowed. The
 * label itself shows the first line, and child nodes with tags from 1 show the others, so the
 * tests reach a later line by its tag or through linesOf. Where a test needs a layer or passing
 * time, a Screen supplies both.
 */
#include "tests/support/Screen.h"

using namespace kirzo;
using testing::ElementsAre;

namespace {

// All lines from top to bottom, and how far their upper edges are below the label's.
std::vector<std::pair<std::string, float>> linesOf(ZTLabelTTF* label) {
    // The qualified call gets the base class's string, which is the first line alone, while
    // label->getString() returns the whole text.
    std::vector<std::pair<std::string, float>> lines{{label->Label::getString(), 0}};
    for (const Ptr<Node>& line : label->childrenByAge()) {
        lines.push_back({dynamic_cast<Label&>(*line).getString(),
                         label->getContentSize().height - line->boundingBox().maxY()});
    }
    return lines;
}

}

TEST(Label, ShowsEachLineOfItsTextButSkipsEmptyLines) {
    auto label = ZTLabelTTF::create("A \nB\n\nC", 24);
    // At size 24 the lines are 32 apart. The empty line takes no room, so C is at 64 and not at
    // 96, and the space after A is missing only from the line that is shown.
    EXPECT_THAT(linesOf(label), ElementsAre(std::pair("A", 0), std::pair("B", 32), std::pair("C", 64)));
    EXPECT_EQ(label->getString(), "A \nB\n\nC");

    label->setString("");
    EXPECT_THAT(linesOf(label), ElementsAre(std::pair("", 0)));
}

TEST(Label, AllLinesHaveTheSameColourAndOpacity) {
    auto label = ZTLabelTTF::create("A\nB", 24);
    label->setColor({1, 2, 3});
    label->setOpacity(100);
    // Tag 2 appears only now, after colour and opacity were set, so the new line has to take them
    // over from the label.
    label->setString("A\nB\nC");
    for (int line : {1, 2}) {
        EXPECT_EQ(label->getChildByTag(line)->tint()->getColor(), (Color3{1, 2, 3}));
        EXPECT_EQ(label->getChildByTag(line)->tint()->getOpacity(), 100);
    }
}

TEST(Label, AlignsItsLinesToItsAnchorPoint) {
    auto label = ZTLabelTTF::create("A long line\nB", 24);
    label->setAnchorPoint(upperLeft);
    EXPECT_FLOAT_EQ(label->getChildByTag(1)->boundingBox().x, 0);
    label->setAnchorPoint(upperRight);
    EXPECT_FLOAT_EQ(label->getChildByTag(1)->boundingBox().maxX(), label->getContentSize().width);
}

TEST(Label, StaysFourPointsAboveItsGivenPositionWhenItMoves) {
    Screen screen;
    // The label goes to 204 instead of 200, and the move below must not add the four points a
    // second time.
    auto* label = addLabel(screen.layer, "Up", 20, {100, 200});
    EXPECT_EQ(label->getPosition(), (Point{100, 204}));
    label->runAction(moveBy(0.1, {10, 0}));
    screen.step(0.2);
    EXPECT_EQ(label->getPosition(), (Point{110, 204}));
}

TEST(Label, CanCutOffTextThatIsTooWide) {
    Screen screen;
    auto* label = addLabel(screen.layer, "Short", 20, {100, 200});
    label->cutString(180);
    EXPECT_EQ(label->getString(), "Short");
    label->setString("A name that is much too long for a row");
    label->cutString(180);
    EXPECT_LE(label->getContentSize().width, 181);
    EXPECT_TRUE(label->getString().starts_with("A name"));
}

TEST(Label, CanShrinkTextThatIsTooWide) {
    Screen screen;
    auto* label = addLabel(screen.layer, "ゴールドラッシュ", 18, {100, 200});
    const float width = label->boundingBox().width;
    // A limit wider than the text must leave it alone, not enlarge it.
    label->fitInto(width + 10);
    EXPECT_FLOAT_EQ(label->boundingBox().width, width);
    label->fitInto(width - 10);
    EXPECT_NEAR(label->boundingBox().width, width - 10, 1);
}
